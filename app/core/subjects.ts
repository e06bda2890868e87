import type { SubjectId } from '../../common/question';

/** The five subjects as tiles show them, in their order. */
export const SUBJECTS: readonly (readonly [id: SubjectId, icon: string, name: string])[] = [
  ['lit', '📖', 'Чтение'],
  ['rus', '🔤', 'Русский'],
  ['math', '🔢', 'Математика'],
  ['world', '🌍', 'Мир вокруг'],
  ['eng', '💬', 'Английский'],
];

import { clamp } from '../../common/numbers';
import type { SubjectId } from '../../common/question';
import { S } from './profile';
import { toast } from './toast';

export const SUBJ_NAMES: Record<SubjectId, string> = {
  lit: 'Чтение',
  rus: 'Русский язык',
  math: 'Математика',
  world: 'Мир вокруг',
  eng: 'Английский',
};

/** What the levels 1 to 12 are called beside their number. */
export const GRADE: Record<number, string> = {
  1: 'как для 6 лет',
  2: '1 класс',
  3: '2 класс',
  4: '3 класс',
  5: '4 класс',
  6: '5 класс',
  7: '6 класс',
  8: '7 класс',
  9: '8 класс',
  10: '9 класс',
  11: '10 класс',
  12: '11 класс',
};

const AGE_WHEN_UNKNOWN = 8;
/** How many results are looked at before a level may change. */
const WINDOW = 10;
const HIGHEST_RISE_FROM = 7;

export function baseLevel(): number {
  return clamp((S.age || AGE_WHEN_UNKNOWN) - 5, 1, 12);
}

/** The level a subject is taught at, 1 to 12. */
export function L(subject: SubjectId): number {
  return clamp(baseLevel() + (S.adj[subject] || 0), 1, 12);
}

/** The word form that fits the child; the female one until a gender is chosen. */
export function g(female: string, male: string): string {
  return S.gender === 'm' ? male : female;
}

/** Books one result and moves the subject's level after a very good or a poor run. The caller saves. */
export function perfPush(subject: string, right: boolean): void {
  if (!Object.hasOwn(SUBJ_NAMES, subject)) return;
  const id = subject as SubjectId;
  const results = S.perf[id] ?? [];
  S.perf[id] = results;
  results.push(right ? 1 : 0);
  results.splice(0, results.length - WINDOW);
  if (results.length < WINDOW) return;

  const share = results.filter(result => result === 1).length / WINDOW;
  const offset = S.adj[id] || 0;
  if (share >= 0.9 && offset < 2 && L(id) < HIGHEST_RISE_FROM) {
    S.adj[id] = offset + 1;
    S.perf[id] = [];
    toast(`🚀 ${SUBJ_NAMES[id]}: новый уровень! Задания станут интереснее.`);
  } else if (share <= 0.5 && offset > -2 && L(id) > 1) {
    S.adj[id] = offset - 1;
    S.perf[id] = [];
  }
}

/*
 * Holds the practice activities of each subject and picks those that suit the child's level.
 * `actsFor` reads the level with `L` and filters the subject's list by the range of each activity,
 * keeping the order of the list. The world subject goes another way: its list here is empty, and
 * `worldActs` puts one together at each call from the sorting sets for that level and a quiz, or
 * from the quiz alone at higher levels.
 */
import { inLv, type LevelRange, type SubjectId } from '../../../common/question';
import { sortsFor } from '../../content/world/world_quiz';
import { L, SUBJ_NAMES } from '../../core/levels';

export interface Activity {
  /**
   * The ids in the lists below differ from one another across the subjects as well, and a new
   * entry should keep to that. The prefix `sort-` belongs to the world's sorting sets.
   */
  id: string;
  ic: string;
  t: string;
  d: string;
  /** The levels that the activity suits. */
  lv: LevelRange;
}

interface Subject {
  /**
   * Taken from `SUBJ_NAMES` for all five subjects, so a subject is renamed there and not in this
   * table.
   */
  t: string;
  ic: string;
  /**
   * Empty for the world subject, so its activities have to be asked for through `actsFor`. In the
   * other four subjects the ranges together cover levels 1 to 12, which leaves no level without an
   * activity; narrowing a range can open a gap.
   */
  list: readonly Activity[];
}

/** The subjects and their activities. The world's activities come from its sorting sets. */
export const ACTS: Record<SubjectId, Subject> = {
  lit: {
    t: SUBJ_NAMES.lit,
    ic: '📖',
    list: [
      { id: 'words', ic: '🔡', t: 'Читаем слова', d: 'Прочитай и найди картинку', lv: [1, 3] },
      {
        id: 'story',
        ic: '🐰',
        t: 'Сказка про Бусю и Тимку',
        d: 'Читаем главы и отвечаем на вопросы',
        lv: [1, 5],
      },
      { id: 'enc', ic: '🔭', t: 'Энциклопедия юного героя', d: 'Познавательные статьи', lv: [4, 12] },
      { id: 'riddles', ic: '❓', t: 'Загадки', d: 'Прочитай и отгадай', lv: [1, 5] },
      { id: 'proverbs', ic: '📜', t: 'Пословицы', d: 'Закончи мудрую фразу', lv: [2, 9] },
      { id: 'litquiz', ic: '🏆', t: 'Писатели и книги', d: 'Викторина по литературе', lv: [4, 8] },
      {
        id: 'lithi',
        ic: '🎭',
        t: 'Литература 7–11 класса',
        d: 'Авторы, произведения, средства выразительности',
        lv: [8, 12],
      },
    ],
  },
  rus: {
    t: SUBJ_NAMES.rus,
    ic: '🔤',
    list: [
      { id: 'first', ic: '🅰️', t: 'Первая буква', d: 'С какой буквы слово?', lv: [1, 2] },
      { id: 'vowel', ic: '🎵', t: 'Гласные и согласные', d: 'Какая это буква?', lv: [1, 2] },
      { id: 'letters', ic: '🧩', t: 'Собери слово', d: 'Буквы-пазлы', lv: [1, 4] },
      { id: 'syl', ic: '👏', t: 'Слоги', d: 'Хлопай и считай', lv: [1, 3] },
      { id: 'zhi', ic: '🦒', t: 'ЖИ-ШИ, ЧА-ЩА, ЧУ-ЩУ', d: 'Правило и примеры', lv: [2, 4] },
      { id: 'caps', ic: '🔠', t: 'Большая буква', d: 'Имена, города, клички', lv: [2, 4] },
      { id: 'dict', ic: '📒', t: 'Словарные слова', d: 'Вставь пропущенную букву', lv: [3, 4] },
      { id: 'dict2', ic: '📗', t: 'Словарные слова 2', d: 'Слова для 3–6 класса', lv: [4, 7] },
      { id: 'paired', ic: '🔊', t: 'Парные согласные', d: 'Дуб или дуп?', lv: [4, 5] },
      { id: 'unstr', ic: '🎯', t: 'Безударные гласные', d: 'Проверь ударением', lv: [4, 5] },
      { id: 'pos', ic: '🏷️', t: 'Части речи', d: 'Кто? Что делать? Какой?', lv: [4, 6] },
      { id: 'soft', ic: '✋', t: 'Ь после шипящих', d: 'Ночь или мячь?', lv: [5, 6] },
      { id: 'razd', ic: '✂️', t: 'Разделительные Ъ и Ь', d: 'Подъезд или вьюга', lv: [5, 6] },
      { id: 'tsya', ic: '❓', t: '-ТСЯ и -ТЬСЯ', d: 'Что делает? Что делать?', lv: [6, 9] },
      { id: 'ne', ic: '🚫', t: 'НЕ с глаголами', d: 'Слитно или раздельно', lv: [6, 7] },
      { id: 'prepri', ic: '🧭', t: 'ПРЕ и ПРИ', d: 'Значения приставок', lv: [6, 10] },
      { id: 'nn', ic: '🌲', t: 'Н и НН', d: 'Деревянный, кожаный', lv: [7, 8] },
      { id: 'oyo', ic: '🐝', t: 'О и Ё после шипящих', d: 'Шорох или шёпот?', lv: [8, 9] },
      { id: 'nnp', ic: '🍳', t: 'Н и НН в причастиях', d: 'Жареная и жаренная на масле', lv: [8, 12] },
      { id: 'neni', ic: '🙅', t: 'НЕ и НИ', d: 'Некому или никому?', lv: [8, 12] },
      { id: 'comma', ic: '✒️', t: 'Запятые', d: 'Сложное предложение или однородные члены', lv: [9, 12] },
      { id: 'stress', ic: '🗣️', t: 'Ударения', d: 'звонИт, тОрты, каталОг', lv: [8, 12] },
      { id: 'paron', ic: '👯', t: 'Паронимы', d: 'Надеть или одеть?', lv: [9, 12] },
    ],
  },
  math: {
    t: SUBJ_NAMES.math,
    ic: '🔢',
    list: [
      { id: 'count', ic: '🔢', t: 'Считаем', d: 'Сколько картинок?', lv: [1, 1] },
      { id: 'ex', ic: '➕', t: 'Примеры', d: 'Вычисления твоего уровня', lv: [1, 12] },
      { id: 'prob', ic: '🧺', t: 'Задачи', d: 'Текстовые задачи', lv: [1, 12] },
      { id: 'color', ic: '🖍️', t: 'Раскраска', d: 'Реши — и раскрась', lv: [1, 5] },
      { id: 'cmp', ic: '⚖️', t: 'Сравни', d: 'Больше, меньше или равно', lv: [1, 7] },
      { id: 'mul', ic: '✖️', t: 'Умножение', d: 'Таблица умножения', lv: [3, 7] },
      { id: 'div', ic: '➗', t: 'Деление', d: 'Обратное умножению', lv: [4, 7] },
      { id: 'frac', ic: '🍕', t: 'Дроби', d: 'Части числа и сравнение', lv: [6, 8] },
      { id: 'alg', ic: '🧮', t: 'Алгебра', d: 'Уравнения, степени, проценты, прогрессии', lv: [8, 12] },
      { id: 'geo', ic: '📐', t: 'Геометрия', d: 'Пифагор, площади и объёмы', lv: [9, 12] },
      { id: 'ana', ic: '📈', t: 'Начала анализа', d: 'Логарифмы, тригонометрия, производные', lv: [11, 12] },
    ],
  },
  world: { t: SUBJ_NAMES.world, ic: '🌍', list: [] },
  eng: {
    t: SUBJ_NAMES.eng,
    ic: '💬',
    list: [
      { id: 'listen', ic: '👂', t: 'Послушай и найди', d: 'Слово → картинка', lv: [1, 3] },
      { id: 'pic', ic: '🖼️', t: 'Что на картинке?', d: 'Картинка → слово', lv: [1, 4] },
      { id: 'num', ic: '🔢', t: 'Числа', d: 'one, two, three…', lv: [1, 4] },
      { id: 'trans', ic: '🔁', t: 'Перевод слов', d: 'С английского и на английский', lv: [3, 9] },
      { id: 'spell', ic: '🧩', t: 'Собери слово', d: 'Буквы-пазлы', lv: [3, 6] },
      { id: 'phrase', ic: '💬', t: 'Фразы', d: 'Как это сказать?', lv: [1, 12] },
      {
        id: 'gram',
        ic: '📐',
        t: 'Грамматика',
        d: 'Времена, условные предложения, пассив, инверсия',
        lv: [4, 12],
      },
      { id: 'sent', ic: '🧱', t: 'Собери предложение', d: 'Слова по порядку', lv: [5, 9] },
    ],
  },
};

/** From this level on the world subject is a quiz alone. */
const WORLD_QUIZ_ONLY = 8;

/**
 * Makes new objects at each call, so two results can't be compared by identity; the ids are what
 * stays the same.
 */
function worldActs(level: number): Activity[] {
  // The id is the same at every level and only the description differs. The range decides nothing
  // here, because `actsFor` does not filter the world's activities; it is given since `Activity`
  // requires one.
  const quiz = (d: string): Activity => ({ id: 'quiz', ic: '🏆', t: 'Викторина', d, lv: [1, 12] });
  // The border belongs to the quiz: level 7 still gets its sorting sets, level 8 has the quiz
  // alone.
  if (level >= WORLD_QUIZ_ONLY) {
    return [quiz('История, география, биология, физика, химия, обществознание')];
  }
  // The choice of sets rests on `sortsFor` alone, as their ranges are passed along but not checked
  // again. The prefix keeps a set's id from clashing with `quiz` or with an activity of another
  // subject.
  const sorts = sortsFor(level).map(({ id, ic, t, lv }) => ({
    id: `sort-${id}`,
    ic,
    t,
    d: 'Разложи по домикам',
    lv,
  }));
  // The quiz comes last and is there even when no set suits the level, so the world subject is
  // never empty.
  return [...sorts, quiz('Страна, природа, история, правила')];
}

/** The activities that suit the child's level in a subject. */
export function actsFor(subject: SubjectId): readonly Activity[] {
  // Read at each call and not kept, so a changed level shows in the next list.
  const level = L(subject);
  // Both ends of a range count. At level 3 in maths `ex`, `prob`, `color`, `cmp` and `mul` remain,
  // while `count`, for level 1 alone, and `div`, from level 4 on, drop out.
  return subject === 'world' ? worldActs(level) : ACTS[subject].list.filter(({ lv }) => inLv(lv, level));
}

import { type PlainQuestion, SUBJECT_IDS } from '../../../common/question';
import {
  flag,
  later,
  listOf,
  mapOf,
  oneOf,
  orNull,
  type Read,
  type Reader,
  text,
  textLike,
  whole,
} from '../../../common/readers';
import { count, counts, record, start, texts, word } from './stored';

const readBook = oneOf(['story', 'enc']);
export type BookId = Read<typeof readBook>;

const readDayPlan = record({
  date: word,
  step: start(whole(0, 8), 0),
  book: start(readBook, 'story'),
  chapter: start(whole(0), 0),
  done: start(flag, false),
});
export type DayPlan = Read<typeof readDayPlan>;

/** Right answers of numbers may be stored as numbers. */
const answer: Reader<string> = value => text()(typeof value === 'number' ? String(value) : value);

const shown = {
  subj: oneOf(SUBJECT_IDS),
  prompt: text(),
  key: word,
  ...later({
    diff: oneOf([1, 2, 3]),
    text: orNull(text()),
    big: orNull(text()),
    pic: orNull(text()),
    say: text(),
    lang: oneOf(['en']),
    autoSay: flag,
    hint: text(),
    explain: text(),
    after: orNull(text()),
    quick: flag,
  }),
};
const readChoice = record({
  ...shown,
  kind: oneOf(['choice']),
  options: texts,
  answer,
  ...later({ keepOrder: flag, long: flag, emo: flag }),
});
const readInput = record({ ...shown, kind: oneOf(['input']), answer: whole(0) });
const readLetters = record({
  ...shown,
  kind: oneOf(['letters']),
  ...later({ word: textLike(/./), tokens: texts }),
});

type ReadKinds = { readonly [kind in PlainQuestion['kind']]: Reader<PlainQuestion & { kind: kind }> };

/** Questions that can be asked again and answered. */
const KINDS: ReadKinds = {
  choice(value) {
    const choice = readChoice(value);
    return choice?.options.includes(choice.answer) ? choice : undefined;
  },
  letters(value) {
    const letters = readLetters(value);
    return letters?.word || letters?.tokens?.length ? letters : undefined;
  },
  input: readInput,
};
const readKinds = Object.values<Reader<PlainQuestion>>(KINDS);

const readQuestion: Reader<PlainQuestion> = value => {
  for (const read of readKinds) {
    const question = read(value);
    if (question) return question;
  }
  return undefined;
};

const readStats = mapOf(text(), record({ ok: count, bad: count }));
const UNTRIED = Object.fromEntries(SUBJECT_IDS.map(id => [id, {}]));

/** What was learned, and what is to come. */
export const LEARNING = {
  days: start(texts, []),
  chapter: start(whole(0), 0),
  readCount: count,
  enc: start(record({ next: start(whole(0), 0), count }), {}),
  today: start(orNull(readDayPlan), null),
  /** Right and wrong first answers by subject. */
  stats: (value: unknown) => ({ ...readStats(UNTRIED), ...readStats(value) }),
  /** How far a subject's level is from that of the age. */
  adj: start(mapOf(text(), whole()), {}),
  /** The latest results of a subject: 1 right, 0 wrong. */
  perf: start(mapOf(text(), listOf(oneOf([0, 1]))), {}),
  review: start(listOf(readQuestion), []),
  mistakes: start(
    listOf(record({ d: word, s: word, q: word, a: start(answer, ''), g: start(answer, '') })),
    [],
  ),
  awards: start(texts, []),
  ...later({
    /** Right first answers of each day. */
    starLog: counts,
    /** Answer times in ms. */
    speed: listOf(whole()),
  }),
};

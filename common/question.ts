/** The five subjects that have levels. */
export const SUBJECT_IDS = ['lit', 'rus', 'math', 'world', 'eng'] as const;
export type SubjectId = (typeof SUBJECT_IDS)[number];

/** Lowest and highest level, both included, that a table row suits. */
export type LevelRange = readonly [from: number, to: number];

export function inLv(range: LevelRange | undefined, level: number): boolean {
  return !range || (range[0] <= level && level <= range[1]);
}

export type Sign = '+' | '−' | '×' | ':';

/** One arithmetic exercise; `s` is the written form of one with three numbers. */
export interface Exercise {
  a: number;
  b: number;
  op: Sign;
  r: number;
  s: string | null;
}

/** What every question carries. A question is stored in the profile as it is, so it holds plain data only. */
interface QuestionBase {
  subj: SubjectId;
  prompt: string;
  /** Two questions with one key are the same question. */
  key: string;
  diff?: 1 | 2 | 3;
  text?: string | null;
  big?: string | null;
  pic?: string | null;
  say?: string;
  lang?: 'en';
  autoSay?: boolean;
  /** The last help that a child can ask for: it may tell the answer. */
  hint?: string;
  explain?: string;
  after?: string | null;
  quick?: boolean;
}

export interface ChoiceQuestion extends QuestionBase {
  kind: 'choice';
  options: string[];
  answer: string;
  keepOrder?: boolean;
  long?: boolean;
  emo?: boolean;
}

export interface InputQuestion extends QuestionBase {
  kind: 'input';
  answer: number;
}

/** Exactly one of `word` (a tile per character) and `tokens` (a tile per word). */
export interface LettersQuestion extends QuestionBase {
  kind: 'letters';
  word?: string;
  tokens?: string[];
}

export interface SortQuestion extends QuestionBase {
  kind: 'sort';
  bins: [label: string, emoji: string][];
  items: [name: string, emoji: string, bin: number][];
  setId: string;
}

/** Eight exercises with eight different results, one for each region of the picture. */
export interface ColorQuestion extends QuestionBase {
  kind: 'color';
  examples: Exercise[];
}

/** A question that can be kept and asked again. */
export type PlainQuestion = ChoiceQuestion | InputQuestion | LettersQuestion;
export type Question = PlainQuestion | SortQuestion | ColorQuestion;

/** Up to `n` questions with different keys; a generator with fewer gives a shorter list. */
export function uniqueGen<Q extends Question>(
  generator: (level: number) => Q,
  n: number,
  level: number,
): Q[] {
  const seen = new Set<string>();
  const out: Q[] = [];
  for (let calls = 0; calls < 80 && out.length < n; calls++) {
    const question = generator(level);
    if (seen.has(question.key)) continue;
    seen.add(question.key);
    out.push(question);
  }
  return out;
}

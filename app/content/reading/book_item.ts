/** A question with its answers, the right one first. */
export type QuizRow = readonly [
  question: string,
  answers: readonly [right: string, wrong: string, wrong: string],
];

/** A chapter or an article: text, questions on the text, and what to draw after reading. */
export interface BookText {
  /** Whole sentences only: the reader cuts the text after every . ! ? … */
  x: string;
  q: readonly QuizRow[];
  d: string;
}

export type BookItem = { t: string } & BookText;

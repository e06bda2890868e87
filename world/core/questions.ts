import { parentWin, postToParent } from './parent';
import { setPaused } from './pause';

/**
 * What a question is asked for, and what the feature that asked wants back with the answer. Each feature adds its
 * kind here from its own file; the runtime's table of answers must then know it too.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface QuestionData {}

export type QuestionKind = keyof QuestionData;

export interface OpenQuestion {
  kind: QuestionKind;
  data: unknown;
}

/** The question the main page shows now. While there is one the hero hangs still, even in mid-air. */
export let pendingQuestion: OpenQuestion | null = null;

let answered: (right: boolean) => void = () => undefined;

/** The runtime hands over what settles an answer. */
export function connectQuestions(settle: (right: boolean) => void): void {
  answered = settle;
}

/** `difficulty` 1 to 3, or 0 for any; `subject` only for tasks of one school subject. */
export function askQuestion<Kind extends QuestionKind>(
  kind: Kind,
  difficulty: number,
  data: QuestionData[Kind],
  subject?: string,
): void {
  pendingQuestion = { kind, data };
  setPaused(true);
  postToParent({ t: 'ask', diff: difficulty, subj: subject });
  // Nobody can ask on a page of its own: there every answer is right.
  if (!parentWin) setTimeout(() => answered(true), 300);
}

/** Ends the open question, answered or not, and lets the world go on. */
export function closeQuestion(): OpenQuestion | null {
  const question = pendingQuestion;
  pendingQuestion = null;
  setPaused(false);
  window.focus();
  return question;
}

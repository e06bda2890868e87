import { parentWin, postToParent } from './parent';
import { setPaused } from './pause';

interface OpenQuestion {
  /** What it is asked for. */
  kind: string;
  /** Hears whether the first answer was right. */
  answered(right: boolean): void;
}

/** The question the main page shows now. While there is one the hero hangs still, even in mid-air. */
export let pendingQuestion: OpenQuestion | null = null;

/** `difficulty` 1 to 3, or 0 for any; `subject` only for tasks of one school subject. */
export function askQuestion(
  kind: string,
  difficulty: number,
  answered: (right: boolean) => void,
  subject: string | null = null,
): void {
  pendingQuestion = { kind, answered };
  setPaused(true);
  postToParent({ t: 'ask', diff: difficulty, subj: subject });
  // Nobody can ask on a page of its own: there every answer is right.
  if (!parentWin) setTimeout(questionDone, 300, true);
}

/** Ends the open question without an answer and lets the world go on. Whoever asked is not told. */
export function dropQuestion(): void {
  pendingQuestion = null;
  setPaused(false);
  window.focus();
}

/** What it was asked for is over: the answer only lets the world go on. */
export function forgetAnswer(): void {
  if (pendingQuestion) pendingQuestion.answered = () => undefined;
}

/** A late answer only lets the world go on. */
export function questionDone(right: boolean): void {
  const question = pendingQuestion;
  dropQuestion();
  question?.answered(right);
}

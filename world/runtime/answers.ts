import { closeQuestion } from '../core/questions';

/** Settles the open question by what it was asked for. A late answer only lets the world go on. */
export function questionDone(_right: boolean): void {
  const question = closeQuestion();
  if (!question) return;
}

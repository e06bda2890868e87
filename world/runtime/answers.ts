import { closeQuestion, type QuestionData, type QuestionKind } from '../core/questions';
import { crystalAnswered } from '../finds/crystals';
import { lockAnswered } from '../island/my_base';
import { catchAnswered } from '../island/walkers';

type Answers = { readonly [Kind in QuestionKind]: (right: boolean, data: QuestionData[Kind]) => void };

/** Who hears whether the first answer was right. */
const ANSWERS: Answers = {
  crystal: crystalAnswered,
  catch: catchAnswered,
  lock: lockAnswered,
  // Here: boss; reload; camplog, campwolf, cook, safe, animal; mg; kassa.
};

/** Settles the open question by what it was asked for. A late answer only lets the world go on. */
export function questionDone(right: boolean): void {
  const question = closeQuestion();
  if (!question) return;
  const settle = ANSWERS[question.kind] as (right: boolean, data: unknown) => void;
  settle(right, question.data);
}

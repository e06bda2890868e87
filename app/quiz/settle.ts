import { html } from '../../common/html';
import type { Question } from '../../common/question';
import { MEDALS, qDiff } from '../../common/question_difficulty';
import { pick } from '../../common/random';
import { addCarrots } from '../core/medals';
import { burst, ignoreSecondTap } from '../core/motion';
import { $ } from '../core/page';
import { speak } from '../core/speech';
import { CUR, TH } from '../core/themes';
import { sGood } from '../core/tones';
import { book, speedAdd, timeShown } from './booking';
import { type Done, feedback, PRAISE } from './card';
import { written } from './formula';
import { whileShown } from './while_shown';

/** Settles a question: shows the outcome, pays and books a right first answer, and moves on after a pause. */
export function finishQ(
  card: HTMLElement,
  question: Question,
  firstTry: boolean,
  done: Done,
  revealed = false,
): void {
  if (revealed) reveal(card, question, done);
  else if (firstTry) praise(card, question, done);
  else {
    sGood();
    feedback(card, html`Теперь верно! 👍 ${explanation(question)}`, 'good');
    whileShown(card, question.quick ? 700 : 1500, () => done(false));
  }
  if (question.after) speak(question.after, undefined, question.lang);
}

const explanation = (question: Question) =>
  question.explain && html`<small>${written(question.explain)}</small>`;

function praise(card: HTMLElement, question: Question, done: Done): void {
  const time = timeShown(question);
  if (time !== undefined) speedAdd(time);
  book(question, true);
  card.dataset['right'] = '';
  const medals = MEDALS[qDiff(question)];
  const source = $('.opt.right', card) ?? $('.abox', card) ?? $('.slots', card);
  // Saves the answer too.
  addCarrots(medals, source);
  burst(source);
  sGood();
  const line = pick([...PRAISE, TH().proud]);
  feedback(card, html`${line} +${medals} ${CUR()} ${explanation(question)}`, 'good');
  whileShown(card, question.quick ? 500 : question.explain ? 1800 : 1200, () => done(true));
}

function reveal(card: HTMLElement, question: Question, done: Done): void {
  const line = question.explain
    ? `Запомни правильный ответ: ${question.explain}`
    : 'Запомни правильный ответ';
  const box = feedback(card, html`${line} <button class="btn next">Дальше →</button>`, 'plain');
  const next = $<HTMLButtonElement>('.next', box)!;
  next.addEventListener('click', () => done(false), { once: true });
  next.focus({ preventScroll: true });
  ignoreSecondTap();
  box.scrollIntoView({ block: 'nearest' });
}

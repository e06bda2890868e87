/*
 * Compares a typed number with the answer and either settles the card or leaves it open for
 * another try. A miss before the last one has the box emptied and the hint opened; the last one
 * shows the answer.
 */
import { html } from '../../../common/html';
import type { InputQuestion } from '../../../common/question';
import { pick } from '../../../common/random';
import { el } from '../../core/page';
import { sBad } from '../../core/tones';
import { mark } from '../booking';
import { type Done, feedback, hintHTML, OOPS, openHint, qHead, wireCommon } from '../card';
import { keypadHTML, numberInput } from '../number_input';
import { finishQ } from '../settle';

const TRIES = 3;

/** Type a whole number; three tries. */
export function qInput(container: HTMLElement, question: InputQuestion, done: Done): void {
  const card = el(html`<article class="qcard card typed">
    <div class="task">
      ${qHead(question)}
      <p class="answer">Ответ: <output class="abox"></output></p>
      <div class="fb" aria-live="polite"></div>
      ${hintHTML(question)}
    </div>
    ${keypadHTML()}
  </article>`);
  container.replaceChildren(card);
  wireCommon(card, question);
  let wrong = 0;

  const settle = (revealed: boolean) => {
    // Comes before the answer is written: a clearing still waiting from the last miss would put
    // '?' over it.
    detach();
    box.textContent = String(question.answer);
    box.classList.remove('wrong');
    box.classList.add('right');
    card.classList.add('settled');
    finishQ(card, question, wrong === 0, done, revealed);
  };

  const { box, refuse, detach } = numberInput(card, value => {
    // Numbers are compared, so a typed '007' is right for 7.
    if (value === Number(question.answer)) return settle(false);
    wrong++;
    if (wrong === 1) mark(question, false, value);
    sBad();
    if (wrong === TRIES) {
      // Written to the question itself, and only where it has no explanation, so that finishQ gets
      // one.
      question.explain ||= `Ответ: ${question.answer}`;
      return settle(true);
    }
    refuse();
    feedback(card, pick(OOPS), 'bad');
    openHint(card);
  });
}

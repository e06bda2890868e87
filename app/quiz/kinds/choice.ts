/*
 * Lays out the options as buttons and settles the question on a right tap, or on a wrong one that
 * uses up the tries. Taps read their state from the buttons themselves: a disabled one is out of
 * play. The first miss is booked and opens the hint, and finishQ is told whether there was no miss
 * at all.
 */
import { html } from '../../../common/html';
import type { ChoiceQuestion } from '../../../common/question';
import { pick, shuffle } from '../../../common/random';
import { replay } from '../../core/motion';
import { $$, el, onPress } from '../../core/page';
import { sBad } from '../../core/tones';
import { mark } from '../booking';
import { type Done, feedback, hintHTML, OOPS, openHint, qHead, wireCommon } from '../card';
import { written } from '../formula';
import { finishQ } from '../settle';

/** Letters in an answer that a third of a phone's width holds. */
const FITS_A_THIRD = 6;
/** Letters, numbers and marks alone stand large. */
const A_FEW_SIGNS = 4;

/** Tap one of the options; two tries. */
export function qChoice(container: HTMLElement, question: ChoiceQuestion, done: Done): void {
  // data-i is an index into this array, not into question.options, so the array must keep its
  // order once the buttons are built.
  const options = question.keepOrder ? question.options : shuffle(question.options);
  const longest = Math.max(...options.map(option => option.length));
  // A long word would break in a half-width button of a phone.
  const long = question.long || options.some(option => /\S{11}/.test(option));
  // Counts only where the options are not long. 'Москва', 'Тула', 'Омск' are three options, the
  // longest of 6 letters, so they make a trio.
  const trio = options.length === 3 && (question.emo || longest <= FITS_A_THIRD);
  const card = el(html`<article class="qcard card">
    ${qHead(question)}
    <div class="opts ${long ? 'long' : trio && 'trio'} ${question.emo ? 'emo' : longest <= A_FEW_SIGNS && 'signs'}">
      ${options.map((option, i) => html`<button class="opt" data-i="${i}">${written(option)}</button>`)}
    </div>
    ${hintHTML(question)}
    <div class="fb" aria-live="polite"></div>
  </article>`);
  container.replaceChildren(card);
  wireCommon(card, question);

  const buttons = $$<HTMLButtonElement>('.opt', card);
  // Compared as strings, so that an answer 7 matches an option '7'.
  const isRight = (button: HTMLElement) =>
    String(options[Number(button.dataset['i'])]) === String(question.answer);
  let wrong = 0;

  const settle = (revealed: boolean) => {
    for (const button of buttons) {
      button.disabled = true;
      if (isRight(button)) button.classList.add('right');
    }
    finishQ(card, question, wrong === 0, done, revealed);
  };

  onPress(card, '.opt', target => {
    const button = target as HTMLButtonElement;
    if (button.disabled) return;
    if (isRight(button)) {
      replay(button, 'pop');
      return settle(false);
    }
    wrong++;
    button.disabled = true;
    button.classList.add('wrong');
    replay(button, 'shake');
    sBad();
    feedback(card, pick(OOPS), 'bad');
    if (wrong === 1) {
      mark(question, false, options[Number(button.dataset['i'])]);
      openHint(card);
    }
    // With two options the first miss leaves one button enabled, so the card settles without a
    // second try; with three it leaves two and goes on.
    if (wrong === 2 || buttons.filter(other => !other.disabled).length === 1) settle(true);
  });
}

/*
 * Fills the slots from left to right: a tapped tile is taken only if its piece is the one due
 * next, and then it is spent. A wrong tile stays usable but costs the first-try result. When the
 * last slot is filled, a miss, if there was one, is booked and the card is settled.
 */
import { html } from '../../../common/html';
import type { LettersQuestion } from '../../../common/question';
import { shuffle } from '../../../common/random';
import { replay } from '../../core/motion';
import { $$, el, onPress } from '../../core/page';
import { sBad, tone } from '../../core/tones';
import { mark } from '../booking';
import { type Done, feedback, openHint, qHead, wireCommon } from '../card';
import { finishQ } from '../settle';

/** Tap letters, or words, in the right order; as many tries as it takes. */
export function qLetters(container: HTMLElement, question: LettersQuestion, done: Done): void {
  // Tokens win over the word; a word is spread into its characters, so each letter gets its own
  // slot.
  const pieces = question.tokens ?? [...(question.word ?? '')];
  const tiles = mixed(pieces);
  const show = (piece: string) => (question.tokens ? piece : piece.toUpperCase());
  const card = el(html`<article class="qcard card ${question.tokens && 'words'}">
    ${qHead(question)}
    <div class="slots" aria-live="polite">${pieces.map(() => html`<span class="slot"></span>`)}</div>
    <div class="tilesL">${tiles.map((piece, i) => html`<button class="tile" data-i="${i}">${show(piece)}</button>`)}</div>
    ${question.hint && html`<p class="hint" hidden>${question.hint}</p>`}
    <div class="fb" aria-live="polite"></div>
  </article>`);
  container.replaceChildren(card);
  wireCommon(card, question);

  const slots = $$('.slot', card);
  const buttons = $$<HTMLButtonElement>('.tile', card);
  // Slots filled so far, and so also the index of the piece due next.
  let placed = 0;
  let wrong = 0;

  const misplace = (button: HTMLElement) => {
    wrong++;
    sBad();
    replay(button, 'shake');
    feedback(
      card,
      question.tokens
        ? 'Это слово будет позже. Какое слово следующее?'
        : 'Эта буква будет позже. Какая буква следующая?',
      'bad',
    );
    if (wrong === 1 && question.hint) openHint(card);
    // Tile and button share an index, as the buttons are built from tiles. A spent tile is passed
    // over, so of two equal letters a free one is marked.
    if (wrong === 3)
      buttons.find((tile, i) => !tile.disabled && tiles[i] === pieces[placed])?.classList.add('next-tile');
  };

  const finish = () => {
    if (wrong > 0) mark(question, false);
    question.after = question.tokens ? question.tokens.join(' ') : question.word;
    finishQ(card, question, wrong === 0, done);
  };

  onPress(card, '.tile', target => {
    const button = target as HTMLButtonElement;
    if (button.disabled) return;
    const piece = tiles[Number(button.dataset['i'])] as string;
    // Texts are compared, not tiles, so either М of 'мама' fits the first slot.
    if (piece !== pieces[placed]) return misplace(button);
    const slot = slots[placed] as HTMLElement;
    slot.textContent = show(piece);
    slot.classList.add('filled');
    button.disabled = true;
    placed++;
    // placed has already grown: the first tile sounds at 560, the second at 620.
    tone([500 + 60 * placed], 0.08);
    if (placed === pieces.length) finish();
  });
}

/** Shuffled, and never left in the right order. */
function mixed(pieces: readonly string[]): string[] {
  const tiles = shuffle(pieces);
  return tiles.every((piece, i) => piece === pieces[i]) ? tiles.reverse() : tiles;
}

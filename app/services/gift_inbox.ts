import { html } from '../../common/html';
import { openDialog } from '../core/dialog';
import { confetti } from '../core/motion';
import { $, app } from '../core/page';
import { S, save } from '../core/profile';
import { atHome } from '../core/screens';
import { sWin } from '../core/tones';
import './cloud.css';

/** Shows what gifts have brought since the last time, to a child who is at home. */
export function showGiftInbox(): void {
  const notes = S.giftInbox ?? [];
  if (notes.length === 0 || !atHome()) return;
  // One dialog at a time: the child may be choosing a game, or one may be on its way.
  if ($('.dialog') || app().inert) return void setTimeout(showGiftInbox, 1000);
  S.giftInbox = [];
  save();
  openDialog(
    'Подарок от родителей!',
    html`<span class="gift" aria-hidden="true">🎁</span>
      <h2>Подарок от родителей!</h2>
      <ul class="gift-notes">${notes.map(({ text }) => html`<li>${text}</li>`)}</ul>
      <button class="btn big gold" data-close>Ура, спасибо!</button>`,
  );
  sWin();
  confetti();
}

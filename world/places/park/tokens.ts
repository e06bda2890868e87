import { html } from '../../../common/html';
import { addBefore, pagePart, setText, showMsg } from '../../core/hud';
import { postToParent } from '../../core/parent';
import { askQuestion } from '../../core/questions';
import { PARK } from './park';

const FOR_A_TASK = 2;

export function startTokenPill(): void {
  addBefore('questb', html`<div id="parktok" class="pill" title="Жетоны парка"></div>`);
  showTokens();
}

export const showTokens = (): void => setText(pagePart('parktok'), `🎟️ ${PARK.tokens}`);

/** Pays or gives tokens; the main page keeps them. */
export function parkTokens(d: number): void {
  PARK.tokens = Math.max(0, PARK.tokens + d);
  postToParent({ t: 'parkTok', d });
  showTokens();
}

/** Takes the price of a ride or a game; false when the child has no token, which it is told. */
export function payToken(): boolean {
  if (PARK.tokens === 0) {
    showMsg('Нужен жетон 🎟️ — подойди к кассе у входа и реши задание.', 3.5);
    return false;
  }
  parkTokens(-1);
  return true;
}

/** The ticket office gives tokens for a task. */
export function askForTokens(): void {
  askQuestion('kassa', 0, right => {
    if (!right) return showMsg('Не получилось — попробуй ещё раз.', 2);
    parkTokens(FOR_A_TASK);
    showMsg(`🎟️ +2 жетона! Теперь их ${PARK.tokens}.`, 2.5);
  });
}

/** Medals for a ride or a find, once a day; those of the arcade as often as it is won. */
export function parkReward(id: string, n: number, ride: boolean, text: string): void {
  postToParent({ t: 'parkWin', id, n, ride, text });
}

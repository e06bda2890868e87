import { html, type Markup } from '../../../common/html';
import { clockText } from '../../../common/numbers';
import { holdKey } from '../../core/controls';
import { addTo, fill, onTap, pagePart, setText } from '../../core/hud';
import { leaveZone } from '../../core/place';
import '../../minigames/boxes.css';
import { showBanner, startBanner } from '../../minigames/countdown';
import './laser.css';
import { LT_TEAM_COLORS, LT_TEAM_NAMES } from './state';

/** Score, clock, news and panels. `fire`: what the round button does. */
export function ltBuildUi(fire: () => void): void {
  const pill = (team: 0 | 1) =>
    html`<span class="lt-pill" style="background:${LT_TEAM_COLORS[team]}dd"><b></b><small>${LT_TEAM_NAMES[team]}</small></span>`;
  addTo('score', html`<div id="lthud">${pill(0)}<b id="lttime">3:00</b>${pill(1)}</div>`);
  addTo('notes', html`<div id="ltst"></div>`);
  addTo('right', html`<button type="button" id="ltfire" aria-label="Огонь" hidden>🔫</button>`);
  addTo('side', html`<section id="ltpn" class="panel gamebox" role="status" hidden></section>`);
  startBanner();
  for (const id of ['buildb', 'crysp', 'questb', 'quest']) pagePart(id).hidden = true;
  pagePart('ltfire').hidden = pagePart('touch').hidden;
  // Held like the key, it fires on.
  holdKey(pagePart('ltfire'), 'KeyF', fire);
  pagePart('ltpn').addEventListener('pointerdown', event => event.stopPropagation());
}

export function showScore(clock: number, score: readonly [number, number], news: string): void {
  setText(pagePart('lttime'), clockText(Math.max(0, Math.ceil(clock))));
  const pills = pagePart('lthud').querySelectorAll<HTMLElement>('.lt-pill b');
  for (const [team, points] of score.entries()) setText(pills[team]!, String(points));
  setText(pagePart('ltst'), news);
}

let hiding = 0;

/** Over the whole picture; an empty text takes it away. With seconds it goes by itself. */
export function ltBigText(text: string, small = '', seconds = 0): void {
  showBanner(text ? html`<p id="ltbig"><b>${text}</b>${small && html`<span>${small}</span>`}</p>` : null);
  if (seconds <= 0) return;
  clearTimeout(hiding);
  hiding = window.setTimeout(ltBigText, 1000 * seconds, '');
}

let shown = '';

/**
 * A card over the game; null takes it away. `again` is offered where a new match can begin. Whoever says the same again
 * leaves its buttons alone, so that no tap is lost.
 */
export function showPanel(content: Markup | null, again?: () => void): void {
  const card =
    content &&
    html`${content}<div class="gb-row">
      ${again && html`<button type="button" class="big lt-again">🔫 Ещё бой</button>`}
      <button type="button" class="lt-exit">Выйти</button></div>`;
  const text = card?.text ?? '';
  if (text === shown) return;
  shown = text;
  const panel = pagePart('ltpn');
  panel.hidden = card === null;
  if (!card) return;
  fill(panel, card);
  if (again) onTap(panel.querySelector<HTMLElement>('.lt-again')!, again);
  onTap(panel.querySelector<HTMLElement>('.lt-exit')!, leaveZone);
}

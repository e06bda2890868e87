/*
 * Draws the bar that tells of the boss: its life and remaining time, or when the next one comes.
 * startBossBar puts the hidden element on the page and has to run before the first tick;
 * tickBossBar then fills it from BOSS.
 */
import { html, type Markup } from '../../../../common/html';
import { clockText } from '../../../../common/numbers';
import { bossTitle } from '../../../characters/creatures/boss_boxes';
import { addTo, fill, pagePart } from '../../../core/hud';
import { WNET } from '../../../core/net';
import './bar.css';
import { BOSS, serverTime, untilNext } from './raid';

export function startBossBar(): void {
  addTo('notes', html`<div id="bossbar" hidden></div>`);
}

/** Seconds until the bar is drawn anew. */
let wait = 0;
/**
 * Compared by identity: news of a boss brings a new record, even when just its life has changed.
 */
let shown: typeof BOSS.b = null;

/** Its clock ticks once a second; news are shown at once. */
export function tickBossBar(dt: number): void {
  wait -= dt;
  if (wait > 0 && shown === BOSS.b) return;
  wait = 1;
  shown = BOSS.b;
  const bar = pagePart('bossbar');
  // Without the shared island or a connection there is no news to show.
  bar.hidden = !WNET.pub || !WNET.ws;
  if (!bar.hidden) bossBar(bar);
}

function bossBar(bar: HTMLElement): void {
  const { b, next } = BOSS;
  fill(
    bar,
    b
      ? fight(b)
      : html`<p>${next ? `👹 Босс прилетит ${untilNext()}` : '👹 Босс прилетает каждый час с 8 до 22'}</p>`,
  );
  const best = b?.top.slice(0, 3).map(({ name, n }) => `${name} ${n}`) ?? [];
  bar.title = best.length > 0 ? `Больше всех ударов: ${best.join(' · ')}` : '';
}

function fight({ kind, hp, max, until }: NonNullable<typeof BOSS.b>): Markup {
  // Rounded up, so 0 shows only once the time is over: 60.5 seconds left read as 61.
  const left = Math.max(0, Math.ceil((until - serverTime()) / 1000));
  const mine = BOSS.myHits > 0 ? ` · 👊 ${BOSS.myHits}` : '';
  // A max of 0 would divide by zero. 7 of 30 gives 23%.
  const share = max > 0 ? Math.min(100, Math.round((hp / max) * 100)) : 0;
  return html`<p>${bossTitle(kind)} · ❤️ ${hp}/${max} · ⏱ ${clockText(left)}${mine}</p>
    <i><b style="width:${share}%"></b></i>`;
}

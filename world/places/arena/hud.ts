/*
 * Builds the fight's display and keeps it in line with `AR`. `buildHud` has to run first, since
 * the other functions look up its elements and don't expect them to be missing. `arHud` then
 * writes names, bars, score and clock from the state, while the big text in the middle has a timer
 * of its own in `AR.bigT`.
 */
import { html } from '../../../common/html';
import { addBefore, addTo, pagePart, setText } from '../../core/hud';
import { setRoundOn } from '../../core/panels';
import type { ArFighter } from './fighter';
import { AR } from './state';

/**
 * The order matters: the index is also the place in `AR.score`, so the player's wins come first
 * and the opponent's second.
 */
const WHO = ['me', 'foe'] as const;

export function buildHud(): void {
  const fighter = (who: string, bars: readonly string[]) => html`
    <div class="ar-card ar-${who}">
      <b class="ar-name"></b>
      ${bars.map(bar => html`<div class="ar-bar ar-${bar}"><i></i></div>`)}
      <div class="ar-pips"><i></i><i></i></div>
    </div>`;
  addTo(
    'score',
    html`<div id="arhud" hidden>
      ${fighter('me', ['hp', 'st', 'rage'])}
      <div class="ar-mid"><b>60</b><span>РАУНД 1</span></div>
      ${fighter('foe', ['hp'])}
    </div>`,
  );
  addBefore('lower', html`<div id="arbig" role="status" hidden><b></b><span></span></div>`);
  addTo(
    'middle',
    html`<p id="arkeys" hidden>Мышь: левая — рука · правая — нога · колесо (клик) — супер · G (держи) — блок · R — рывок ·
      Пробел — прыжок. Клавиши: F · V · X</p>`,
  );
}

/** While there is a fight it has the screen: what belongs to walks through the world makes room. */
export function showFightHud(on: boolean): void {
  document.body.classList.toggle('in-fight', on);
  setRoundOn(on);
  pagePart('arhud').hidden = pagePart('arkeys').hidden = !on;
}

const part = (selector: string) => pagePart('arhud').querySelector<HTMLElement>(selector)!;

function fillBar(selector: string, share: number, mark: string, isMarked: boolean): void {
  const bar = part(selector);
  // The share is held between 0 and 1, so a value of 1.2 still gives a width of 100%.
  (bar.firstElementChild as HTMLElement).style.width = `${100 * Math.max(0, Math.min(1, share))}%`;
  bar.classList.toggle(mark, isMarked);
}

export function arHud(): void {
  const { me, foe, cfg, score, clock, round } = AR;
  if (!me || !foe) return;
  // A maximum of 0 is replaced by 1, which avoids dividing by zero.
  const health = ({ hp }: ArFighter, most: number) => hp / (most || 1);
  const shares = { me: health(me, me.d.mhp), foe: health(foe, foe.mhp) };
  const names = { me: cfg.name || 'Герой', foe: foe.name };
  for (const [i, who] of WHO.entries()) {
    setText(part(`.ar-${who} .ar-name`), names[who]);
    fillBar(`.ar-${who} .ar-hp`, shares[who], 'low', shares[who] < 0.3);
    // With a score of 1 the first mark lights up and the second stays dark.
    part(`.ar-${who} .ar-pips`)
      .querySelectorAll('i')
      .forEach((pip, k) => void pip.classList.toggle('on', k < score[i]!));
  }
  fillBar('.ar-st', me.st / me.d.mst, 'low', false);
  fillBar('.ar-rage', me.rage / 100, 'full', me.rage === 100);
  document.body.classList.toggle('ar-ready', me.rage === 100);
  // Rounded up, so 0.2 seconds still show as 1 and 0 appears only when the time is over.
  setText(part('.ar-mid b'), String(Math.max(0, Math.ceil(clock))));
  setText(part('.ar-mid span'), `РАУНД ${round}`);
}

/** An empty text hides it. */
export function arBigText(text: string, small = '', seconds = Number.POSITIVE_INFINITY): void {
  const big = pagePart('arbig');
  // A new text comes in anew.
  big.hidden = true;
  if (!text) return;
  setText(big.firstElementChild as HTMLElement, text);
  setText(big.lastElementChild as HTMLElement, small);
  // Reading the width makes the browser lay out the page while the text is hidden. Without it,
  // hiding and showing would merge into no change, and an entrance animation wouldn't start again.
  void big.offsetWidth;
  big.hidden = false;
  // Without a given time this is infinite, and taking `dt` away leaves it so: the text stays until
  // another call replaces or hides it.
  AR.bigT = seconds;
}

export function tickBigText(dt: number): void {
  if (AR.bigT <= 0) return;
  AR.bigT -= dt;
  if (AR.bigT <= 0) pagePart('arbig').hidden = true;
}

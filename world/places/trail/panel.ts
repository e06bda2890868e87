import { html } from '../../../common/html';
import { dayClockText, isNight } from '../../../common/trail';
import { addTo, fill, onTap, pagePart, setText } from '../../core/hud';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { eggThrow } from './carrying';
import { EGG, TRAPS_A_DAY } from './state';
import { speedNeeded } from './stretches';
import { placeTrap } from './traps';
import './trail.css';

/** The trail's own parts of the page. */
export function buildTrailButtons(): void {
  addTo('notes', html`<div id="eggclock"></div>`);
  addTo('notes', html`<div id="eggzone" hidden></div>`);
  addTo(
    'right',
    html`<button type="button" id="eggdrop" class="wide" hidden>🥚 Выбросить яйцо<span class="by-keys"> (Q)</span></button>
      <button type="button" id="eggtrap" class="wide">🪤 Капкан ×${TRAPS_A_DAY}</button>`,
  );
  onTap(pagePart('eggtrap'), placeTrap);
  onTap(pagePart('eggdrop'), eggThrow);
}

export function showThrowButton(): void {
  const button = pagePart('eggdrop');
  if (button.hidden === (EGG.carry === null)) return;
  button.hidden = !EGG.carry;
}

/** What stands behind the money, too. */
export function updateDayClock(): string {
  const night = isNight();
  const time = dayClockText();
  const clock = pagePart('eggclock');
  setText(clock, night ? `🌙 Ночь · утро через ${time}` : `☀️ День · ночь через ${time}`);
  clock.classList.toggle('night', night);
  return `${EGG.carry ? '🥚 ' : ''}· ${night ? '🌙' : '☀️'} ${time}`;
}

const STAYS = 2600;
/** Milliseconds, as in the styles. */
const SLIDES = 350;
let leaves = 0;

/** Tells into which part of the trail the hero has come; -1 is the village. */
export function showZoneBanner(stretch: number): void {
  const world = EGG_WORLDS[stretch];
  const [title, note] = world
    ? [`${world.ic} ${world.n}`, speedNeeded(world.need)]
    : ['🏠 Деревня', 'безопасная зона'];
  const banner = pagePart('eggzone');
  fill(banner, html`<b>${title}</b><span>${note}</span>`);
  banner.hidden = false;
  banner.classList.remove('gone');
  clearTimeout(leaves);
  leaves = window.setTimeout(() => {
    banner.classList.add('gone');
    // Out of sight it would still take the room of what stands below it.
    leaves = window.setTimeout(() => {
      banner.hidden = true;
    }, SLIDES);
  }, STAYS);
}

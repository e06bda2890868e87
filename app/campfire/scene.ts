import { isHeroId } from '../../common/heroes';
import { html, type Markup } from '../../common/html';
import { clamp } from '../../common/numbers';
import { heroSVG } from '../core/drawn_hero/hero_svg';
import { $, $$, el, fill } from '../core/page';
import { heroPic } from '../core/themes';
import { NET } from './connection';
import { LOG_SVG, logPicture } from './log_picture';
import { type Camper, FIRE, type FireState } from './state';

const MOST_WOLVES = 14;
const LOW_FIRE = 25;

const wolf = (_: unknown, k: number) =>
  html`<i class="wolf" hidden style="left:${((k * 37 + 11) % 92) + 3}%;top:${12 + ((k * 23) % 40)}%"></i>`;

/** The clearing in the forest, and over it how the team stands. */
export const sceneMarkup = (): Markup => html`<div class="camp-head">
  <b class="phase"></b>
  <div class="bar"><i></i></div>
  <ul class="meters"><li class="heat"></li><li>${LOG_SVG} <span class="wood"></span></li><li class="pack"></li></ul>
</div>
<div class="camp-scene">
  <div class="trees"></div>
  <div class="wolves" aria-hidden="true">${Array.from({ length: MOST_WOLVES }, wolf)}</div>
  <div class="campfire" aria-hidden="true"><i class="glow"></i><span class="flame">🔥</span>${logPicture(64, 40)}</div>
  <div class="ring"></div>
</div>`;

const PHASES: Record<FireState['phase'], (night: number) => string> = {
  lobby: () => 'Сбор у костра',
  day: night => `День ${night} из ${FIRE.NIGHTS}`,
  night: night => `Ночь ${night} из ${FIRE.NIGHTS}`,
  win: () => 'Победа!',
  lose: () => 'Костёр погас',
};

export function updateScene(root: HTMLElement, state: FireState): void {
  const { phase, night, t, fire, wood, players } = state;
  const wolves = phase === 'night' ? state.wolves : 0;
  const part = phase === 'day' ? t / FIRE.DAY : phase === 'night' ? t / FIRE.NIGHT : 0;
  $('.camp-scene', root)!.classList.toggle('dark', phase === 'night' || phase === 'lose');
  placeCampers($('.ring', root)!, players);

  $('.flame', root)!.style.scale = (0.35 + (fire / 100) * 1.15).toFixed(2);
  $('.glow', root)!.style.opacity = (0.15 + (fire / 100) * 0.85).toFixed(2);
  for (const [k, eyes] of $$('.wolf', root).entries()) eyes.hidden = k >= wolves;

  $('.phase', root)!.textContent = PHASES[phase](night);
  $('.camp-head .bar > i', root)!.style.width = `${(clamp(part, 0, 1) * 100).toFixed(1)}%`;
  const heat = $('.heat', root)!;
  heat.textContent = `🔥 ${Math.round(fire)}%`;
  heat.classList.toggle('low', fire < LOW_FIRE);
  $('.camp-head .wood', root)!.textContent = String(wood);
  $('.pack', root)!.textContent = phase === 'night' ? `🐺 ${wolves}` : '';
}

export const camperPicture = ({ hero, outfit, skin }: Camper, size: number): Markup =>
  isHeroId(hero) ? heroPic(hero, size) : heroSVG(hero, size, undefined, outfit, skin);

/** The players stand in an arc before the fire. Who stays glides to the new place. */
function placeCampers(ring: HTMLElement, players: FireState['players']): void {
  const campers = Object.entries(players);
  const shown = JSON.stringify(campers.map(([id, { hero, outfit }]) => [id, hero, outfit]));
  if (ring.dataset['shown'] === shown) return;
  ring.dataset['shown'] = shown;
  const before = new Map($$('.camper', ring).map(each => [each.dataset['id'], each]));
  const radius = campers.length > 1 ? 200 : 150;
  for (const [i, [id, camper]] of campers.entries()) {
    const angle = Math.PI - ((i + 1) * Math.PI) / (campers.length + 1);
    const place =
      before.get(id) ?? el(html`<div class="camper ${id === NET?.id && 'me'}" data-id="${id}"></div>`);
    before.delete(id);
    fill(place, html`${camperPicture(camper, 58)}<b>${camper.name}</b>`);
    place.style.left = `calc(50% + ${(Math.cos(angle) * radius).toFixed(1)}px * var(--spread))`;
    place.style.top = `calc(62% + ${(Math.sin(angle) * 46).toFixed(1)}px * var(--spread))`;
    if (!place.isConnected) ring.append(place);
  }
  for (const gone of before.values()) gone.remove();
}

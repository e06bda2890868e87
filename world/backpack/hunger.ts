import { worldClock } from '../core/clock';
import { showMsg } from '../core/hud';
import { place } from '../core/place';
import { invShow } from './panel';
import { C3 } from './record';

/** Percent a second. */
const HUNGER = 0.55;

/** Called every frame of a day or a night at the campfire. */
export function tickHunger(dt: number): void {
  if (C3.buff.full <= worldClock) C3.hunger = Math.max(0, C3.hunger - HUNGER * dt);
  if (C3.hunger >= 25 || worldClock < C3.hungryWarn) return;
  if (C3.hunger > 0) {
    C3.hungryWarn = worldClock + 25;
    return showMsg('Животик урчит… Пора поесть! 🍎', 3);
  }
  C3.hungryWarn = worldClock + 12;
  showMsg('Ты очень голоден — бегаешь медленнее! Съешь что-нибудь 🎒 или приготовь на кухне 🍳', 4);
}

/** A factor for the hero's speed. */
export function foodPace(): number {
  const isStarving = place.campfire !== undefined && C3.hunger <= 0;
  return (isStarving ? 0.6 : 1) * (C3.buff.speed > worldClock ? 1.3 : 1);
}

/** A new game at the campfire begins with an empty backpack, and with full containers. */
export function emptyBackpack(): void {
  Object.assign(C3, { inv: {}, hunger: 100, buff: { speed: 0, full: 0 } });
  C3.opened.clear();
  invShow();
}

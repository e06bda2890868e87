/*
 * Shows the eggs of the farm record above their incubators, with one sign per slot.
 * `updateIncubators` brings models and signs in line with the record and ends with `countDown`,
 * which writes the signs of the slots that hold an egg. `shown` remembers what stands in the
 * scene, so `showEgg` builds a model only when the look differs, and `tickEggs` moves just those
 * models.
 */
import { Group, Mesh, SphereGeometry } from 'three';
import { scene } from '../core/graphics';
import { glowMaterial, makeMaterial } from '../drawing/materials';
import { incubatorCost, secondsLeft } from './economy';
import { eggTier } from './egg_worlds';
import { upsertLabel } from './labels';
import { EGG_HOME, incubatorSpot } from './layout';
import { type FarmRecord, type GrowingEgg, MOST_INCUBATORS } from './record';
import { fmtBucks, fmtDuration } from './words';

const HEIGHT = 3.4;
const SPOTS: readonly (readonly [x: number, y: number, z: number])[] = [
  [0.3, 0.2, 0.5],
  [-0.35, -0.1, 0.45],
  [0.1, -0.4, 0.6],
  [-0.1, 0.5, 0.4],
];

/** The egg that is seen in each incubator. */
export const shown: ({ g: Group; look: string } | null)[] = Array(MOST_INCUBATORS).fill(null);

/**
 * Both shapes are shared by all eggs, so taking one egg away must leave them undisposed.
 */
const shell = new SphereGeometry(0.75, 24, 16);
const spot = new SphereGeometry(0.12, 10, 8);

function eggModel(color: string): Group {
  const egg = new Group();
  egg.add(new Mesh(shell, glowMaterial(color, 0.25)));
  const white = makeMaterial('#FFFFFF');
  for (const at of SPOTS) {
    const mark = new Mesh(spot, white);
    mark.position.set(...at);
    egg.add(mark);
  }
  egg.scale.set(0.8, 1.1, 0.8);
  return egg;
}

function showEgg(slot: number, egg: GrowingEgg | null): void {
  // No egg gives an empty look, which equals that of a slot with nothing shown, so an empty slot
  // that stays empty returns early too. A new egg with the same `w` and `t` keeps the old model.
  const look = egg ? `${egg.w} ${egg.t}` : '';
  const old = shown[slot];
  if ((old?.look ?? '') === look) return;
  old?.g.removeFromParent();
  shown[slot] = null;
  if (!egg) return;
  const g = eggModel(eggTier(egg.w, egg.t).c);
  const [x, z] = incubatorSpot(EGG_HOME, slot);
  g.position.set(x, HEIGHT, z);
  scene.add(g);
  shown[slot] = { g, look };
}

export function updateIncubators(farm: FarmRecord): void {
  for (let slot = 0; slot < MOST_INCUBATORS; slot++) {
    const isOpen = slot < farm.inc;
    const egg = isOpen ? farm.eggs[slot]! : null;
    showEgg(slot, egg);
    const [x, z] = incubatorSpot(EGG_HOME, slot);
    if (!isOpen) {
      // Only the next slot to buy names a price: with `inc` 2, slot 2 shows it and later ones say
      // they are closed.
      const price = slot === farm.inc ? `${fmtBucks(incubatorCost(farm))} 💵` : 'закрыто';
      upsertLabel(`slot${slot}`, `🔒 ${price}`, '#C0C6D0', [x, 3.8, z]);
    } else if (!egg) {
      const text = farm.bag.length ? '🥚 положи яйцо' : '🥚 пусто';
      upsertLabel(`slot${slot}`, text, '#B8C2CC', [x, 3.6, z]);
    }
  }
  // The loop above writes no sign for a slot with an egg, so this call has to supply it.
  countDown(farm, Date.now());
}

/** Tells for each egg how long it still grows. */
export function countDown(farm: FarmRecord, now: number): void {
  for (const [slot, egg] of farm.eggs.entries()) {
    if (!egg || slot >= farm.inc) continue;
    // Zero seconds left is falsy and selects the text for a ripe egg.
    const left = secondsLeft(egg, now);
    const [x, z] = incubatorSpot(EGG_HOME, slot);
    const [text, color] = left ? [`⏳ ${fmtDuration(left)}`, '#FFE9A8'] : ['🐣 Готово!', '#7CFF9B'];
    upsertLabel(`slot${slot}`, text, color, [x, 4.8, z]);
  }
}

/** A ripe egg wobbles. */
export function tickEggs(farm: FarmRecord, t: number, dt: number, now: number): void {
  for (const [slot, egg] of shown.entries()) {
    if (!egg) continue;
    egg.g.position.y = HEIGHT + 0.08 * Math.sin(2 * t + slot);
    egg.g.rotation.y += 0.6 * dt;
    // A slot without an egg in the record counts as due at `now + 1`, hence not ripe.
    const isRipe = (farm.eggs[slot]?.at ?? now + 1) <= now;
    egg.g.rotation.z = isRipe ? 0.18 * Math.sin(12 * t) : 0;
  }
}

/*
 * Stands mushrooms in the scene at the spots of the world record and lets the player pick them.
 * Growing has to come first, since the tick and the search for a target go over the list that it
 * fills. A pick moves the mushroom's `back` ahead of the clock; until then the tick hides its
 * model and the search passes over it.
 */
import type { Object3D } from 'three';
import { invAdd } from '../../backpack/panel';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { sfx } from '../../core/sfx';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { bothSides, litBoxes } from '../../drawing/box_model';
import { GROUND } from './layout';

/** Seconds until a picked one is there again. */
const REGROWS = 90;

interface Mushroom {
  x: number;
  z: number;
  model: Object3D;
  /** When it grows back, by the world's clock. */
  back: number;
}
let mushrooms: Mushroom[] = [];

export function growMushrooms(): void {
  const whole = litBoxes([
    { size: [0.16, 0.3, 0.16], at: [0, 0.15, 0], color: '#F4F0E6' },
    { size: [0.46, 0.16, 0.46], at: [0, 0.36, 0], color: '#E0503C' },
    { size: [0.3, 0.08, 0.3], at: [0, 0.48, 0], color: '#E0503C' },
    ...bothSides({ size: [0.09, 0.05, 0.09], at: [0.14, 0.45, 0.1], color: '#FFFFFF' }),
  ]);
  mushrooms = (W.mush ?? []).map(([x, z]) => {
    const model = whole.clone();
    model.position.set(x, GROUND, z);
    // With `back` at 0 it can be picked from the start.
    return { x, z, model, back: 0 };
  });
  scene.add(...mushrooms.map(({ model }) => model));
}

export function tickMushrooms(): void {
  for (const { model, back } of mushrooms) model.visible = worldClock >= back;
}

export function mushroomTarget(): Target | null {
  const near = mushrooms.find(({ x, z, back }) => worldClock >= back && isNearOnMap(x, z, 1.4));
  return near ? { kind: 'c3', text: '[E] Сорвать гриб 🍄', act: () => pick(near) } : null;
}

function pick(mushroom: Mushroom): void {
  // Picked at 200, it is back at 290. Until then `mushroomTarget` doesn't offer it, so one
  // mushroom can't be picked twice in a row.
  mushroom.back = worldClock + REGROWS;
  invAdd('mush', 1);
  sfx('pop');
  showMsg('+1 гриб 🍄 (сырым не едят — свари суп)', 2);
}

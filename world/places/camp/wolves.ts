/*
 * Keeps the beasts on the scene in step with the camp's list of wolves. Each frame's list goes
 * through the shared models, which glide at the gait of their kind, and bears also carry a label
 * with their hearts.
 */
import type { Object3D, Sprite } from 'three';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { sparkBurst } from '../../drawing/sparks';
import { FIRE } from './layout';
import { glide, Models } from './models';
import type { Wolf } from './state';
import { wolfModel } from './wolf_model';

const GAITS = {
  jackal: { haste: 6, step: 11, lift: 0.06 },
  bear: { haste: 6, step: 6, lift: 0.06 },
} as const;

/** What is written over each bear: a heart for each hit that it still stands. */
const labels = new WeakMap<Object3D, { hp: number; sprite: Sprite }>();

const above = ({ position: { x, y, z } }: Object3D, height: number) => ({ x, y: y + height, z });

export const models = new Models<Wolf>(
  ({ k }) => wolfModel(k),
  model => {
    sparkBurst(above(model, 0.8), '#FFC93C');
    removeLabelled(model);
  },
);

export function showWolves(wolves: readonly Wolf[], dt: number): void {
  models.sync(wolves, (wolf, model) => {
    glide(model, wolf, GAITS[wolf.k], dt, FIRE);
    if (wolf.k === 'bear') showHearts(wolf, model);
  });
}

function showHearts({ hp }: Wolf, model: Object3D): void {
  // A bear without a label gets its first one quietly; sparks fly only when a label is replaced
  // because the hearts changed.
  const old = labels.get(model);
  if (old?.hp === hp) return;
  if (old) {
    removeLabelled(old.sprite);
    sparkBurst(above(model, 1.6), '#FFC93C');
  }
  // Three hits left give three hearts. The number must not be negative, since repeat throws then.
  const sprite = makeLabelSprite(`🐻 ${'❤'.repeat(hp)}`, '#FF9AA8');
  sprite.scale.set(3, 0.38, 1);
  sprite.position.y = 2.4;
  model.add(sprite);
  labels.set(model, { hp, sprite });
}

import type { Object3D } from 'three';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { GROUND } from './layout';

/** Keeps one model in the scene for each thing of a list, by its id. */
export class Models<Thing extends { id: number }> {
  readonly shown = new Map<number, Object3D>();

  constructor(
    readonly make: (thing: Thing) => Object3D,
    readonly gone: (model: Object3D) => void = model => model.removeFromParent(),
  ) {}

  /** A new model stands where its thing is. */
  sync(
    things: readonly (Thing & { x: number; z: number })[],
    show?: (thing: Thing, model: Object3D) => void,
  ): void {
    const here = new Set(things.map(({ id }) => id));
    for (const [id, model] of this.shown) {
      if (here.has(id)) continue;
      this.shown.delete(id);
      this.gone(model);
    }
    for (const thing of things) {
      let model = this.shown.get(thing.id);
      if (!model) {
        model = this.make(thing);
        model.position.set(thing.x, GROUND, thing.z);
        scene.add(model);
        this.shown.set(thing.id, model);
      }
      show?.(thing, model);
    }
  }
}

interface Gait {
  /** The share of the way that a second makes up for. */
  haste: number;
  /** How fast and how high it bobs. */
  step: number;
  lift: number;
}

/** Lets a model glide to where its animal was last said to be. One that stands looks at `idle`, or where it did. */
export function glide(
  model: Object3D,
  to: { id: number; x: number; z: number },
  { haste, step, lift }: Gait,
  dt: number,
  idle?: { x: number; z: number },
): void {
  const share = Math.min(1, haste * dt);
  const dx = (to.x - model.position.x) * share;
  const dz = (to.z - model.position.z) * share;
  const isMoving = Math.hypot(dx, dz) > 0.3 * dt;
  model.position.x += dx;
  model.position.z += dz;
  model.position.y = GROUND + (isMoving ? Math.abs(Math.sin(step * worldClock + to.id)) * lift : 0);
  const [lookX, lookZ] =
    isMoving || !idle ? [dx, dz] : [idle.x - model.position.x, idle.z - model.position.z];
  if (isMoving || idle) model.rotation.y = turnTowards(model.rotation.y, Math.atan2(lookX, lookZ), 6 * dt);
}

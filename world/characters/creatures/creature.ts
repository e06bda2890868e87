import type { AnimationAction, AnimationMixer, Group, Object3D, SkinnedMesh, Vector3 } from 'three';
import type { TrailOwner } from '../../drawing/sparkles';
import type { CreatureDef } from './looks';

/** What moves in the place of a creature's boxes once its model has come. */
export interface CreatureModel {
  /** Scaled to the wanted height and lifted to its hover. */
  pivot: Group;
  mixer: AnimationMixer;
  acts: ReadonlyMap<string, AnimationAction>;
  /** The model's own nodes, in its own units. */
  root: Object3D;
  /** All that is drawn of it, on one set of bones. */
  skins: readonly SkinnedMesh[];
  /** Beating wings, left and right. */
  wingG: readonly [left: Object3D, right: Object3D] | null;
  cur: AnimationAction | null;
  /** A clip that plays once, and the seconds it still takes. */
  once: { a: AnimationAction; t: number } | null;
}

/** What a creature carries with it. */
export interface CreatureData extends TrailOwner {
  model?: CreatureModel;
  def?: CreatureDef;
  /** Where it was in the last frame, and its smoothed speed over the ground. */
  last?: Vector3;
  spd?: number;
  /** Where a rider's hands go. */
  grips?: readonly [left: Object3D, right: Object3D];
  /** Seconds until a boss attacks again. */
  bt?: number;
  /** A mount that hovers when it follows. */
  fly?: boolean;
  /** Whoever flies a mount says so: its wings beat fast. */
  inAir?: boolean;
}

/** Boxes at once, a model soon after. Whoever has one moves, turns, scales and hides the group. */
export interface Creature extends Group {
  userData: CreatureData;
}

/** One whose model has come. */
export interface ModelledCreature extends Creature {
  userData: CreatureData & Required<Pick<CreatureData, 'model' | 'def' | 'last' | 'spd'>>;
}

export const hasModel = (creature: Creature): creature is ModelledCreature =>
  creature.userData.model !== undefined;

/** What all of it hangs in, usually the scene; null when it is hidden, or something that holds it is. */
export function shownTop(object: Object3D): Object3D | null {
  let top = object;
  while (top.visible && top.parent) top = top.parent;
  return top.visible ? top : null;
}

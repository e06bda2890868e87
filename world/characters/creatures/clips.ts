import { LoopOnce } from 'three';
import type { Creature, CreatureModel } from './creature';

/** Goes over to another clip; one that the model lacks is its idle one. */
export function playModelClip(model: CreatureModel, name: string): void {
  const next = model.acts.get(name) ?? model.acts.get('idle');
  if (!next || next === model.cur) return;
  next.reset().fadeIn(0.2).play();
  model.cur?.fadeOut(0.2);
  model.cur = next;
}

/** Plays a clip to its end; then the creature is idle again. */
export function petClipOnce({ userData: { model } }: Creature, name: string): void {
  const action = model?.acts.get(name);
  if (!model || !action) return;
  action.reset().setLoop(LoopOnce, 1);
  action.clampWhenFinished = true;
  action.fadeIn(0.1).play();
  if (model.cur !== action) model.cur?.fadeOut(0.15);
  model.cur = action;
  model.once = { a: action, t: action.getClip().duration };
}

/** One frame of a clip that plays once. */
export function finishClip(model: CreatureModel, dt: number): void {
  const { once, mixer } = model;
  if (!once) return;
  once.t -= dt;
  mixer.update(dt);
  if (once.t > 0) return;
  once.a.fadeOut(0.2);
  model.once = model.cur = null;
  playModelClip(model, 'idle');
}

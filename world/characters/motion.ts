import { type Bone, Quaternion, Vector3 } from 'three';
import type { SkinnedParts } from './avatar_parts';
import { BONE_NAMES, type BoneName } from './bones';

const DEFAULT_FADE = 0.2;

/**
 * Changes to another clip over `fade` seconds, at once with 0. The clip that plays already is left alone, even when
 * it has ended; an unknown name changes nothing.
 */
export function playClip(parts: SkinnedParts, name: string, fade = DEFAULT_FADE): void {
  const next = parts.acts.get(name);
  if (!next || parts.cur === name) return;
  const previous = parts.cur === null ? undefined : parts.acts.get(parts.cur);
  next.reset();
  next.enabled = true;
  next.setEffectiveWeight(1).play();
  if (previous && fade > 0) previous.crossFadeTo(next, fade, false);
  else previous?.stop();
  parts.cur = name;
}

/** One frame of a hero. A time scale stays with the current clip until another is given. */
export function kidUpdate(parts: SkinnedParts, dt: number, timeScale?: number): void {
  if (parts.fx.length > 0) {
    parts.t += dt;
    for (const effect of parts.fx) effect(parts.t, dt);
  }
  const action = parts.cur === null ? undefined : parts.acts.get(parts.cur);
  if (timeScale && action) action.timeScale = timeScale;
  restorePose(parts);
  parts.mixer.update(dt);
}

/** The turns that the clip gave to bones which were then turned by hand. */
const clipTurns = new WeakMap<Bone, Quaternion>();

/** The mixer writes only what changes from frame to frame, so turns made by hand must be taken back first. */
function restorePose({ bones }: SkinnedParts): void {
  for (const name of BONE_NAMES) {
    const clipTurn = clipTurns.get(bones[name]);
    if (!clipTurn) continue;
    bones[name].quaternion.copy(clipTurn);
    clipTurns.delete(bones[name]);
  }
}

const parentTurn = new Quaternion();
const turn = new Quaternion();
const next = new Quaternion();
const start = new Vector3();
const end = new Vector3();

function keepClipTurn(bone: Bone): void {
  if (!clipTurns.has(bone)) clipTurns.set(bone, bone.quaternion.clone());
}

/** Turns some bones towards a moment of another clip, for this frame: a share of 1 takes them all the way. */
export function mixIn(
  { acts, bones }: SkinnedParts,
  [clip, seconds]: [clip: string, seconds: number],
  names: readonly BoneName[],
  share: number,
): void {
  const tracks = acts.get(clip)?.getClip().tracks ?? [];
  for (const name of names) {
    const track = tracks.find(({ name: path }) => path === `${name}.quaternion`);
    if (!track) continue;
    const last = track.times.length - 1;
    const key = Math.min(last, Math.max(0, (seconds / track.times[last]!) * last));
    const before = Math.floor(key);
    turn.fromArray(track.values, 4 * before);
    turn.slerp(next.fromArray(track.values, 4 * Math.ceil(key)), key - before);
    keepClipTurn(bones[name]);
    bones[name].quaternion.slerp(turn, share);
  }
}

/** Turns a bone by a rotation given in world space. */
function turnInWorld(bone: Bone, rotation: Quaternion): void {
  keepClipTurn(bone);
  bone.parent?.getWorldQuaternion(parentTurn);
  bone.quaternion.premultiply(parentTurn).premultiply(rotation).premultiply(parentTurn.invert());
  bone.updateMatrixWorld(true);
}

/** Turns a bone so that what pointed along `from` in the world points along `to`. */
export function aimBone(bone: Bone, from: Vector3, to: Vector3): void {
  if (from.lengthSq() < 1e-8 || to.lengthSq() < 1e-8) return;
  turnInWorld(bone, turn.setFromUnitVectors(start.copy(from).normalize(), end.copy(to).normalize()));
}

/** Turns a bone about an axis of the world. */
export function turnBone(bone: Bone, axis: Vector3, angle: number): void {
  turnInWorld(bone, turn.setFromAxisAngle(axis, angle));
}

import { Vector3 } from 'three';
import type { Avatar, SkinnedParts } from '../characters/avatar_parts';
import type { Side } from '../characters/bones';
import { turnBone } from '../characters/motion';
import { heroAvatar } from '../characters/own_hero';
import { reachArm } from '../characters/reach';
import { worldClock } from '../core/clock';

/** Punch, kick, super punch and the whirl. */
export type Blow = 'punch' | 'kick' | 'sp' | 'sk';

interface Motion {
  /** By the world's clock; both in seconds. */
  start: number;
  dur: number;
}

/** What a fighter's body does beside its clip. */
interface Moves {
  /** The hand of the last punch. */
  arSide?: Side;
  arPunch?: Motion & { sup: boolean; side: Side };
  arKick?: Motion & { spin: boolean };
  bow?: Motion;
  guard?: 'ready' | 'block';
}

const fighters = new WeakMap<Avatar, Moves>();

function movesOf(figure: Avatar): Moves {
  let moves = fighters.get(figure);
  if (!moves) {
    moves = {};
    fighters.set(figure, moves);
  }
  return moves;
}

/** A new blow takes the place of one of its kind. */
export function arAnimStart(figure: Avatar, blow: Blow): void {
  const moves = movesOf(figure);
  const start = worldClock;
  if (blow === 'kick') moves.arKick = { start, dur: 0.75, spin: false };
  else if (blow === 'sk') moves.arKick = { start, dur: 1, spin: true };
  else {
    const sup = blow === 'sp';
    const side = moves.arSide === 'r' ? 'l' : 'r';
    moves.arSide = side;
    moves.arPunch = { start, dur: sup ? 0.7 : 0.48, sup, side };
  }
}

/** Thanks the other for the fight. */
export function bowDown(figure: Avatar): void {
  movesOf(figure).bow = { start: worldClock, dur: 1.7 };
}

/** Holds the fists before the chest, or closed before the face. */
export function holdGuard(figure: Avatar, guard?: Moves['guard']): void {
  movesOf(figure).guard = guard;
}

/** From 0 to 1; 1 and more when it is over. */
const share = ({ start, dur }: Motion) => (worldClock - start) / dur;
const swell = (x: number) => Math.sin(Math.PI * Math.min(1, Math.max(0, x)));

const forward = new Vector3();
const side = new Vector3();
const goal = new Vector3();
const UP = new Vector3(0, 1, 0);

/** Poses arms and legs over the clip, which begins each frame anew. A kick turns the leg to the side of `kickSign`. */
export function arAnimTick(figure: Avatar<SkinnedParts>, kickSign: 1 | -1 = -1): void {
  const moves = fighters.get(figure);
  if (!moves) return;
  const { g, parts } = figure;
  g.updateMatrixWorld(true);
  g.getWorldDirection(forward);
  side.crossVectors(UP, forward).normalize();
  if (moves.bow) bend(parts, moves, moves.bow);
  if (moves.guard) raiseFists(parts, moves.guard);
  if (moves.arPunch) punch(parts, moves, moves.arPunch);
  if (moves.arKick) kick(figure, moves, moves.arKick, kickSign);
}

function bend(parts: SkinnedParts, moves: Moves, bow: Motion): void {
  const done = share(bow);
  if (done >= 1) moves.bow = undefined;
  else turnBone(parts.bones.spine_01, side, 0.75 * swell(done));
}

/** Where a fist is held, seen from the chest: ahead, up and to its side. */
const GUARDS = { ready: [0.2, 0.06, 0.17], block: [0.3, 0.28, 0.11] } as const;

function raiseFists(parts: SkinnedParts, guard: keyof typeof GUARDS): void {
  const [ahead, up, apart] = GUARDS[guard];
  for (const hand of ['l', 'r'] as const) {
    fromChest(parts, ahead, up).addScaledVector(side, hand === 'l' ? apart : -apart);
    reachArm(parts, hand, goal);
  }
}

function fromChest({ bones }: SkinnedParts, ahead: number, up: number): Vector3 {
  goal.setFromMatrixPosition(bones.spine_03.matrixWorld).addScaledVector(forward, ahead);
  goal.y += up;
  return goal;
}

/** The fist is fully out at 44 % of the time and back at 80 %. */
function punch(parts: SkinnedParts, moves: Moves, blow: NonNullable<Moves['arPunch']>): void {
  const done = share(blow);
  if (done >= 1) {
    moves.arPunch = undefined;
    return;
  }
  const out = swell((done - 0.08) / 0.72) ** 0.7 * (blow.sup ? 1.35 : 1);
  // The shoulder goes with the fist.
  turnBone(parts.bones.spine_02, UP, (blow.side === 'r' ? 0.6 : -0.6) * out);
  reachArm(parts, blow.side, fromChest(parts, 0.3 + 1.3 * out, 0.05));
}

/** The leg swings up and back; the knee is bent at first, straight in the middle and a little bent at the end. */
function kick(
  figure: Avatar<SkinnedParts>,
  moves: Moves,
  blow: NonNullable<Moves['arKick']>,
  sign: 1 | -1,
): void {
  const done = share(blow);
  if (done >= 1) {
    moves.arKick = undefined;
    return;
  }
  // The own hero turns when the frame has placed it.
  if (blow.spin && figure !== heroAvatar) figure.g.rotation.y += whirl(done);
  const { thigh_r, calf_r } = figure.parts.bones;
  const swing = swell(done) * (blow.spin ? 1.5 : 1.6);
  const knee = done < 0.45 ? 1 - done / 0.45 : 0.5 * Math.max(0, (done - 0.6) / 0.4);
  turnBone(thigh_r, side, sign * swing);
  turnBone(calf_r, side, -sign * knee);
}

/** Two full turns. */
const whirl = (done: number) => done * 4 * Math.PI;

/** Turns the own hero in its whirl, once it has its heading. */
export function arSpinTick(): void {
  const blow = fighters.get(heroAvatar)?.arKick;
  if (!blow?.spin) return;
  const done = share(blow);
  if (done < 1) heroAvatar.g.rotation.y += whirl(done);
}

/*
 * Builds the skeleton of a creature on four legs and the clips that move it. The left legs are
 * mirrored to the right, and each clip is a function of its progress `p` that returns shifts
 * against the resting skeleton. All clips but idle go through `stand`, which takes the trunk and
 * the feet and works out the knees from both. Walking and running get their length and their steps
 * from `gait`.
 */
import { length, minus, mirrored, type Point, plus } from '../geometry';
import {
  type Bone,
  blink,
  type Dangling,
  dangle,
  hump,
  type Plan,
  type Pose,
  RUN_SPEED,
  type Shift,
  WALK_SPEED,
  wave,
} from '../motion';
import { carried, gait, knee, step } from '../steps';

/** The joints of a left leg. */
export interface Leg {
  hip: Point;
  /** Short legs do without. */
  knee?: Point;
  foot: Point;
}

export interface FourLegged {
  /** The middle of the trunk. */
  body: Point;
  neck: Point;
  head: Point;
  /** The middle between the eyes. */
  eyes: Point;
  front: Leg;
  hind: Leg;
  /** How far a foot steps when walking; running doubles it. */
  stride: number;
  dangling?: readonly Dangling[];
}

/** When each foot comes down, in twelfths: every moment that counts falls on a key. */
const WALK_BEATS = { FrontL: 3, FrontR: 9, HindL: 0, HindR: 6 };
/**
 * The hind feet land at 0 and 2 and the front ones half a cycle later, at 6 and 8. `feet` looks up
 * every leg here, so the names must match those of the walk.
 */
const RUN_BEATS = { FrontL: 6, FrontR: 8, HindL: 0, HindR: 2 };
type LegName = keyof typeof WALK_BEATS;
const LEGS = Object.keys(WALK_BEATS) as LegName[];

/**
 * Bones: Root, Body, Neck, Head, Eyes, and for each of FrontL, FrontR, HindL and HindR a Knee and a Foot.
 * Knees and feet hang on the root, so that standing feet stay where they are; thighs hang on the body.
 */
export function fourLegged({ body, neck, head, eyes, front, hind, stride, dangling = [] }: FourLegged): Plan {
  const legs = Object.fromEntries(
    LEGS.map(name => {
      const leg = name.startsWith('Front') ? front : hind;
      const side = name.endsWith('L') ? (p: Point) => p : mirrored;
      return [name, { hip: side(leg.hip), knee: leg.knee && side(leg.knee), foot: side(leg.foot) }];
    }),
  ) as Record<LegName, Leg>;
  const bones: Bone[] = [
    { name: 'Root', at: [0, 0, 0] },
    { name: 'Body', at: body, parent: 'Root' },
    { name: 'Neck', at: neck, parent: 'Body' },
    { name: 'Head', at: head, parent: 'Neck' },
    { name: 'Eyes', at: eyes, parent: 'Head' },
    ...LEGS.flatMap(name => [
      ...(legs[name].knee ? [{ name: kneeOf(name), at: legs[name].knee, parent: 'Root' }] : []),
      { name: footOf(name), at: legs[name].foot, parent: 'Root' },
    ]),
    ...dangling,
  ];

  /** Sets the feet and bends the knees between them and the body. */
  const stand = (trunk: Shift, feet: Partial<Record<LegName, Shift>>): Pose => {
    const pose: Pose = { Body: trunk };
    for (const name of LEGS) {
      const leg = legs[name];
      const foot = feet[name] ?? {};
      pose[footOf(name)] = foot;
      // A leg without a knee has no knee bone either, so its pose ends at the foot.
      if (!leg.knee) continue;
      // The hip moves with the trunk and the foot on its own, while thigh and shin keep their
      // resting lengths. The last argument is the side to bend to: with hip and foot at z 0.2, a
      // knee at 0.25 gives 1 and one at 0.15 gives -1. A knee exactly between them gets 1, as a
      // zero would name no side.
      const bent = knee(
        carried(leg.hip, body, trunk),
        plus(leg.foot, foot.move ?? [0, 0, 0]),
        length(minus(leg.knee, leg.hip)),
        length(minus(leg.foot, leg.knee)),
        [0, 0, Math.sign(leg.knee[2] - (leg.hip[2] + leg.foot[2]) / 2) || 1],
      );
      // Poses hold shifts from the resting place, not positions.
      pose[kneeOf(name)] = { move: minus(bent, leg.knee) };
    }
    return pose;
  };

  const tall = front.hip[1];
  /** Paws reach up to here. */
  const high = head[1];
  return {
    bones,
    moves(pace) {
      const walk = gait(pace(WALK_SPEED), stride, 8 / 12, tall * 0.22);
      const run = gait(pace(RUN_SPEED), stride * 1.7, 4 / 12, tall * 0.4);
      // Each foot runs late by its beat: FrontL walks at phase `p - 0.25`, which is below zero
      // when the clip starts.
      const feet = (way: typeof walk, beats: typeof WALK_BEATS, phase: number) =>
        Object.fromEntries(LEGS.map(name => [name, step(way, phase - beats[name] / 12)]));
      return {
        idle: {
          seconds: 3.2,
          at: p => ({
            Body: { size: [1 + 0.012 * wave(p * 2), 1 + 0.012 * wave(p * 2), 1] },
            Head: { turn: [0.05 * wave(p * 2, 0.1), 0.22 * wave(p), 0.07 * wave(p, 0.2)] },
            Eyes: blink(p),
            ...dangle(dangling, p, 1, 2),
          }),
        },
        walk: {
          seconds: walk.seconds,
          at: p => ({
            ...stand(
              {
                move: [0, tall * 0.03 * wave(p * 2), 0],
                turn: [0.025 * wave(p * 2), 0, 0.035 * wave(p)],
              },
              feet(walk, WALK_BEATS, p),
            ),
            Neck: { turn: [0.06 * wave(p * 2, 0.1), 0, 0] },
            ...dangle(dangling, p, 1),
          }),
        },
        run: {
          seconds: run.seconds,
          at: p => ({
            ...stand(
              { move: [0, tall * (0.05 + 0.1 * wave(p, 0.3)), 0], turn: [0.13 * wave(p, 0.05), 0, 0] },
              feet(run, RUN_BEATS, p),
            ),
            Neck: { turn: [0.12 - 0.12 * wave(p, 0.1), 0, 0] },
            Head: { turn: [-0.1, 0, 0] },
            ...dangle(dangling, p, 1.5),
          }),
        },
        attack: {
          seconds: 0.9,
          at: p => {
            // The humps overlap between 0.2 and 0.45, so the crouch flows into the leap. Only the
            // front feet get a shift; the hind ones stay planted while the trunk lunges.
            const [crouch, leap] = [hump(p, 0, 0.45), hump(p, 0.2, 0.95)];
            const paws: Shift = {
              move: [0, high * 0.5 * leap, high * 0.42 * leap],
              turn: [-0.7 * leap, 0, 0],
            };
            return {
              ...stand(
                {
                  move: [0, high * (0.2 * leap - 0.1 * crouch), high * (0.3 * leap - 0.18 * crouch)],
                  turn: [0.14 * crouch - 0.45 * leap, 0, 0],
                },
                { FrontL: paws, FrontR: paws },
              ),
              Neck: { turn: [0.3 * leap - 0.15 * crouch, 0, 0] },
              ...dangle(dangling, p, 1.2),
            };
          },
        },
        hit: {
          seconds: 0.6,
          at: p => {
            // The power hurries the start: 0.3 becomes about 0.49, so the recoil comes fast and
            // fades slowly, while 0 and 1 stay put.
            const back = hump(p ** 0.6);
            return {
              ...stand(
                { move: [0, -tall * 0.14 * back, -tall * 0.25 * back], turn: [-0.14 * back, 0, 0.1 * back] },
                {},
              ),
              Head: { turn: [-0.15 * back, 0.25 * back, 0.3 * back] },
              Eyes: { size: [1, 1 - 0.85 * back, 1] },
              ...dangle(dangling, p, 1.5, 2),
            };
          },
        },
        wave: {
          seconds: 1.8,
          at: p => {
            // Cut off at 1, the hump becomes a plateau: wherever it exceeds about 0.45, the paw is
            // fully raised.
            const up = Math.min(1, 2.2 * hump(p));
            const greet = wave(p * 3) * up;
            // The trunk shifts away from the lifted left paw; the other three feet stay planted.
            return {
              ...stand(
                { move: [-front.hip[0] * 0.25 * up, 0, -tall * 0.08 * up], turn: [-0.07 * up, 0, 0.05 * up] },
                {
                  FrontL: {
                    move: [high * (0.12 * up + 0.07 * greet), high * 0.5 * up, high * 0.38 * up],
                    turn: [-1.3 * up, 0, -0.4 * greet],
                  },
                },
              ),
              Head: { turn: [0, 0.1 * up, -0.2 * up] },
              ...dangle(dangling, p, 1.6, 3),
            };
          },
        },
      };
    },
  };
}

/**
 * The side letter stays last: FrontL becomes FrontKneeL. The bone list and the poses both take
 * their names from here, so they agree.
 */
const kneeOf = (leg: LegName) => `${leg.slice(0, -1)}Knee${leg.slice(-1)}`;
const footOf = (leg: LegName) => `${leg.slice(0, -1)}Foot${leg.slice(-1)}`;

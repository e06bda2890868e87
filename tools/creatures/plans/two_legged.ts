/*
 * Builds the skeleton of a creature on two legs, with or without arms, and its clips. The feet
 * hang on the root and have no knees; only walking and running move them, so in the other clips
 * they stay planted while the body leans above them. Both arms are described as if they were left
 * ones, and `arms` mirrors the right one.
 */
import { mirrored, type Point } from '../geometry';
import { blink, type Dangling, dangle, hump, type Plan, RUN_SPEED, WALK_SPEED, wave } from '../motion';
import { gait, step } from '../steps';

export interface TwoLegged {
  /** The middle of the hips. */
  body: Point;
  /** Where the head sits on the body. */
  head: Point;
  eyes: Point;
  /** The left ankle. */
  foot: Point;
  /** Left shoulder and elbow; wings and fins swing like arms. */
  arm?: {
    /**
     * Shoulder and elbow are given for the left side and mirrored for the right. The elbow is
     * where the hand bone starts, so turning the hand bends the arm there.
     */
    shoulder: Point;
    elbow: Point;
    /** Waves with the arm held out beside the head, as long arms can. */
    long?: true;
  };
  stride: number;
  dangling?: readonly Dangling[];
}

/** Bones: Root, Body, Head, Eyes, FootL, FootR, and with arms ArmL, ArmR, HandL, HandR, which begin at the elbows. */
export function twoLegged({ body, head, eyes, foot, arm, stride, dangling = [] }: TwoLegged): Plan {
  // The height of the head is the measure for steps, bounces and lunges, so the same clips fit
  // small and large creatures.
  const tall = head[1];
  /** Turns of the left arm and of what is beyond the elbow; the right one mirrors them. */
  const arms = (left: Point, right: Point, leftHand: Point = [0, 0, 0], rightHand = leftHand) =>
    arm && {
      ArmL: { turn: left },
      ArmR: { turn: flip(right) },
      HandL: { turn: leftHand },
      HandR: { turn: flip(rightHand) },
    };
  return {
    bones: [
      { name: 'Root', at: [0, 0, 0] },
      { name: 'Body', at: body, parent: 'Root' },
      { name: 'Head', at: head, parent: 'Body' },
      { name: 'Eyes', at: eyes, parent: 'Head' },
      { name: 'FootL', at: foot, parent: 'Root' },
      { name: 'FootR', at: mirrored(foot), parent: 'Root' },
      ...(arm
        ? [
            { name: 'ArmL', at: arm.shoulder, parent: 'Body' },
            { name: 'HandL', at: arm.elbow, parent: 'ArmL' },
            { name: 'ArmR', at: mirrored(arm.shoulder), parent: 'Body' },
            { name: 'HandR', at: mirrored(arm.elbow), parent: 'ArmR' },
          ]
        : []),
      ...dangling,
    ],
    moves(pace) {
      // `gait` also gives the clip its length, so one clip holds one full cycle: a step of each
      // foot.
      const walk = gait(pace(WALK_SPEED), stride, 7 / 12, tall * 0.12);
      const run = gait(pace(RUN_SPEED), stride * 1.6, 4 / 12, tall * 0.22);
      return {
        idle: {
          seconds: 2.8,
          // Without arms, `arms` returns undefined, and spreading that adds nothing, so the pose
          // names no bones that the skeleton lacks.
          at: p => ({
            Body: { size: [1 + 0.012 * wave(p * 2), 1 + 0.018 * wave(p * 2), 1 + 0.012 * wave(p * 2)] },
            Head: { turn: [0.03 * wave(p * 2, 0.1), 0.12 * wave(p), 0.05 * wave(p, 0.2)] },
            Eyes: blink(p),
            ...arms([0, 0, 0.07 * wave(p * 2, 0.2)], [0, 0, 0.07 * wave(p * 2, 0.2)]),
            ...dangle(dangling, p, 1, 2),
          }),
        },
        walk: {
          seconds: walk.seconds,
          // The right foot runs half a cycle apart from the left. The body therefore sways once in
          // a clip but bobs twice, once for each step. The arms get opposite signs because `flip`
          // leaves the forward swing alone; equal signs would swing them together.
          at: p => ({
            // It waddles: the weight goes over the foot that stands.
            Body: {
              move: [0.03 * tall * wave(p, 0.04), 0.03 * tall * wave(p * 2, 0.1), 0],
              turn: [0.06, -0.1 * wave(p, 0.25), -0.09 * wave(p, 0.04)],
            },
            Head: { turn: [-0.04, 0.08 * wave(p, 0.25), 0.06 * wave(p, 0.04)] },
            FootL: step(walk, p),
            FootR: step(walk, p + 0.5),
            ...arms([0.6 * wave(p, -0.25), 0, 0], [-0.6 * wave(p, -0.25), 0, 0], [-0.3, 0, 0]),
            ...dangle(dangling, p, 1.2),
          }),
        },
        run: {
          seconds: run.seconds,
          // The same pattern as walking, with a deeper forward lean that the head partly takes
          // back, 0.2 against -0.14, so that it keeps looking ahead.
          at: p => ({
            Body: {
              move: [0, tall * (0.04 + 0.05 * wave(p * 2, 0.3)), 0],
              turn: [0.2, -0.14 * wave(p, 0.25), -0.05 * wave(p)],
            },
            Head: { turn: [-0.14, 0.1 * wave(p, 0.25), 0] },
            FootL: step(run, p),
            FootR: step(run, p + 0.5),
            ...arms([1.1 * wave(p, -0.2), 0, 0.2], [-1.1 * wave(p, -0.2), 0, 0.2], [-0.9, 0, 0]),
            ...dangle(dangling, p, 1.8),
          }),
        },
        attack: {
          seconds: 1,
          at: p => {
            const [up, strike] = [hump(p, 0, 0.6), hump(p, 0.35, 1)];
            // Raising turns the arms by -2.5 and the strike by -1.1, so they come down in front as
            // `up` fades and `strike` grows; between 0.35 and 0.6 both act at once. One swing
            // serves both arms, since `flip` mirrors its sideways part.
            const swing: Point = [-2.5 * up - 1.1 * strike, 0, 0.25 * up];
            return {
              Body: {
                move: [0, -0.06 * tall * strike, tall * (0.16 * strike - 0.08 * up)],
                turn: [0.38 * strike - 0.24 * up, 0, 0],
              },
              Head: { turn: [-0.2 * strike, 0, 0] },
              ...arms(swing, swing),
              ...dangle(dangling, p, 1.5),
            };
          },
        },
        hit: {
          seconds: 0.6,
          at: p => {
            // Both arms get the same sideways turn of up to 0.9 and so fly apart. The eyes keep
            // 0.15 of their height at a full recoil and never close to nothing.
            const back = hump(p ** 0.6);
            return {
              Body: {
                move: [0, -0.05 * tall * back, -0.1 * tall * back],
                turn: [-0.24 * back, 0.15 * back, 0],
              },
              Head: { turn: [-0.15 * back, 0, 0.2 * back] },
              Eyes: { size: [1, 1 - 0.85 * back, 1] },
              ...arms([-0.5 * back, 0, 0.9 * back], [-0.5 * back, 0, 0.9 * back]),
              ...dangle(dangling, p, 1.5, 2),
            };
          },
        },
        wave: {
          seconds: 1.8,
          at: p => {
            const up = Math.min(1, 2.2 * hump(p));
            // The right hand is given zeros in both branches because it would otherwise default to
            // the turn of the left one and wave along. A long arm adds 1.5 at the shoulder and 0.9
            // at the elbow, 2.4 radians in all, and the hand swings 0.4 to either side of that. A
            // plan without arms takes the second branch, which then adds nothing.
            return {
              Body: { turn: [0, 0, 0.06 * up] },
              Head: { turn: [0, 0, -0.14 * up + 0.05 * up * wave(p * 3)] },
              ...(arm?.long
                ? arms(
                    [-0.2 * up, 0, 1.5 * up],
                    [0, 0, 0.1 * up],
                    [0, 0, up * (0.9 + 0.4 * wave(p * 3))],
                    [0, 0, 0],
                  )
                : // The hand is held up before the body, where a wide head does not hide it.
                  arms(
                    [-1 * up, 0, 0.9 * up],
                    [0, 0, 0.1 * up],
                    [-1.3 * up, 0, 0.6 * up * wave(p * 3)],
                    [0, 0, 0],
                  )),
              ...dangle(dangling, p, 1.5, 3),
            };
          },
        },
      };
    },
  };
}

/**
 * Mirrors a turn, not a place: seen from the other side, nodding about x stays the same while the
 * turns about y and z reverse, so [0.6, 0, 0.2] becomes [0.6, 0, -0.2]. Places go through
 * `mirrored` instead.
 */
const flip = ([x, y, z]: Point): Point => [x, -y, -z];

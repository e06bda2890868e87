import { mirrored, type Point } from '../geometry';
import { blink, type Dangling, dangle, hump, type Move, type Plan, type Pose, wave } from '../motion';

export interface Hovering {
  /** The middle of the trunk. */
  body: Point;
  head: Point;
  eyes: Point;
  /** The root of the left wing, fin or arm; it beats up and down. */
  wing?: Point;
  /** The joint in the middle of a large wing, whose outer half beats a little later. */
  wingTip?: Point;
  /** Radians to each side, and beats a second at rest. */
  beat?: { reach: number; often: number };
  /** How much it leans into its flight; little for those that carry a rider. */
  lean?: number;
  dangling?: readonly Dangling[];
}

/** Bones: Root, Body, Head, Eyes, and with wings WingL and WingR. The world lifts it off the ground. */
export function hovering({
  body,
  head,
  eyes,
  wing,
  wingTip,
  beat = { reach: 0.5, often: 2 },
  lean: leaning = 1,
  dangling = [],
}: Hovering): Plan {
  const tall = head[1];
  /** A clip has whole beats, at most three, which the twelfths can still tell. */
  const beats = (seconds: number, faster: number) =>
    Math.max(1, Math.min(3, Math.round(seconds * beat.often * faster)));
  const wings = (swing: number, tip = 0): Pose => ({
    ...(wing && { WingL: { turn: [0, 0, swing] }, WingR: { turn: [0, 0, -swing] } }),
    ...(wingTip && { WingTipL: { turn: [0, 0, tip] }, WingTipR: { turn: [0, 0, -tip] } }),
  });
  const flap = (phase: number, reach: number) =>
    wings(reach * wave(phase), reach * (wave(phase, 0.22) - 0.2));
  /** Leans into the flight; the wings carry the body up a little later than they beat. */
  const fly = (seconds: number, steep: number, faster: number): Move => ({
    seconds,
    at(p) {
      const times = beats(seconds, faster);
      const lean = steep * leaning;
      return {
        Body: {
          move: [0, tall * 0.045 * leaning * wave(p * times, 0.25), 0],
          turn: [lean, 0, 0.05 * leaning * wave(p)],
        },
        Head: { turn: [-lean * 0.7, 0.06 * wave(p), 0] },
        ...flap(p * times, beat.reach * faster ** 0.5),
        ...dangle(dangling, p, 1 + lean * 2),
      };
    },
  });

  return {
    bones: [
      { name: 'Root', at: [0, 0, 0] },
      { name: 'Body', at: body, parent: 'Root' },
      { name: 'Head', at: head, parent: 'Body' },
      { name: 'Eyes', at: eyes, parent: 'Head' },
      ...(wing
        ? [
            { name: 'WingL', at: wing, parent: 'Body' },
            { name: 'WingR', at: mirrored(wing), parent: 'Body' },
          ]
        : []),
      ...(wingTip
        ? [
            { name: 'WingTipL', at: wingTip, parent: 'WingL' },
            { name: 'WingTipR', at: mirrored(wingTip), parent: 'WingR' },
          ]
        : []),
      ...dangling,
    ],
    moves: () => ({
      idle: {
        seconds: 1.6,
        at: p => ({
          Body: { move: [0, tall * 0.05 * leaning * wave(p), 0] },
          Head: { turn: [0.04 * wave(p, 0.2), 0.1 * wave(p), 0] },
          Eyes: blink(p),
          ...flap(p * beats(1.6, 1), beat.reach),
          ...dangle(dangling, p, 1),
        }),
      },
      walk: fly(1, 0.16, 1.3),
      run: fly(0.7, 0.38, 2),
      attack: {
        seconds: 0.9,
        at: p => {
          const [back, rush] = [hump(p, 0, 0.5), hump(p, 0.25, 1)];
          return {
            Body: {
              move: [0, tall * (0.2 * back - 0.12 * leaning * rush), tall * (0.6 * rush - 0.25 * back)],
              turn: [(0.5 * rush - 0.4 * back) * Math.sqrt(leaning), 0, 0],
            },
            ...wings(beat.reach * (1.6 * back - 1.2 * rush)),
            ...dangle(dangling, p, 2),
          };
        },
      },
      hit: {
        seconds: 0.6,
        at: p => {
          const back = hump(p ** 0.6);
          return {
            Body: {
              move: [0, -tall * 0.12 * back, -tall * 0.25 * back],
              turn: [-0.35 * back, 0.3 * back, 0.2 * back],
            },
            Eyes: { size: [1, 1 - 0.85 * back, 1] },
            ...wings(beat.reach * back),
            ...dangle(dangling, p, 2, 2),
          };
        },
      },
      wave: {
        seconds: 1.8,
        at: p => {
          const up = Math.min(1, 2.2 * hump(p));
          const greet = up * wave(p * 3);
          return {
            Body: { move: [0, tall * 0.1 * up, 0], turn: [0, 0, -0.12 * up] },
            Head: { turn: [0, 0, 0.12 * greet - 0.1 * up] },
            ...(wing && {
              WingL: { turn: [0, 0, 1.1 * up + 0.4 * greet] },
              WingR: { turn: [0, 0, -0.2 * up] },
            }),
            ...dangle(dangling, p, 1.6, 2),
          };
        },
      },
    }),
  };
}

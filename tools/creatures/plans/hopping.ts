/*
 * Builds a legless creature that gets about by leaping, with its clips. Nearly all motion is a
 * shift and a squash of the one Body bone, which carries the top and the eyes along. Walking and
 * running share `hops`, which differs only in speed, reach and height; the other clips are written
 * out one by one.
 */
import type { Point } from '../geometry';
import {
  blink,
  type Dangling,
  dangle,
  hump,
  type Move,
  type Plan,
  RUN_SPEED,
  WALK_SPEED,
  wave,
} from '../motion';

export interface Hopping {
  /** The middle of the upper half, which lags behind the lower one. */
  top: Point;
  eyes: Point;
  /** How far it moves while it touches the ground. */
  stride: number;
  dangling?: readonly Dangling[];
}

/** Bones: Root, Body on the ground, Top, Eyes. */
export function hopping({ top, eyes, stride, dangling = [] }: Hopping): Plan {
  const tall = top[1];
  /** Lower and wider, or higher and slimmer: it always holds as much. */
  const squash = (by: number): Point => [1 / Math.sqrt(1 + by), 1 + by, 1 / Math.sqrt(1 + by)];

  /** The first third on the ground, which passes under it; then a leap. */
  const hops = (speed: number, reach: number, height: number): Move => ({
    seconds: (reach / speed) * 3,
    // The clip lasts three times `reach / speed`, so the third on the ground slides back at just
    // the given speed: a reach of 0.6 at speed 1.2 takes 0.5 of 1.5 seconds.
    at(p) {
      const air = Math.max(0, (p - 1 / 3) * 1.5);
      const rise = Math.sin(air * Math.PI);
      const press = p < 1 / 3 ? Math.sin(p * 3 * Math.PI) : 0;
      // Eases the way forward from 0 to 1. Body goes from half a reach ahead to half a reach
      // behind on the ground and returns in the air, so both parts meet at a third and the loop
      // closes without a jump.
      const ahead = air * air * (3 - 2 * air);
      return {
        Body: {
          move: [0, height * rise, reach * (p < 1 / 3 ? 0.5 - 3 * p : ahead - 0.5)],
          size: squash(0.14 * rise - 0.26 * press),
        },
        Top: { turn: [0.22 * wave(p, 0.05), 0, 0] },
        ...dangle(dangling, p, 1.5),
      };
    },
  });

  return {
    bones: [
      { name: 'Root', at: [0, 0, 0] },
      { name: 'Body', at: [0, 0, 0], parent: 'Root' },
      { name: 'Top', at: top, parent: 'Body' },
      { name: 'Eyes', at: eyes, parent: 'Top' },
      ...dangling,
    ],
    moves: pace => ({
      idle: {
        seconds: 2.4,
        at: p => ({
          Body: { size: squash(0.045 * wave(p * 2)) },
          Top: { turn: [0, 0, 0.05 * wave(p)] },
          Eyes: blink(p),
          ...dangle(dangling, p, 1, 2),
        }),
      },
      walk: hops(pace(WALK_SPEED), stride, tall * 0.45),
      run: hops(pace(RUN_SPEED), stride * 1.7, tall * 0.7),
      attack: {
        seconds: 0.9,
        at: p => {
          // `squash` needs more than -1. A full crouch without any leap gives -0.35: 0.65 as high
          // and about 1.24 as wide.
          const [crouch, leap] = [hump(p, 0, 0.45), hump(p, 0.3, 1)];
          return {
            Body: {
              move: [0, tall * 0.6 * leap, tall * (0.9 * leap - 0.15 * crouch)],
              turn: [0.35 * leap - 0.1 * crouch, 0, 0],
              size: squash(0.15 * leap - 0.35 * crouch),
            },
            ...dangle(dangling, p, 2),
          };
        },
      },
      hit: {
        seconds: 0.6,
        at: p => {
          const back = hump(p ** 0.6);
          return {
            Body: { move: [0, 0, -tall * 0.25 * back], turn: [-0.2 * back, 0, 0], size: squash(-0.3 * back) },
            Eyes: { size: [1, 1 - 0.85 * back, 1] },
            ...dangle(dangling, p, 2, 2),
          };
        },
      },
      wave: {
        seconds: 1.6,
        at: p => {
          // Fades the greeting in and out. The square below keeps the hops from sinking under the
          // ground.
          const much = Math.min(1, 2.2 * hump(p));
          return {
            Body: {
              move: [0, tall * 0.22 * much * wave(p * 3) ** 2, 0],
              size: squash(0.1 * much * wave(p * 6, 0.25)),
            },
            Top: { turn: [0, 0, 0.28 * much * wave(p * 3)] },
            ...dangle(dangling, p, 2.5, 3),
          };
        },
      },
    }),
  };
}

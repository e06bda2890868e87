import type { Point } from '../../shapes';
import { type ExclusivePet, giant } from './exclusive_pet';
import { blade, eye, glowingShape, type Part, pair, sphere, stroke, turned } from './glowing_shape';

const BLUE = '#2F9BFF';
const LIGHT = '#5CC8FF';
const INK = '#16203A';
const PALE = '#BFEFFF';

/** How far the front of an ellipsoid reaches at a place beside its middle. */
const front = (x: number, y: number, [wide, high, long]: Point) =>
  long * Math.sqrt(1 - (x / wide) ** 2 - (y / high) ** 2);

/** The smile lies on chin and face, whichever is in front. */
const SMILE = [-1, -0.6, -0.2, 0.2, 0.6, 1].map((share): Point => {
  const [x, y] = [0.3 * share, 0.76 + 0.1 * share * share];
  const chin = 0.18 + front(x, y - 0.75, [0.607, 0.363, 1.155]);
  return [x, y, Math.max(chin, front(x, y - 0.95, [0.72, 0.612, 1.332]))];
});

/** The water rises from the blowhole and falls to all sides from its crown. */
const FOUNTAIN: readonly Part[] = [
  {
    solid: stroke(
      [
        [0, 1.35, 0.9],
        [0, 1.65, 0.9],
        [0.02, 2.1, 0.9],
      ],
      0.07,
    ),
    color: PALE,
    at: [0, 0, 0],
    glow: 0.7,
  },
  ...[0, 1, 2, 3, 4].map((k): Part => {
    const [x, z] = [Math.sin(k * 1.257), Math.cos(k * 1.257)];
    const fall = [
      [0.04, 2.1],
      [0.2, 2.3],
      [0.38, 2.2],
      [0.5, 1.9],
    ].map(([out = 0, y = 0]): Point => [x * out, y, 0.9 + z * out]);
    return { solid: stroke(fall, 0.045), color: PALE, at: [0, 0, 0], glow: 0.7 };
  }),
];

interface Fin {
  length: number;
  wide: number;
  /** Its middle, on the left. */
  at: Point;
  yaw?: number;
  roll?: number;
  /** How much longer it is at its root, inside the body. */
  root?: number;
}

/** Rounded fins on both sides. */
const fins = ({ length, wide, at: [x, y, z], yaw = 0, roll = 0, root = 0 }: Fin): Part[] =>
  [-1, 1].map(side => {
    const inside = length / 2 + root;
    return {
      solid: blade(length + root, wide, 0.07, { taper: 0.3, sweep: 0.1 }),
      color: LIGHT,
      at: [
        side * (x - inside * Math.cos(yaw) * Math.cos(roll)),
        y - inside * Math.sin(roll),
        z + inside * Math.sin(yaw),
      ],
      turn: side > 0 ? [0, yaw, roll] : [0, -yaw, Math.PI - roll],
    };
  });

/** Body and belly cut each other flatly: coarser ones would leave a torn edge. */
const smooth = (radius: number) => sphere(radius, 80, 52);

const BODY: readonly Part[] = [
  { solid: smooth(0.72), color: BLUE, at: [0, 0.95, 0], scale: [1, 0.85, 1.85] },
  { solid: smooth(0.66), color: '#E8F6FF', at: [0, 0.75, 0.18], scale: [0.92, 0.55, 1.75], glow: 0.45 },
  // Leads the back so flatly into the tail that no seam is seen.
  {
    solid: turned([
      [-0.5, 0.4],
      [-0.7, 0.54],
      [-0.9, 0.52],
      [-1.1, 0.435],
      [-1.3, 0.345],
    ]),
    color: BLUE,
    at: [0, 0.95, 0],
    scale: [1, 0.85, 1],
  },
  { solid: stroke(SMILE, 0.018), color: INK, at: [0, 0, 0], glow: 0 },
  // Pale rounds hold the eyes and make them look larger.
  ...pair({ solid: sphere(0.14), color: PALE, at: [0.475, 1.1, 0.97] }),
  ...eye(0.08, [0.5, 1.1, 1.05]).flatMap(pair),
  ...pair({ solid: sphere(0.016), color: '#FFFFFF', at: [0.51, 1.12, 1.142], glow: 0.8 }),
  {
    solid: blade(0.6, 0.36, 0.14, { taper: 0.7, sweep: 0.15 }),
    color: BLUE,
    at: [0, 1.4, -0.15],
    turn: [0, 0, Math.PI / 2],
  },
  ...fins({ length: 0.55, wide: 0.3, at: [0.72, 0.75, 0.45], roll: -0.5 }),
  // The fountain.
  { solid: sphere(0.12), color: '#FFFFFF', at: [0, 1.9, 0.9], scale: [1, 1.4, 1], glow: 0.9 },
  { solid: sphere(0.09), color: PALE, at: [0.05, 2.15, 0.9], glow: 0.9 },
  ...FOUNTAIN,
];

const TAIL: readonly Part[] = [
  // Round at the joint, so that no gap opens when it swings.
  {
    solid: turned([
      [0.36, 0.01],
      [0.28, 0.2],
      [0.15, 0.32],
      [0, 0.365],
      [-0.45, 0.2],
      [-0.8, 0.1],
      [-0.95, 0.01],
    ]),
    color: BLUE,
    at: [0, -0.05, 0],
    scale: [1, 0.85, 1],
  },
  ...fins({ length: 0.9, wide: 0.42, at: [0.5, 0, -1], yaw: 0.45, root: 0.1 }),
];

export const buildWhale = (): ExclusivePet =>
  giant({
    type: 'whale',
    scale: 0.65,
    halo: LIGHT,
    body: glowingShape('whale', BODY),
    limb: glowingShape('tail of a whale', TAIL),
    joint: [0, 1, -1.25],
    swing: t => 0.28 * Math.sin(2.4 * t),
    rise: t => 0.08 * Math.sin(1.3 * t),
  });

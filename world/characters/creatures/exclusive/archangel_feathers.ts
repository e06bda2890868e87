import { MathUtils, type Mesh } from 'three';
import { glowingShape, type Part, sphere } from './glowing_shape';

interface Row {
  count: number;
  /** Degrees from straight up, from the first feather to the last. */
  angles: readonly [from: number, to: number];
  lengths: readonly [from: number, to: number];
  color: string;
  tip: string;
  glow: number;
  depth: number;
}

const ROWS: readonly Row[] = [
  {
    count: 7,
    angles: [55, 125],
    lengths: [3.1, 2],
    color: '#FFF0C4',
    tip: '#FFD36B',
    glow: 0.3,
    depth: -0.02,
  },
  { count: 6, angles: [40, 115], lengths: [2, 1.3], color: '#FFE6A6', tip: '#FFC84A', glow: 0.25, depth: 0 },
  {
    count: 6,
    angles: [15, 100],
    lengths: [1.1, 0.7],
    color: '#FFF8E8',
    tip: '#FFE7A0',
    glow: 0.25,
    depth: 0.02,
  },
];
const SIZE = 0.36;

const feathers = (side: number, { count, angles, lengths, color, tip, glow, depth }: Row): Part[] =>
  Array.from({ length: count }, (_, i): Part[] => {
    const share = i / (count - 1);
    const angle = side * MathUtils.degToRad(MathUtils.lerp(...angles, share));
    const length = MathUtils.lerp(...lengths, share) * SIZE;
    const turn = [0, 0, -angle] as const;
    const along = (way: number) => [Math.sin(angle) * way, Math.cos(angle) * way, depth * SIZE] as const;
    return [
      { solid: sphere(1, 10, 8), color, at: along(length / 2), scale: [0.09, length / 2, 0.018], turn, glow },
      {
        solid: sphere(0.036, 8, 6),
        color: tip,
        at: along(length - 0.018),
        scale: [1.5, 1.2, 0.5],
        turn,
        glow: 0.4,
      },
    ];
  }).flat();

/** One wing, spread from its root: its side is -1 or 1, as its place along x. */
export const archangelWing = (side: number): Mesh =>
  glowingShape(
    `wing of the archangel ${side}`,
    ROWS.flatMap(row => feathers(side, row)),
  );

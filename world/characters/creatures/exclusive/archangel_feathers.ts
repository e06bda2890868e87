import { MathUtils, type Mesh } from 'three';
import { blade, glowingShape, type Part } from './glowing_shape';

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
    // The feather lies along x; its tip is another colour.
    const turn = [0, 0, Math.PI / 2 - angle] as const;
    const at = [0, 0, depth * SIZE] as const;
    return [
      { solid: blade(length, 0.036, 0.18, { taper: 0, around: 14 }), color, at, turn, glow },
      {
        solid: blade(0.13, 0.04, 0.13, { taper: 0.5, around: 14 }),
        color: tip,
        at: [Math.sin(angle) * (length - 0.1), Math.cos(angle) * (length - 0.1), depth * SIZE],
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

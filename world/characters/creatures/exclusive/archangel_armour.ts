import { CylinderGeometry, Euler, Quaternion, Vector3 } from 'three';
import type { BoneName, Side } from '../../bones';
import type { Point } from '../../shapes';
import { type Part, sphere, tube } from './glowing_shape';

export const GOLD = '#FFD76A';
export const DARK_GOLD = '#E0A92E';
const UP = new Vector3(0, 1, 0);

/** A point beside a bone of the hero in his T-pose. */
type At = (bone: BoneName, x?: number, y?: number, z?: number) => Point;

const ball = (radius: number) => sphere(radius, 28, 20);

/** What the archangel wears, by the bones that carry it. */
export const armour = (at: At): readonly (readonly [BoneName, readonly Part[]])[] => [
  [
    'spine_03',
    [
      { solid: ball(0.19), color: GOLD, at: at('spine_03', 0, 0, 0.08), scale: [1, 1.05, 0.62], glow: 0.5 },
      {
        solid: ball(0.11),
        color: '#FFF6D8',
        at: at('spine_03', 0, 0.02, 0.16),
        scale: [1, 1.1, 0.4],
        glow: 0.6,
      },
      // A brooch over the end of the tie.
      {
        solid: ball(0.05),
        color: DARK_GOLD,
        at: at('spine_03', 0, -0.133, 0.18),
        scale: [1, 1, 0.6],
        glow: 0.5,
      },
    ],
  ],
  [
    'pelvis',
    [
      // Wider than the hips, which would tear it.
      { solid: tube(0.2, 0.3, 0.42, 32, true), color: '#FFFFFF', at: at('pelvis', 0, -0.14), glow: 0.25 },
      // The sashes lie on the skirt.
      ...[-1, 1].map(
        (side): Part => ({
          solid: () => new CylinderGeometry(0.208, 0.308, 0.4, 6, 1, true, 0.42 * side - 0.13, 0.26),
          color: '#E39B5C',
          at: at('pelvis', 0, -0.14),
          glow: 0.2,
        }),
      ),
    ],
  ],
  ...limbs(at, 'l'),
  ...limbs(at, 'r'),
];

const limbs = (at: At, side: Side): [BoneName, Part[]][] => [
  [
    `upperarm_${side}`,
    [
      {
        solid: ball(0.115),
        color: GOLD,
        at: at(`upperarm_${side}`, 0, 0.055),
        scale: [1, 0.8, 1],
        glow: 0.5,
      },
    ],
  ],
  [
    `lowerarm_${side}`,
    [{ ...cuff(at(`lowerarm_${side}`), at(`hand_${side}`), 0.1, 0.85, 0.065), color: GOLD, glow: 0.45 }],
  ],
  [
    `calf_${side}`,
    [{ ...cuff(at(`calf_${side}`), at(`foot_${side}`), 0.15, 0.95, 0.07), color: DARK_GOLD, glow: 0.4 }],
  ],
];

/** Wraps a limb from one share of the way between its joints to another. It is wider there. */
export function cuff(joint: Point, next: Point, from: number, to: number, radius: number) {
  const way = new Vector3(...next).sub(new Vector3(...joint));
  const turn = new Euler().setFromQuaternion(
    new Quaternion().setFromUnitVectors(UP, way.clone().normalize()),
  );
  return {
    solid: tube(radius, radius * 0.92, way.length() * (to - from)),
    at: new Vector3(...joint).addScaledVector(way, (from + to) / 2).toArray(),
    turn: [turn.x, turn.y, turn.z] as const,
  };
}

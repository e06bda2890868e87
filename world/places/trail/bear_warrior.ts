/*
 * Builds a plain avatar and dresses it in armour and an axe. `armour` and `limbs` list the pieces
 * for each bone, placed through an `at` function that measures the bones of the freshly built
 * body. The pieces are then attached to the bones and move with them, while the axe hangs from the
 * root and is brought to the right hand by a hook in `parts.fx`. Measuring and attaching must come
 * before the body is scaled.
 */
import { Vector3 } from 'three';
import { buildAvatar } from '../../characters/avatar';
import type { Avatar, SkinnedParts } from '../../characters/avatar_parts';
import type { BoneName, Side } from '../../characters/bones';
import { cuff } from '../../characters/creatures/exclusive/archangel_armour';
import {
  box,
  cone,
  glowingShape,
  type Part,
  pair,
  sphere,
  tube,
} from '../../characters/creatures/exclusive/glowing_shape';
import type { Point } from '../../characters/shapes';

const STEEL = '#8FA3B5';
const DARK_STEEL = '#5F7488';
const GOLD = '#C8963C';
const LEATHER = '#7A4A2A';
const CLOTH = '#1FA6A0';
const BLADE = '#B9C6D3';

const ball = (radius: number, color: string, at: Point, glow: number, scale: Point = [1, 1, 1]): Part => ({
  solid: sphere(radius, 14, 12),
  color,
  at,
  glow,
  scale,
});
const board = (size: Point, color: string, at: Point, glow: number): Part => ({
  solid: box(...size),
  color,
  at,
  glow,
});

/** Beside a bone of the bear in its T-pose. */
type At = (bone: BoneName, x?: number, y?: number, z?: number) => Point;

/**
 * Each entry pairs a bone with the pieces that will follow it. Places are worked out once, when
 * this is called, so `at` must already see the bones where they belong.
 */
const armour = (at: At): [BoneName, Part[]][] => [
  [
    'Head',
    [
      ball(0.085, '#FFFFFF', at('Head', 0, -0.06, 0.17), 0.25, [1.15, 0.8, 1.2]),
      ball(0.03, '#1B1F27', at('Head', 0, -0.035, 0.27), 0, [1.3, 0.9, 1]),
    ],
  ],
  [
    'spine_03',
    [
      ball(0.24, STEEL, at('spine_03', 0, -0.02, 0.1), 0.2, [1.1, 1.1, 0.85]),
      board([0.06, 0.34, 0.04], GOLD, at('spine_03', 0, -0.01, 0.255), 0.3),
      board([0.34, 0.06, 0.04], GOLD, at('spine_03', 0, 0.07, 0.245), 0.3),
      ball(0.06, GOLD, at('spine_03', 0, 0.03, 0.27), 0.4, [1, 1, 0.6]),
    ],
  ],
  [
    'pelvis',
    [
      board([0.3, 0.3, 0.02], CLOTH, at('pelvis', 0, -0.2, 0.17), 0.2),
      ...pair(board([0.08, 0.3, 0.02], CLOTH, at('pelvis', 0.17, -0.18, 0.12), 0.2)),
      { solid: tube(0.21, 0.21, 0.07, 18), color: LEATHER, at: at('pelvis', 0, 0.02), glow: 0.1 },
      ball(0.045, GOLD, at('pelvis', 0, 0.02, 0.21), 0.3),
    ],
  ],
  ...limbs(at, 'l'),
  ...limbs(at, 'r'),
];

/**
 * Serves both sides: bone names are made from `side`, and the shoulder's gold ball changes the
 * sign of its x. The cuffs are given both ends of a limb, elbow to hand and knee to foot, so they
 * fit the length of this body.
 */
function limbs(at: At, side: Side): [BoneName, Part[]][] {
  const shoulder: BoneName = `upperarm_${side}`;
  const [elbow, knee]: BoneName[] = [`lowerarm_${side}`, `calf_${side}`];
  return [
    [
      shoulder,
      [
        ball(0.2, '#FFFFFF', at(shoulder, 0, 0.06), 0.15, [1.1, 0.7, 1.1]),
        ball(0.17, STEEL, at(shoulder, 0, 0.03), 0.2, [1.1, 0.85, 1.1]),
        ball(0.05, GOLD, at(shoulder, side === 'l' ? 0.09 : -0.09, 0.08), 0.3),
      ],
    ],
    [elbow!, [{ ...cuff(at(elbow!), at(`hand_${side}`), 0.05, 0.85, 0.095), color: DARK_STEEL, glow: 0.2 }]],
    [
      knee!,
      [
        { ...cuff(at(knee!), at(`foot_${side}`), 0.1, 0.95, 0.1), color: STEEL, glow: 0.2 },
        ball(0.07, GOLD, at(knee!, 0, 0.04, 0.07), 0.3, [1, 1, 0.6]),
      ],
    ],
  ];
}

/**
 * Places here count from the axe's own origin, the point that the hook later moves to the hand.
 */
const AXE: readonly Part[] = [
  { solid: tube(0.022, 0.022, 0.95), color: LEATHER, at: [0, 0.15, 0], glow: 0.1 },
  ...pair({ ...board([0.28, 0.34, 0.04], BLADE, [0.16, 0.55, 0], 0.25), turn: [0, 0, 0.12] }),
  board([0.06, 0.1, 0.06], GOLD, [0, 0.55, 0], 0.3),
  { solid: cone(0.03, 0.12), color: BLADE, at: [0, 0.68, 0], glow: 0.25 },
];

/** A white bear in armour, for those who drive the world by program. */
export function eggBearWarrior(): Avatar<SkinnedParts> {
  const bear = buildAvatar({
    skin: '#F4F7FB',
    eyes: '#1E2A3A',
    hair: 'none',
    hat: 'pandaEars',
    hatC: '#F4F7FB',
    top: 'tshirt',
    topC: '#EEF1F6',
    bottom: 'pants',
    bottomC: '#E6EBF2',
    shoes: 'boots',
    gloves: '#E6EBF2',
  });
  const { g, parts } = bear;
  const { bones } = parts;
  // `at` reads `matrixWorld`, which three.js would otherwise refresh only later, at rendering.
  // Without this the bones would be measured at stale places.
  g.updateMatrixWorld(true);
  // The offset is added to the bone's world position and ignores the bone's rotation. So y is up
  // for an arm and a leg alike.
  const at: At = (bone, x = 0, y = 0, z = 0) =>
    new Vector3(x, y, z).add(new Vector3().setFromMatrixPosition(bones[bone].matrixWorld)).toArray();
  // `attach` keeps a piece where it is in the world and converts it to the bone's space. With
  // `add`, the bone's own position and rotation would be applied on top.
  for (const [bone, pieces] of armour(at))
    bones[bone].attach(glowingShape(`armour of the bear on ${bone}`, pieces));
  const axe = glowingShape('axe of the bear', AXE);
  g.add(axe);
  // The attached pieces grow along with the body. Had the scale come first, the offsets, which are
  // world units, would be too small for the larger bear.
  g.scale.set(1.3, 1.08, 1.3);
  parts.fx.push(() => {
    // `getWorldPosition` writes into the axe's position and `worldToLocal` converts that same
    // vector in place. Only the position is taken, so the axe doesn't turn with the hand.
    g.worldToLocal(bones.hand_r.getWorldPosition(axe.position));
    axe.position.add(GRIP);
  });
  return bear;
}

/**
 * In the bear's own units, so its scale applies: 0.12 down becomes about 0.13. It is read only
 * when the hook runs, which is why it may be declared below.
 */
const GRIP = new Vector3(0.01, -0.12, 0.03);

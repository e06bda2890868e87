/*
 * Builds the trees beside the trail, one kind for each stretch. Small helpers describe coloured
 * parts, TREES combines them into one tree per stretch, and spots yields the position and size of
 * every copy. trailTrees turns the parts into a single geometry and draws it as instances, so a
 * stretch costs one draw however many trees it has. Positions and sizes follow from z alone,
 * without chance, so they come out the same each time.
 */
import { InstancedMesh, Matrix4 } from 'three';
import {
  box,
  cone,
  glowingShape,
  type Part,
  sphere,
  tube,
} from '../../characters/creatures/exclusive/glowing_shape';
import type { Point } from '../../characters/shapes';
import { EGG_ZB, nestArea, nestSide } from './map';

/**
 * By default the centre is at half the height, which puts the foot at 0. Leaves and branches pass
 * their own y to hang higher.
 */
const trunk = (r: number, height: number, color: string, y = height / 2, sides = 7): Part => ({
  solid: tube(0.6 * r, r, height, sides),
  color,
  at: [0, y, 0],
  glow: 0,
});
/**
 * A plain number for at means a height on the trunk's axis. The squash flattens only the y axis,
 * as for palm crowns and the cream stripe of a ball.
 */
const ball = (radius: number, color: string, at: number | Point, squash = 1, glow = 0): Part => ({
  solid: sphere(radius, 14, 10),
  color,
  at: typeof at === 'number' ? [0, at, 0] : at,
  scale: [1, squash, 1],
  glow,
});
const spike = (radius: number, height: number, color: string, y: number): Part => ({
  solid: cone(radius, height, 8),
  color,
  at: [0, y, 0],
  glow: 0,
});
const brick = (color: string, at: Point): Part => ({ solid: box(1.5, 1.5, 1.5), color, at, glow: 0 });
/**
 * Returns a copy moved in x; y and z stay as they were.
 */
const aside = (part: Part, x: number): Part => ({ ...part, at: [x, part.at[1], part.at[2]] });

const CRYSTALS = [
  { height: 4.2, color: '#7FE0FF', x: 0 },
  { height: 3, color: '#B28CFF', x: 0.9 },
  { height: 3.4, color: '#7FFFD0', x: -0.8 },
];
const CORALS = [
  { height: 3.2, color: '#FF6A5A', x: 0 },
  { height: 2.4, color: '#FF9ACB', x: 0.8 },
  { height: 2.7, color: '#FFB347', x: -0.8 },
];

/** What grows along each stretch, on its foot. */
const TREES: readonly (readonly Part[])[] = [
  [trunk(0.4, 3, '#8B5A2B'), ball(1.7, '#4FB848', 3.8), ball(1.2, '#6FD05A', 4.9)],
  [
    trunk(0.35, 2.4, '#6B4423'),
    spike(1.9, 2.4, '#2E7D4F', 3),
    spike(1.5, 2, '#3A9A60', 4.2),
    spike(1, 1.6, '#FFFFFF', 5.2),
  ],
  [
    trunk(0.4, 3, '#C98B4A'),
    brick('#E0503C', [0, 3.6, 0]),
    brick('#3B9BE0', [0.9, 4.4, 0.3]),
    brick('#FFC93C', [-0.8, 4.3, -0.2]),
    brick('#3FA66B', [0.1, 5.2, 0]),
  ],
  [
    trunk(0.12, 3.4, '#FFFFFF', 1.7, 6),
    ball(1.3, '#FF5CA8', 4.1),
    ball(0.7, '#FFFFFF', 4.1, 0.2),
    ball(1.3, '#FF9ACB', 4.1, 0.55),
  ],
  [
    trunk(0.28, 3.4, '#B98A4A'),
    ...[0, 1, 2, 3, 4].map((g): Part => {
      // The five leaves fan out about the middle one: g = 0 sits at x -0.44 and tilts by -1.1, g =
      // 4 mirrors it at 0.44 and 1.1.
      const leaf = aside(spike(0.4, 2.6, '#3FA64B', 3.9), 0.22 * (g - 2));
      return { ...leaf, turn: [0, 1.3 * g, 0.55 * (g - 2)] };
    }),
  ],
  [
    trunk(0.35, 3, '#2A1A16'),
    ball(1.4, '#3A2420', 3.6, 0.8),
    ball(0.7, '#FF5A1F', 3.2, 0.6),
    spike(0.5, 1.6, '#FF8A2E', 4.6),
  ],
  CRYSTALS.map(({ height, color, x }) => ({
    ...aside(spike(0.6, height, color, height / 2), x),
    glow: 0.5,
  })),
  [
    trunk(0.4, 3, '#8B5A2B'),
    ball(1.1, '#FF5C8A', [0, 5, 0]),
    ball(1.1, '#FFC93C', [1, 4.3, 0.3]),
    ball(1.1, '#5CC8FF', [-1, 4.3, -0.3]),
  ],
  [trunk(0.4, 3, '#C98B1A'), ball(1.7, '#FFD23C', 3.8), ball(1.1, '#FFF2A0', 4.9)],
  [
    trunk(0.3, 4.6, '#8B6A3A'),
    ball(1.7, '#2E9B3E', 4.9, 0.3),
    ball(1.2, '#4DC25A', 5.2, 0.3),
    ball(0.35, '#7A4A1A', 4.5),
  ],
  CORALS.flatMap(({ height, color, x }) => [
    aside(trunk(0.25, height, color, height / 2, 6), x),
    ball(0.55, color, [x, height + 0.2, 0]),
  ]),
  [
    trunk(0.3, 3.4, '#3A2A50'),
    ...[0, 1, 2, 3].map((g): Part => {
      // Subtracting 1.5 centres the four branches, which lie at x -0.825, -0.275, 0.275 and 0.825
      // and lean outwards the further they are from the trunk.
      const branch = aside(trunk(0.08, 1.8, '#3A2A50', 3.9, 5), 0.55 * (g - 1.5));
      return { ...branch, turn: [0, 0, 0.7 * (g - 1.5)] };
    }),
    ball(0.35, '#B28CFF', 4.9, 1, 0.7),
  ],
  [
    trunk(0.25, 2.4, '#F2E8D0'),
    ball(1.6, '#FF3CA0', 3.1, 0.75),
    ball(0.28, '#FFFFFF', [0.7, 3.6, 0.4]),
    ball(0.28, '#FFFFFF', [-0.6, 3.6, 0.7]),
    ball(0.28, '#FFFFFF', [0, 3.6, -0.9]),
  ],
];

const EVERY = 14;

/** Both rows of a stretch. Before the nests stands none. */
function* spots(stretch: number): Generator<Matrix4> {
  const start = EGG_ZB[stretch]!;
  const [, middle] = nestArea(stretch);
  // Offsets 4, 18 and so on up to 130 give ten places per row. The second row is shifted by 7,
  // half the spacing, and its last tree at 137 still lies inside the stretch of 140.
  for (let z = start + 4; z < start + 138; z += EVERY) {
    for (const [side, x, at] of [
      [-1, -11.1, z],
      [1, 10.1, z + 7],
    ] as const) {
      // Only the row on the nest's side gets a gap, less than 8 to either side of the nest's
      // middle.
      if (side === nestSide(stretch) && Math.abs(at - middle) < 8) continue;
      // Five sizes from 0.85 to 1.09. At z = 28 the left tree has 195 % 5 = 0 and gets 0.85, the
      // right one 197 % 5 = 2 and gets 0.97.
      const size = 0.85 + 0.06 * ((7 * z + side) % 5);
      yield new Matrix4().makeScale(size, size, size).setPosition(x, 0.5, at);
    }
  }
}

/** All trees of a stretch in one draw. */
export function trailTrees(stretch: number): InstancedMesh {
  const { geometry, material } = glowingShape(`tree of stretch ${stretch}`, TREES[stretch]!);
  // The generator is spread first because an InstancedMesh needs its count when it is created, and
  // the gap at the nest makes that count vary.
  const places = [...spots(stretch)];
  const trees = new InstancedMesh(geometry, material, places.length);
  for (const [i, place] of places.entries()) trees.setMatrixAt(i, place);
  trees.castShadow = true;
  // The mesh itself stays at the origin and the instances carry the places. Whoever moves it later
  // must call updateMatrix.
  trees.matrixAutoUpdate = false;
  return trees;
}

import {
  type BufferGeometry,
  CapsuleGeometry,
  ConeGeometry,
  CylinderGeometry,
  ExtrudeGeometry,
  Mesh,
  Quaternion,
  Shape,
  SphereGeometry,
  TorusGeometry,
  Vector3,
} from 'three';
import type { Creature } from '../../../characters/creatures/creature';
import { makeKeeper } from '../../../characters/creatures/keeper';
import { QUARTER_TURN } from '../../../characters/shapes';
import { toonMaterial } from '../../../characters/toon';
import type { Point } from '../../../core/world_record';
import { ball, brick, join, onBothSides, piece } from '../../../drawing/painted';

const RED = '#F2503F';
const DARK = '#C2332E';
const CREAM = '#FFE3C2';
const INK = '#2B2340';
const GOLD = '#FFC93C';
const TEAL = '#1FA8C0';
const WOOD = '#B9783F';
const UP = new Vector3(0, 1, 0);
const SHELL = 'shell';
type Place = readonly [x: number, y: number, z: number];

/** The trader of the sea: a wide shell between two claws and on four legs. */
export function makeCrab(at: Point): Creature {
  const crab = makeKeeper(at, '🦀 Краб-торговец', 2.7, { m: 'B_GreenBlob', h: 1.5, tint: '#FF5A4D' });
  const pieces = [...body(), ...onBothSides(limbs), ...wares()];
  const shell = new Mesh(
    // Only what is cut from a sheet has no index.
    join(pieces.map(one => (one.index ? one.toNonIndexed() : one))),
    toonMaterial('#FFFFFF', { vertexColors: true }),
  );
  shell.name = SHELL;
  shell.castShadow = true;
  // It is a crab from the first moment: no boxes before it.
  crab.children[0]!.visible = false;
  return crab.add(shell);
}

/** Lends the crab the bones of the model that has come: it breathes, hops and waves with them. */
export function moveCrab({ userData: { model }, children }: Creature): void {
  const shell = children.find(({ name }) => name === SHELL);
  if (!model || !shell) return;
  for (const skin of model.skins) {
    skin.visible = false;
    skin.skeleton.bones[0]!.visible = true;
  }
  model.root.getObjectByName('Body')!.attach(shell);
}

const body = (): BufferGeometry[] => [
  smooth(RED, [0, 0.68, 0], [0.8, 0.46, 0.58]),
  smooth(CREAM, [0, 0.53, 0.05], [0.7, 0.34, 0.575]),
  // A smile.
  piece(new TorusGeometry(0.13, 0.022, 6, 14, Math.PI), INK, {
    at: [0, 0.63, 0.635],
    turn: [0.1, 0, Math.PI],
  }),
  ...[
    [0, 1.1, -0.16],
    [-0.3, 1.05, -0.2],
    [0.3, 1.05, -0.2],
  ].map(([x, y, z]) => ball(0.1, DARK, { at: [x!, y!, z!], scale: [1, 0.4, 1] })),
];

/** A hawker's tray on a belt, with what there is to buy: fins, a diver's mask and Neptune's crown. */
const wares = (): BufferGeometry[] => [
  brick([1.16, 0.07, 0.5], WOOD, { at: [0, 0.3, 0.88] }),
  brick([1.2, 0.13, 0.05], '#8E5528', { at: [0, 0.33, 1.13] }),
  ...onBothSides(side => [
    brick([0.05, 0.13, 0.5], '#8E5528', { at: [0.58 * side, 0.33, 0.88] }),
    rod([0.56 * side, 0.34, 0.72], [0.62 * side, 0.86, 0.2], 0.03, '#8E5528'),
    // A fin for each foot.
    brick([0.1, 0.05, 0.16], INK, { at: [-0.38 + 0.08 * side, 0.38, 0.75] }),
    piece(new ConeGeometry(0.1, 0.3, 4), '#3FD8F0', {
      at: [-0.38 + 0.08 * side, 0.38, 0.92],
      turn: [-QUARTER_TURN, 0, 0],
      scale: [0.9, 1, 0.35],
    }),
    // The mask's glasses.
    piece(new TorusGeometry(0.085, 0.03, 8, 16), TEAL, { at: [0.09 * side, 0.46, 0.96], turn: [-0.4, 0, 0] }),
    ball(0.08, '#CFF6FF', { at: [0.09 * side, 0.46, 0.955], scale: [1, 1, 0.25], turn: [-0.4, 0, 0] }),
  ]),
  piece(new CylinderGeometry(0.13, 0.12, 0.1, 16), GOLD, { at: [0.38, 0.39, 0.9] }),
  ...[0, 1, 2, 3, 4].map(k =>
    piece(new ConeGeometry(0.045, 0.16, 6), GOLD, {
      at: [0.38 + 0.105 * Math.sin(k * 1.257), 0.5, 0.9 + 0.105 * Math.cos(k * 1.257)],
    }),
  ),
  ball(0.035, TEAL, { at: [0.38, 0.4, 1.03] }),
];

/** A large ball whose outline shows no corners. */
const smooth = (color: string, at: Place, scale: Place): BufferGeometry =>
  piece(new SphereGeometry(1, 32, 22), color, { at, scale });

const limbs = (side: number): BufferGeometry[] => [
  ...eye(side),
  rod([0.66 * side, 0.62, 0.22], [1.02 * side, 0.56, 0.42], 0.12, RED),
  rod([1.02 * side, 0.56, 0.42], [1.1 * side, 0.84, 0.5], 0.13, RED),
  claw(side),
  ...leg(side, 0.14),
  ...leg(side, -0.3),
];

/** On a stalk, each layer well before the one behind it. */
const eye = (side: number): BufferGeometry[] => [
  rod([0.24 * side, 0.95, 0.3], [0.27 * side, 1.24, 0.36], 0.09, RED),
  piece(new SphereGeometry(0.2, 20, 16), '#FFFFFF', { at: [0.27 * side, 1.32, 0.42], scale: [1, 1.1, 0.9] }),
  piece(new SphereGeometry(0.13, 20, 16), INK, { at: [0.25 * side, 1.32, 0.53], scale: [1, 1.15, 0.75] }),
  ball(0.045, '#FFFFFF', { at: [0.25 * side + 0.04, 1.38, 0.625] }),
  ball(0.08, '#FF9A86', { at: [0.44 * side, 0.72, 0.5], scale: [1, 0.7, 0.5] }),
];

/** Thick open pincers, the large one outside. */
function claw(side: number): BufferGeometry {
  const outline = new Shape()
    .moveTo(0, -0.3)
    .bezierCurveTo(0.36 * side, -0.28, 0.44 * side, 0.24, 0.08 * side, 0.46)
    .quadraticCurveTo(0.16 * side, 0.2, 0.02 * side, 0)
    .quadraticCurveTo(-0.04 * side, 0.18, -0.17 * side, 0.32)
    .bezierCurveTo(-0.36 * side, 0.12, -0.28 * side, -0.28, 0, -0.3);
  const bevel = { bevelSize: 0.07, bevelThickness: 0.14, bevelSegments: 4 };
  const shape = new ExtrudeGeometry(outline, { depth: 0.08, curveSegments: 8, ...bevel }).translate(
    0,
    0,
    -0.04,
  );
  return piece(shape, RED, { at: [1.14 * side, 1.14, 0.52], turn: [0, -0.3 * side, -0.1 * side] });
}

const leg = (side: number, z: number): BufferGeometry[] => [
  rod([0.5 * side, 0.46, z * 0.8], [0.86 * side, 0.5, z * 1.2], 0.1, RED),
  rod([0.86 * side, 0.5, z * 1.2], [1.0 * side, 0.08, z * 1.6], 0.08, DARK),
];

function rod(from: Place, to: Place, radius: number, color: string): BufferGeometry {
  const [start, end] = [new Vector3(...from), new Vector3(...to)];
  const way = end.clone().sub(start);
  const turn = new Quaternion().setFromUnitVectors(UP, way.clone().normalize());
  const shape = new CapsuleGeometry(radius, way.length(), 4, 10).applyQuaternion(turn);
  return piece(shape, color, { at: start.lerp(end, 0.5).toArray() });
}

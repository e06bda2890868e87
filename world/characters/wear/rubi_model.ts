/*
 * Builds the figure of one fixed character out of simple solids, as a tree of named groups.
 * `rubiModel` turns the level of detail into a set of shape makers and hands it to one builder
 * each for body, head, limbs and tail, which hang their pieces into the same root. The groups are
 * joints: their origins are the points that the animation turns them around, and their names are
 * how `makeRubi` finds them. The pieces stay separate here and are merged later, group by group,
 * so a piece moves with the group it was put in.
 */
import {
  type BufferGeometry,
  CapsuleGeometry,
  CatmullRomCurve3,
  ConeGeometry,
  CylinderGeometry,
  Group,
  type Mesh,
  type Object3D,
  SphereGeometry,
  TorusGeometry,
  TubeGeometry,
  Vector3,
} from 'three';
import { markTrim } from '../bake';
import { type Point, QUARTER_TURN } from '../shapes';
import { type Placing, place } from '../toon';

const SKIN = '#FFE3D3';
const WHITE = '#FDFBFF';
const HAIR = '#E6E2F8';
const RED = '#D6143C';
const DARK_RED = '#9C0B2B';
const GOLD = '#FFCF4A';
const IRIS = '#E0183F';
const PUPIL = '#4A0614';
const SHINE = '#FFFFFF';
const BLUSH = '#FF9AA8';
const CAPE = '#C4102F';

/**
 * A torus stands upright around the z axis; this lays it down around the y axis.
 */
const FLAT: Point = [QUARTER_TURN, 0, 0];
const UPSIDE_DOWN: Point = [Math.PI, 0, 0];
/** The model's right is at -x. */
const SIDES = [
  { b: -1, side: 'R' },
  { b: 1, side: 'L' },
] as const;

/**
 * The name decides how a piece is merged later: those that `bakeGroup` lists as details of the
 * face, such as 'Blush' or 'Brow', go into the mesh without an outline.
 */
function put(
  parent: Object3D,
  geometry: BufferGeometry,
  color: string,
  at: Point = [0, 0, 0],
  { name = '', ...placing }: Placing & { name?: string } = {},
): Mesh {
  const piece = place(parent, geometry, color, at, placing);
  piece.name = name;
  return piece;
}

/**
 * `makeRubi` looks groups up by these exact names and does not check for a miss, so rename them
 * only in both places. `at` is the joint; the pieces inside are placed relative to it.
 */
function group(parent: Object3D, name: string, at: Point = [0, 0, 0], turn: Point = [0, 0, 0]): Group {
  const made = new Group();
  made.name = name;
  made.position.set(...at);
  made.rotation.set(...turn);
  parent.add(made);
  return made;
}

/** Round shapes with fewer segments the lower the detail. */
function shapes(detail: number) {
  // At detail 0.5 a ball of 32 by 24 segments gets 16 by 12. The floor keeps small parts solid: 8
  // would become 4, but stays at 6.
  const count = (full: number, least = 6) => Math.max(least, Math.round(full * detail));
  return {
    ball: (radius: number, around = 32, down = 24) => new SphereGeometry(radius, count(around), count(down)),
    tube: (top: number, bottom: number, height: number, sides = 32) =>
      new CylinderGeometry(top, bottom, height, count(sides)),
    // Up to four sides, the number is the shape itself and not its fineness. Scaled, the
    // three-sided tip of the tail would get six sides.
    cone: (radius: number, height: number, sides = 24) =>
      new ConeGeometry(radius, height, sides > 4 ? count(sides) : sides),
    capsule: (radius: number, length: number) => new CapsuleGeometry(radius, length, count(8, 3), count(16)),
  };
}
type Shapes = ReturnType<typeof shapes>;

/**
 * Takes its segments as given: the level of detail does not reach rings.
 */
const ring = (radius: number, tube: number, around: number, along: number, arc = Math.PI * 2) =>
  new TorusGeometry(radius, tube, around, along, arc);

function addBody(rubi: Group, { ball, tube, cone }: Shapes): void {
  const body = group(rubi, 'Body', [0, 0.36, 0]);
  put(body, tube(0.085, 0.11, 0.16), WHITE, [0, 0.07, 0], { scale: [1, 1, 0.85] });
  put(body, tube(0.11, 0.24, 0.17, 40), WHITE, [0, -0.07, 0]);
  // Sits on the lower edge of the skirt: that cone has radius 0.24 there and ends at -0.07 - 0.085
  // = -0.155.
  put(body, ring(0.24, 0.012, 12, 48), GOLD, [0, -0.152, 0], { turn: FLAT });
  put(body, ring(0.155, 0.01, 12, 48), RED, [0, -0.07, 0], { turn: FLAT });
  put(body, tube(0.113, 0.113, 0.04, 40), RED, [0, 0, 0], { scale: [1, 1, 0.85] });
  put(body, ball(0.025, 16, 12), RED, [0, 0, -0.1], { scale: [1, 1, 0.8] });
  for (const { b } of SIDES) {
    // The quarter turn points both tips inwards, so the two cones meet at the knot as the loops of
    // a bow. It is on the back, at -z.
    put(body, cone(0.04, 0.08, 16), RED, [0.05 * b, 0, -0.1], {
      scale: [1, 1, 0.4],
      turn: [0, 0, (b * Math.PI) / 2],
    });
  }
  put(body, ring(0.075, 0.014, 12, 32), RED, [0, 0.145, 0], { scale: [1, 0.85, 1], turn: FLAT });
  put(body, ball(0.018, 16, 12), GOLD, [0, 0.105, 0.08], { scale: [1, 1, 0.6] });
  // An open piece of wall centred on the angle pi, which is the back (-z), and about 137 degrees
  // wide. Outside and lining share this geometry.
  const back = new CylinderGeometry(0.15, 0.27, 0.3, 40, 1, true, 0.62 * Math.PI, 0.76 * Math.PI);
  put(body, back, CAPE, [0, 0, -0.01]);
  // Mirrored, it shows its inside.
  markTrim(put(body, back, DARK_RED, [0, 0, -0.01], { scale: [-0.98, 1, 0.98] }));
}

/**
 * The name puts everything inside among the face details, as `bakeGroup` passes that on to
 * children.
 */
function addEye(head: Group, side: 'L' | 'R', b: number, { ball }: Shapes): void {
  const eye = group(head, `Eye${side}`, [0.095 * b, -0.02, 0.238], [0, 0.28 * b, 0]);
  // Each layer must reach further forward than the last or it would vanish inside: the white ends
  // at 0.0175, the iris at about 0.026, the pupil at about 0.027 and the large highlight at 0.037.
  put(eye, ball(0.05, 24, 16), WHITE, [0, 0, 0], { scale: [1, 1.25, 0.35] });
  put(eye, ball(0.043, 24, 16), IRIS, [0, -0.004, 0.013], { scale: [1, 1.25, 0.3] });
  put(eye, ball(0.024, 20, 14), PUPIL, [0, -0.008, 0.02], { scale: [1, 1.25, 0.3] });
  put(eye, ball(0.014, 12, 10), SHINE, [-0.014 * b, 0.022, 0.03], { scale: [1, 1, 0.5] });
  put(eye, ball(0.007, 10, 8), SHINE, [0.014 * b, -0.022, 0.03], { scale: [1, 1, 0.5] });
}

function addFace(head: Group, forms: Shapes): void {
  const { ball } = forms;
  // Reaches 0.27 * 0.95 = 0.2565 forward; the depths of mouth, nose and eyes are matched to that,
  // so a change of size here must move them too.
  put(head, ball(0.27), SKIN, [0, 0, 0], { scale: [1, 0.93, 0.95] });
  for (const { b, side } of SIDES) {
    put(head, ball(0.026, 14, 10), BLUSH, [0.155 * b, -0.075, 0.2], {
      name: 'Blush',
      scale: [1.3, 0.7, 0.3],
      turn: [0, 0.6 * b, 0],
    });
    // The capsule stands along y; this turn lays it almost flat, with the inner end about 13
    // degrees lower. Subtracting 1.35 * b mirrors it for the other side.
    put(head, new CapsuleGeometry(0.006, 0.05, 4, 8), DARK_RED, [0.1 * b, 0.07, 0.235], {
      name: 'Brow',
      scale: [1, 1, 0.6],
      turn: [0, 0.25 * b, Math.PI - 1.35 * b],
    });
    addEye(head, side, b, forms);
  }
  // Half a ring is the upper arc; half a turn makes it the lower one, with the corners up.
  put(head, ring(0.03, 0.005, 8, 16, Math.PI), DARK_RED, [0, -0.085, 0.255], {
    name: 'Smile',
    scale: [1, 0.8, 1],
    turn: [0, 0, Math.PI],
  });
  put(head, ball(0.007, 8, 6), SKIN, [0, -0.03, 0.262], { name: 'Nose', scale: [1, 1, 0.8] });
}

/** Radius of the cap of hair, which the bangs lie on. */
const CAP = 0.295;

function addHair(head: Group, { ball, cone, capsule }: Shapes): void {
  const hair = group(head, 'Hair');
  const cap = new SphereGeometry(CAP, 40, 28, 0, Math.PI * 2, 0, Math.PI / 2);
  // Tilting the half sphere back lifts its front rim by about 0.14, which frees the face, and
  // lowers it at the nape.
  put(hair, cap, HAIR, [0, 0, -0.02], { scale: [1, 0.97, 1], turn: [-0.5, 0, 0] });
  put(hair, ball(0.27, 32, 20), HAIR, [0, -0.09, -0.1], { scale: [1.05, 1, 0.85] });
  for (const x of [-0.21, -0.14, -0.07, 0, 0.07, 0.14, 0.21]) {
    // The fringe is highest in the middle, at 0.195, and falls to 0.1425 at the outermost locks.
    const y = 0.195 - 0.25 * Math.abs(x);
    // Solves the sphere of the cap for z, so each lock lies on it: the middle one gets 0.221 -
    // 0.025 = 0.196. The root needs `CAP` above about 0.254, or the outer locks get NaN.
    put(hair, ball(0.06, 20, 14), HAIR, [x, y, Math.sqrt(CAP ** 2 - x ** 2 - y ** 2) - 0.025], {
      scale: [0.95, 1.5, 0.6],
      turn: [-0.5, 0, -2.5 * x],
    });
  }
  put(hair, cone(0.015, 0.09, 8), HAIR, [0.02, 0.29, 0.03], { turn: [0.1, 0, -0.5] });
  for (const { b, side } of SIDES) {
    // The origin is where the hair is tied, and the pieces hang below it, so it swings from there.
    // `makeRubi` stores this z turn as the rest angle to sway around.
    const tail = group(hair, `TwinTail${side}`, [0.27 * b, 0.06, -0.06], [0, 0, 0.4 * b]);
    put(tail, capsule(0.055, 0.16), HAIR, [0, -0.12, 0]);
    put(tail, cone(0.055, 0.17, 20), RED, [0, -0.3, 0], { turn: UPSIDE_DOWN });
    put(tail, ball(0.045, 16, 12), RED);
  }
  const bow = group(hair, 'Bow', [0.18, 0.21, 0.18], [0, 0, -0.5]);
  put(bow, ball(0.02, 12, 10), DARK_RED);
  for (const { b } of SIDES) {
    put(bow, cone(0.045, 0.09, 16), RED, [0.05 * b, 0, 0], {
      scale: [1, 1, 0.45],
      turn: [0, 0, (b * Math.PI) / 2],
    });
  }
}

function addHead(rubi: Group, forms: Shapes): void {
  const head = group(rubi, 'Head', [0, 0.74, 0]);
  addFace(head, forms);
  addHair(head, forms);
  for (const { b, side } of SIDES) {
    // Leans outwards and a little back; the foot of the cone lies 0.01 below the origin, sunk into
    // the hair.
    const horn = group(head, `Horn${side}`, [0.12 * b, 0.24, 0.05], [-0.2, 0, -0.6 * b]);
    put(horn, forms.cone(0.04, 0.14, 20), RED, [0, 0.06, 0]);
  }
}

function addLimbs(rubi: Group, { ball, tube, cone, capsule }: Shapes): void {
  for (const { b, side } of SIDES) {
    // The origin is the shoulder. The animation steers the z turn of the right arm only, so the
    // left arm keeps this 0.55 for good.
    const arm = group(rubi, `Arm${side}`, [0.14 * b, 0.505, 0], [0, 0, 0.55 * b]);
    put(arm, ball(0.045, 16, 12), WHITE);
    put(arm, capsule(0.04, 0.09), WHITE, [0, -0.08, 0]);
    put(arm, cone(0.065, 0.06, 20), RED, [0, -0.155, 0], { turn: UPSIDE_DOWN });
    // Both arms have a group of this name. `makeRubi` searches inside the right arm to hang the
    // hand there, so a search from the root would be ambiguous.
    const forearm = group(arm, 'Forearm', [0, -0.17, 0]);
    put(forearm, capsule(0.028, 0.07), SKIN, [0, -0.03, 0]);
    put(forearm, ball(0.04, 16, 12), SKIN, [0, -0.1, 0], { scale: [1, 1, 0.85] });

    const leg = group(rubi, `Leg${side}`, [0.07 * b, 0.25, 0]);
    put(leg, capsule(0.035, 0.07), SKIN, [0, -0.07, 0]);
    put(leg, tube(0.04, 0.045, 0.12, 20), WHITE, [0, -0.17, 0]);
    put(leg, ring(0.043, 0.008, 8, 20), RED, [0, -0.115, 0], { turn: FLAT });
    put(leg, ball(0.065, 20, 14), WHITE, [0, -0.215, 0.03], { scale: [1, 0.62, 1.55] });
    // The sole ends at 0.25 - 0.243 - 0.0145, about -0.008, so she stands close to height 0 of the
    // model.
    put(leg, ball(0.066, 20, 14), RED, [0, -0.243, 0.03], { scale: [1, 0.22, 1.58] });
  }
}

/**
 * Starts at the origin of the group, so the tail wags from its root.
 */
const TAIL_CURVE: readonly Point[] = [
  [0, 0, 0],
  [0, -0.04, -0.1],
  [0.05, 0.02, -0.2],
  [0.1, 0.12, -0.25],
  [0.09, 0.2, -0.22],
];

function addTail(rubi: Group, { cone }: Shapes): void {
  const tail = group(rubi, 'Tail', [0, 0.3, -0.12]);
  const curve = new CatmullRomCurve3(TAIL_CURVE.map(point => new Vector3(...point)));
  put(tail, new TubeGeometry(curve, 24, 0.014, 10), DARK_RED);
  // Its base is at height 0.235 - 0.035 = 0.2, where the curve ends; move both together.
  put(tail, cone(0.04, 0.07, 3), RED, [0.085, 0.235, -0.215], { scale: [1, 1, 0.5], turn: [0, 0.4, 0.2] });
}

/** The princess as loose pieces, in groups that are found by their names. */
export function rubiModel(detail: number): Group {
  const rubi = new Group();
  rubi.name = 'Rubi';
  const forms = shapes(detail);
  addBody(rubi, forms);
  addHead(rubi, forms);
  addLimbs(rubi, forms);
  addTail(rubi, forms);
  return rubi;
}

/*
 * Builds the meshes of the four machines at the stations recorded in W.gymSt and hands back the
 * parts that move. Fixed parts such as the treadmill's frame are added to the scene and then
 * forgotten. The returned Machines go to gymTick, which turns, shifts and colours them each tick,
 * so the starting positions and the pivots chosen here decide how that motion looks.
 */
import {
  BoxGeometry,
  CapsuleGeometry,
  CylinderGeometry,
  ExtrudeGeometry,
  Group,
  Mesh,
  type MeshLambertMaterial,
  type Object3D,
  Shape,
  SphereGeometry,
  TorusGeometry,
} from 'three';
import { scene } from '../../core/graphics';
import { W } from '../../core/world_record';
import { glowMaterial, makeMaterial } from '../../drawing/materials';

type Size = readonly [x: number, y: number, z: number];

/**
 * Returns the piece with its own type, so a mesh can be placed and kept in one expression.
 */
function put<T extends Object3D>(parent: Object3D, piece: T, x: number, y: number, z: number): T {
  piece.position.set(x, y, z);
  parent.add(piece);
  return piece;
}

const block = (size: Size, colour: string) => new Mesh(new BoxGeometry(...size), makeMaterial(colour));

/** The bag swings about the beam on which it hangs. */
function buildBag(x: number, z: number) {
  // The pivot sits at the top of the chain, so turning the group about z swings chain and bag
  // together. The chain reaches down to -1.4, and the bag's top at -2.4 + 1.05 = -1.35 just
  // overlaps it.
  const pivot = put(scene, new Group(), x + 2.4, 5.6, z);
  const chain = new Mesh(new CylinderGeometry(0.04, 0.04, 1.4, 8), makeMaterial('#9AA3B5'));
  put(pivot, chain, 0, -0.7, 0);
  const bag = new Mesh(new CapsuleGeometry(0.5, 1.1, 8, 20), makeMaterial('#E0503C'));
  put(pivot, bag, 0, -2.4, 0);
  for (const y of [0.4, -0.4]) {
    // Slightly wider than the bag's radius of 0.5, or the band would vanish inside it.
    const band = new Mesh(new CylinderGeometry(0.515, 0.515, 0.14, 24), makeMaterial('#FFC93C'));
    put(bag, band, 0, y, 0);
  }
  return pivot;
}

function buildRope(x: number, z: number) {
  const rope = new Mesh(new TorusGeometry(1.15, 0.04, 8, 32, Math.PI), glowMaterial('#FFD84D', 0.3));
  put(scene, rope, x, 2.4, z);
  // The frame stands across; the rope turns in it about the line between the hands.
  rope.rotation.order = 'YXZ';
  // In the order YXZ the turn about x acts first, in the rope's own frame. So tickRope can spin it
  // by changing rotation.x alone, and this quarter turn stays as it is.
  rope.rotation.y = Math.PI / 2;
  // Six rungs from z - 1.4 to z + 1.4, centred on the machine.
  const rungs = Array.from({ length: 6 }, (_, k) => {
    const rung = new Mesh(new BoxGeometry(2.2, 0.06, 0.28), glowMaterial('#FFFFFF'));
    return put(scene, rung, x + 1.3, 1.56, z - 1.4 + 0.56 * k);
  });
  return { rope, rungs };
}

const SLATS = 12;
const SLAT_STEP = 0.36;
/**
 * Measured in the treadmill's own frame. The length is 12 * 0.36 = 4.32, one step more than the
 * distance from the first slat to the last, so a slat that wraps by it lands one step behind the
 * last and the gaps stay even.
 */
export const BELT = { start: -2, length: SLATS * SLAT_STEP };

function buildTreadmill(x: number, z: number): Mesh[] {
  const machine = put(scene, new Group(), x, 1.5, z);
  put(machine, block([4.2, 0.36, 2.2], '#3C4458'), 0, 0, 0);
  for (const side of [-1.05, 1.05]) {
    put(machine, block([3.9, 0.1, 0.1], '#D7DEEC'), 0, 1.1, side);
    for (const end of [-1.9, 1.9]) put(machine, block([0.1, 1.1, 0.1], '#9AA3B5'), end, 0.55, side);
  }
  const console = put(machine, block([0.2, 1.1, 1.8], '#26324A'), 2.1, 1, 0);
  const screen = new Mesh(
    new BoxGeometry(0.04, 0.5, 1.3),
    makeMaterial('#7FF0FF', { emissive: '#3FD8F0', emissiveIntensity: 0.8 }),
  );
  put(console, screen, -0.11, 0.2, 0);
  return Array.from({ length: SLATS }, (_, k) => {
    const slat = block([0.34, 0.05, 1.7], k % 2 ? '#7FE0FF' : '#26324A');
    return put(machine, slat, BELT.start + SLAT_STEP * k, 0.4, 0);
  });
}

function buildHeart(x: number, z: number) {
  const place = put(scene, new Group(), x + 2.6, 3.4, z);
  const outline = new Shape()
    .moveTo(0, -0.7)
    .bezierCurveTo(1.35, 0.3, 0.35, 0.85, 0, 0.45)
    .bezierCurveTo(-0.35, 0.85, -1.35, 0.3, 0, -0.7);
  // The extrusion grows from z 0 to 0.35; moving it back by half lets the heart turn about its
  // middle.
  const solid = new ExtrudeGeometry(outline, {
    depth: 0.35,
    bevelEnabled: true,
    bevelThickness: 0.08,
    bevelSize: 0.08,
    bevelSegments: 3,
  }).translate(0, 0, -0.175);
  const heart = new Mesh(solid, makeMaterial('#FF4D7A', { emissive: '#FF1F5A', emissiveIntensity: 0.5 }));
  put(place, heart, 0, 0, 0);
  const colours = ['#FFE066', '#FF7AD9', '#7FF0FF'] as const;
  // All start in the centre; tickHeart puts them on their orbit.
  const balls = Array.from({ length: 6 }, (_, k) => {
    const ball = new Mesh(new SphereGeometry(0.14, 12, 10), glowMaterial(colours[k % 3]!, 0.5));
    return put(place, ball, 0, 0, 0);
  });
  return { heart, balls };
}

/**
 * Only what gymTick moves or recolours.
 */
export interface Machines {
  bag: Group;
  rope: Mesh;
  rungs: Mesh<BoxGeometry, MeshLambertMaterial>[];
  slats: Mesh[];
  heart: Mesh;
  balls: Mesh[];
}

export function gymBuildMachines(): Machines {
  // Taken by position, so the order of the stations decides which machine stands where. W.gymSt
  // must be filled by then.
  const [bag, rope, treadmill, heart] = W.gymSt!;
  return {
    bag: buildBag(bag!.x, bag!.z),
    ...buildRope(rope!.x, rope!.z),
    slats: buildTreadmill(treadmill!.x, treadmill!.z),
    ...buildHeart(heart!.x, heart!.z),
  };
}

/*
 * Builds the karts, scooters and towed boards of a race, moves them and takes them away. The
 * builder picks shapes by kind, gathers them in a Parts and turns them into one group with two
 * points for the hands. Nothing enters the scene until the vehicle is first placed. Each later
 * placing moves the group and, where there is a boat, lets it drift towards a point ahead and
 * strings the rope from it to the hands. Removal detaches all of this and frees the geometries.
 */
import { BufferGeometry, Group, Line, LineBasicMaterial, Mesh, Object3D, Vector3 } from 'three';
import type { CarStyle, KartId, RaceKind } from '../../../../common/goods/race_cars';
import { scene } from '../../../core/graphics';
import { markFigure } from '../../../drawing/figures';
import { kartModel } from './karts';
import { Parts } from './parts';

const DARK = '#26324A';
const SILVER = '#C3CAD6';
const GOLD = '#FFC93C';
const GLASS = '#3B9BE0';

export interface Vehicle {
  g: Group;
  /** Height of the rider's seat, and what the hands hold. */
  seat: number;
  /**
   * The one at -x comes first, then the one at +x. Both are children of `g`, so they move and lean
   * with it.
   */
  grips: readonly [Object3D, Object3D];
  /** Pulls a board, at the end of a rope. */
  tow: { boat: Group; rope: Line } | null;
  /** It leaves a trail of sparks. */
  flame: boolean;
}

export interface VehicleLook {
  kind: RaceKind;
  color: string;
  style?: CarStyle;
  /** Which kart. */
  body?: string;
}

type Grip = readonly [x: number, y: number, z: number];

/**
 * Counts only where no `body` is given; a kart with neither body nor style becomes k0.
 */
const STYLE_BODY: Record<CarStyle, KartId> = { gold: 'k4', galaxy: 'k5', sport: 'k3' };

export function raceVehicle({ kind, color: plain, style, body }: VehicleLook): Vehicle {
  const color = style === 'gold' ? GOLD : plain;
  const flame = style === 'galaxy';
  // Parts chooses what shines by colour alone, so a shape painted in the vehicle's own colour
  // shines along with the lights. With no such style the set is empty and the vehicle stays one
  // dull mesh.
  const glowing = new Set(style === 'gold' || flame ? [color, '#FFFFFF', '#7FF0FF'] : []);
  if (kind === 'kart') {
    const { parts, seat, wheel } = kartModel(body ?? (style ? STYLE_BODY[style] : 'k0'), color);
    if (flame) addBits(parts);
    return assemble(parts, seat, [0.2, ...wheel], flame);
  }
  const parts = new Parts(glowing);
  if (flame) addBits(parts);
  if (kind === 'scoot') {
    addScooter(parts, color);
    return assemble(parts, 0.2, [0.28, 1.2, 0.58], flame);
  }
  addBoard(parts, color);
  // The tow must come after the spread, since assemble returns `tow: null`.
  return { ...assemble(parts, 0.1, [0.16, 1.25, 0.5], flame), tow: makeTow(color, style === 'gold') };
}

function assemble(parts: Parts, seat: number, [x, y, z]: Grip, flame: boolean): Vehicle {
  const g = markFigure(new Group(), 1.6);
  // Applies yaw outermost, so that pitch and roll set on the group act along the vehicle's own
  // axes whichever way it heads.
  g.rotation.order = 'YXZ';
  const grips = [new Object3D(), new Object3D()] as const;
  grips[0].position.set(-x, y, z);
  grips[1].position.set(x, y, z);
  g.add(...parts.meshes(), ...grips);
  return { g, seat, grips, tow: null, flame };
}

/** Small lights that float over whatever comes from the galaxy. */
function addBits(parts: Parts): void {
  for (let i = 0; i < 6; i++) {
    // Six lights stand 60 degrees apart on an oval, white and pale blue in turn. Their heights
    // repeat 0.6, 0.72, 0.84: light 4 is white at 0.72.
    const angle = (Math.PI * i) / 3;
    const color = i % 2 === 0 ? '#FFFFFF' : '#7FF0FF';
    parts.ball(0.06, color, [0.8 * Math.sin(angle), 0.6 + 0.12 * (i % 3), 0.9 * Math.cos(angle) - 0.2]);
  }
}

function addScooter(parts: Parts, color: string): void {
  parts.box([0.4, 0.08, 1.15], color, [0, 0.16, 0]);
  for (const z of [-0.5, 0.5]) {
    parts.pipe(0.13, 0.1, DARK, [0, 0.13, z], 'x');
    parts.pipe(0.06, 0.12, SILVER, [0, 0.13, z], 'x');
  }
  parts.box([0.07, 1.05, 0.07], SILVER, [0, 0.68, 0.54], 0.08);
  parts.box([0.16, 0.22, 0.09], color, [0, 0.36, 0.52]);
  parts.pipe(0.03, 0.62, SILVER, [0, 1.2, 0.58], 'x');
  // The handles sit at x ±0.28, y 1.2, z 0.58, the same numbers raceVehicle gives assemble as the
  // grip. Change both together, or the hands miss the bar.
  for (const side of [-1, 1]) parts.pipe(0.045, 0.15, DARK, [side * 0.28, 1.2, 0.58], 'x');
}

function addBoard(parts: Parts, color: string): void {
  parts.box([0.44, 0.07, 1.25], color, [0, 0.04, 0]);
  for (const side of [-1, 1]) {
    // The sign of the tilt follows the end, so the front and the back both curl upwards.
    parts.box([0.44, 0.07, 0.24], color, [0, 0.08, side * 0.7], side * -0.4);
    parts.box([0.3, 0.05, 0.16], DARK, [0, 0.1, side * 0.26]);
    parts.box([0.03, 0.1, 0.14], DARK, [side * 0.1, -0.04, -0.5]);
  }
  parts.pipe(0.03, 0.5, DARK, [0, 1.25, 0.5], 'x');
}

function makeTow(color: string, glows: boolean): Vehicle['tow'] {
  const parts = new Parts(new Set(glows ? [color] : []));
  parts.box([1.4, 0.5, 2.8], '#FFFFFF', [0, 0.25, 0]);
  parts.box([1.44, 0.14, 2.84], color, [0, 0.34, 0]);
  parts.nose(0.98, 1.3, '#FFFFFF', [0, 0.26, 2], 0.34);
  parts.box([1.1, 0.06, 1.6], SILVER, [0, 0.52, -0.2]);
  parts.box([1.1, 0.4, 0.06], GLASS, [0, 0.74, 0.72], -0.5);
  parts.box([0.9, 0.26, 0.36], color, [0, 0.64, 0.1]);
  parts.pipe(0.05, 1, '#9CA3AF', [0, 0.9, -1.2], 'y');
  const boat = new Group();
  boat.add(...parts.meshes());
  // Two points at zero only reserve the space; vehiclePlace writes the real ends.
  const points = new BufferGeometry().setFromPoints([new Vector3(), new Vector3()]);
  const rope = new Line(points, new LineBasicMaterial({ color: DARK }));
  // The bounds that three.js keeps for culling would not follow the rewritten points, and the rope
  // could vanish while in view.
  rope.frustumCulled = false;
  return { boat, rope };
}

/** Metres from the board to its boat. */
const ROPE = 7;
/**
 * Scratch vectors shared by all calls of vehiclePlace; nothing in them may be kept from one call
 * to the next.
 */
const goal = new Vector3();
const end = new Vector3();

/** A vehicle that is placed first, or without a time, takes its boat along at once. */
export function vehiclePlace(vehicle: Vehicle, x: number, y: number, z: number, yaw: number, dt = 0): void {
  const { g, tow, grips } = vehicle;
  g.position.set(x, y, z);
  g.rotation.y = yaw;
  if (!g.parent) scene.add(g);
  if (!tow) return;
  const { boat, rope } = tow;
  const ahead = { x: Math.sin(yaw), z: Math.cos(yaw) };
  goal.set(x + ROPE * ahead.x, y, z + ROPE * ahead.z);
  // Read before the boat is added, because adding it sets its parent.
  const isNew = !boat.parent;
  if (isNew) scene.add(boat, rope);
  // Covers a share of the way that grows with the time step: 1/60 s gives a tenth. The cap at 1
  // keeps a long step, such as 0.5 s, from overshooting.
  boat.position.lerp(goal, isNew || dt === 0 ? 1 : Math.min(1, 6 * dt));
  boat.position.y = y - 0.12;
  // Aims 3 metres beyond the goal. A boat that has reached the goal thus turns exactly to `yaw`,
  // and there is still a direction to take when the two coincide.
  boat.rotation.y = Math.atan2(
    goal.x + 3 * ahead.x - boat.position.x,
    goal.z + 3 * ahead.z - boat.position.z,
  );
  g.updateMatrixWorld(true);
  // Finds the middle between the hands. From here on `goal` holds a hand's position and no longer
  // the boat's target.
  end.addVectors(grips[0].getWorldPosition(goal), grips[1].getWorldPosition(end)).multiplyScalar(0.5);
  const line = rope.geometry.getAttribute('position');
  const { position, rotation } = boat;
  // The rope itself is never moved, so its points are world coordinates. This end lies 1.2 metres
  // behind the boat's middle, at the pole that makeTow puts there.
  line.setXYZ(
    0,
    position.x - 1.2 * Math.sin(rotation.y),
    position.y + 0.95,
    position.z - 1.2 * Math.cos(rotation.y),
  );
  line.setXYZ(1, end.x, end.y, end.z);
  line.needsUpdate = true;
}

/** Takes it out of the scene, with its boat and its rope. */
export function vehicleRemove({ g, tow }: Vehicle): void {
  for (const part of tow ? [g, tow.boat, tow.rope] : [g]) {
    part.removeFromParent();
    part.traverse(node => {
      if (node instanceof Mesh || node instanceof Line) node.geometry.dispose();
    });
  }
  // Each tow has a rope material of its own, so it goes too. The materials of Parts are shared
  // between vehicles and must stay.
  (tow?.rope.material as LineBasicMaterial | undefined)?.dispose();
}

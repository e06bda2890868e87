import { InstancedMesh, Matrix4, MeshLambertMaterial, Vector3 } from 'three';
import { scene } from '../../../core/graphics';
import { isNearOnMap } from '../../../core/near';
import { P } from '../../../core/player';
import { boxesGeometry } from '../../../drawing/box_model';
import { game, ownPlayer } from '../game';
import { type Floor, SCHOOL, type SchoolLocker, schoolFloorOf } from '../layout';

const WIDTH = 0.96;
/** The middle of a door lies so far before that of its locker, and so high. */
const AHEAD = 0.47;
const HEIGHT = 1.5;
/** Radians. */
const OPEN = 1.9;
const REACH = 1.9;

/** Panel and slats. */
const COLORS = {
  locker: ['#2E7BD6', '#1B4F96'],
  stall: ['#EEF3F8', '#9AA7B5'],
  bush: ['#2E9E4F', '#1F6E36'],
} as const;
type Look = keyof typeof COLORS;

const lookOf = ({ wc, bush }: SchoolLocker): Look => (bush ? 'bush' : wc ? 'stall' : 'locker');

/** Hinged at the origin. */
function doorShape(look: Look) {
  const [panel, slat] = COLORS[look];
  const middle = WIDTH / 2;
  const slats = [0.55, 0.65, 0.75, 0.85].map(y => ({
    size: [0.5, 0.045, 0.03] as const,
    at: [middle, y, 0.055] as const,
    color: slat,
  }));
  return boxesGeometry([
    { size: [WIDTH, 1.95, 0.1], at: [middle, 0, 0], color: panel },
    ...slats,
    { size: [0.05, 0.24, 0.08], at: [WIDTH - 0.14, 0, 0.07], color: '#D8DEE8' },
  ]);
}

interface Door {
  /** Its place in the list of lockers. */
  i: number;
  locker: SchoolLocker;
  /** How far it is open, in radians. */
  angle: number;
}

/** The doors of one look on one floor, drawn at once. */
interface Row {
  g: Floor;
  mesh: InstancedMesh;
  doors: Door[];
}

let rows: Row[] = [];

function makeRows(): Row[] {
  const material = new MeshLambertMaterial({ vertexColors: true });
  const groups = new Map<string, Door[]>();
  SCHOOL.lockers.forEach((locker, i) => {
    const name = `${locker.g} ${lookOf(locker)}`;
    groups.set(name, [...(groups.get(name) ?? []), { i, locker, angle: 0 }]);
  });
  return [...groups.values()].map(doors => {
    const { locker } = doors[0]!;
    const mesh = new InstancedMesh(doorShape(lookOf(locker)), material, doors.length);
    for (const [n, door] of doors.entries()) turn(mesh, n, door);
    mesh.castShadow = true;
    mesh.computeBoundingSphere();
    scene.add(mesh);
    return { g: locker.g, mesh, doors };
  });
}

const place = new Matrix4();
const hinge = new Matrix4();
const UP = new Vector3(0, 1, 0);

function turn(mesh: InstancedMesh, n: number, { locker: { x, z, nx, nz }, angle }: Door): void {
  place.makeRotationAxis(UP, Math.atan2(nx, nz)).setPosition(x + nx * AHEAD, HEIGHT, z + nz * AHEAD);
  hinge.makeRotationAxis(UP, -angle).setPosition(-WIDTH / 2, 0, 0);
  mesh.setMatrixAt(n, place.multiply(hinge));
  mesh.instanceMatrix.needsUpdate = true;
}

export function tickLockerDoors(dt: number): void {
  if (rows.length === 0) rows = makeRows();
  const floor = schoolFloorOf(P.pos.z);
  for (const { g, mesh, doors } of rows) {
    mesh.visible = g === floor;
    if (!mesh.visible) continue;
    doors.forEach((door, n) => {
      const way = (isOpen(door) ? OPEN : 0) - door.angle;
      if (Math.abs(way) < 0.001) return;
      door.angle += way * Math.min(1, dt * 9);
      turn(mesh, n, door);
    });
  }
}

function isOpen({ i, locker: { x, z } }: Door): boolean {
  const { pl, pop } = game.state;
  for (const id in pl) if (pl[id]!.hid === i) return false;
  return pop?.i === i || (isNearOnMap(x, z, REACH) && (ownPlayer()?.hid ?? -1) < 0);
}

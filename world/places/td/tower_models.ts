/*
 * Builds and moves the towers that stand on the pads. syncTowers compares the state with the
 * meshes kept for each pad and rebuilds those whose kind or level has changed. Shapes are made
 * once by name and shared, also with the shots in flight. recoil only sets a heading and a time;
 * tickTowers then has to run each frame to bring the barrel back.
 */
import {
  type BufferGeometry,
  CapsuleGeometry,
  ConeGeometry,
  CylinderGeometry,
  Group,
  type Object3D,
} from 'three';
import { addBody, removeBody, stepAside } from '../../core/bodies';
import type { MovingBox } from '../../core/collisions';
import { scene } from '../../core/graphics';
import { sfx } from '../../core/sfx';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { ball, brick, join, paintedMesh, piece } from '../../drawing/painted';
import type { Tower } from './battle';
import { FLOOR, SPOTS, type Spot } from './layout';
import { TD_TOWERS, type TowerId } from './towers';

/** What a tower throws, around the middle. What flies straight points along z. */
const AMMO: Readonly<Record<TowerId, () => BufferGeometry[]>> = {
  cone: () => [
    ball(0.17, '#8B5A2B', { scale: [1, 1.35, 1] }, 0.2),
    ball(0.18, '#5A3A20', { at: [0, 0.12, 0], scale: [1, 0.6, 1] }),
  ],
  snow: () => [ball(0.23, '#FFFFFF', {}, 0.4)],
  zap: () => [
    brick([0.12, 0.3, 0.08], '#FFE14D', { at: [0.06, 0.16, 0], turn: [0, 0, -0.5] }, 0.4),
    brick([0.28, 0.09, 0.08], '#FFE14D', { turn: [0, 0, 0.3] }, 0.4),
    brick([0.12, 0.3, 0.08], '#FFE14D', { at: [-0.06, -0.16, 0], turn: [0, 0, -0.5] }, 0.4),
  ],
  boom: () => [ball(0.27, '#23262E')],
  sky: () => [
    piece(new CapsuleGeometry(0.1, 0.36, 4, 10), '#FFFFFF', { turn: [Math.PI / 2, 0, 0] }, 0.3),
    piece(new ConeGeometry(0.11, 0.2, 10), '#7FE0FF', { at: [0, 0, 0.36], turn: [Math.PI / 2, 0, 0] }, 0.6),
  ],
};

/**
 * Each shape is shared by all meshes of its name, so whoever wants to alter one must clone it
 * first.
 */
const shapes = new Map<string, BufferGeometry>();

/**
 * The name has to hold everything that the pieces depend on, since `make` runs only the first
 * time: bodies and barrels go by kind, turrets by kind and level.
 */
function shapeOnce(name: string, make: () => BufferGeometry[]): BufferGeometry {
  let shape = shapes.get(name);
  if (!shape) {
    shape = join(make());
    shapes.set(name, shape);
  }
  return shape;
}

export const ammoShape = (kind: TowerId): BufferGeometry => shapeOnce(`ammo ${kind}`, AMMO[kind]);

/** Without the barrel, which turns. */
const SOLID = [1.6, 2.4, 1.6] as const;

/**
 * What is kept of a pad between frames, free pads included.
 */
interface TowerMesh {
  group: Group;
  /** Kind and level; empty for a free pad. */
  sig: string;
  turret: Object3D;
  /**
   * Hangs in the turret, so it turns along and still slides on its own z.
   */
  barrel: Object3D;
  /** Seconds of recoil left. */
  kick: number;
  /**
   * Null on a free pad, which thus stops nobody.
   */
  body: MovingBox | null;
}

const towerMeshes = new Map<number, TowerMesh>();

/** Shows what stands on each pad, and sets the hero beside a tower that was built around it. */
export function syncTowers(towers: Readonly<Record<string, Tower>>): void {
  for (const [pad, spot] of SPOTS.entries()) {
    const tower = towers[pad];
    // Such as "zap2" for a zap of level 2.
    const sig = tower ? `${tower.k}${tower.lvl}` : '';
    const old = towerMeshes.get(pad);
    // On the first call `old` is undefined, which differs from the empty string too, so free pads
    // also get their label.
    if (old?.sig === sig) continue;
    if (old) {
      removeLabelled(old.group);
      if (old.body) removeBody(old.body);
      // Sounds only where something stood before, so the first showing is silent. Bettering sounds
      // like building, as both leave a tower.
      sfx(tower ? 'place' : 'break', 0.7);
    }
    towerMeshes.set(pad, buildTower(spot, tower, sig));
  }
}

function buildTower({ x, z }: Spot, tower: Tower | undefined, sig: string): TowerMesh {
  const group = new Group();
  group.position.set(x, FLOOR, z);
  const turret = new Group();
  turret.position.y = 1.55;
  const barrel = new Group();
  if (tower) {
    const { k, lvl } = tower;
    const { ic, n, col } = TD_TOWERS[k];
    barrel.add(paintedMesh(shapeOnce(`barrel ${k}`, () => barrelPieces(k))));
    turret.add(paintedMesh(shapeOnce(`turret ${sig}`, () => turretPieces(k, lvl))), barrel);
    // Doesn't depend on the level, so both levels share one body.
    const body = () => [piece(new CylinderGeometry(0.7, 0.85, 1.4, 8), col, { at: [0, 0.7, 0] })];
    group.add(paintedMesh(shapeOnce(`body ${k}`, body)), turret);
    addLabel(group, `${ic} ${n}${lvl === 2 ? ' ⭐' : ''}`, '#FFE9A8', 3.1, [3.6, 0.45]);
  } else addLabel(group, '＋ башня', '#C8F5D8', 0.9, [2.6, 0.33]);
  scene.add(group);
  const body = tower ? addBody(group.position, SOLID) : null;
  // Needed after bettering too, because that also puts up a new body.
  if (body) stepAside();
  return { group, sig, turret, barrel, kick: 0, body };
}

function addLabel(
  group: Group,
  text: string,
  color: string,
  height: number,
  size: readonly [width: number, height: number],
): void {
  const label = makeLabelSprite(text, color);
  label.position.y = height;
  label.scale.set(...size, 1);
  group.add(label);
}

/** On the turret stands what the tower throws: so children tell the towers apart who don't read yet. */
function turretPieces(kind: TowerId, lvl: 1 | 2): BufferGeometry[] {
  // Turning, scaling and moving change a geometry in place: without the clone, the ammo in flight
  // would change too.
  const sign = ammoShape(kind).clone();
  // This ammo points along z; a quarter turn makes it stand upright.
  if (kind === 'sky') sign.rotateX(-Math.PI / 2);
  const isStrong = lvl === 2;
  // Scaled before it is lifted, or the height would grow by half as well. At level 2 the sign
  // rises from 0.6 to 0.9 to make room for the golden cube under it.
  return [
    brick([0.7, 0.45, 0.7], TD_TOWERS[kind].top, {}, 0.25),
    sign.scale(1.5, 1.5, 1.5).translate(0, isStrong ? 0.9 : 0.6, 0),
    ...(isStrong ? [brick([0.3, 0.3, 0.3], '#FFC93C', { at: [0, 0.4, 0] }, 0.5)] : []),
  ];
}

function barrelPieces(kind: TowerId): BufferGeometry[] {
  const isForSky = kind === 'sky';
  const thick = isForSky ? 0.3 : 0.2;
  // The barrel lies along z, the way a heading of 0 looks. For sky its front is tipped upwards by
  // 0.65 radians.
  return [
    brick([thick, thick, 0.75], '#26324A', { at: [0, 0.05, 0], turn: [isForSky ? -0.65 : 0, 0, 0] }),
    ...(isForSky ? [brick([0.5, 0.12, 0.5], '#FFFFFF', { at: [0, 0.25, -0.45] }, 0.2)] : []),
  ];
}

/** Turns the tower's barrel there and lets it jump back. */
export function recoil(pad: number, heading: number): void {
  const tower = towerMeshes.get(pad);
  if (!tower) return;
  tower.turret.rotation.y = heading;
  // Set, not added: quick shots start the recoil again but never push the barrel further.
  tower.kick = 0.18;
}

export function tickTowers(dt: number): void {
  for (const tower of towerMeshes.values()) {
    tower.kick = Math.max(0, tower.kick - dt);
    // Right after a shot it is 0.45 − 1.2 × 0.18 = 0.234, then slides back to 0.45 within 0.18
    // seconds. The resting place is set only here, not when the tower is built.
    tower.barrel.position.z = 0.45 - 1.2 * tower.kick;
  }
}

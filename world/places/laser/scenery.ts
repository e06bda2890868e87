/*
 * Builds the fixed neon and bases of the arena, then keeps the meshes of crystal and bonuses in
 * step with the match. showFinds makes those meshes when first needed and holds them in module
 * variables, so later frames only move, turn and hide them. It reads the match and changes nothing
 * in it.
 */
import {
  type BufferGeometry,
  CylinderGeometry,
  DodecahedronGeometry,
  Mesh,
  MeshBasicMaterial,
  OctahedronGeometry,
  TetrahedronGeometry,
} from 'three';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { boxesMesh } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { glowMaterial } from '../../drawing/materials';
import { baseOf, LASER_ARENA } from './layout';
import { type Bonus, LT_TEAM_COLORS, LT_TEAM_NAMES, type Match } from './state';

const { x: CX, z: CZ, hx: HX, hz: HZ } = LASER_ARENA;
const RAIL = 0.18;
const RAIL_HEIGHT = 6.1;
const PINK = '#FF2E88';

/** Neon along the walls, and the two bases. */
export function ltBuildArena(): void {
  // The two pink rails run along x; the two along z take team colours, side -1 that of team 0 and
  // side 1 that of team 1.
  const rails = [-1, 1].flatMap(side => [
    { size: [2 * HX + 2, RAIL, RAIL], at: [CX, RAIL_HEIGHT, CZ + side * (HZ + 1)], color: PINK } as const,
    {
      size: [RAIL, RAIL, 2 * HZ + 2],
      at: [CX + side * (HX + 1), RAIL_HEIGHT, CZ],
      color: LT_TEAM_COLORS[side < 0 ? 0 : 1],
    } as const,
  ]);
  scene.add(boxesMesh(new MeshBasicMaterial({ vertexColors: true, toneMapped: false }), rails));
  for (const team of [0, 1] as const) {
    const { x, z } = baseOf(team);
    const look = new MeshBasicMaterial({ color: LT_TEAM_COLORS[team], transparent: true, opacity: 0.35 });
    const disc = new Mesh(new CylinderGeometry(3.2, 3.2, 0.1, 28), look);
    disc.position.set(x, 1.56, z);
    const sign = makeLabelSprite(`${LT_TEAM_NAMES[team]} · БАЗА`, '#FFFFFF', true);
    sign.position.set(x, 4.4, z);
    sign.scale.set(4.6, 0.6, 1);
    scene.add(disc, sign);
  }
}

/** Each bonus has a shape of its own. */
const BONUSES: Readonly<Record<Bonus, () => [BufferGeometry, string]>> = {
  fast: () => [new TetrahedronGeometry(0.55), '#FFE45C'],
  shield: () => [new DodecahedronGeometry(0.55), '#5CC8FF'],
  inv: () => [new OctahedronGeometry(0.55), '#C48CFF'],
};

const solid = ([shape, color]: [BufferGeometry, string]) => new Mesh(shape, glowMaterial(color, 0.6));

let crystal: Mesh | null = null;
let pickups: Mesh[] = [];

/** The crystal and the bonuses, as the match has them now. */
export function showFinds({ cr, pk }: Match): void {
  // Built even when the mode has no crystal; visibility below hides it then.
  if (!crystal) {
    crystal = solid([new OctahedronGeometry(0.7).scale(1, 1.5, 1), '#7FFFE8']);
    scene.add(crystal);
  }
  crystal.visible = cr !== null;
  if (cr) {
    const { holder } = cr;
    if (holder) crystal.position.copy(holder.pos).setY(holder.pos.y + 3);
    else crystal.position.set(cr.x, 2.6 + 0.2 * Math.sin(3 * worldClock), cr.z);
    crystal.rotation.y = 2 * worldClock;
  }

  // Before startMatch the list is empty, so building is tried again on the next frame. Afterwards
  // a mesh belongs to its index for good, and pk must keep the same kinds in the same order.
  if (pickups.length === 0) {
    pickups = pk.map(({ type }) => solid(BONUSES[type]()));
    if (pickups.length > 0) scene.add(...pickups);
  }
  for (const [i, mesh] of pickups.entries()) {
    const { x, z, t } = pk[i]!;
    mesh.visible = t <= 0;
    // With x in the sine the two sides bob out of step: 28 apart leaves about 2.87 radians beyond
    // whole turns, almost the opposite phase.
    mesh.position.set(x, 2.7 + 0.15 * Math.sin(worldClock / 0.3 + x), z);
    mesh.rotation.y = 2 * worldClock;
  }
}

/*
 * Keeps one figure in the scene for each enemy in the game's state. Every sync builds figures for
 * newcomers, glides and animates the known ones, and removes those no longer listed. Shapes and
 * body materials come from the look that all enemies of a kind share, while position, bar and
 * limbs belong to the single figure. The sync also drives the motion, so it has to run each frame,
 * even when the list hasn't changed.
 */
import { BoxGeometry, Group, Mesh, type Object3D } from 'three';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { orbitYaw } from '../../core/orbit';
import { markFigure } from '../../drawing/figures';
import { glowMaterial } from '../../drawing/materials';
import { paintedMesh } from '../../drawing/painted';
import { sparkBurst } from '../../drawing/sparks';
import type { Enemy } from './battle';
import { type EnemyId, TD_ENEMIES } from './enemies';
import { type EnemyLook, enemyLook, type Motion } from './enemy_looks';
import { FLOOR, tdPathPoint } from './layout';

interface Figure {
  kind: EnemyId;
  group: Group;
  /**
   * Null for a kind whose look has no tint; such a figure shows no sign of cold.
   */
  body: Mesh | null;
  limbs: readonly { mesh: Object3D; motion: Motion; i: number }[];
  bar: Mesh;
  /** How far along the road it is seen: news comes in steps, figures glide. */
  d: number;
}

const figures = new Map<string, Figure>();

const barShape = new BoxGeometry(1, 0.09, 0.09);
/**
 * Sorted from high to low, since the first threshold below the share of health wins. With 0.4
 * left, 0.5 fails and 0.25 fits. The last entry catches an empty bar too.
 */
const BAR_COLORS = [
  [0.5, glowMaterial('#3FA66B', 0.4)],
  [0.25, glowMaterial('#FFC93C', 0.4)],
  [Number.NEGATIVE_INFINITY, glowMaterial('#E0503C', 0.4)],
] as const;

/** Numbers begin anew in each game, so the kind belongs to the name. */
const nameOf = ({ id, k }: Enemy) => `${id} ${k}`;

export function buildEnemyMesh({ k, d }: Pick<Enemy, 'k' | 'd'>): Figure {
  const { trim, tint, limbs } = enemyLook(k);
  const group = markFigure(new Group().add(paintedMesh(trim)), TD_ENEMIES[k].size);
  const body = tint ? new Mesh(tint.shape, tint.usual) : null;
  if (body) {
    body.castShadow = true;
    group.add(body);
  }
  const bar = new Mesh(barShape, BAR_COLORS[0][1]);
  bar.position.y = TD_ENEMIES[k].size + 0.35;
  group.add(bar);
  const moving = limbs.map(({ motion, shape, at }, i) => {
    const mesh = paintedMesh(shape);
    mesh.position.set(...at);
    group.add(mesh);
    return { mesh, motion, i };
  });
  // Starting at the enemy's own distance keeps a newcomer from gliding in from the start of the
  // road.
  return { kind: k, group, body, limbs: moving, bar, d };
}

/** Shows whom the state lists. Who is gone bursts into sparks. */
export function syncEnemies(enemies: readonly Enemy[], dt: number): void {
  const present = new Set<string>();
  for (const enemy of enemies) {
    const name = nameOf(enemy);
    present.add(name);
    let figure = figures.get(name);
    if (!figure) {
      figure = buildEnemyMesh(enemy);
      figures.set(name, figure);
      scene.add(figure.group);
    }
    move(figure, enemy, dt);
    show(figure, enemy, enemyLook(enemy.k));
  }
  // Deleting from a Map while walking through it is allowed in JavaScript and skips no entry.
  for (const [name, { group, kind }] of figures) {
    if (present.has(name)) continue;
    const { x, y, z } = group.position;
    sparkBurst({ x, y: y + 0.5, z }, enemyLook(kind).tint ? TD_ENEMIES[kind].col : '#6FCB8C');
    // Only detached, not disposed: the shapes still serve the other figures of this kind and those
    // to come.
    group.removeFromParent();
    figures.delete(name);
  }
}

function move(figure: Figure, { id, k, d }: Enemy, dt: number): void {
  // Closes part of the gap each frame: at dt = 0.016 it is 12.8%. The cap at 1 keeps a long frame,
  // over 0.125 s, from overshooting.
  figure.d += (d - figure.d) * Math.min(1, 8 * dt);
  const { x, z, heading } = tdPathPoint(figure.d);
  const { fly } = TD_ENEMIES[k];
  // Fliers bob 0.3 around their height. Walkers hop, and the absolute value keeps them from
  // sinking into the road. The id shifts the phase, so neighbours don't move in step.
  const lift = fly
    ? fly + 0.3 * Math.sin(2.5 * worldClock + id)
    : 0.15 * Math.abs(Math.sin(6 * worldClock + id));
  figure.group.position.set(x, FLOOR + lift, z);
  figure.group.rotation.y = heading;
  for (const { mesh, motion, i } of figure.limbs) MOTIONS[motion](mesh, i, id, k);
}

const MOTIONS: Readonly<Record<Motion, (limb: Object3D, i: number, id: number, kind: EnemyId) => void>> = {
  wing(limb, i, id, kind) {
    // The two wings turn in opposite directions, so both tips rise together. This relies on the
    // wings being the first two limbs of the look.
    const flap = 0.6 * Math.sin((kind === 'bat' ? 16 : 9) * worldClock + id);
    limb.rotation.z = i === 0 ? flap : -flap;
  },
  arm(limb, i) {
    limb.rotation.x = 0.35 * Math.sin(4 * worldClock + i);
  },
  bolt(limb, i) {
    // Visible for a little less than half of the time; the index sets the bolts out of step.
    limb.visible = Math.sin(13 * worldClock + 2 * i) > 0.2;
  },
  flame(limb) {
    limb.scale.setScalar(0.7 + 0.6 * Math.abs(Math.sin(10 * worldClock)));
  },
};

function show({ group, body, bar }: Figure, { k, hp, mx, slow }: Enemy, { tint }: EnemyLook): void {
  const left = Math.max(0, hp / mx);
  // Small kinds get a bar of at least 0.6, and the floor of 0.02 keeps the scale from reaching
  // zero.
  bar.scale.x = Math.max(0.6, TD_ENEMIES[k].size) * Math.max(0.02, left);
  bar.material = BAR_COLORS.find(([above]) => left > above)![1];
  // Its long side is seen from wherever the child looks.
  bar.rotation.y = orbitYaw - group.rotation.y;
  if (body && tint) body.material = slow > 0 ? tint.cold : tint.usual;
}

/*
 * Makes the things that tools send flying, moves them in each tick and takes them away again. The
 * throwing functions all end in `spawnShot`, which puts a mesh in the scene and an entry in
 * `GEAR.shots`; `tickShots` then owns both until the shot stops or its time is up. Shots of other
 * players take the same path with `hit` false, so they are seen but frighten nothing.
 */
import { type Material, Mesh, MeshBasicMaterial, SphereGeometry, Vector3 } from 'three';
import { spread } from '../../common/random';
import { flyOn } from '../core/flight';
import { scene } from '../core/graphics';
import type { Point } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';
import { sparkBurst } from '../drawing/sparks';
import { hitBeast } from './beasts';
import { GEAR, type ShotKind } from './gear';

/** Radius, seconds of flight, gravity. */
const SHOTS: Readonly<Record<ShotKind, readonly [radius: number, life: number, gravity: number]>> = {
  acorn: [0.14, 1.6, 9],
  drop: [0.09, 0.45, 14],
  pellet: [0.1, 0.7, 9],
};

/**
 * One ball of radius 1 serves all shots; `spawnShot` scales it to the radius of its kind.
 */
const ball = new SphereGeometry(1, 10, 8);
const looks: Readonly<Record<ShotKind, Material>> = {
  acorn: makeMaterial('#8B5A2B'),
  drop: new MeshBasicMaterial({ color: '#7FD0FF', transparent: true, opacity: 0.85 }),
  pellet: new MeshBasicMaterial({ color: '#FF8A1F' }),
};

/** Sends something flying. Only with `hit` it can frighten beasts. */
export function spawnShot(kind: ShotKind, { x, y, z }: Point, velocity: Point, hit: boolean): void {
  const [radius, life] = SHOTS[kind];
  const m = new Mesh(ball, looks[kind]);
  m.scale.setScalar(radius);
  m.position.set(x, y, z);
  scene.add(m);
  GEAR.shots.push({ k: kind, m, v: new Vector3(velocity.x, velocity.y, velocity.z), life, hit });
}

/** Seven cones side by side. `rise` gives each its speed upwards. */
export function fanOut(origin: Point, dx: number, dz: number, rise: () => number, hit: boolean): void {
  // Measured from the z axis, so the sine below belongs to x and the cosine to z.
  const heading = Math.atan2(dx, dz);
  for (let n = -3; n <= 3; n++) {
    // The outermost cones fly 0.33 radians to either side of the heading.
    const angle = heading + 0.11 * n;
    spawnShot('pellet', origin, { x: 24 * Math.sin(angle), y: rise(), z: 24 * Math.cos(angle) }, hit);
  }
}

/**
 * `dx` and `dz` are shares of a direction: with a length of 1 the acorn flies 22 metres a second
 * over the ground.
 */
export const throwAcorn = (origin: Point, dx: number, dz: number, hit: boolean): void =>
  spawnShot('acorn', origin, { x: 22 * dx, y: 3, z: 22 * dz }, hit);

export const SHOWN_SHOTS = ['acorn', 'water', 'popper', 'torch', 'shotgun'] as const;
export type ShownShot = (typeof SHOWN_SHOTS)[number];

/** What is seen of a shot. It hits nothing. */
export function toolShotFx(kind: ShownShot, origin: Point, dx: number, dz: number): void {
  if (kind === 'acorn') throwAcorn(origin, dx, dz, false);
  else if (kind === 'shotgun') fanOut(origin, dx, dz, () => 2.6, false);
  else if (kind === 'torch') sparkBurst(origin, '#FF8A1F');
  else if (kind === 'popper') {
    const above = { x: origin.x, y: origin.y + 0.4, z: origin.z };
    for (const color of ['#F25C9A', '#FFC93C', '#7FD0FF', '#7CE38B']) sparkBurst(above, color);
  } else {
    for (let drop = 0; drop < 9; drop++) {
      const aside = spread(0.15);
      // (`dz`, -`dx`) is at right angles to the heading, so `aside` spreads the jet sideways
      // without slowing it.
      const velocity = {
        x: 14 * (dx + dz * aside),
        y: 1.5 + 2 * Math.random(),
        z: 14 * (dz - dx * aside),
      };
      spawnShot('drop', origin, velocity, false);
    }
  }
}

export function tickShots(dt: number): void {
  // Backwards, because `splice` moves the later shots down, and those have had their turn.
  for (let i = GEAR.shots.length - 1; i >= 0; i--) {
    const shot = GEAR.shots[i]!;
    const { position } = shot.m;
    // Time is taken off before the flight, so a shot in its last tick can no longer hit a beast.
    shot.life -= dt;
    const isStopped = flyOn(
      position,
      shot.v,
      SHOTS[shot.k][2],
      dt,
      at => shot.life > 0 && shot.hit && hitBeast(at),
    );
    if (shot.life > 0 && !isStopped) continue;
    // Only a shot that was stopped bursts; one that ran out of time just vanishes, and so do
    // drops.
    if (shot.life > 0 && shot.k !== 'drop') sparkBurst(position, '#C48B52');
    // Ball and material are shared with other shots, so only the mesh goes and nothing is disposed
    // of.
    shot.m.removeFromParent();
    GEAR.shots.splice(i, 1);
  }
}

/*
 * Moves and animates the pets, one tick at a time. For each pet the order is fixed: live changes x
 * and z, stand takes the height from the block under the new place, and shine sets its sparkles
 * around the result. jump and swell merely start timers on the pet, which stand counts down. In
 * calm mode these timers aren't started, the glow is steady and no sparkles fly.
 */
import { Color } from 'three';
import { topBlockAt } from '../../core/blocks';
import { isCalm } from '../../core/calm';
import { worldClock } from '../../core/clock';
import { turnTowards } from '../../core/heading';
import { P } from '../../core/player';
import { emitSparkle } from '../../drawing/sparkles';
import { NURSERY_CENTER as C, NURSERY_SPOTS } from './layout';
import type { MeadowPet } from './meadow_pet';
import { NUR } from './nursery';

/** Blocks a second of a baby, a teenager and an adult. */
const SPEEDS = [1.1, 1.6, 1.9] as const;
/** Sparkles a second, and how bright the glow is. */
const SPARKLES = [0.6, 2, 4] as const;
/**
 * The 0 stands for plain babies, to which spawnNurseryPet gives no halo at all.
 */
const GLOW = [0, 0.45, 0.7] as const;

const JUMP = 0.6;
const GROWING = 1.4;

/**
 * One Color serves all pets, and anyHue returns this same object, so a result holds only until the
 * next call.
 */
const colour = new Color();
const anyHue = (lightness: number) => colour.setHSL(Math.random(), 0.9, lightness);

export function jump(pet: MeadowPet): void {
  if (!isCalm) pet.jump = JUMP;
}

/** It swells to its new size before the child's eyes. */
export function swell(pet: MeadowPet): void {
  if (!isCalm) pet.grow = GROWING;
}

export function nurseryTick(dt: number): void {
  for (const pet of NUR.pets.values()) {
    const isWalking = live(pet, dt);
    stand(pet, dt);
    shine(pet, dt, isWalking);
  }
}

/** Where a pet may walk to: not to the sights, not into the fountain, not under the arch. */
export function isOpenGround(x: number, z: number): boolean {
  // Circles around the board, the egg house and the middle are closed, and so is the strip around
  // the arch: x between 27 and 45 where z is above 46.
  const { board, egg } = NURSERY_SPOTS;
  const isBy = ([atX, atZ]: readonly [number, number], reach: number) => Math.hypot(x - atX, z - atZ) < reach;
  return !(isBy(board, 6) || isBy(egg, 6) || isBy([C, C], 6.5) || (Math.abs(x - C) < 9 && z > 46));
}

/** Looks at the child, rests or walks; true while it walks. */
function live(pet: MeadowPet, dt: number): boolean {
  const { g, p } = pet;
  const { position, rotation } = g;
  const [dx, dz] = [P.pos.x - position.x, P.pos.z - position.z];
  // The distance stays squared to spare a root: below 100 means nearer than 10 blocks, below 12
  // nearer than about 3.5.
  const away = dx * dx + dz * dz;
  pet.lab.visible = away < 100;
  if (away < 12) {
    // Returns before the wait and the goal are touched, so the pet goes on with its rest or its
    // walk once the child steps away.
    rotation.y = turnTowards(rotation.y, Math.atan2(dx, dz), 4 * dt);
    return false;
  }
  if (pet.wait > 0) {
    pet.wait -= dt;
    return false;
  }
  const [wayX, wayZ] = [pet.tx - position.x, pet.tz - position.z];
  const left = Math.hypot(wayX, wayZ);
  // A new pet has its own place as its goal, so after its first wait it arrives here at once and
  // chooses its first walk.
  if (left < 0.4) {
    chooseWay(pet);
    return false;
  }
  // The step is a share of the way left. An adult at 1.9 with dt 0.1 goes 0.19 blocks; with 2
  // blocks left that is a share of 0.095. The minimum keeps it from overshooting a near goal.
  const step = Math.min(left, SPEEDS[p.st as 0 | 1 | 2] * (p.prem ? 1.2 : 1) * dt) / left;
  position.x += wayX * step;
  position.z += wayZ * step;
  rotation.y = turnTowards(rotation.y, Math.atan2(wayX, wayZ), 6 * dt);
  return true;
}

function chooseWay(pet: MeadowPet): void {
  pet.wait = 2 + Math.random() * 4;
  const angle = Math.random() * 6.28;
  const radius = 4 + Math.random() * 18;
  const x = C + Math.cos(angle) * radius;
  const z = C + Math.sin(angle) * radius;
  // A closed place leaves the old goal as it is. The pet is still beside it, so after the new wait
  // of 2 to 6 seconds it draws again.
  if (isOpenGround(x, z)) [pet.tx, pet.tz] = [x, z];
}

/** On the ground, in a jump, or growing. */
function stand(pet: MeadowPet, dt: number): void {
  const { position, scale } = pet.g;
  const top = topBlockAt(Math.round(position.x), Math.round(position.z));
  // The height is set afresh each tick before the jump is added, so the jump can't pile up from
  // one tick to the next.
  position.y = top ? top.y + 0.5 : 1.5;
  if (pet.jump > 0) {
    pet.jump = Math.max(0, pet.jump - dt);
    // Half a sine wave: 0 at takeoff, 0.9 blocks up with 0.3 seconds left, and 0 again on landing.
    position.y += Math.sin(((JUMP - pet.jump) / JUMP) * Math.PI) * 0.9;
  }
  if (pet.grow > 0) {
    pet.grow = Math.max(0, pet.grow - dt);
    const share = 1 - pet.grow / GROWING;
    // Begins at half size, reaches full size halfway (0.5 + 0.25 + 0.25), grows a little beyond it
    // to about 1.05 at three quarters, and settles at 1.
    scale.setScalar(0.5 + 0.5 * share + 0.25 * Math.sin(share * Math.PI));
  }
}

function shine({ g, p, halo, ring }: MeadowPet, dt: number, isWalking: boolean): void {
  const { x, y, z } = g.position;
  const { prem, st, col, def } = p;
  const glow = prem ? 0.85 : (GLOW[st] as number);
  if (halo) halo.material.opacity = isCalm ? glow : glow + Math.sin(2 * worldClock + def.h) * 0.12;
  if (ring) {
    // A model that arrives hides all other shapes of its creature.
    ring.visible = true;
    ring.material.color.setHSL(isCalm ? 0.13 : (0.3 * worldClock) % 1, 0.9, 0.6);
  }
  if (isCalm) return;
  if (ring) ring.rotation.z += 2 * dt;
  // Multiplying by dt makes the rate independent of the frame rate: for an adult at 60 frames a
  // second the chance is 4/60 a frame, about four sparkles a second.
  if (Math.random() < dt * (prem ? 7 : (SPARKLES[st] as number))) {
    const aside = () => (Math.random() - 0.5) * 1.2;
    const height = Math.random() * def.h;
    emitSparkle(x + aside(), y + height, z + aside(), prem ? anyHue(0.65) : col, 0.22, 0.9, 0, 0.7);
  }
  if (prem && isWalking && Math.random() < 14 * dt) emitSparkle(x, y + 0.3, z, anyHue(0.6), 0.3, 1, 0, 0.3);
}

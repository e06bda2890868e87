import { Vector3 } from 'three';
import { companionPet } from '../characters/riding/companion';
import { camera, renderer, scene } from '../core/graphics';
import { orbitDist, orbitPitch, orbitYaw } from '../core/orbit';
import { place } from '../core/place';
import { P } from '../core/player';
import type { Point } from '../core/world_record';
import { shiftPicture } from './free_part';
import { figuresInLens } from './in_lens';
import { freeReach } from './reach';

/** Lower than this the camera stays where it is and only looks up. */
const LOWEST_PITCH = 0.05;
const PIVOT_HEIGHT = 1.4;
const EYES = 1.6;
const BEFORE_EYES = 0.2;
/** Nearer than this the own hero would fill the picture: the child looks past it, as with its eyes. */
const TOO_NEAR = 2.5;
/** It is back when the camera has kept away for so many seconds: along an uneven wall or a row of trees it would flicker. */
const STEADY = 0.3;
/** Others so near before a lens behind the hero would fill the picture too. Through the hero's own eyes they stay. */
const ROOM_BEFORE_OTHERS = 0.9;
/** Nearer than this the camera is where the hero's eyes are. */
const SEES_AS_HERO = 0.5;

let sinceTooNear = STEADY;

const pivot = new Vector3();
const eyes = new Vector3();
const back = new Vector3();
const target = new Vector3();

/** The one place that decides what the child sees. Places only say in their `view` where theirs differs. */
export function placeCamera(dt: number): void {
  const view = place.view?.() ?? null;
  pivot.copy(P.pos).y += PIVOT_HEIGHT;
  if (view === 'own eyes') lookAt(eyes.copy(P.pos).setY(P.pos.y + EYES), -BEFORE_EYES);
  else if (view === null || view === 'past walls') followHero(view === null, dt);
  else lookAt(view.at, view.distance);
  sinceTooNear = camera.position.distanceTo(pivot) < TOO_NEAR ? 0 : sinceTooNear + dt;
  shiftPicture(dt);
}

export const drawWorld = (): void => withClearLens(() => renderer.render(scene, camera));

/** What stands in the lens is left out of the picture as a whole: a part of it would look broken. */
export function withClearLens(look: () => void): void {
  const isTooNear = sinceTooNear < STEADY;
  const seesAsHero = camera.position.distanceTo(pivot) < SEES_AS_HERO;
  const own = isTooNear ? P.pos : null;
  const gone = figuresInLens(scene, camera.position, own, seesAsHero ? undefined : ROOM_BEFORE_OTHERS);
  // It follows close behind.
  if (isTooNear && companionPet?.mesh.visible) gone.push(companionPet.mesh);
  for (const figure of gone) figure.visible = false;
  try {
    look();
  } finally {
    for (const figure of gone) figure.visible = true;
  }
}

/** Goes along with a point exactly, as with the eyes of a rider. */
function lookAt(point: Readonly<Point>, distance: number): void {
  lookBack(orbitPitch);
  camera.position.copy(point).addScaledVector(back, distance);
  camera.lookAt(target.copy(camera.position).sub(back));
}

/** Hangs the camera behind the hero, before the first wall if it stops there. */
function followHero(stopsAtWalls: boolean, dt: number): void {
  lookBack(Math.max(LOWEST_PITCH, orbitPitch));
  const distance = stopsAtWalls ? freeReach(pivot, back, orbitDist) : orbitDist;
  target.copy(pivot).addScaledVector(back, distance);
  target.y -= 0.2;
  camera.position.lerp(target, distance < orbitDist ? 1 : Math.min(1, 8 * dt));

  const up =
    orbitPitch < LOWEST_PITCH
      ? Math.tan(Math.min(1.35, (LOWEST_PITCH - orbitPitch) * 1.25)) * (camera.position.distanceTo(pivot) + 1)
      : 0;
  camera.lookAt(P.pos.x, P.pos.y + 1.2 + up, P.pos.z);
}

/** Points `back` from the hero to where the camera belongs. */
function lookBack(pitch: number): void {
  back.set(Math.sin(orbitYaw) * Math.cos(pitch), Math.sin(pitch), Math.cos(orbitYaw) * Math.cos(pitch));
}

import { Vector3 } from 'three';
import { clamp } from '../../common/numbers';
import { leaveHeroOut } from '../characters/own_hero';
import { companionPet } from '../characters/riding/companion';
import { camera, renderer, scene } from '../core/graphics';
import { orbitDist, orbitPitch, orbitYaw } from '../core/orbit';
import { place, type View } from '../core/place';
import { P } from '../core/player';
import type { Point } from '../core/world_record';
import { closeShaft, openShaft, STUMP, shaft } from '../drawing/shaft';
import { aimsWithTool } from '../tools/gear';
import { capWalls } from '../voxel/cut_walls';
import { shiftPicture } from './free_part';
import { freeReach } from './reach';

/** Lower than this the camera stays where it is and only looks up. */
const LOWEST_PITCH = 0.05;
const PIVOT_HEIGHT = 1.4;
/** Walls draw the camera no nearer: a hero would fill the picture. From here on they give way themselves. */
const NEAREST = 5;
/** How steeply it looks down over a wall at most, and how fast it rises and sinks, in radians a second. */
const STEEPEST = 0.75;
const OVERHEAD = 1.3;
const RISES = 2;
const SINKS = 0.25;
/** Whoever is this far away has not moved there but was put there: the camera doesn't fly after it. */
const LEAP = 40;
/** So far past the shoulder looks whoever aims with a tool. */
const PAST_SHOULDER = 1.1;
/** The shaft through things, and through walls that are close behind the hero: there much of a room would be hidden. */
const NARROW = 1.3;
const WIDE = 2.6;
/** Scenery may stand so near behind the hero; its wings reach farther, and farther yet the pet that follows or carries it. */
const BEHIND_BACK = 0.6;
const GEAR_REACH = 2.2;
const PET_REACH = 3.5;

const USUAL: View = {};

/** How far it looks past the hero, in units. */
let aside = 0;
/** How much more steeply than the child has it the camera looks down, over the wall behind the hero. */
let lift = 0;
let wasInside = false;

const pivot = new Vector3();
const back = new Vector3();
const target = new Vector3();

/**
 * The one place that decides what the child sees. It promises that the hero, or what its eyes see, and the way ahead
 * are in sight, and that the picture never jumps. Places only say in their `view` where theirs differs.
 */
export function placeCamera(dt: number): void {
  const view = place.view?.() ?? USUAL;
  const isInside = view.at !== undefined && view.distance === 0;
  if (isInside || wasInside) leaveHeroOut(isInside);
  wasInside = isInside;
  const isCramped = view.at ? lookAt(view.at, view.distance) : followHero(view, dt);
  shiftPicture(dt);

  shaft.to.copy(P.pos).y += 1.3;
  // A jump changes nothing of what is seen.
  if (P.onGround || P.pos.y < shaft.feet) shaft.feet = Math.floor(P.pos.y + 0.51) - 0.5;
  shaft.gap = view.size ?? BEHIND_BACK;
  shaft.figureGap = view.size ?? (companionPet && !view.amongGiants ? PET_REACH : GEAR_REACH);
  shaft.radius += ((isCramped || view.amongGiants ? WIDE : NARROW) - shaft.radius) * Math.min(1, 5 * dt);
  capWalls(shaft.feet + STUMP, P.pos, camera.position, 1.4 * shaft.radius + 0.7);
}

export function drawWorld(): void {
  const { width, height } = renderer.domElement;
  openShaft(camera, width, height);
  renderer.render(scene, camera);
  closeShaft();
}

/** Goes along with a point exactly, as with the eyes of a rider. */
function lookAt(point: Readonly<Point>, distance = orbitDist): boolean {
  lookBack(orbitPitch);
  camera.position.copy(point).addScaledVector(back, distance);
  camera.lookAt(target.copy(camera.position).sub(back));
  return false;
}

/** Hangs the camera behind the hero. True where walls are in its way. */
function followHero(view: View, dt: number): boolean {
  const pitch = Math.max(LOWEST_PITCH, orbitPitch);
  pivot.copy(P.pos);
  pivot.y += PIVOT_HEIGHT;
  stepAside(view.aside ?? (aimsWithTool() ? PAST_SHOULDER : 0), dt);
  lift += clamp(wantedLift(view, pitch) - lift, -SINKS * dt, RISES * dt);
  // The child may look down steeply itself.
  lift = Math.min(lift, Math.max(0, OVERHEAD - pitch));
  const free = reachAt(pitch + lift, view.roof);
  const isNarrow = view.steep !== undefined;
  const nearest =
    isNarrow || view.keepsDistance ? (view.distance ?? orbitDist) : Math.min(NEAREST, orbitDist);
  target.copy(pivot).addScaledVector(back, Math.max(free, nearest));
  target.y -= 0.2;
  const isFar = camera.position.distanceTo(target) > LEAP;
  camera.position.lerp(target, isFar ? 1 : Math.min(1, 8 * dt));

  const up =
    orbitPitch < LOWEST_PITCH
      ? Math.tan(Math.min(1.35, (LOWEST_PITCH - orbitPitch) * 1.25)) * (camera.position.distanceTo(pivot) + 1)
      : 0;
  camera.lookAt(pivot.x, P.pos.y + 1.2 + up, pivot.z);
  return isNarrow || free < orbitDist;
}

/** Points `back` from the hero to where the camera belongs. */
function lookBack(pitch: number): void {
  back.set(Math.sin(orbitYaw) * Math.cos(pitch), Math.sin(pitch), Math.cos(orbitYaw) * Math.cos(pitch));
}

function reachAt(pitch: number, roof?: number): number {
  lookBack(pitch);
  return freeReach(pivot, back, orbitDist, roof);
}

/** What the place asks for; else the least lift that gives the camera its whole distance, none under a ceiling. */
function wantedLift({ steep: least, keepsDistance, roof }: View, pitch: number): number {
  if (least !== undefined) return Math.max(0, least - pitch);
  if (keepsDistance) return 0;
  for (let steep = pitch; steep <= STEEPEST; steep += 0.15)
    if (reachAt(steep, roof) === orbitDist) return steep - pitch;
  return 0;
}

/** Whoever aims looks past the hero's right shoulder, unless a wall is there. */
function stepAside(most: number, dt: number): void {
  const wish = most * Math.min(1, camera.aspect);
  if (wish === 0 && aside === 0) return;
  const [x, z] = [Math.cos(orbitYaw), -Math.sin(orbitYaw)];
  const free = wish && freeReach(pivot, target.set(x, 0, z), wish);
  aside += clamp(free - aside, -2 * dt, 2 * dt);
  pivot.x += x * aside;
  pivot.z += z * aside;
}

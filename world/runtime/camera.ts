import { type Object3D, Vector3 } from 'three';
import { clamp } from '../../common/numbers';
import { heroAvatar } from '../characters/own_hero';
import { companionPet } from '../characters/riding/companion';
import { hidesView } from '../core/collisions';
import { camera } from '../core/graphics';
import { orbitDist, orbitPitch, orbitYaw } from '../core/orbit';
import { place } from '../core/place';
import { P } from '../core/player';
import { canSeeThrough, showThin } from '../drawing/see_through';
import { isInPortal } from '../finds/portals';

/** Lower than this the camera stays where it is and only looks up. */
const LOWEST_PITCH = 0.05;
/** A portal this far from the hero counts as a wall: behind it the camera would see little but its frame. */
const PORTAL_FROM = 3;
const PIVOT_HEIGHT = 1.4;
const VIEW_STEP = 0.2;
const WALL_GAP = 0.45;
const NEAREST = 1.2;
/** Whoever is this far away has not moved there but was put there: the camera doesn't fly after it. */
const LEAP = 40;
/** Within this distance the hero begins to fade: its back would fill the picture. */
const WHOLE_FROM = 2.6;
/** Worn wings reach far back: nearer than this they would spread over the whole picture. */
const WINGS_FROM = 2;
/** Here the lens is inside the hero's head. Where pixels have no samples to share, the hero is left out earlier. */
const TOO_NEAR = 0.9;
const TOO_NEAR_WHOLE = 1.3;
/** The picture's corners reach this far from the lens. */
const LENS = 0.18;

/** How far it looks past the hero, in units. */
let aside = 0;
/** The camera stays below it. */
let roof = Number.POSITIVE_INFINITY;

const pivot = new Vector3();
const direction = new Vector3();
const target = new Vector3();
/** How much of the hero hides what is behind it. */
let heroShare = 1;
/** Figures that are left out of the picture for a while. */
const leftOut = new WeakSet<Object3D>();

/** Hangs the camera behind the hero, before whatever would hide it. */
export function placeCamera(dt: number): void {
  if (place.camera?.(dt)) return;
  const pitch = Math.max(LOWEST_PITCH, orbitPitch);
  direction.set(Math.sin(orbitYaw) * Math.cos(pitch), Math.sin(pitch), Math.cos(orbitYaw) * Math.cos(pitch));
  pivot.copy(P.pos);
  pivot.y += PIVOT_HEIGHT;
  stepAside(dt);
  roof = place.roof?.() ?? Number.POSITIVE_INFINITY;
  const distance = place.freeCamera ? orbitDist : freeDistance();
  target.copy(pivot).addScaledVector(direction, distance);
  target.y -= 0.2;
  const isAtOnce = distance < orbitDist || camera.position.distanceTo(target) > LEAP;
  camera.position.lerp(target, isAtOnce ? 1 : Math.min(1, 8 * dt));
  if (!place.freeCamera) leaveWalls();
  fadeHero(camera.position.distanceTo(pivot));

  const up =
    orbitPitch < LOWEST_PITCH
      ? Math.tan(Math.min(1.35, (LOWEST_PITCH - orbitPitch) * 1.25)) * (camera.position.distanceTo(pivot) + 1)
      : 0;
  camera.lookAt(pivot.x, P.pos.y + 1.2 + up, pivot.z);
}

/** Whoever aims looks past the hero's right shoulder, unless a wall is there. */
function stepAside(dt: number): void {
  const wish = (place.aside ?? 0) * Math.min(1, camera.aspect);
  if (wish === 0) return;
  const [x, z] = [Math.cos(orbitYaw), -Math.sin(orbitYaw)];
  let free = 0;
  while (free < wish && !hidesView(pivot.x + x * (free + WALL_GAP), pivot.y, pivot.z + z * (free + WALL_GAP)))
    free += 0.1;
  aside = Math.min(free, wish, aside + 2 * dt);
  pivot.x += x * aside;
  pivot.z += z * aside;
}

function freeDistance(): number {
  for (let s = 0.4; s <= orbitDist; s += VIEW_STEP) {
    if (hiddenAt(s)) return Math.max(NEAREST, surfaceBefore(s) - WALL_GAP);
  }
  return orbitDist;
}

function hiddenAt(distance: number): boolean {
  const x = pivot.x + direction.x * distance;
  const y = pivot.y + direction.y * distance;
  const z = pivot.z + direction.z * distance;
  return y > roof || hidesView(x, y, z) || (distance > PORTAL_FROM && isInPortal(x, y, z));
}

/** Where exactly the wall begins: a camera that moves from step to step would tremble. */
function surfaceBefore(hidden: number): number {
  let free = hidden - VIEW_STEP;
  for (let i = 0; i < 5; i++) {
    const middle = (free + hidden) / 2;
    if (hiddenAt(middle)) hidden = middle;
    else free = middle;
  }
  return hidden;
}

/** In a corner, or on its way around one, the lens would see the inside of the blocks. */
function leaveWalls(): void {
  for (let i = 0; i < 40 && touchesWall(camera.position); i++) camera.position.lerp(pivot, 0.08);
}

/**
 * In narrow places the child sees through the hero, and through the companion behind or under it. One that is hidden
 * for another reason stays so.
 */
function fadeHero(distance: number): void {
  const isTooNear = distance < (canSeeThrough() ? TOO_NEAR : TOO_NEAR_WHOLE);
  const before = heroShare;
  heroShare = clamp(distance / WHOLE_FROM, 0.5, 1);
  for (const figure of [heroAvatar.g, companionPet?.mesh]) {
    if (!figure) continue;
    if (isTooNear && figure.visible) {
      figure.visible = false;
      leftOut.add(figure);
    } else if (!isTooNear && leftOut.delete(figure)) figure.visible = true;
    if (heroShare < 1 || before < 1) showThin(figure, heroShare);
  }
  const { parts } = heroAvatar;
  if (parts.rubi) return;
  for (const wing of [parts['wing-1'], parts.wing1]) if (wing) wing.visible = distance > WINGS_FROM;
}

function touchesWall({ x, y, z }: Vector3): boolean {
  for (let corner = 0; corner < 8; corner++) {
    const dx = corner & 1 ? LENS : -LENS;
    const dy = corner & 2 ? LENS : -LENS;
    const dz = corner & 4 ? LENS : -LENS;
    if (hidesView(x + dx, y + dy, z + dz)) return true;
  }
  return false;
}

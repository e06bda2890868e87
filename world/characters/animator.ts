import { type Material, Mesh, type Object3D, Quaternion, Vector3 } from 'three';
import { spread } from '../../common/random';
import { sparkBurst } from '../drawing/sparks';
import type { Avatar, BlockyParts, GearParts, SkinnedParts } from './avatar_parts';
import { kidUpdate, mixIn, playClip, turnBone } from './motion';
import { heroAvatar } from './own_hero';
import { heroReach } from './reach';
import { animateRubi } from './wear/rubi';
import { flapWings } from './wear/wings';

const CLIP_FADE = 0.18;
/** Both arms of a blocky hero in the air. */
const ARMS_UP = -2.6;
/** Star-eyed heroes burst into sparks about this often a second. */
const STAR_BURSTS = 3;

/** What games add to a hero's motion. */
interface AnimatedWorld {
  /** Seconds left of the own hero's swing with a tool. */
  swingTime(): number;
  /** Lets the arena and laser tag pose the arms over the clip. */
  poseArms(character: Avatar<SkinnedParts>, dt: number): void;
}

const world: AnimatedWorld = {
  swingTime: () => 0,
  poseArms: () => undefined,
};

/** Whoever lets heroes swing tools, punch or hold a gun calls this once at the start. */
export function connectAnimator(connected: Partial<AnimatedWorld>): void {
  Object.assign(world, connected);
}

/** One frame of any hero of the world. `phase` grows with its steps. */
export function animateCharacter(
  character: Avatar,
  moving: boolean,
  air: boolean,
  phase: number,
  dt: number,
): void {
  const { parts } = character;
  if (parts.rubi) {
    const swing = character === heroAvatar ? world.swingTime() : 0;
    animateRubi(character as Avatar<typeof parts>, moving, air, phase, dt, character.anim === 'sit', swing);
    return;
  }
  if (parts.mixer) animateSkinned(character as Avatar<SkinnedParts>, moving, air, dt);
  else swingLimbs(parts, moving, air, phase);
  animateGear(character, parts, moving, air, dt);
}

const axis = new Vector3();
const facing = new Quaternion();

function animateSkinned(character: Avatar<SkinnedParts>, moving: boolean, air: boolean, dt: number): void {
  const { parts } = character;
  const automatic = air ? 'jump' : moving ? (character.sprint ? 'sprint' : 'run') : 'idle';
  playClip(parts, character.anim || automatic, CLIP_FADE);
  kidUpdate(parts, dt);
  world.poseArms(character, dt);
  poseRightArm(character, moving || air, dt);
  // The frame update lets the own hero reach later, when it has moved its mount.
  if (character !== heroAvatar) heroReach(character);
}

const RIGHT_ARM = ['upperarm_r', 'lowerarm_r', 'hand_r'] as const;
/** How far a tool is raised while its hero runs and jumps. */
const CARRIED = -0.9;

/**
 * Raises the right arm as `armR` asks. With a tool in the hand it does so its own way, and never swings along with a
 * run or a jump: the tool would go through the hero's head.
 */
function poseRightArm({ g, parts }: Avatar<SkinnedParts>, inMotion: boolean, dt: number): void {
  const request = parts.armR?.rotation.x ?? 0;
  if (parts.armR) parts.armR.rotation.x = 0;
  const hasTool = (parts.hand?.children.length ?? 0) > 0;
  const holds = hasTool && (inMotion || request !== 0);
  const step = request === 0 ? dt / CLIP_FADE : 1;
  parts.hold = holds ? Math.min(1, (parts.hold ?? 0) + step) : Math.max(0, (parts.hold ?? 0) - step);
  if (parts.hold > 0) mixIn(parts, ['hold', -(request || CARRIED)], RIGHT_ARM, parts.hold);
  if (request === 0 || holds) return;
  g.updateMatrixWorld(true);
  axis.set(1, 0, 0).applyQuaternion(g.getWorldQuaternion(facing));
  turnBone(parts.bones.upperarm_r, axis, request);
}

function swingLimbs(
  { armL, armR, legL, legR }: BlockyParts,
  moving: boolean,
  air: boolean,
  phase: number,
): void {
  const swing = moving ? Math.sin(phase) * 0.7 : 0;
  legL.rotation.x = swing;
  legR.rotation.x = -swing;
  armL.rotation.x = air ? ARMS_UP : -swing;
  armR.rotation.x = air ? ARMS_UP : swing;
}

/** Auras turn, flames flicker, wings beat. */
function animateGear(character: Avatar, gear: GearParts, moving: boolean, air: boolean, dt: number): void {
  const now = performance.now();
  const flicker = (pieces: Object3D[] | undefined, scale: (k: number) => number) =>
    pieces?.forEach((piece, k) => void piece.scale.setScalar(scale(k)));

  gear.aura?.rotateZ(dt);
  const thrust = character.jetOn ? 1.8 : 0.7;
  flicker(gear.jet, k => thrust * (0.85 + 0.15 * Math.sin(now / 45 + k)));
  flicker(gear.bootFl, k => 0.8 + 0.25 * Math.sin(now / 60 + k));
  if (gear.galaxy) gear.galaxy.rotation.y += 0.8 * dt;
  if (gear.gem) gear.gem.rotation.y += 2 * dt;
  if (gear.aurora) {
    gear.aurora.rotation.y += 0.5 * dt;
    gear.aurora.children.forEach((arc, k) => {
      if (arc instanceof Mesh) (arc.material as Material).opacity = 0.4 + 0.2 * Math.sin(now / 500 + k);
    });
  }
  if (gear.hover) gear.hover.position.y = 0.05 + 0.04 * Math.sin(now / 200);
  gear.flame?.forEach((cone, k) => void cone.scale.set(1, 0.8 + 0.25 * Math.sin(now / 90 + 2 * k), 1));
  if (moving) for (const wheel of gear.wheels ?? []) wheel.rotation.x += 20 * dt;
  if (gear.wingsKind) flapWings(character, now, air);
  if (gear.stars && Math.random() < STAR_BURSTS * dt) {
    const at = new Vector3(spread(0.8), 1 + Math.random() * 1.4, spread(0.8)).add(character.g.position);
    sparkBurst(at, '#FFC93C');
  }
}

import { Euler, PointLight } from 'three';
import type { Avatar } from '../characters/avatar_parts';
import { heroAvatar } from '../characters/own_hero';
import { worldClock } from '../core/clock';
import { scene } from '../core/graphics';
import type { Peer } from '../core/peer';
import { place } from '../core/place';
import { P } from '../core/player';
import { GEAR, SWING_TIME, type ToolHolder, toolModelId } from './gear';
import { makeToolModel } from './tool_models';
import { TOOL_IDS, TOOLS, type ToolId } from './tool_table';

const AIM = -1.5;
const HOLD_TORCH = -0.9;
/** The blocky hero holds a tool so far to the side: it stays clear of the head. */
const ASIDE = 0.35;
const RUBI_GRIP = 2.9;
/** In the aiming hand of a hero with bones a tool points ahead and leans outwards, so that it is seen from behind. */
const AIMED = new Euler(0.82, 1.25, 1.65, 'YXZ');

/** How far the right arm is raised with a tool; null leaves it to the hero's walk. `swing`: seconds left. */
export function armPose(tool: ToolId, swing: number): number | null {
  const share = swing / SWING_TIME;
  if (TOOLS[tool].aims) return AIM - 0.4 * share;
  if (swing > 0) return -0.3 - 2.3 * share;
  return tool === 'torch' ? HOLD_TORCH : null;
}

/** Keeps one tool model in the hand of an avatar, also of one that was built anew. */
function attachToolMesh(avatar: Avatar, model: string | null, holder: ToolHolder): void {
  if (holder.toolFor === avatar && holder.toolT === model) return;
  holder.toolMesh?.removeFromParent();
  const { parts } = avatar;
  const hand = ('hand' in parts && parts.hand) || parts.armR;
  const toolMesh = hand && model ? makeToolModel(model) : null;
  if (toolMesh) hand?.add(toolMesh);
  if (parts.rubi) {
    // Her hand is a point in the palm that turns with the arm; those of the others are measured from the shoulder.
    toolMesh?.position.set(0, 0, 0);
    toolMesh?.rotation.set(RUBI_GRIP, 0, 0);
  } else if (parts.mixer && TOOLS[model as ToolId]?.aims) {
    toolMesh?.rotation.copy(AIMED);
  }
  Object.assign(holder, { toolMesh, toolFor: avatar, toolT: model });
}

/**
 * Puts a tool in the hand of a hero who was just animated, and raises the arm with it. Whoever rides or holds on to
 * something has no hand free. `swing`: seconds left.
 */
export function showTool(avatar: Avatar, holder: ToolHolder, given: string | null, swing = 0): void {
  const model = avatar.anim || avatar.reach ? null : given;
  attachToolMesh(avatar, model, holder);
  const { armR, mixer, rubi } = avatar.parts;
  if (!armR) return;
  // Axes have a model for each level.
  const angle = model === null ? null : armPose(TOOL_IDS.find(id => id === model) ?? 'axe', swing);
  if (angle !== null) armR.rotation.x = angle;
  if (!mixer && !rubi) armR.rotation.z = holder.toolMesh ? ASIDE : 0;
}

/** After the hero's own motion in a frame. */
export function holdTool(): void {
  showTool(heroAvatar, GEAR, toolModelId(), GEAR.swing);
  lightTorch();
}

/**
 * A light that comes or goes makes the graphics card prepare the whole world anew. So it comes once, with the child's
 * gear, and goes dark instead of going.
 */
function lightTorch(): void {
  if (!GEAR.light) {
    if (!GEAR.list.includes('torch')) return;
    GEAR.light = new PointLight('#FFA24D', 0, 9, 1.5);
    scene.add(GEAR.light);
  }
  const strength = place.campfire?.isDark() ? 2.4 : 0.9;
  GEAR.light.intensity = GEAR.cur === 'torch' ? strength * (0.9 + 0.1 * Math.sin(14 * worldClock)) : 0;
  GEAR.light.position.set(P.pos.x, P.pos.y + 2.1, P.pos.z);
}

const holders = new WeakMap<Peer, ToolHolder>();

/** The tool in another player's hand. */
export function peerToolPose(peer: Peer, avatar: Avatar): void {
  let holder = holders.get(peer);
  if (!holder) {
    holder = { toolMesh: null, toolFor: null, toolT: null };
    holders.set(peer, holder);
  }
  showTool(avatar, holder, GEAR.on ? peer.tool : null);
}

import { zoneFacts } from '../../../common/zones';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { ME } from '../../core/me';
import { zone } from '../../core/params';
import { P } from '../../core/player';
import { buildPet } from '../creatures/build_pet';
import type { Creature } from '../creatures/creature';
import { MOUNT } from './mount';
import { FLOAT } from './seat';

/** The creature that goes with the hero. */
export let companionPet: { mesh: Creature } | null = null;

/** Its size while nobody rides it. */
export const FOLLOWER_SIZE = 0.55;
/** How high it flies beside the hero. */
const BESIDE = 1.6;

/** The height its feet run at; it hops from there. */
let ground = 0;

/** Lets the companion that the child chose take the place of the one before. A ride ends. */
export function callCompanion(): void {
  companionPet?.mesh.removeFromParent();
  companionPet = null;
  MOUNT.on = false;
  MOUNT.k = 0;
  if (!ME.companion || zoneFacts(zone).petsStayHome) return;
  const mesh = buildPet(ME.companion, true);
  mesh.scale.setScalar(FOLLOWER_SIZE);
  mesh.position.copy(P.pos);
  ground = P.pos.y;
  scene.add(mesh);
  companionPet = { mesh };
}

/** It runs or flies behind the hero's shoulder. */
export function followHero(dt: number, moving: boolean): void {
  if (!companionPet || MOUNT.on) return;
  const { position, rotation, userData } = companionPet.mesh;
  const { x, y, z } = P.pos;
  const [sin, cos] = [Math.sin(P.yaw), Math.cos(P.yaw)];
  const share = Math.min(1, 4 * dt);
  position.x += (x - 1.3 * sin + 0.6 * cos - position.x) * share;
  position.z += (z - 1.3 * cos - 0.6 * sin - position.z) * share;
  ground = Math.max(y, ground + (y - ground) * share);
  position.y = userData.fly
    ? // A rider who has just got off sees it rise.
      y + BESIDE + (FLOAT - BESIDE) * MOUNT.k + 0.15 * Math.sin(3 * worldClock)
    : ground + Math.abs(Math.sin(9 * worldClock)) * (moving ? 0.12 : 0.03);
  rotation.y = P.yaw;
}

import type { Group } from 'three';
import { buildPet } from '../../characters/creatures/build_pet';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { removeLabelled } from '../../drawing/labels';
import { sendPos } from '../../net/presence';

interface Carried {
  type: string;
  mesh: Group;
  /** Taken from the own base and still on it: it is not put down at once again. */
  hold: boolean;
  /** It lived on the own base, and is saved as living there until it has a new place. */
  own: boolean;
  /** The player whose base it was stolen from. */
  from: string | null;
}

/** The creature over the hero's head. */
export let carrying: Carried | null = null;

const HEIGHT = 2.2;

export function carry(type: string, own = false, from: string | null = null): void {
  if (carrying) removeLabelled(carrying.mesh);
  const mesh = buildPet(type);
  scene.add(mesh);
  carrying = { type, mesh, hold: own, own, from };
  tickCarried();
  sendPos(true);
}

export function letGo(): void {
  if (!carrying) return;
  removeLabelled(carrying.mesh);
  carrying = null;
  sendPos(true);
}

export function tickCarried(): void {
  if (!carrying) return;
  const { mesh } = carrying;
  mesh.position.set(P.pos.x, P.pos.y + HEIGHT, P.pos.z);
  mesh.rotation.y = P.yaw;
}

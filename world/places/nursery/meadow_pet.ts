import { Group, Mesh, MeshBasicMaterial, type Sprite, TorusGeometry } from 'three';
import type { ShownPet } from '../../../common/messages/pets';
import { attachPetModel } from '../../characters/creatures/attach';
import type { Creature } from '../../characters/creatures/creature';
import { scene } from '../../core/graphics';
import { addBox } from '../../drawing/box_model';
import { haloSprite } from '../../drawing/halo';
import { makeLabelSprite, removeLabelled } from '../../drawing/labels';
import { NURSERY_CENTER } from './layout';

export interface MeadowPet {
  g: Creature;
  /** As it came; one that grows comes anew. */
  u: string;
  st: number;
  prem: boolean;
  col: string;
  h: number;
  /** As the main page last told of it. */
  p: ShownPet;
  /** Seconds until it walks on, and where to. */
  wait: number;
  tx: number;
  tz: number;
  /** Seconds left of a jump, and until it has its full size. */
  jump: number;
  grow: number;
  /** The light around all but babies, and the ring of rare pets. */
  halo: Sprite | null;
  ring: Mesh<TorusGeometry, MeshBasicMaterial> | null;
  /** Its name. */
  lab: Sprite;
}

/** Lets a pet onto the meadow: at a place by chance, or where it stood before it grew. */
export function spawnNurseryPet(p: ShownPet, at?: { x: number; z: number }): MeadowPet {
  const { u, def, st, prem, ic, n, stn } = p;
  const col = /^#[\dA-F]{6}$/i.test(p.col) ? p.col : '#FFFFFF';
  const g: Creature = new Group();
  addBox(g, 0.8, 0.8, 0.8, col, 0, 0.5, 0);
  const angle = Math.random() * 6.28;
  const radius = 4 + Math.random() * 14;
  const x = at?.x ?? NURSERY_CENTER + Math.cos(angle) * radius;
  const z = at?.z ?? NURSERY_CENTER + Math.sin(angle) * radius;
  g.position.set(x, 1.5, z);

  const halo = prem || st > 0 ? haloSprite(col, 0.5, def.h * 2.4) : null;
  if (halo) halo.position.y = def.h * 0.55;
  const ring = prem ? makeRing(def.h * 0.75) : null;
  const lab = makeLabelSprite(`${ic} ${n} · ${stn}`, col);
  lab.position.y = def.h + 0.8;
  lab.scale.set(3.2, 0.4, 1);
  for (const part of [halo, ring, lab]) if (part) g.add(part);
  scene.add(attachPetModel(g, def, 'nur'));
  const wait = Math.random() * 3;
  return { g, u, st, prem, col, h: def.h, p, wait, tx: x, tz: z, jump: 0, grow: 0, halo, ring, lab };
}

function makeRing(radius: number): NonNullable<MeadowPet['ring']> {
  const ring = new Mesh(
    new TorusGeometry(radius, 0.035, 6, 40),
    new MeshBasicMaterial({ toneMapped: false }),
  );
  ring.rotation.x = Math.PI / 2;
  ring.position.y = 0.12;
  return ring;
}

export function removeNurseryPet({ g, ring }: MeadowPet): void {
  ring?.geometry.dispose();
  ring?.material.dispose();
  removeLabelled(g);
}

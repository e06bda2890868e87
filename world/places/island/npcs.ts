/*
 * Sets up the people of the island who talk, turns them to the hero and gives out their lines.
 * spawnNpcs fills NPCS from NPC_DEFS, and the rest works on that list; while it is empty there is
 * nobody to turn or to talk to. npcTarget offers a talk to someone near, and npcTalk shows the
 * next line and plays a wave.
 */
import { Group } from 'three';
import { attachPetModel } from '../../characters/creatures/attach';
import { petClipOnce } from '../../characters/creatures/clips';
import type { Creature } from '../../characters/creatures/creature';
import { solid, topBlockAt } from '../../core/blocks';
import { GFX, scene } from '../../core/graphics';
import { turnTowards } from '../../core/heading';
import { showMsg } from '../../core/hud';
import { isNear, isNearOnMap } from '../../core/near';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { makeLabelSprite } from '../../drawing/labels';
import { NPC_DEFS, type NpcDef } from './npc_defs';

interface Npc {
  def: NpcDef;
  g: Creature;
  /** Which of its lines comes next. */
  line: number;
}

/** People of the island who have something to tell. */
export const NPCS: Npc[] = [];

export function spawnNpcs(): void {
  if (GFX === 0) return;
  for (const def of NPC_DEFS) {
    const anchor = W[def.at];
    if (!anchor) continue;
    const x = Math.round(anchor.x + def.dx);
    const z = Math.round(anchor.z + def.dz);
    const top = topBlockAt(x, z);
    // Needs ground with two free blocks above it; otherwise this one is left out rather than put
    // inside a wall.
    if (!top || solid.hasAt(x, top.y + 1, z) || solid.hasAt(x, top.y + 2, z)) continue;
    const g: Creature = new Group();
    g.position.set(x, top.y + 0.5, z);
    const label = makeLabelSprite(def.name, '#FFE9A8');
    label.position.y = def.h + 0.55;
    label.scale.set(3.4, 0.43, 1);
    scene.add(g.add(label));
    attachPetModel(g, { m: def.m, h: def.h }, 'npc');
    NPCS.push({ def, g, line: 0 });
  }
}

/** Whoever is talked to looks at the hero. */
export function npcFace(dt: number): void {
  for (const { g } of NPCS) {
    const { x, z } = g.position;
    if (!isNearOnMap(x, z, 8) || g.userData.model?.once) continue;
    g.rotation.y = turnTowards(g.rotation.y, Math.atan2(P.pos.x - x, P.pos.z - z), 4 * dt);
  }
}

export function npcTarget(): Target | null {
  const npc = NPCS.find(({ g }) => isNear(g.position, 2.8));
  return npc ? { kind: 'npc', text: `[E] Поговорить: ${npc.def.name}`, act: () => npcTalk(npc) } : null;
}

export function npcTalk(npc: Npc): void {
  const { name, lines } = npc.def;
  // Cuts off the emoji up to the first space, so '🧙 Волшебник Фокус' speaks as 'Волшебник Фокус'.
  // The counter only grows and the remainder wraps it: with two lines, 0, 1 and 2 show the first,
  // the second and the first again.
  showMsg(`${name.slice(name.indexOf(' ') + 1)}: «${lines[npc.line % lines.length]}»`, 6);
  npc.line++;
  petClipOnce(npc.g, 'wave');
}

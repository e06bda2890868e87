import { blockKey, parseBlockKey, solid } from '../core/blocks';
import { showMsg } from '../core/hud';
import { P } from '../core/player';
import type { Target } from '../core/target';
import type { Point } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { applyEdits } from './edits';

const DOOR_REACH = 1.9;

const isDoor = (x: number, y: number, z: number) => solid.kindAt(x, y, z)?.startsWith('door') ?? false;

/** The keys of the whole door that a cell belongs to, from bottom to top; none when it is no door. */
export function doorColumn(key: string): string[] {
  const [x, cellY, z] = parseBlockKey(key);
  let y = cellY;
  if (!isDoor(x, y, z)) return [];
  while (isDoor(x, y - 1, z)) y--;
  const keys: string[] = [];
  for (; isDoor(x, y, z); y++) keys.push(blockKey(x, y, z));
  return keys;
}

/** A door opens and closes whole, whatever state its upper cells are in. */
export function toggleDoor(key: string): void {
  const door = doorColumn(key);
  const [lowest] = door;
  if (!lowest) return;
  const opens = solid.get(lowest) === 'doorC';
  if (!opens && door.some(standsIn)) return showMsg('Отойди из дверного проёма, чтобы закрыть.', 2);
  applyEdits(door.map(cell => [cell, opens ? 'doorO' : 'doorC']));
  const [x, y, z] = parseBlockKey(door[door.length - 1]!);
  sparkBurst({ x, y, z }, '#C48B52');
}

/** Whether the hero's body is in a cell. */
export function standsIn(key: string): boolean {
  const [x, y, z] = parseBlockKey(key);
  const { pos } = P;
  return Math.abs(pos.x - x) < 0.8 && Math.abs(pos.z - z) < 0.8 && pos.y < y + 0.5 && pos.y + 1.7 > y - 0.5;
}

/** The nearest door that E would open or close. */
export function doorTarget(): Target | null {
  const { pos } = P;
  const middleX = Math.round(pos.x);
  const middleZ = Math.round(pos.z);
  const top = Math.round(pos.y + 1.4);
  let nearest = DOOR_REACH;
  let found: Point | null = null;
  for (let x = middleX - 2; x <= middleX + 2; x++) {
    for (let z = middleZ - 2; z <= middleZ + 2; z++) {
      const distance = Math.hypot(x - pos.x, z - pos.z);
      if (distance >= nearest) continue;
      for (let y = Math.round(pos.y + 0.5); y <= top; y++) {
        if (!isDoor(x, y, z)) continue;
        nearest = distance;
        found = { x, y, z };
        break;
      }
    }
  }
  return found && targetAt(found);
}

function targetAt({ x, y, z }: Point): Target & { k: string } {
  const k = blockKey(x, y, z);
  const text = solid.get(k) === 'doorC' ? '[E] Открыть дверь 🚪' : '[E] Закрыть дверь 🚪';
  return { kind: 'door', k, text, act: () => toggleDoor(k) };
}

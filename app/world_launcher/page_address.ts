import type { ZoneId } from '../../common/zones';
import { gfxLevel } from '../core/graphics_level';
import { S, save } from '../core/profile';
import type { WorldVisit } from './visit';

const CHASE_ARENAS = 3;

/** Here a child can wait for a team. */
const QUEUE_ZONES: readonly ZoneId[] = ['island', 'train', 'prep'];

/** The address of a zone's page. It tells what the ground is built from; everything else comes with `init`. */
export function pageAddress(zone: ZoneId, visit: WorldVisit): string {
  const arena = zone === 'chase' ? `&arena=${chaseArenaFor(visit)}` : '';
  const next = zone === 'prep' ? `&next=${visit.next ?? 'solo'}` : '';
  return `world.html?zone=${zone}&gfx=${gfxLevel()}${arena}${next}${takeQueue(zone, visit)}`;
}

/** The wish for a team goes to the first page that can take it, and to no other. */
function takeQueue(zone: ZoneId, visit: WorldVisit): string {
  const { queue } = visit;
  if (!queue || !QUEUE_ZONES.includes(zone)) return '';
  visit.queue = null;
  return `&q=${encodeURIComponent(queue)}`;
}

/** Alone the child meets the arenas in turn; a room's code names the same one for everybody who knows it. */
function chaseArenaFor({ mode: { net } }: WorldVisit): number {
  const code = new URLSearchParams(net?.url.split('?')[1]).get('room');
  if (code) return codeHash(code.toUpperCase()) % CHASE_ARENAS;
  S.chaseN = ((S.chaseN ?? 0) + 1) % CHASE_ARENAS;
  save();
  return S.chaseN;
}

function codeHash(code: string): number {
  let hash = 0;
  for (let i = 0; i < code.length; i++) hash = (Math.imul(hash, 31) + code.charCodeAt(i)) >>> 0;
  return hash;
}

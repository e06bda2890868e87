import { shuffle } from '../../../common/random';
import { scReach, scWalk } from './grid';
import { type Floor, SCHOOL, type SchoolRoom, type Spot } from './layout';
import { schoolLevel } from './levels';
import { usableLockers, usableStairs } from './pursuit';
import type { Safe, SchoolState } from './state';

type Chance = () => number;

/** The rooms of this level that have a safe. */
function safeRooms(state: SchoolState): SchoolRoom[] {
  const { g, yard } = schoolLevel(state);
  return SCHOOL.rooms.filter(room => room.subj && g.includes(room.g) && (yard || !room.yard));
}

const newSafe = (chance: Chance): Safe => ({
  code: Array.from({ length: 3 }, () => Math.floor(chance() * 10)),
  clue: [null, null, null],
  open: false,
  key: false,
  tries: 0,
});

/** Three of five keys lie in safes, the others in lockers, and one in the attic where there is one. */
export function hideKeys(state: SchoolState, chance: Chance): void {
  const { keys, attic = false } = schoolLevel(state);
  state.need = keys + 3 * (state.n - 1);
  state.ak = attic;
  const toHide = state.need - Number(attic);
  const rooms = safeRooms(state);
  state.safes = Object.fromEntries(rooms.map(({ id }) => [id, newSafe(chance)]));
  const inSafes = Math.min(rooms.length, Math.ceil(toHide * 0.6));
  for (const { id } of shuffle(rooms, chance).slice(0, inSafes)) state.safes[id]!.key = true;
  state.lks = shuffle(usableLockers(state), chance).slice(0, toHide - inSafes);
}

/** The rows of each storey's building where bananas lie: neither in the yard nor in the attic. */
const BANANA_ROWS: Partial<Record<Floor, readonly [from: number, rows: number]>> = {
  0: [1, 78],
  1: [201, 78],
  2: [301, 78],
};
const TRIES = 300;

/** Only where players can get to. */
export function layBananas(state: SchoolState, chance: Chance): void {
  const { g: floors, traps } = schoolLevel(state);
  if (!traps) return;
  const reached = new Map<Floor, Uint8Array>();
  for (let i = 0; i < 7 + 2 * (state.n - 1); i++) {
    const g = floors[i % floors.length]!;
    const rows = BANANA_ROWS[g];
    if (!rows) continue;
    const reach = reached.get(g) ?? scReach(...wayIn(state, g));
    reached.set(g, reach);
    const spot = freeCell(rows, reach, chance);
    if (spot) state.traps.push({ ...spot, got: false });
  }
}

function wayIn(state: SchoolState, g: Floor): [x: number, z: number] {
  const stairs = usableStairs(state, g)[0];
  return g === 0 || !stairs ? [SCHOOL.start.x, SCHOOL.start.z] : [stairs.lx, stairs.lz];
}

function freeCell([from, rows]: readonly [number, number], reach: Uint8Array, chance: Chance): Spot | null {
  for (let i = 0; i < TRIES; i++) {
    const x = 2 + Math.floor(chance() * 76);
    const z = from + Math.floor(chance() * rows);
    if (scWalk(x, z) && reach[z * SCHOOL.N + x]) return { x, z };
  }
  return null;
}

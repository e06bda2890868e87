import type { BlockEdits } from '../../common/block_edits';
import { todayStr } from '../../common/dates';
import type { WorldMessage } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import { keepBasePets } from '../core/base_pets';
import { S, save, type WorldDay } from '../core/profile';
import { pay } from './rewards';

/** What the world found, built, caught and set: it keeps nothing itself and gets it all back at its next start. */

const CRYSTALS_A_DAY = 200;
/** How far old buildings move along x and z, since the island grew around them. */
const ISLAND_SHIFT = 20;

/** Today's finds; those of another day are forgotten. */
export function worldState(): WorldDay {
  const today = todayStr();
  if (S.world?.date !== today) S.world = { date: today, got: [], chests: {} };
  return S.world;
}

/** The world reports the crystals of every zone it knows; only those of its own zone are taken from it. */
export function keepCrystals(zone: ZoneId, got: readonly string[]): void {
  const day = worldState();
  const here = (id: string) => id.startsWith(`${zone}-`);
  const others = day.got.filter(id => !here(id));
  day.got = [...others, ...new Set(got.filter(here))].slice(0, CRYSTALS_A_DAY);
  save();
}

/** Pays each zone's chest once a day. */
export function openChest(zone: ZoneId): void {
  const { chests } = worldState();
  if (chests[zone]) return;
  chests[zone] = true;
  pay('chest');
}

export function keepPets(pets: WorldMessage<'pets'>['pets']): void {
  keepBasePets(S, pets);
  save();
}

/** A secret place of the island is found once and for all. */
export function findSecret({ id, name, ic, total }: WorldMessage<'secret'>): void {
  const found = S.secrets ?? [];
  if (found.includes(id)) return;
  S.secrets = [...found, id];
  const text = `${ic ?? '✨'} Секретное место: ${name ?? ''}! +15 медалей · найдено ${S.secrets.length} из ${total || 5}`;
  pay('secret', { text: () => text });
}

export function keepTreasure(id: string): void {
  const day = worldState();
  day.treasures ??= [];
  if (!day.treasures.includes(id)) day.treasures.push(id);
  save();
}

/** Moves the buildings of an older profile to where their place on the island is now; once. */
export function shiftIslandEdits(): void {
  if (S.islandV2) return;
  S.islandV2 = true;
  const island = S.worldEdits?.island;
  if (island) {
    const moved: BlockEdits = {};
    for (const [key, kind] of Object.entries(island)) {
      const [x = 0, y = 0, z = 0] = key.split(',').map(Number);
      moved[`${x + ISLAND_SHIFT},${y},${z + ISLAND_SHIFT}`] = kind;
    }
    S.worldEdits = { ...S.worldEdits, island: moved };
  }
  save();
}

export function keepFarm(farm: WorldMessage<'farmSave'>['farm']): void {
  if (!farm) return;
  S.farm = farm;
  save();
}

/** Lets an owned companion follow the hero, or none. False for one that the child does not own. */
export function chooseCompanion(id: string | null): boolean {
  if (id !== null && !S.compsOwned?.includes(id)) return false;
  S.companion = id;
  save();
  return true;
}

/*
 * Players live in one map, which the caller can also read and change through `players`.
 */
import type { HostBridge, ProfileSummary } from '../app/core/host';

/** A bridge that keeps its players in memory, for tests. Put it into `window.lorvi` before the page's modules load. */
export function fakeBridge(players: Record<string, object | null> = {}): Required<
  Pick<HostBridge, 'listProfiles' | 'loadProfile' | 'saveProfile' | 'createProfile'>
> & {
  players: Map<string, object | null>;
} {
  const kept = new Map(Object.entries(players));
  // A player without a record still gets a full summary from the defaults. Stored days are a list,
  // and the summary only counts them.
  const summary = ([id, record]: [string, object | null]): ProfileSummary => {
    const { days = [], ...rest } = (record ?? {}) as Partial<Omit<ProfileSummary, 'days'>> & {
      days?: string[];
    };
    const { name = '', hero = null, outfit = {}, skin = null, carrots = 0 } = rest;
    return { id, name, hero, outfit, skin, carrots, days: days.length };
  };
  return {
    players: kept,
    listProfiles: () => [...kept].map(summary),
    // Copies on loading and saving keep later changes to the page's object out of the stored one.
    loadProfile: id => structuredClone(kept.get(id) ?? null),
    saveProfile: (id, record) => void kept.set(id, structuredClone(record as object)),
    createProfile: () => {
      const id = `player${kept.size + 1}`;
      // A new player has no record until the first save.
      kept.set(id, null);
      return id;
    },
  };
}

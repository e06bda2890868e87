import type { Database } from '../store/database';
import { cut } from './words';

/** A player is one child on one device. */
export const playerKey = (device: string, profile: string): string => `${device}:${profile}`;
export const deviceOf = (player: string): string => player.split(':', 1)[0] as string;

export const isPlayer = (database: Database, player: string): boolean =>
  database.query('select 1 from players where key = ?').get(player) !== undefined;

/** What other players know of a name: they cut it. */
const seenName = (name: unknown) => cut(String(name), 16).toLowerCase();

/**
 * The key of the player behind a connection to a shared world, which names only the device, the network id and the
 * name of its `hello`. Null until that player has been heard of. The saved progress tells for sure; without it the
 * device's only player is meant, or the one of that name.
 */
export function findPlayer(database: Database, device: string, netId: string, name: string): string | null {
  const players = database
    .query(`
      select players.key, public_name, card ->> 'name' as own_name, net_id
      from players left join savers on savers.player = players.key
      where players.device = ? order by seen desc`)
    .all(device);
  const named = players.filter(player =>
    [player.public_name, player.own_name].some(own => seenName(own) === seenName(name)),
  );
  const sure = players.filter(player => player.net_id === netId);
  const found = sure.find(player => named.includes(player)) ?? sure[0];
  if (found) return found.key as string;
  return ((players.length === 1 ? players : named)[0]?.key as string | undefined) ?? null;
}

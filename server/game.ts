import type { OwnerLock } from './rules/owner_lock';
import type { Settings } from './settings';
import type { Database } from './store/database';

/** What the server's rules stand on. Tests bring a clock and chance of their own. */
export interface Game {
  database: Database;
  settings: Settings;
  /** Without it nobody can sign in as the owner. */
  owner: OwnerLock | null;
  /** Milliseconds since 1970. */
  now(): number;
  /** From 0 up to 1, for what may be guessed; secrets come from the system's strong source. */
  chance(): number;
}

/** A child seen in a shared world. */
export interface Visitor {
  shard: string;
  device: string;
  netId: string;
  name: string;
  hero: string;
  since: number;
}

/** What the owner's requests do to the worlds that run now. */
export interface LiveWorlds {
  /** Who is on the shared island. */
  visitors(): readonly Visitor[];
  /** Closes the device's connections to all shared worlds. */
  expel(device: string): void;
  /** False when a boss is there already. */
  callBoss(): boolean;
  /** The plot was emptied: everybody who sees it is told. */
  plotCleared(device: string, netId: string): void;
}

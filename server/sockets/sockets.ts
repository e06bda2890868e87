import type { Server } from 'node:http';
import type { Game, LiveWorlds } from '../game';

export interface Sockets extends LiveWorlds {
  /** Ends all connections, timers and rooms. */
  close(): void;
}

/** Brings children together: takes over the connections that ask for `/ws`. */
export function openSockets(_http: Server, _game: Game): Sockets {
  return { visitors: () => [], expel() {}, callBoss: () => false, plotCleared() {}, close() {} };
}

import { setPaused } from '../core/pause';
import type { ArcadeGameId } from './cabinets';

/** What the arcade needs of the park around it. */
export interface Hall {
  /** The child's tokens, and its level in mathematics. Both are read whenever they matter. */
  readonly park: { readonly tokens: number; readonly lvl: number };
  /** A change of the tokens. */
  parkTokens(d: number): void;
  /** Medals for a win. */
  parkReward(id: string, medals: number, onceADay: boolean, text: string): void;
}

export const ARC = { on: false, g: null as ArcadeGameId | null };

/** Opens a game over the world, which pauses; the first one is paid already. */
export function arcOpen(game: ArcadeGameId, _hall: Hall): void {
  ARC.on = true;
  ARC.g = game;
  setPaused(true);
}

export function arcClose(): void {
  ARC.on = false;
  setPaused(false);
}

/**
 * A key pressed or let go. The open arcade takes them all; false when it is closed. The park's place hands them on:
 * `key: code => arcKey(code, true)` and `keyUp: code => arcKey(code, false)`.
 */
export function arcKey(code: string, down: boolean): boolean {
  if (!ARC.on) return false;
  if (down && code === 'Escape') arcClose();
  return true;
}

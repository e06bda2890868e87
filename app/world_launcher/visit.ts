import type { GamePost, WorldMessage } from '../../common/messages/messages';
import type { ZoneId } from '../../common/zones';
import { API } from '../core/host';
import type { NetworkMode } from './network_mode';

/** One stay in the 3D world, from opening the frame to leaving it; zones change inside it. */
export interface WorldVisit {
  readonly frame: HTMLIFrameElement;
  zone: ZoneId;
  /** Where the preparation room leads. */
  readonly next: 'solo' | 'online' | null;
  mode: NetworkMode;
  /** The game that a team is wanted for, until a page has taken the wish. */
  queue: string | null;
  /** The desktop program keeps a room for this visit. */
  hosting: boolean;
  /** The code of the room that friends enter; empty without one. */
  roomCode: string;
  /** The friends in the room wait for a while when the child leaves. */
  rsOn: boolean;
  /** The kart event that the next race page starts with. */
  raceEv: number;
  /** When each boss, game and campfire was paid last, in ms since the epoch. */
  readonly paid: Map<string, number>;
  /** The page of the zone has a working renderer. */
  gpu: WorldMessage<'gpu'> | null;
  /** Fails a page that never reports its renderer. */
  dog: ReturnType<typeof setTimeout> | undefined;
  /** A game of the arcade lies over what the main page tells. */
  covered?: boolean;
  /** Removes the listeners of the visit. */
  readonly leaving: AbortController;
  /** The medal balance that the world was told last. */
  _m?: number;
}

export let WORLD: WorldVisit | null = null;

export function openVisit(visit: WorldVisit): void {
  WORLD = visit;
  document.body.classList.add('in-world');
}

/** Ends the visit. The frame itself goes when the next screen is shown. */
export function worldClose(): void {
  if (!WORLD) return;
  WORLD.leaving.abort();
  clearTimeout(WORLD.dog);
  if (WORLD.hosting) API?.netStop?.();
  WORLD = null;
  document.body.classList.remove('in-world');
}

/** Posts to the world. What its page does not hear yet is lost: `init` therefore answers its `ready`. */
export function send(message: GamePost): void {
  WORLD?.frame.contentWindow?.postMessage({ ...message, from: 'game' }, '*');
}

export function focusWorld(): void {
  WORLD?.frame.focus({ preventScroll: true });
}

import type { ZoneId } from '../../common/zones';

interface Closed {
  zone: ZoneId;
  pub: boolean;
  everOpen: boolean;
  stop: boolean;
  /** Tries that were made since the connection was lost. */
  rc: number;
  /** The colour floor starts by itself, with bots. */
  auto: boolean;
  /** How many the server has brought together for a match; 0 for friends. */
  match: number;
  isPlaying: boolean;
}

export type AfterClose =
  'playColorAlone' | 'playIslandAlone' | 'comeBackToAll' | 'comeBackToFriends' | 'lookForFriends' | 'lost';

const MOST_TRIES = 6;

/** What follows when the connection has ended; null for nothing. */
export function afterClose({
  zone,
  pub,
  everOpen,
  stop,
  rc,
  auto,
  match,
  isPlaying,
}: Closed): AfterClose | null {
  if (pub && !everOpen && zone === 'color' && !auto) return 'playColorAlone';
  // Whom it refuses would wait there for a plot in vain.
  if (pub && (!everOpen || stop) && zone === 'island') return 'playIslandAlone';
  if (pub) return stop ? null : 'comeBackToAll';
  if (zone === 'school') return !stop && rc < MOST_TRIES ? 'comeBackToFriends' : 'lost';
  // In a round the child plays on alone and is not torn out of it. In the lobby and at the results it waits for the
  // others: to send them the code it may have left the page, and phones close the lines of pages that sleep. If it
  // begins to play alone while the page looks for them, the page goes on looking.
  const looksForThem = everOpen && match === 0 && (!isPlaying || rc > 0);
  if (looksForThem && !stop) return 'lookForFriends';
  // Then the child knows already that they are lost.
  if (looksForThem && rc > 0) return null;
  return 'lost';
}

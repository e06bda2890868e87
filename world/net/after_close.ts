import { type ZoneId, zoneFacts } from '../../common/zones';

interface Closed {
  zone: ZoneId;
  pub: boolean;
  everOpen: boolean;
  stop: boolean;
  /** Tries that were made since the connection was lost. */
  rc: number;
  /** The colour floor starts by itself, with bots. */
  auto: boolean;
}

export type AfterClose =
  'playColorAlone' | 'playIslandAlone' | 'comeBackToAll' | 'comeBackToFriends' | 'lookForFriends' | 'lost';

const MOST_TRIES = 6;

/** What follows when the connection has ended; null for nothing. */
export function afterClose({ zone, pub, everOpen, stop, rc, auto }: Closed): AfterClose | null {
  if (pub && !everOpen && zone === 'color' && !auto) return 'playColorAlone';
  // Whom it refuses would wait there for a plot in vain.
  if (pub && (!everOpen || stop) && zone === 'island') return 'playIslandAlone';
  if (pub) return stop ? null : 'comeBackToAll';
  if (zone === 'school' && !stop && rc < MOST_TRIES) return 'comeBackToFriends';
  // Where a game has rounds, the child plays on alone and is not torn out of its own.
  const looksForThem = everOpen && !zoneFacts(zone).team;
  if (looksForThem && !stop) return 'lookForFriends';
  // Then the child knows already that they are lost.
  if (looksForThem && rc > 0) return null;
  return 'lost';
}

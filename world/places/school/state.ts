import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  orElse,
  orNull,
  type Read,
  recordOf,
  text,
  textLike,
  whole,
} from '../../../common/readers';
import { zoneFacts } from '../../../common/zones';
import { playerId } from '../../core/heard';
import type { GameState } from '../../minigames/state';
import { FLOORS } from './layout';

export const MOST_PLAYERS = zoneFacts('school').team;
const MOST_LOCKERS = 100;
const MOST_TRAPS = 20;

const floor = oneOf(FLOORS);
const lockerIndex = whole(-1, MOST_LOCKERS);
const digit = whole(0, 9);
const spot = recordOf({ x: decimal(), z: decimal() });
/** Locker and room numbers, as names of a record. */
const number = textLike(/^\d{1,3}$/);

const readPlayer = recordOf({
  name: text(20),
  /** The locker it hides in, -1 for none. */
  hid: lockerIndex,
  /** Seconds that a caught player still stands frozen. */
  frz: decimal(),
  /** Grows with each catch, which sends the player back to the start. */
  tp: whole(0),
  /** Out of the school. */
  esc: flag,
  caught: whole(0),
  /** Runs, or sneaks, as its own page tells. */
  nz: flag,
  sn: flag,
  /** Seconds left to come back for somebody who has left the place. */
  lft: orElse(orNull(decimal()), null),
  /** Left for good: nobody waits for it any more. */
  out: orElse(flag, false),
});
export type SchoolPlayer = Read<typeof readPlayer>;

const WALKER = {
  g: floor,
  x: decimal(),
  z: decimal(),
  /** It faces (sin yaw, cos yaw). */
  yaw: decimal(),
  /** Its own clock, by which it looks around. */
  t: decimal(),
  /** Seconds to stand still. */
  pause: decimal(),
  /** Where a player was last seen, or reported. */
  last: orNull(spot),
  /** Seconds without sight in a chase. */
  lost: decimal(),
  /** Seconds to the next look for a way in a chase. */
  rp: decimal(),
  /** Seconds spent looking around. */
  look: decimal(),
  moving: flag,
  /** Whom it chases. */
  tid: orNull(playerId),
  /** Seconds it still lies after slipping. */
  stun: decimal(),
};

const readDirector = recordOf({
  ...WALKER,
  st: oneOf(['patrol', 'alert', 'chase', 'search']),
  /** The locker to open when he gets there, -1 for none. */
  chk: lockerIndex,
  /** How often he saw somebody hide in each locker. */
  mem: mapOf(number, whole(0), MOST_LOCKERS),
  /** The locker he last saw somebody enter. */
  knows: lockerIndex,
  /** Lockers still to check in a search; null before he has chosen them. */
  checks: orNull(listOf(lockerIndex, MOST_PLAYERS)),
  /** Seconds before he can hear somebody run again. */
  cool: decimal(),
  /** Seconds without a player on his floor. */
  away: decimal(),
  /** Seconds that a trail stays fresh. */
  hot: decimal(),
  /** Patrols in a row to which he found no way. */
  np: whole(0),
  /** He is on the way to a locker in a search. */
  openAfter: flag,
});
export type Director = Read<typeof readDirector>;

const readGuard = recordOf({
  ...WALKER,
  st: oneOf(['patrol', 'chase', 'search']),
  yard: flag,
  cos: decimal(),
  range: decimal(),
  /** Seconds before he may call the director again. */
  callCd: decimal(),
});
export type Guard = Read<typeof readGuard>;

export type Walker = Director | Guard;

const readSafe = recordOf({
  code: listOf(digit, 3),
  /** The digits that are known. */
  clue: listOf(orNull(digit), 3),
  open: flag,
  key: flag,
  /** Wrong codes so far. */
  tries: whole(0),
});
export type Safe = Read<typeof readSafe>;

export const freshDirector = (): Director => ({
  g: 0,
  x: 39.5,
  z: 39.5,
  yaw: 0,
  st: 'patrol',
  t: 0,
  pause: 2,
  last: null,
  lost: 0,
  rp: 0,
  look: 0,
  moving: false,
  tid: null,
  stun: 0,
  chk: -1,
  mem: {},
  knows: -1,
  checks: [],
  cool: 0,
  away: 0,
  hot: 0,
  np: 0,
  openAfter: false,
});

/** What the players of a round share beside the usual. */
export const SCHOOL_STATE = {
  /** How many play. */
  n: orElse(whole(1, MOST_PLAYERS), 1),
  pl: orElse(mapOf(playerId, readPlayer, MOST_PLAYERS), {}),
  dir: orElse(readDirector, freshDirector()),
  guards: orElse(listOf(readGuard, 4), []),
  /** By the number of their room. */
  safes: orElse(mapOf(number, readSafe, 25), {}),
  /** Lockers that still hold a key. */
  lks: orElse(listOf(lockerIndex, MOST_LOCKERS), []),
  /** Bananas that lie in the school, and those that players have put down. */
  traps: orElse(listOf(recordOf({ x: whole(), z: whole(), got: flag }), MOST_TRAPS), []),
  tr: orElse(listOf(recordOf({ x: decimal(), z: decimal(), g: floor, id: whole() }), MOST_TRAPS), []),
  /** Bananas in the players' hands, and the id of the last one put down. */
  tn: orElse(whole(0, 3), 0),
  tid: orElse(whole(0), 0),
  /** A key still lies in the attic. */
  ak: orElse(flag, false),
  /** Keys that open the exit, and those found. */
  need: orElse(whole(0), 3),
  nk: orElse(whole(0), 0),
  /** Catches in this round. */
  caught: orElse(whole(0), 0),
  /** The exit is open. */
  open: orElse(flag, false),
  /** Seconds played. */
  el: orElse(decimal(0), 0),
  won: orElse(flag, false),
  stars: orElse(whole(0, 3), 0),
  /** The last noise, for the director to check. The players may have been told already that he hears it. */
  noise: orElse(
    orNull(recordOf({ x: decimal(), z: decimal(), done: flag, told: orElse(flag, false) })),
    null,
  ),
  /** The locker that the director has just opened, and the seconds it stays so. */
  pop: orElse(orNull(recordOf({ i: lockerIndex, t: decimal() })), null),
  /** The last thing to be seen and heard: its number, kind and place. */
  fx: orElse(
    recordOf({
      n: whole(0),
      k: optional(oneOf(['key', 'ok', 'coin', 'slip', 'jump'])),
      x: orElse(decimal(), 0),
      z: orElse(decimal(), 0),
    }),
    { n: 0, x: 0, z: 0 },
  ),
};

type Fields = typeof SCHOOL_STATE;
export type SchoolState = GameState<{ [name in keyof Fields]: ReturnType<Fields[name]> }>;

/** Names of players come from outside, so that only own ones count. */
export const schoolPlayer = ({ pl }: Pick<SchoolState, 'pl'>, id: string): SchoolPlayer | undefined =>
  Object.hasOwn(pl, id) ? pl[id] : undefined;

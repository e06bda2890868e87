import { HERO_IDS } from '../../../common/heroes';
import {
  decimal,
  listOf,
  mapOf,
  oneOf,
  orElse,
  type Read,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../../common/readers';
import { zoneFacts } from '../../../common/zones';
import { playerId } from '../../core/heard';
import { absences } from '../../minigames/absence';
import { type GameState, rowId } from '../../minigames/state';
import { ARENA, SIDE } from './layout';
import { CHASE } from './settings';

/** Heroes in a game: the children, then bots. */
export const TOTAL = zoneFacts('chase').team;

const ids = orElse(listOf(rowId, TOTAL), []);
const at = decimal(0, SIDE);
const seconds = orElse(decimal(), 0);
const heading = orElse(decimal(), 0);

const readSpot = recordOf({ x: at, z: at, t: decimal(0) });

const readBot = recordOf({
  id: rowId,
  name: orElse(text(16), ''),
  hero: orElse(oneOf(HERO_IDS), 'bunny'),
  x: at,
  /** Its feet. */
  y: decimal(-1, 40),
  z: at,
  /** 0 looks along z. */
  yaw: heading,
  /** Where it was up to a second ago, and how long ago: a catcher that stays there is stuck. */
  stk: orElse(readSpot, { x: 0, z: 0, t: 1 }),
  /** Seconds left of a way around something, of a stroll and of a runner's, each with its heading. */
  detour: seconds,
  da: heading,
  roamT: seconds,
  ra: heading,
  wander: seconds,
  wa: heading,
});
export type Bot = Read<typeof readBot>;

export const STATE = {
  /** Guests build what the host has. */
  arena: orElse(whole(0, 2), ARENA),
  /** The catchers count first, then everybody runs. */
  sub: orElse(oneOf(['head', 'run']), 'head' as const),
  /** Seconds left to count. */
  t2: orElse(decimal(), CHASE.HEAD),
  ids,
  catchers: ids,
  bots: orElse(listOf(readBot, TOTAL), []),
  /** Where each child stands, and for how long. */
  still: orElse(mapOf(playerId, readSpot, TOTAL), {}),
  gone: absences,
  /** Children at the start. */
  realN: orElse(whole(1, TOTAL), 1),
  /** Seconds of play. */
  el: seconds,
  winners: ids,
  /** What the bots have practised, 0 to 1000. */
  bl: orElse(whole(0, 1000), 0),
};

export const ROW = {
  role: orElse(oneOf(['runner', 'catcher', 'winner']), 'runner' as const),
  caught: orElse(whole(0), 0),
  /** How well a child hides, 0 to 1000. */
  sk: orElse(whole(0, 1000), 0),
};

export type ChaseState = GameState<ReadFields<typeof STATE>, ReadFields<typeof ROW>>;

export const isCatcher = ({ catchers }: ChaseState, id: string): boolean => catchers.includes(id);

export const chaseRunners = ({ ids: all, catchers }: ChaseState): string[] =>
  all.filter(id => !catchers.includes(id));

import { HERO_IDS } from '../../../common/heroes';
import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  orElse,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../../common/readers';
import type { Point } from '../../core/world_record';
import { type GameState, rowId } from '../../minigames/state';
import { TEAMS, type Team } from './field';

export const TEAM_SIZE = 2;
/** Throws that others may still have to see. */
export const MOST_THROWS = 12;

const team = oneOf(TEAMS);
const coordinate = decimal(-1000, 1000);

const BOT = {
  id: rowId,
  name: text(16),
  team,
  hero: oneOf(HERO_IDS),
  x: coordinate,
  y: coordinate,
  z: coordinate,
  yaw: coordinate,
  ammo: whole(0, 10),
  /** Seconds to the next throw. */
  cd: decimal(),
  /** Where it walks, and seconds until it wants to go elsewhere. */
  tx: coordinate,
  tz: coordinate,
  retarget: decimal(),
};
export type SnowBot = ReadFields<typeof BOT>;

/** A bot's throw: its number in the round, where it began and how fast. */
const THROW = {
  n: whole(1),
  by: rowId,
  team,
  x: coordinate,
  y: coordinate,
  z: coordinate,
  vx: coordinate,
  vy: coordinate,
  vz: coordinate,
};

/** What the rules must know of the place. */
export interface Surroundings {
  /** Where a child is; null for one who is elsewhere. */
  whereIs(id: string): Point | null;
  isWall(x: number, z: number): boolean;
}

export const SNOW_FIELDS = {
  state: {
    teams: orElse(mapOf(rowId, team, 64), {}),
    bots: orElse(listOf(recordOf(BOT), 2 * TEAM_SIZE), []),
    /** Seconds that those who were hit still freeze. */
    frozen: orElse(mapOf(rowId, decimal(0), 64), {}),
    pts: orElse(recordOf({ red: whole(0), blue: whole(0) }), { red: 0, blue: 0 }),
    /** The bots' last throws, and how many there were in the round. */
    bs: orElse(listOf(recordOf(THROW), MOST_THROWS), []),
    bn: orElse(whole(0), 0),
    win: optional(oneOf([...TEAMS, 'draw'])),
  },
  row: { hits: orElse(whole(0), 0), got: orElse(whole(0), 0) },
  actions: { hit: { who: rowId, gold: orElse(flag, false) } },
};

export type SnowState = GameState<ReadFields<typeof SNOW_FIELDS.state>, ReadFields<typeof SNOW_FIELDS.row>>;

export const snowTeamOf = ({ teams }: SnowState, id: string): Team | null =>
  Object.hasOwn(teams, id) ? teams[id]! : null;

import { readOutfit } from '../../common/look';
import {
  decimal,
  listOf,
  mapOf,
  oneOf,
  orElse,
  orNull,
  type Read,
  recordOf,
  text,
  textLike,
  whole,
} from '../../common/readers';

/** Seconds of a day and of a night, and how many nights the team must hold out. */
export const FIRE = { DAY: 45, NIGHT: 30, NIGHTS: 10 } as const;

const count = orElse(whole(0), 0);

const readPlayer = recordOf({
  name: orElse(text(40), ''),
  hero: orElse(text(16), ''),
  outfit: orElse(readOutfit, {}),
  skin: orElse(orNull(text(32)), null),
  /** Questions right at the first try, and the others. */
  stars: count,
  miss: count,
  wood: count,
  /** Chased away. */
  wolves: count,
});
export type Camper = Read<typeof readPlayer>;

/** The whole game, as the friend who hosts it sends it. */
export const readFireState = recordOf({
  phase: oneOf(['lobby', 'day', 'night', 'win', 'lose']),
  /** Day N comes before night N. */
  night: whole(1),
  /** Seconds left of the day or night. */
  t: decimal(0),
  /** Per cent. */
  fire: decimal(0, 100),
  wood: whole(0),
  wolves: whole(0),
  players: mapOf(textLike(/^[a-z0-9]{1,40}$/i), readPlayer, 30),
  /** Newest first. */
  log: listOf(text(200), 4),
});
export type FireState = Read<typeof readFireState>;

/** Questions are asked, the fire burns down. */
export const isRunning = ({ phase }: FireState): boolean => phase === 'day' || phase === 'night';

import { HERO_IDS, type HeroId } from '../../common/heroes';
import {
  decimal,
  type Fields,
  flag,
  mapOf,
  oneOf,
  optional,
  orElse,
  type Reader,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../common/readers';
import { idLike } from '../core/heard';

const PHASES = ['lobby', 'ready', 'play', 'over'] as const;
type Phase = (typeof PHASES)[number];

/** One player's line in the results: the usual, and what the game counts. `paid`: it has got its prize for the round. */
export type Score<Row = object> = Row & { name: string; hero: HeroId; bot?: boolean; paid?: boolean };

/** All that the players of a round share: the usual, and what the game adds. */
export type GameState<Own = object, Row = object> = Own & {
  phase: Phase;
  /** Seconds left in the phase. */
  t: number;
  lvl: number;
  /** Grows by one with every start. */
  round: number;
  score: Record<string, Score<Row>>;
  /** The last thing that happened, for everybody to read. */
  log: string;
};

export type AnyState = GameState<object, object>;

const MOST_ROWS = 64;

/** A player of a round: a child as the room knows it, or a bot like "bot3_0". */
export const rowId = idLike(/^[a-z0-9]\w{0,39}$/i);

/** A row as its game's readers have it. From nothing they make a new one, so each needs a first value. */
export function scoreReader<Row extends Fields>(row: Row): Reader<Score<ReadFields<Row>>> {
  const read = recordOf({
    name: orElse(text(20), 'Игрок'),
    hero: orElse(oneOf(HERO_IDS), 'bunny'),
    bot: optional(flag),
    paid: optional(flag),
    ...row,
  });
  return read as Reader<Score<ReadFields<Row>>>;
}

/** The door for a host's state. */
export function stateReader<Own extends Fields, Row extends Fields>(
  own: Own,
  row: Row,
): Reader<GameState<ReadFields<Own>, ReadFields<Row>>> {
  const read = recordOf({
    phase: oneOf(PHASES),
    t: decimal(),
    lvl: whole(1, 99),
    round: whole(0),
    score: orElse(mapOf(rowId, scoreReader(row), MOST_ROWS), {}),
    log: orElse(text(200), ''),
    ...own,
  });
  // What is read may hold first values, which all states share, and rules change their state.
  return value => structuredClone(read(value)) as GameState<ReadFields<Own>, ReadFields<Row>> | undefined;
}

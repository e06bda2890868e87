import { HERO_IDS } from '../../../common/heroes';
import {
  decimal,
  listOf,
  oneOf,
  optional,
  orElse,
  orNull,
  type Read,
  type Reader,
  recordOf,
  text,
  tupleOf,
  whole,
} from '../../../common/readers';
import { playerId, speaker } from '../../core/heard';
import { FIGHTERS, type LtEvent } from './state';

/** What pages say to each other in a match, read at the door. */

/** One entry that doesn't fit spoils the list: places in it are numbers of fighters. */
const exactly =
  <T>(entry: Reader<T>, most: number): Reader<T[]> =>
  value => {
    const list = listOf(entry, most)(value);
    return list && list.length === (value as unknown[]).length ? list : undefined;
  };

const kind = oneOf(['rifle', 'pistol']);
const mode = orElse(oneOf(['team', 'crystal']), 'team');
const name: Reader<string> = value => text(14)(value) || 'Герой';
const place = decimal(-1000, 1000);
const seconds = decimal(0, 1000);
const index = whole(-1, FIGHTERS - 1);
const bit = whole(0, 1);

export const JOIN = { id: speaker, name, hero: orElse(oneOf(HERO_IDS), 'bunny'), wt: orElse(kind, 'rifle') };

const row = recordOf({
  id: playerId,
  team: oneOf([0, 1]),
  name,
  human: oneOf([0, 1]),
  hero: optional(oneOf(HERO_IDS)),
  wt: optional(kind),
});
export const START = { ros: exactly(row, FIGHTERS), mode };

export const POSE = { id: speaker, x: place, y: place, z: place, yaw: place, mv: bit };
export const SHOT = { id: speaker, ti: index };

const readers: Readonly<Record<string, Reader<unknown>>> = {
  b: tupleOf(oneOf(['b']), index, place, place, place, place, place, place),
  h: tupleOf(oneOf(['h']), index, index),
  sh: tupleOf(oneOf(['sh']), index),
  say: tupleOf(oneOf(['say']), text(80)),
  end: tupleOf(oneOf(['end']), listOf(whole(0, 9999), FIGHTERS)),
};
const event: Reader<LtEvent> = value => {
  const type = Array.isArray(value) ? String(value[0]) : '';
  return Object.hasOwn(readers, type) ? (readers[type]!(value) as LtEvent | undefined) : undefined;
};

const fighter = tupleOf(
  ...([place, place, place, place] as const),
  ...([seconds, bit, seconds, seconds, bit, whole(0, 9999)] as const),
);
export const SNAPSHOT = {
  ph: oneOf(['count', 'play', 'over']),
  cd: decimal(-1, 10),
  clk: seconds,
  sc: tupleOf(whole(0, 9999), whole(0, 9999)),
  f: exactly(fighter, FIGHTERS),
  cr: orNull(tupleOf(place, place, index)),
  pk: exactly(decimal(-1, 100), 4),
  ev: listOf(event, 200),
};
const readSnapshot = recordOf(SNAPSHOT);
export type Snapshot = Read<typeof readSnapshot>;

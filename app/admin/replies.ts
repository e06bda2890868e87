/*
 * Turns the game server's untyped replies into lists of records, checking each field with a
 * reader. The row types are derived from those readers, so a field is added or changed in one
 * place. Most fields fall back to an empty text or zero when they don't fit; the ids read by a
 * bare text() have no such fallback.
 */
import { SUBJECT_IDS } from '../../common/question';
import { listOf, mapOf, oneOf, orElse, type Read, recordOf, text, whole } from '../../common/readers';

// What the game server tells its owner. Children typed much of it, so it is only ever shown as text.

const words = orElse(text(), '');
const count = orElse(whole(0), 0);

export const readPlayers = listOf(
  recordOf({
    key: text(),
    name: words,
    hero: words,
    age: count,
    carrots: count,
    lv: orElse(mapOf(oneOf(SUBJECT_IDS), whole(0)), {}),
    plat: words,
    last: count,
    pending: count,
  }),
);
export type Player = Read<typeof readPlayers>[number];

export const readSaves = listOf(
  recordOf({
    acct: text(),
    name: words,
    owner: words,
    medals: count,
    at: count,
    ver: words,
    extra: count,
  }),
);
export type CloudSave = Read<typeof readSaves>[number];

export const readVisitors = listOf(
  recordOf({ shard: count, name: words, hero: words, dev: words, key: words, since: count }),
);
export type Visitor = Read<typeof readVisitors>[number];

export const readBans = listOf(recordOf({ name: words, dev: text(), t: count }));
export type Ban = Read<typeof readBans>[number];

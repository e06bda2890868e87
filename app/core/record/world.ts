import { readGuestBook, readPlotDraft, readWish, readWorldEdits } from '../../../common/block_edits';
import {
  anyRecord,
  decimal,
  later,
  listOf,
  mapOf,
  oneOf,
  type Read,
  text,
  whole,
} from '../../../common/readers';
import { ZONE_IDS } from '../../../common/zones';
import { besides, count, counts, once, record, start, texts, word } from './stored';

/** Creatures that a base keeps at most. */
export const BASE_PETS = 40;

const readWorldDay = record({
  date: word,
  /** Crystal ids: zone, hyphen, number. */
  got: start(texts, []),
  chests: start(mapOf(text(), once), {}),
  /** Opened containers of the island. */
  ...later({ treasures: texts }),
});
/** What was found in the world on one day. */
export type WorldDay = Read<typeof readWorldDay>;

const level = start(whole(1, 5), 1);
const skill = start(whole(0, 1000), 0);
const indexes = start(listOf(whole()), []);
const byVehicle = <T>(read: (value: unknown) => T | undefined) =>
  record(later({ kart: read, scoot: read, wake: read }));

/** Medals, prizes or coins that were paid on day `d`. */
const paid = record({ d: word, m: count });

/** What the 3D world and its games keep. */
export const WORLD_RECORDS = later({
  world: readWorldDay,
  worldEdits: besides(ZONE_IDS, readWorldEdits),
  plotDraft: readPlotDraft,
  /** What friends have still to answer when the child builds in their worlds, and what it has answered its guests. */
  wishes: listOf(readWish),
  guestBook: readGuestBook,
  /** The island's edits were moved along when it grew. */
  islandV2: once,
  pets: listOf(record({ type: text() }), BASE_PETS),
  /** The pet farm's own record, kept as the world sends it. */
  farm: anyRecord,
  secrets: texts,
  mgBest: mapOf(text(), decimal()),
  netId: text(),
  artifacts: texts,
  artAll: once,
  pearls: whole(),
  seaAll: once,
  feathers: whole(),
  skyAll: once,

  fruitDay: paid,
  woodDay: record({ d: word, n: count, m: count }),
  parkDay: record({ d: word, m: count, rides: start(texts, []) }),
  raceDay: record({ d: word, m: count, art: count }),
  chaseDay: record({ d: word, n: count }),
  cbDay: paid,
  arDay: paid,
  ltDay: record({ d: word, c: count }),
  seaDay: record({ d: word, c: indexes, p: indexes, sh: indexes, m: count, ...later({ pg: whole() }) }),
  skyDay: record({ d: word, c: indexes, f: indexes, m: count }),
  /** Days of the last phoenix artifact, unicorn chest and free park tokens. */
  phxDay: text(),
  uniDay: text(),
  parkGift: text(),
  parkTok: whole(0),

  /** Unlocked levels of the school escape, and of the colour floor in its two ranges. */
  school: record({ max: level }),
  color: record({ a: level, r: level }),
  chaseN: whole(0, 2),
  csk: record({ run: skill, jump: skill, stealth: skill }),
  cwins: whole(),
  cwinsAt: whole(),
  /** Online wins by place. */
  wins: counts,
  cb: record(
    later({
      car: text(),
      col: text(),
      trail: text(),
      lvl: whole(1, 3),
      mode: whole(1, 2),
      wins: whole(),
      goals: whole(),
      tut: whole(0, 1),
    }),
  ),
  arena: record(
    later({
      lv: record({ str: skill, agi: skill, sta: skill, hp: skill }),
      pts: whole(),
      wins: whole(),
      losses: whole(),
      rating: whole(0),
      bot: whole(1, 6),
    }),
  ),
  laser: record(
    later({
      c: whole(),
      own: texts,
      gun: text(),
      suit: text(),
      mode: oneOf(['team', 'crystal']),
      wt: oneOf(['rifle', 'pistol']),
      w: whole(),
      l: whole(),
      h: whole(),
    }),
  ),
  race: record(
    later({
      own: texts,
      sel: byVehicle(text()),
      slots: byVehicle(whole(2, 5)),
      turbo: whole(0, 99),
      wins: counts,
      ow: counts,
      /** Bought levels; missing in records from before there were any. */
      pl: counts,
    }),
  ),
});

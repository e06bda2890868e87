import { SUBJECT_IDS } from '../../common/question';
import { listOf, mapOf, oneOf, type Reader, type ReadFields } from '../../common/readers';
import { WIN_LOC } from '../../common/zones';
import { unless, word, words } from './words';

/** A whole number from 0 on. Its fraction is dropped. */
export const count: Reader<number> = value =>
  typeof value === 'number' && value >= 0 && value <= Number.MAX_SAFE_INTEGER ? Math.trunc(value) : undefined;

const amount = unless(0, count);

/** A child's name: a page that has none never speaks to the server. */
export const childName: Reader<string> = value => {
  const name = words(40)(value);
  return name?.trim() ? name : undefined;
};

const giftId: Reader<string> = value =>
  typeof value === 'string' || typeof value === 'number' ? String(value).slice(0, 64) : undefined;

/** Gifts that have arrived: they come with the card. */
export const giftIds = unless([], listOf(giftId, 50));

/** What the child's page tells of its player every two minutes. */
export const CARD = {
  name: childName,
  age: amount,
  hero: word,
  carrots: amount,
  lv: unless({}, mapOf(oneOf(SUBJECT_IDS), count)),
  ver: word,
  plat: unless('web', oneOf(['pc', 'android', 'ios', 'web'])),
  /** First-try answers of the last seven days, and of all days. */
  ws: amount,
  ts: amount,
  /** Medals spent. */
  sm: amount,
  wn: unless({}, mapOf(oneOf(WIN_LOC), count)),
  /** Milliseconds for an answer, 0 before there are enough. */
  sp: amount,
  /** 0: not in the rating. */
  pubr: unless(1, oneOf([0, 1])),
  /** The portrait frame. */
  fr: word,
};
export type Card = ReadFields<typeof CARD>;

import { readLook, readOutfit } from '../../../common/look';
import { flag, later, listOf, mapOf, oneOf, orNull, type Reader, text, whole } from '../../../common/readers';
import { count, counts, record, start, texts, word } from './stored';

export const readGiftId: Reader<string | number> = value =>
  typeof value === 'number' ? value : text()(value);

const readPet = record({
  u: text(),
  l: text(),
  st: start(whole(0, 2), 0),
  xp: count,
  days: count,
  fed: count,
  pl: count,
  dk: word,
  gift: word,
  cd: word,
  t: count,
  ...later({ food: whole(0, 100), joy: whole(0, 100) }),
});

const readNursery = record({
  pets: start(listOf(readPet), []),
  egg: start(flag, false),
  star: count,
  streak: start(record({ n: count, last: word, freeze: start(whole(0, 1), 1), fw: word }), {}),
  d: start(
    orNull(
      record({
        day: word,
        feeds: count,
        plays: count,
        gifts: count,
        island: count,
        claimed: start(texts, []),
        chest: count,
        sclaim: count,
      }),
    ),
    null,
  ),
});

/** Medals, and what the child bought, wears and keeps. */
export const SHOP = {
  carrots: count,
  owned: start(texts, []),
  outfit: start(readOutfit, {}),
  ...later({
    spent: whole(),
    /** Clothes: category, colon, id. */
    wardrobe: texts,
    look: readLook,
    skin: orNull(text()),
    skinsOwned: texts,
    skinMig: oneOf([1]),
    perks: texts,
    /** `x2`: when the doubled base income ends, in ms since the epoch. */
    boosts: record(later({ x2: whole() })),
    companion: orNull(text()),
    compsOwned: texts,
    /** Lent companions: until when, and whether the child had owned them before. */
    tempComp: mapOf(text(), record({ u: whole(), had: start(flag, false) })),
    blocksOwned: texts,
    gear: texts,
    frame: text(),
    /** `until` in ms since the epoch; 0 for ever. */
    frames: listOf(record({ id: text(), until: whole() })),
    furn: texts,
    furnStock: counts,
    nu: readNursery,
    giftInbox: listOf(record({ t: count, text: text() })),
    giftsDone: listOf(readGiftId),
    giftAck: listOf(readGiftId),
  }),
};

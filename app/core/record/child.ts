import { HERO_IDS } from '../../../common/heroes';
import {
  decimal,
  flag,
  later,
  listOf,
  oneOf,
  orNull,
  type Read,
  text,
  textLike,
  whole,
} from '../../../common/readers';
import { SOUND } from '../../../common/sound';
import { count, record, start, texts, word } from './stored';

/** A picture as data text, of any length, or a drawing reference of the host program. */
const picture = text(Number.POSITIVE_INFINITY);

const readAlbumEntry = record({ img: picture, t: word, d: word });
export type AlbumEntry = Read<typeof readAlbumEntry>;

const readSettings = record({
  tts: start(flag, true),
  rate: start(decimal(), 0.9),
  /** Font size of the reader in pixels. */
  fs: start(whole(20, 44), 28),
  ...later({
    voice: oneOf(['neural', 'system']),
    snd: record(later(SOUND)),
    cloud: flag,
    cloudSave: flag,
    ratingPub: flag,
    pubWorld: flag,
  }),
});

/** Who the child is, what it drew and how it likes the game. */
export const CHILD = {
  name: word,
  avatar: start(orNull(picture), null),
  onboarded: start(flag, false),
  age: start(orNull(whole(0, 17)), null),
  gender: start(orNull(oneOf(['f', 'm'])), null),
  hero: start(orNull(oneOf(HERO_IDS)), null),
  gallery: start(listOf(readAlbumEntry), []),
  /** Bought colours and stickers of the drawing pad. */
  unlocked: start(texts, []),
  settings: start(readSettings, {}),
  ...later({
    birth: textLike(/^\d{4}-\d\d-\d\d$/),
    /** The name that other players see, given by the server. */
    pubName: orNull(text()),
    /** Recovery code, and when the last copy was saved on the server. */
    cloud: record({ code: text(), at: count }),
    /** When the child last did something (ms since the epoch), on whichever device. */
    played: whole(),
    coopMode: oneOf(['solo', 'code', 'wifi']),
  }),
};

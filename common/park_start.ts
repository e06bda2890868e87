import { flag, orElse, recordOf, whole } from './readers';

/** What a visit of the amusement park begins with. */
export const readParkStart = recordOf({
  tokens: orElse(whole(0), 0),
  /** The level in mathematics. */
  lvl: orElse(whole(1, 12), 3),
  /** Today's gift of tokens has just come. */
  gift: orElse(flag, false),
});

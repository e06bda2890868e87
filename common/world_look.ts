import { HERO_IDS } from './heroes';
import { readOutfit } from './look';
import { listOf, mapOf, oneOf, orElse, orNull, type Read, recordOf, text, tupleOf, whole } from './readers';

const id = text(48);
const ids = orElse(listOf(id), []);
const skill = orElse(whole(0, 1000), 0);
const amount = orElse(whole(), 0);

/**
 * What makes the child's hero look and act in the world as it does: a snapshot, never shared with the profile.
 * One field that doesn't fit leaves the others.
 */
export const readWorldLook = recordOf({
  hero: orElse(oneOf(HERO_IDS), 'bunny' as const),
  outfit: orElse(readOutfit, {}),
  skin: orElse(orNull(id), null),
  perks: ids,
  /** When the doubled base income ends, in ms since the epoch; 0 when never bought. */
  x2: amount,
  companion: orElse(orNull(id), null),
  /** Owned companions: id and name. */
  comps: orElse(listOf(tupleOf(id, text(80))), []),
  blocks: ids,
  /** Hand tools, the free axe first. */
  gear: ids,
  /** Chase skills. */
  csk: orElse(recordOf({ run: skill, jump: skill, stealth: skill }), { run: 0, jump: 0, stealth: 0 }),
  /** Furniture ever bought, and how many pieces of each lie in stock. */
  furn: ids,
  furnStock: orElse(mapOf(id, whole(0)), {}),
  medals: amount,
});
export type WorldLook = Read<typeof readWorldLook>;

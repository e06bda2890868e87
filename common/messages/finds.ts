import { listOf, text } from '../readers';
import { type Conversation, flag, list } from './protocol';
import { zone } from './visit';

const ids = list(listOf(text(48), 1000));

/** Crystals and the chest, which lie in every zone. */
export const FINDS = {
  /** Crystals taken today, in all zones, and whether the zone's chest is open. */
  start: { got: ids, chest: flag },
  toGame: { save: { zone, got: ids }, chest: { zone } },
} as const satisfies Conversation;

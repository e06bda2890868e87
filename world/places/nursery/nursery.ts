import type { NurseryInfo } from '../../../common/messages/pets';
import type { MeadowPet } from './meadow_pet';

/** What the meadow shows. The rules and the record stay on the main page. */
export const NUR = {
  info: null as NurseryInfo | null,
  /** By the pets' ids, in the order in which they came. */
  pets: new Map<string, MeadowPet>(),
  /** Opens the menu that the child has before it anew, from the latest news. */
  reopen: null as (() => void) | null,
};

import type { Look, Outfit } from '../look';
import { type AccessoryIn, WARDROBE } from './accessories';

/** Sold no more, but older profiles have them. */
const OLD_HATS = ['cap', 'bow'] as const;
export type AccessoryHat = AccessoryIn<'hat'> | (typeof OLD_HATS)[number];

const isAccessoryHat = (id: string | undefined): id is AccessoryHat =>
  OLD_HATS.some(hat => hat === id) || WARDROBE.some(row => row.slot === 'hat' && row.id === id);

/** The accessory on the head, if it is one that can be worn there. */
export const accessoryHat = ({ hat }: Outfit): AccessoryHat | undefined =>
  isAccessoryHat(hat) ? hat : undefined;

/**
 * A head carries one hat: an accessory takes the place of the look's own, also of the one that belongs to the hero.
 * Glasses go with every hat.
 */
export function lookUnderOutfit(look: Look, outfit: Outfit): Look {
  return accessoryHat(outfit) ? { ...look, hat: '' } : look;
}

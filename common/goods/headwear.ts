import type { Look, Outfit } from '../look';

/** The hats among the accessories. `cap` and `bow` are sold no more, but older profiles have them. */
const ACCESSORY_HATS = [
  'crown',
  'diamondcrown',
  'phoenixcrown',
  'cloudcrown',
  'wizard',
  'magichat',
  'knight',
  'wreath',
  'neptune',
  'phones',
  'cap',
  'bow',
] as const;
export type AccessoryHat = (typeof ACCESSORY_HATS)[number];

/** The accessory on the head, if it is one that can be worn there. */
export const accessoryHat = ({ hat }: Outfit): AccessoryHat | undefined =>
  ACCESSORY_HATS.find(id => id === hat);

/**
 * A head carries one hat: an accessory takes the place of the look's own, also of the one that belongs to the hero.
 * Glasses go with every hat.
 */
export function lookUnderOutfit(look: Look, outfit: Outfit): Look {
  return accessoryHat(outfit) ? { ...look, hat: '' } : look;
}

/*
 * Holds the clothes and colours of every skin, keyed by skin id. `as const` keeps keys and values
 * literal, while `satisfies` checks each row against MadeLook without widening the keys to string.
 * The rows of SKINS take their `look` from here.
 */
import type { MadeLook } from './garments';

/** What each skin lays over the look; an empty hat takes off the hero's own. */
export const SKIN_LOOKS = {
  redsuit: {
    top: 'longsleeve',
    topC: '#E0503C',
    bottom: 'pants',
    bottomC: '#B8352A',
    shoes: 'boots',
    hat: '',
  },
  panda: {
    top: 'hoodie',
    topC: '#FFFFFF',
    bottom: 'pants',
    bottomC: '#26324A',
    shoes: 'sneakers',
    hat: 'pandaEars',
    hatC: '#26324A',
  },
  ninja: {
    top: 'longsleeve',
    topC: '#2B3350',
    bottom: 'pants',
    bottomC: '#2B3350',
    shoes: 'boots',
    hat: 'headband',
    hatC: '#E0503C',
  },
  princess: { top: 'dress', topC: '#F7A8C4', bottom: 'none', shoes: 'ballet', hat: 'tiara', hatC: '#FFC93C' },
  gold: {
    top: 'longsleeve',
    topC: '#FFC93C',
    bottom: 'pants',
    bottomC: '#E0A82E',
    shoes: 'heavy',
    hat: '',
    gloves: '#FFE9A8',
  },
  robot: {
    top: 'uniform',
    topC: '#9CA3AF',
    bottom: 'pants',
    bottomC: '#6B7280',
    shoes: 'heavy',
    hat: 'antenna',
    hatC: '#3B9BE0',
    gloves: '#9CA3AF',
  },
  dragon: {
    top: 'hoodie',
    topC: '#3FA66B',
    bottom: 'pants',
    bottomC: '#2E7D4F',
    shoes: 'boots',
    hat: 'horns',
    hatC: '#FFC93C',
  },
} as const satisfies Record<string, MadeLook>;
/**
 * Follows from the keys above, so renaming a key there is a type error in SKINS and SKIN_G until
 * they use the new id.
 */
export type SkinId = keyof typeof SKIN_LOOKS;

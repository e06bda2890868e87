import type { MadeLook } from '../../common/goods/garments';
import type { HeroId } from '../../common/heroes';
import type { Look } from '../../common/look';
import { byId } from '../../common/records';
import type { FullLook } from './avatar_parts';

const SKIN_TONES = ['#F7D2B6', '#EDB98F', '#C98E62', '#8D5A3B'] as const;
const [LIGHT, TAN] = SKIN_TONES;

/** The princess has clothes of her own. */
export type Dressed = Exclude<HeroId, 'rubi'> | 'director';

/** The full Look of each hero; `director` is the school's, whom no child can choose. The princess has none. */
const HERO_LOOKS = byId<Dressed, MadeLook>({
  bunny: {
    skin: '#FFFFFF',
    eyes: '#8A5CD1',
    hair: 'bunnyEars',
    hairC: '#E8E8F0',
    top: 'hoodie',
    topC: '#8A5CD1',
    bottom: 'pants',
    bottomC: '#8A5CD1',
    shoes: 'sneakers',
  },
  gym: {
    skin: LIGHT,
    eyes: '#2F8CFF',
    hair: 'bun',
    hairC: '#F0C85A',
    top: 'leotard',
    topC: '#2D55F0',
    bottom: 'none',
    shoes: 'ballet',
    slim: true,
    socks: '#FFFFFF',
  },
  cosmo: {
    skin: TAN,
    eyes: '#5B3A1E',
    hair: 'sweep',
    hairC: '#26201C',
    top: 'suit',
    topC: '#F4F6FB',
    bottom: 'pants',
    bottomC: '#F4F6FB',
    shoes: 'heavy',
    hat: 'space',
    gloves: '#E6EEF5',
  },
  soccer: {
    skin: LIGHT,
    eyes: '#7A4A1E',
    hair: 'spiky',
    hairC: '#7A5232',
    top: 'jersey',
    topC: '#2E9E4F',
    bottom: 'shorts',
    bottomC: '#FFFFFF',
    shoes: 'cleats',
    socks: '#2E9E4F',
  },
  fire: {
    skin: LIGHT,
    eyes: '#C0601E',
    hair: 'short',
    hairC: '#D9481E',
    top: 'coat',
    topC: '#D9B65C',
    bottom: 'pants',
    bottomC: '#D9B65C',
    shoes: 'boots',
    hat: 'fire',
    gloves: '#26324A',
  },
  director: {
    skin: LIGHT,
    eyes: '#3A2A1A',
    hair: 'short',
    hairC: '#9AA0A8',
    top: 'jacket',
    topC: '#3B4252',
    bottom: 'pants',
    bottomC: '#2C303B',
    shoes: 'boots',
    beard: 'goatee',
    beardC: '#9AA0A8',
  },
  police: {
    skin: TAN,
    eyes: '#5B3A1E',
    hair: 'short',
    hairC: '#5A3A20',
    top: 'uniform',
    topC: '#2F7FE0',
    bottom: 'pants',
    bottomC: '#14213D',
    shoes: 'boots',
    hat: 'police',
    hatC: '#2F7FE0',
  },
});

/** The preset of a hero; whoever has none gets that of the bunny. */
export function heroLook(hero: string): Look {
  return HERO_LOOKS.get(hero) ?? HERO_LOOKS.get('bunny')!;
}

const DEFAULTS = {
  skin: LIGHT,
  eyes: '#5B3A1E',
  hair: 'short',
  hairC: '#6B4226',
  top: 'tshirt',
  topC: '#3B9BE0',
  bottom: 'jeans',
  bottomC: '#3C5A8C',
  shoes: 'sneakers',
  hatC: '#E0503C',
} as const satisfies MadeLook;
const DEFAULT_COLORS = ['skin', 'eyes', 'hairC', 'topC', 'bottomC', 'hatC'] as const;

function isColor(value: unknown): value is string {
  return typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value);
}

/**
 * Fills in what a Look leaves out. Looks of other players come from outside: what is no colour takes its default,
 * and socks and gloves without one are not worn.
 */
export function fullLook(look: Look): FullLook {
  const full: FullLook = { ...DEFAULTS, slim: false, ...look };
  for (const key of DEFAULT_COLORS) if (!isColor(full[key])) full[key] = DEFAULTS[key];
  for (const key of ['socks', 'gloves', 'beardC'] as const) if (!isColor(full[key])) delete full[key];
  return full;
}

import type { SkinId } from '../../common/goods/skin_looks';
import { byId } from '../../common/records';

/** Skins as the world shows them. Heroes with bones take only the colours of body, legs and skin from here. */
export interface HeroSkin {
  body: string;
  legs: string;
  arms?: string;
  skin?: string;
  ear?: string;
  band?: string;
  extras?: 'tiara' | 'shiny' | 'antenna' | 'dragon';
}

const INK = '#26324A';
const NIGHT = '#2B3350';

export const BLOCK_HERO_SKINS = byId<SkinId, HeroSkin>({
  redsuit: { body: '#E0503C', legs: '#B8352A' },
  panda: { body: '#FFFFFF', legs: INK, arms: INK, ear: INK },
  ninja: { body: NIGHT, legs: NIGHT, arms: NIGHT, band: '#E0503C' },
  princess: { body: '#F7A8C4', legs: '#FFFFFF', extras: 'tiara' },
  gold: { body: '#FFC93C', legs: '#E8B020', arms: '#FFC93C', extras: 'shiny' },
  robot: { body: '#9CA3AF', legs: '#7A8396', arms: '#9CA3AF', skin: '#C9D0DE', extras: 'antenna' },
  dragon: { body: '#3FA66B', legs: '#2E8B57', arms: '#3FA66B', extras: 'dragon' },
});

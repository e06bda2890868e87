import type { HeroId } from '../../common/heroes';
import type { Outfit } from '../../common/look';

/** Who plays here, as the main page told it. */
export interface OwnProfile {
  /** The public name, which others see. */
  name: string;
  hero: HeroId;
  outfit: Outfit;
  skin: string | null;
  perks: string[];
  /** Until when (wall clock, ms) the base earns double; 0 for never. */
  x2: number;
  companion: string | null;
  /** Special block kinds the child owns. */
  blocks: string[];
}

export let ME: OwnProfile = newProfile();

export function newProfile(): OwnProfile {
  return {
    name: 'Игрок',
    hero: 'bunny',
    outfit: {},
    skin: null,
    perks: [],
    x2: 0,
    companion: null,
    blocks: [],
  };
}

export function setMe(profile: OwnProfile): void {
  ME = profile;
}

/** A perk is bought, or comes with something worn. */
export function hasPerk(id: string): boolean {
  const { perks, outfit } = ME;
  if (perks.includes(id)) return true;
  if (id === 'double' || id === 'glider')
    return outfit.back === 'goldwings' || outfit.back === 'rainbowwings';
  return id === 'magnet' && outfit.neck === 'heroamulet';
}

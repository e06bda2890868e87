import type { WorldLook } from '../../common/world_look';

type Shown = Pick<WorldLook, 'hero' | 'outfit' | 'skin' | 'perks' | 'x2' | 'companion' | 'blocks'>;

/** Who plays here, as the main page told it. */
export interface OwnProfile extends Shown {
  /** The public name, which others see. */
  name: string;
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

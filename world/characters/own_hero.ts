import { scene } from '../core/graphics';
import { disposeHero } from './avatar';
import type { Avatar } from './avatar_parts';

/** The figure of the child who plays here. A new look replaces it whole. */
export let heroAvatar: Avatar;

export function setHeroAvatar(avatar: Avatar): void {
  if (heroAvatar) disposeHero(heroAvatar);
  heroAvatar = avatar;
  scene.add(avatar.g);
}

import type { WorldLook } from '../../common/world_look';
import { scene } from '../core/graphics';
import { ME, setMe } from '../core/me';
import { disposeHero } from './avatar';
import type { Avatar } from './avatar_parts';
import { buildHero } from './hero_model';
import { callCompanion } from './riding/companion';

/** The figure of the child who plays here. A new look replaces it whole. */
export let heroAvatar: Avatar;

export function setHeroAvatar(avatar: Avatar): void {
  if (heroAvatar) disposeHero(heroAvatar);
  heroAvatar = avatar;
  scene.add(avatar.g);
}

let isLeftOut = false;

/** Leaves the own hero out of the picture, also one that was built anew: call it every frame. */
export function leaveHeroOut(on: boolean): void {
  if (on || isLeftOut) heroAvatar.g.visible = !on;
  isLeftOut = on;
}

/** Shows the child's hero as `ME` has it now. */
export function rebuildHero(): void {
  const { position, rotation } = heroAvatar.g;
  const avatar = buildHero(ME.hero, ME.outfit, ME.skin);
  avatar.g.position.copy(position);
  avatar.g.rotation.copy(rotation);
  setHeroAvatar(avatar);
}

/** Takes over what the child wears and owns. The name is not part of a look. */
export function applyLook(look: WorldLook): void {
  setMe({ ...look, name: ME.name });
  rebuildHero();
  callCompanion();
}

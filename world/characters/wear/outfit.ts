import { Group, type Object3D } from 'three';
import { accessoryHat } from '../../../common/goods/headwear';
import type { Outfit } from '../../../common/look';
import type { GearParts, Replaced } from '../avatar_parts';
import { attachAura } from './gear_aura';
import { GEAR_BACK } from './gear_back';
import { BOOTS, GEAR_FEET } from './gear_feet';
import { GEAR_GLASSES } from './gear_glasses';
import { GEAR_HATS } from './gear_hats';
import { GEAR_NECK } from './gear_neck';
import { ACCESSORY_SEATS, seatHat } from './hat_seat';

/** The chest of the body with bones is rounder than that of the blocky hero. */
const CHEST_DEPTH = 1.35;

function attachHeadwear(headwear: Object3D, parts: GearParts, outfit: Outfit, hair: string): void {
  const hat = accessoryHat(outfit);
  if (hat) {
    const node = seatHat(ACCESSORY_SEATS[hat], hair);
    headwear.add(node);
    GEAR_HATS[hat](node, parts);
  }
  GEAR_GLASSES.get(outfit.glasses ?? '')?.(headwear, parts);
}

function attachBodyGear(torso: Object3D, parts: GearParts, { neck, back, feet }: Outfit): void {
  const chest = new Group();
  chest.scale.z = CHEST_DEPTH;
  torso.add(chest);
  GEAR_NECK.get(neck ?? '')?.(chest, parts);
  GEAR_BACK.get(back ?? '')?.(torso, parts);
  GEAR_FEET.get(feet ?? '')?.(torso, parts);
}

/** What a look leaves out because an accessory comes in its place. */
export const replacedBy = (outfit: Outfit): Replaced => ({
  hat: accessoryHat(outfit),
  back: GEAR_BACK.has(outfit.back ?? ''),
  shoes: BOOTS.has(outfit.feet ?? ''),
});

/**
 * Puts the worn accessories on a hero with bones. All are modelled to the measures of the blocky hero, and the anchors
 * shrink them: `torso` has the ground at 0 and the neck at 1.4, `headwear` its origin in the middle of the head.
 * Hats sit on the given `hair`. Whatever the tables do not know shows nothing.
 */
export function attachOutfit(
  torso: Object3D,
  headwear: Object3D,
  parts: GearParts,
  outfit: Outfit,
  hair = '',
): void {
  attachHeadwear(headwear, parts, outfit, hair);
  attachBodyGear(torso, parts, outfit);
  if (outfit.aura) attachAura(torso, parts, outfit.aura);
}

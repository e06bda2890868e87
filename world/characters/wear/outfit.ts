import { Group, type Object3D } from 'three';
import type { Outfit } from '../../../common/look';
import type { GearParts } from '../avatar_parts';
import { attachAura } from './gear_aura';
import { GEAR_BACK } from './gear_back';
import { GEAR_FEET } from './gear_feet';
import { GEAR_GLASSES } from './gear_glasses';
import { GEAR_HATS } from './gear_hats';
import { GEAR_NECK } from './gear_neck';

/** The chest of the body with bones is rounder than that of the blocky hero. */
const CHEST_DEPTH = 1.35;

function attachHeadwear(headwear: Object3D, parts: GearParts, { hat, glasses }: Outfit): void {
  GEAR_HATS.get(hat ?? '')?.(headwear, parts);
  GEAR_GLASSES.get(glasses ?? '')?.(headwear, parts);
}

function attachBodyGear(torso: Object3D, parts: GearParts, { neck, back, feet }: Outfit): void {
  const chest = new Group();
  chest.scale.z = CHEST_DEPTH;
  torso.add(chest);
  GEAR_NECK.get(neck ?? '')?.(chest, parts);
  GEAR_BACK.get(back ?? '')?.(torso, parts);
  GEAR_FEET.get(feet ?? '')?.(torso, parts);
}

/**
 * Puts the worn accessories on a hero with bones. All are modelled to the measures of the blocky hero, and the anchors
 * shrink them: `torso` has the ground at 0 and the neck at 1.4, `headwear` its origin in the middle of the head.
 * Whatever the tables do not know shows nothing.
 */
export function attachOutfit(torso: Object3D, headwear: Object3D, parts: GearParts, outfit: Outfit): void {
  attachHeadwear(headwear, parts, outfit);
  attachBodyGear(torso, parts, outfit);
  if (outfit.aura) attachAura(torso, parts, outfit.aura);
}

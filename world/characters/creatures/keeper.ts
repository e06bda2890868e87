/*
 * Builds a character for a fixed place and can turn it towards the player. The boxes and the name
 * label go into one group, which attachPetModel then takes over for the real model. Turning is a
 * separate step that acts once per call, so a keeper follows the player only if faceHero is called
 * again and again.
 */
import { Group } from 'three';
import { isNearOnMap } from '../../core/near';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { bothSides, litBoxes } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { attachPetModel } from './attach';
import type { Creature } from './creature';
import type { CreatureDef } from './looks';

/** Someone who lives there, standing at a place with a name above; boxes until the model comes. */
export function makeKeeper(
  { x, y, z }: Point,
  name: string,
  nameAt: number,
  def: CreatureDef,
  nameWidth = 4.8,
): Creature {
  const keeper: Creature = new Group();
  const { h, tint } = def;
  const label = makeLabelSprite(name);
  label.position.y = nameAt;
  label.scale.set(nameWidth, nameWidth / 8, 1);
  // Shares of the height: at h 2 the eyes sit 1.3 up and 0.7 forward, level with the front of the
  // body.
  const eye = {
    size: [0.12 * h, 0.16 * h, 0.04],
    at: [0.16 * h, 0.65 * h, 0.35 * h],
    color: '#26324A',
  } as const;
  const body = {
    size: [0.7 * h, 0.8 * h, 0.7 * h],
    at: [0, 0.45 * h, 0],
    ...(tint && { color: tint }),
  } as const;
  keeper.add(litBoxes([body, ...bothSides(eye)]), label);
  keeper.position.set(x, y, z);
  return attachPetModel(keeper, def, 'npc');
}

/**
 * Angle 0 looks along +z, hence x before z in atan2: a hero due +x gives a quarter turn. Beyond
 * the reach the last heading stays.
 */
export function faceHero({ position: { x, z }, rotation }: Creature, reach = Math.sqrt(200)): void {
  if (isNearOnMap(x, z, reach)) rotation.y = Math.atan2(P.pos.x - x, P.pos.z - z);
}

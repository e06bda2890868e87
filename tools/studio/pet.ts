import { type Group, Vector3 } from 'three';
import { prepareLook } from '../../world/characters/creatures/dressed_model';
import { instantiatePetModel } from '../../world/characters/creatures/instantiate';
import type { CreatureDef } from '../../world/characters/creatures/looks';
import { parsePetModel } from '../../world/characters/creatures/parse_model';
import { chooseGraphicsLevel } from '../../world/core/graphics';
import { closeIn, lightAsInTheWorld, photograph, stage } from './paper';

/** Half from its left and a little from above: the face and the back are both seen. */
const VIEWPOINT = [0.5, 0.3, 1] as const;
/** Those whose best side is another one. */
const BEST_SIDES: Readonly<Record<string, readonly [x: number, y: number, z: number]>> = {
  // Shows the hooked beak, the flames of a wing and the train.
  phoenix: [0.6, 0.3, 1],
};

/** As it stands when nothing happens. */
export async function standing(def: CreatureDef): Promise<Group> {
  const parsed = await parsePetModel(def.m);
  await prepareLook(parsed, def);
  const { pivot, acts, mixer } = instantiatePetModel(parsed, def);
  acts.get('idle')?.play();
  mixer.update(0.3);
  return pivot;
}

/** A creature alone, seen from where it looks best or from a direction. */
export async function petPicture(
  def: CreatureDef,
  side: number,
  from: readonly [x: number, y: number, z: number] = BEST_SIDES[def.role ?? ''] ?? VIEWPOINT,
): Promise<string> {
  chooseGraphicsLevel('2');
  lightAsInTheWorld();
  // In full light the pale parts of flames lose their colour.
  if (def.fire) stage.renderer.toneMappingExposure = 1.2;
  const pet = await standing(def);
  stage.scene.add(pet);
  closeIn(pet, new Vector3(...from), 1.04);
  const photo = photograph(side);
  pet.removeFromParent();
  return photo;
}

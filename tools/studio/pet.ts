import { Vector3 } from 'three';
import { prepareLook } from '../../world/characters/creatures/dressed_model';
import { instantiatePetModel } from '../../world/characters/creatures/instantiate';
import type { CreatureDef } from '../../world/characters/creatures/looks';
import { parsePetModel } from '../../world/characters/creatures/parse_model';
import { chooseGraphicsLevel } from '../../world/core/graphics';
import { closeIn, lightAsInTheWorld, photograph, stage } from './paper';

/** Half from its left and a little from above: the face and the back are both seen. */
const VIEWPOINT = new Vector3(0.5, 0.3, 1);

/** A creature alone, as it stands when nothing happens. */
export async function petPicture(def: CreatureDef, side: number): Promise<string> {
  chooseGraphicsLevel('2');
  lightAsInTheWorld();
  // In full light the pale parts of flames lose their colour.
  if (def.fire) stage.renderer.toneMappingExposure = 1.05;
  const parsed = await parsePetModel(def.m);
  await prepareLook(parsed, def);
  const { pivot, acts, mixer } = instantiatePetModel(parsed, def);
  acts.get('idle')?.play();
  mixer.update(0.3);
  stage.scene.add(pivot);
  closeIn(pivot, VIEWPOINT, 1.04);
  const photo = photograph(side);
  pivot.removeFromParent();
  return photo;
}

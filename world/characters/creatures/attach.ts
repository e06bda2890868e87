/*
 * Puts an animated model in the place of a creature's boxes without making the caller wait. The
 * object comes back at once, while the model is parsed, its look prepared and a frame of its own
 * awaited; only then are the boxes hidden and `userData` filled in. Joining `PET3D.live` comes
 * last, when the model is in place.
 */
import { Object3D, Sprite, Vector3 } from 'three';
import { MODEL_NAMES } from '../../../common/creature_models';
import { GFX } from '../../core/graphics';
import { markFigure } from '../../drawing/figures';
import { playModelClip } from './clips';
import type { Creature } from './creature';
import { prepareLook } from './dressed_model';
import { instantiatePetModel } from './instantiate';
import type { CreatureDef } from './looks';
import { MOUNT_DEFS, type MountDef } from './mounts';
import { parsePetModel } from './parse_model';
import { PET3D } from './pet3d';
import { ownFrame } from './turns';

const mounts: ReadonlyMap<string, MountDef> = new Map(Object.entries(MOUNT_DEFS));

/**
 * Sends for a model, which takes the place of the object's boxes when it comes; what the object gets after this stays.
 * `key` tells what it is for.
 */
export function attachPetModel<T extends Creature>(object: T, def: CreatureDef, key: string): T {
  const isModelled = MODEL_NAMES.includes(def.m);
  markFigure(object, def.h + (def.lift ?? 0));
  if (GFX > 0 && isModelled)
    bringModel(object, boxesOf(object), def, key).catch(error =>
      console.warn('модель', def.m, error.message),
    );
  return object;
}

/**
 * Sprites are left out, so a name or title stays visible when the boxes are hidden.
 */
const boxesOf = (object: Creature) => object.children.filter(child => !(child instanceof Sprite));

async function bringModel(
  object: Creature,
  boxes: readonly Object3D[],
  def: CreatureDef,
  key: string,
): Promise<void> {
  const parsed = await parsePetModel(def.m);
  await prepareLook(parsed, def);
  await ownFrame();
  const { userData } = object;
  // Two requests for one object may wait side by side. The first to get here wins, and nothing is
  // awaited from here on, so no second model can slip in.
  if (userData.model) return;
  const model = instantiatePetModel(parsed, def);
  for (const box of boxes) box.visible = false;
  object.add(model.pivot);
  const mount = mounts.get(key);
  if (mount) {
    // In heights of the creature, whatever units its model is made in.
    const [left, right] = mount.grips.map(at => {
      const grip = new Object3D();
      // The pivot's scale applies to its children, so it is divided out first.
      grip.position.copy(new Vector3(...at).multiplyScalar(def.h / model.pivot.scale.x));
      model.pivot.add(grip);
      return grip;
    });
    userData.grips = [left!, right!];
  }
  Object.assign(userData, { model, def, last: object.position.clone(), spd: 0 });
  PET3D.live.add(object);
  playModelClip(model, 'idle');
}

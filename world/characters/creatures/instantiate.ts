import { AnimationMixer, Group, type Object3D, SkinnedMesh, Vector3 } from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import type { CreatureModel } from './creature';
import { dressModel } from './dressed_model';
import { findWings } from './horse_magic';
import type { CreatureDef } from './looks';
import type { ParsedModel } from './pet3d';

const size = new Vector3();
const center = new Vector3();

/** A copy with bones of its own, as tall as the creature and standing on its ground point. */
export function instantiatePetModel(parsed: ParsedModel, def: CreatureDef): CreatureModel {
  const root = clone(dressModel(parsed, def));
  const { box, animations } = parsed;
  box.getSize(size);
  box.getCenter(center);
  root.position.set(-center.x, -box.min.y, -center.z);
  const pivot = new Group();
  pivot.scale.setScalar(def.h / Math.max(0.001, size.y));
  pivot.position.y = def.lift ?? 0;
  pivot.add(root);
  const mixer = new AnimationMixer(root);
  const acts = new Map(animations.map(clip => [clip.name, mixer.clipAction(clip)]));
  return { pivot, mixer, acts, root, skins: skinsOf(root), wingG: findWings(root), cur: null, once: null };
}

/** The skins of a copy, hung on one set of bones, which is then worked out once a frame. */
function skinsOf(root: Object3D): SkinnedMesh[] {
  const skins: SkinnedMesh[] = [];
  root.traverse(node => {
    if (node instanceof SkinnedMesh) skins.push(node);
  });
  for (const skin of skins) skin.skeleton = skins[0]!.skeleton;
  return skins;
}

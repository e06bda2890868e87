import { type Object3D, SkinnedMesh, Sphere } from 'three';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { camera, GFX, renderer, scene } from '../../core/graphics';
import { growHorn, growWings } from './horse_magic';
import type { CreatureDef } from './looks';
import { paintKey, petMaterial } from './paint';
import type { ParsedModel } from './pet3d';
import { ownFrame } from './turns';

const models = new Map<string, Object3D>();
const prepared = new Map<string, Promise<void>>();

const lookKey = (def: CreatureDef) => JSON.stringify([paintKey(def), def.role, def.horn, def.wings]);

/** A model in the colours of a creature and with what grows on it, to be copied for each one that looks so. */
export function dressModel(parsed: ParsedModel, def: CreatureDef): Object3D {
  const key = lookKey(def);
  const model = models.get(key) ?? dress(parsed, def);
  models.set(key, model);
  return model;
}

/** Has the graphics card ready before the first one of a look is seen. */
export function prepareLook(parsed: ParsedModel, def: CreatureDef): Promise<void> {
  const key = lookKey(def);
  const ready = prepared.get(key) ?? prepare(parsed, def);
  prepared.set(key, ready);
  return ready;
}

async function prepare(parsed: ParsedModel, def: CreatureDef): Promise<void> {
  await ownFrame();
  const model = dressModel(parsed, def);
  // The studio draws with a renderer of its own.
  if (renderer) await renderer.compileAsync(model, camera, scene);
}

function dropOtherRoles(model: Object3D, role: string): void {
  const others: SkinnedMesh[] = [];
  model.traverse(node => {
    if (!(node instanceof SkinnedMesh)) return;
    const { roles } = node.material.userData;
    if (roles && !roles.includes(role)) others.push(node);
  });
  for (const other of others) other.removeFromParent();
}

function dress({ scene: source, box }: ParsedModel, def: CreatureDef): Object3D {
  const model = clone(source);
  dropOtherRoles(model, def.role ?? 'usual');
  model.traverse(node => {
    if (!(node instanceof SkinnedMesh)) return;
    node.material = petMaterial(node.material, def);
    node.castShadow = GFX > 0;
    node.frustumCulled = false;
    // Else the renderer works it out for each copy, corner by corner.
    node.boundingSphere = box.getBoundingSphere(new Sphere());
    // Else the renderer looks among the bones for something to draw; only a horn hangs there.
    node.skeleton.bones[0]!.visible = def.horn === true;
  });
  model.updateMatrixWorld(true);
  if (def.horn) growHorn(model);
  if (def.wings) growWings(model);
  return model;
}

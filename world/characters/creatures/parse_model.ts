/*
 * Turns a model's document into a scene, its clips and its box at rest, keeping the promise for
 * each name in PET3D.cache.
 */
import { Box3, type Object3D, SkinnedMesh } from 'three';
import { modelDocument } from './model_files';
import { type ParsedModel, PET3D } from './pet3d';
import { ownFrame } from './turns';

/** Every model is parsed once and then copied. */
export function parsePetModel(name: string): Promise<ParsedModel> {
  let parsed = PET3D.cache.get(name);
  if (!parsed) {
    parsed = parse(name);
    // Stored before it settles, so creatures that ask at the same moment share one parse. A
    // rejected promise stays too, and later calls get the same failure.
    PET3D.cache.set(name, parsed);
  }
  return parsed;
}

async function parse(name: string): Promise<ParsedModel> {
  const document = await modelDocument(name);
  const { GLTFLoader } = await import('three/addons/loaders/GLTFLoader.js');
  PET3D.loader ??= new GLTFLoader();
  await ownFrame();
  const { scene, animations } = await PET3D.loader.parseAsync(JSON.stringify(document), '');
  return { scene, animations, box: boxAtRest(scene) };
}

function boxAtRest(scene: Object3D): Box3 {
  scene.updateMatrixWorld(true);
  scene.traverse(node => {
    if (node instanceof SkinnedMesh) node.skeleton.update();
  });
  // `true` measures vertex by vertex in the pose of the bones, which is why the world matrices are
  // brought up to date first.
  return new Box3().setFromObject(scene, true);
}

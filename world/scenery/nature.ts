import {
  BufferGeometry,
  Float32BufferAttribute,
  InstancedMesh,
  Matrix4,
  MeshDepthMaterial,
  MeshLambertMaterial,
  Quaternion,
  Vector3,
} from 'three';
import { scene } from '../core/graphics';
import { NATURE_KIT } from './nature_kit';
import { scatterNature } from './nature_scatter';
import type { Placement } from './nature_sower';

/** Metres to a unit of the kit, by how a model's name begins. The first that fits holds. */
const DECOR_SCALE = [
  ['flower', 2.4],
  ['grass', 2.6],
  ['plant', 3],
  ['mushroom', 3],
  ['rock_small', 3],
  ['rock_large', 2.4],
  ['stump', 3],
  ['log', 3],
  ['crop', 2.6],
  ['lily', 3],
  ['tree_palm', 4.4],
  ['tree_pine', 4.6],
  ['tree', 4.4],
  ['fence', 3],
  ['campfire', 3],
  ['tent', 4],
] as const;

const UP = new Vector3(0, 1, 0);

/** Dresses the zone with small plants, stones and trees. Called once, when all that they keep away from stands. */
export function decorScatter(...zone: Parameters<typeof scatterNature>): void {
  decorInstances(scatterNature(...zone));
}

/** Draws each model at all its places in one go. What the kit lacks is left out. */
function decorInstances(placements: readonly Placement[]): void {
  const material = new MeshLambertMaterial({ vertexColors: true });
  const shadow = new MeshDepthMaterial();
  for (const name of new Set(placements.map(([model]) => model))) {
    const model = NATURE_KIT.models.get(name);
    if (!model) continue;
    const places = placements.filter(([other]) => other === name);
    const unit = decorScaleOf(name);
    const mesh = new InstancedMesh(decorGeometry(name), material, places.length);
    places.forEach(([, x, y, z, turn, size], i) => {
      const turned = new Quaternion().setFromAxisAngle(UP, turn);
      mesh.setMatrixAt(
        i,
        new Matrix4().compose(new Vector3(x, y, z), turned, new Vector3().setScalar(unit * size)),
      );
    });
    mesh.castShadow = model.h * unit > 2;
    mesh.customDepthMaterial = shadow;
    mesh.receiveShadow = true;
    mesh.frustumCulled = false;
    mesh.matrixAutoUpdate = false;
    scene.add(mesh);
  }
}

function decorScaleOf(name: string): number {
  return DECOR_SCALE.find(([start]) => name.startsWith(start))?.[1] ?? 3;
}

export function decorGeometry(name: string): BufferGeometry {
  const { p, n, c } = NATURE_KIT.models.get(name)!;
  const geometry = new BufferGeometry();
  geometry.setAttribute('position', new Float32BufferAttribute(p, 3));
  geometry.setAttribute('normal', new Float32BufferAttribute(n, 3));
  // The renderer reckons in linear light.
  const linear = c.map(part => part ** 2.2);
  geometry.setAttribute('color', new Float32BufferAttribute(linear, 3));
  geometry.computeBoundingSphere();
  return geometry;
}

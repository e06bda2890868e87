import { type Material, Mesh, MeshBasicMaterial, type Object3D, Vector3 } from 'three';
import { OUTLINE_MATERIAL } from '../world/characters/outline_shells';

const SMALLEST_OUTLINED = 0.07;
const WIDTH = 0.018;

const isPlain = (paint: Material | Material[]) =>
  !Array.isArray(paint) && !paint.transparent && !(paint instanceof MeshBasicMaterial);

/** Gives a dark rim to the opaque meshes that baking has left without one. */
export function addOutlines(group: Object3D): void {
  const bare: Mesh[] = [];
  group.traverse(node => {
    if (node instanceof Mesh && !node.userData['ol'] && isPlain(node.material)) bare.push(node);
  });
  const size = new Vector3();
  for (const mesh of bare) {
    mesh.geometry.boundingBox ?? mesh.geometry.computeBoundingBox();
    mesh.geometry.boundingBox!.getSize(size).multiply(mesh.scale);
    if (Math.max(size.x, size.y, size.z) < SMALLEST_OUTLINED) continue;
    const shell = new Mesh(mesh.geometry, OUTLINE_MATERIAL);
    const grown = (length: number) => 1 + WIDTH / Math.max(length, 0.03);
    shell.scale.set(grown(size.x), grown(size.y), grown(size.z));
    shell.userData['ol'] = true;
    mesh.add(shell);
  }
}

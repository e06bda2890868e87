import { BackSide, type Material, Mesh, MeshBasicMaterial, type Object3D, Vector3 } from 'three';
import { OUTLINE_COLOR } from './toon';

export const OUTLINE_MATERIAL = new MeshBasicMaterial({
  color: OUTLINE_COLOR,
  side: BackSide,
  toneMapped: false,
});
OUTLINE_MATERIAL.userData['shared'] = true;

const WIDTH = 0.035;
/** Beads and studs below this size get no outline. */
const SMALLEST = 0.09;

/** Gives every solid piece of a model a dark rim. Pieces flagged `outline` have one or shall have none. */
export function addOutlineShells(model: Object3D): void {
  const pieces: Mesh[] = [];
  model.traverse(node => {
    if (!(node instanceof Mesh) || node.userData['outline']) return;
    const material = node.material as Material;
    if (!material.transparent && !(material instanceof MeshBasicMaterial)) pieces.push(node);
  });
  const size = new Vector3();
  for (const piece of pieces) {
    piece.geometry.computeBoundingBox();
    piece.geometry.boundingBox!.getSize(size);
    if (Math.max(size.x, size.y, size.z) < SMALLEST) continue;
    const shell = new Mesh(piece.geometry, OUTLINE_MATERIAL);
    const widen = (side: number) => 1 + WIDTH / Math.max(side, 0.04);
    shell.scale.set(widen(size.x), widen(size.y), widen(size.z));
    shell.userData['outline'] = true;
    piece.add(shell);
  }
}

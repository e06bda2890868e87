import {
  type Bone,
  BufferAttribute,
  BufferGeometry,
  type Material,
  Matrix4,
  Mesh,
  type Object3D,
  Skeleton,
  SkinnedMesh,
  Sphere,
  Vector3,
} from 'three';
import type { Avatar } from './avatar_parts';

const STILL = new Matrix4();
/** Reaches around a hero in every pose. */
const AROUND = new Sphere(new Vector3(0, 0.9, 0), 1.6);

/**
 * Draws the pieces on a hero's bones at once, a draw for each material instead of one for each bone. Whoever shows many
 * heroes calls it right after building one; the pieces can no longer be told apart.
 */
export function wearAsOneSkin({ g, parts }: Avatar): void {
  if (!parts.bones) return;
  const bones = Object.values<Bone>(parts.bones);
  const pieces = new Map<Material, Mesh[]>();
  for (const bone of bones)
    for (const piece of bone.children)
      if (piece instanceof Mesh && !(piece instanceof SkinnedMesh) && piece.userData['outline'])
        pieces.set(piece.material, [...(pieces.get(piece.material) ?? []), piece]);

  // The pieces lie in the frames of their bones already.
  const skeleton = new Skeleton(
    bones,
    bones.map(() => STILL),
  );
  for (const [material, meshes] of pieces) {
    if (meshes.length < 2) continue;
    const skin = new SkinnedMesh(sew(meshes, bones), material);
    skin.userData = { ...meshes[0]!.userData };
    skin.boundingSphere = AROUND;
    g.add(skin);
    skin.bind(skeleton, STILL);
    for (const mesh of meshes) {
      mesh.removeFromParent();
      mesh.geometry.dispose();
    }
  }
}

/** One geometry of the pieces, each vertex on the bone of its piece. */
function sew(pieces: readonly Mesh[], bones: readonly Object3D[]): BufferGeometry {
  const sizes = pieces.map(({ geometry }) => geometry.getAttribute('position').count);
  const size = sizes.reduce((sum, count) => sum + count, 0);
  const sewn = new BufferGeometry();
  for (const name of ['position', 'normal', 'color']) {
    if (!pieces[0]!.geometry.hasAttribute(name)) continue;
    const values = new Float32Array(3 * size);
    let at = 0;
    for (const { geometry } of pieces) {
      const { array } = geometry.getAttribute(name);
      values.set(array, at);
      at += array.length;
    }
    sewn.setAttribute(name, new BufferAttribute(values, 3));
  }

  const order = pieces.map(({ geometry }) => geometry.index!.array);
  const corners = new Uint32Array(order.reduce((sum, { length }) => sum + length, 0));
  const skinIndex = new Uint8Array(4 * size);
  const skinWeight = new Float32Array(4 * size);
  let vertex = 0;
  let corner = 0;
  for (const [i, piece] of pieces.entries()) {
    const from = order[i]!;
    for (let k = 0; k < from.length; k++) corners[corner++] = vertex + from[k]!;
    const bone = bones.indexOf(piece.parent!);
    for (const end = vertex + sizes[i]!; vertex < end; vertex++) {
      skinIndex[4 * vertex] = bone;
      skinWeight[4 * vertex] = 1;
    }
  }
  sewn.setIndex(new BufferAttribute(corners, 1));
  sewn.setAttribute('skinIndex', new BufferAttribute(skinIndex, 4));
  sewn.setAttribute('skinWeight', new BufferAttribute(skinWeight, 4));
  return sewn;
}

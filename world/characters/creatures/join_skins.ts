/*
 * Cuts the number of draws by merging skins that differ only in plain colour, moving that colour
 * from the material into the vertices. Skins are grouped by the side they show, each group becomes
 * one geometry on its first skin, and the rest leave the scene. The merged skin keeps the first
 * one's skeleton, so the bone numbers in a group must mean the same bones.
 */
import { BufferAttribute, BufferGeometry, type MeshToonMaterial, type SkinnedMesh } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { toonMaterial } from '../toon';

export type Skin = SkinnedMesh<BufferGeometry, MeshToonMaterial>;

/** Makes one skin of all that differ only in colour: each costs a draw, and another for its shadow. */
export function joinSkins(skins: readonly Skin[]): void {
  const groups = new Map<string, Skin[]>();
  for (const skin of skins) {
    const { map, side, emissive, transparent } = skin.material;
    // A vertex colour can't carry a texture, transparency or glow, so such skins stay as they are.
    if (map || transparent || emissive.getHex() !== 0) continue;
    const group = groups.get(String(side));
    if (group) group.push(skin);
    else groups.set(String(side), [skin]);
  }
  for (const group of groups.values()) {
    const [first, ...others] = group as [Skin, ...Skin[]];
    if (others.length === 0) continue;
    const { side } = first.material;
    first.geometry = mergeGeometries(group.map(paintedGeometry));
    first.material = toonMaterial('#FFFFFF', { vertexColors: true, side });
    for (const other of others) other.removeFromParent();
  }
}

/** The skin's shape with its material's colour in every vertex. */
function paintedGeometry({ geometry, material }: Skin): BufferGeometry {
  // mergeGeometries needs the same set of attributes in each shape and gives null otherwise, so
  // just these four and the colour go in.
  const painted = new BufferGeometry().setIndex(geometry.index);
  for (const name of ['position', 'normal', 'skinIndex', 'skinWeight'])
    painted.setAttribute(name, geometry.getAttribute(name));
  const own = material.vertexColors ? geometry.getAttribute('color') : undefined;
  const { r, g, b } = material.color;
  const colors = new Float32Array(geometry.getAttribute('position').count * 3);
  // A vertex red of 0.5 under a material red of 0.8 becomes 0.4; without vertex colours the factor
  // is 1.
  for (let i = 0; i * 3 < colors.length; i++)
    colors.set([r * (own?.getX(i) ?? 1), g * (own?.getY(i) ?? 1), b * (own?.getZ(i) ?? 1)], i * 3);
  return painted.setAttribute('color', new BufferAttribute(colors, 3));
}

import { Mesh, MeshBasicMaterial, MeshLambertMaterial, type Object3D } from 'three';
import type { GearParts } from '../avatar_parts';
import { mergeMeshes } from '../bake';

type Paint = MeshLambertMaterial | MeshBasicMaterial;

/** Pieces with the same answer differ in nothing but their colour. No answer: the piece stays as it is. */
function paintClass(paint: unknown): string | null {
  if (!(paint instanceof MeshLambertMaterial || paint instanceof MeshBasicMaterial)) return null;
  if (paint.transparent || paint.map || paint.vertexColors) return null;
  if (paint instanceof MeshBasicMaterial) return `unlit ${paint.side}`;
  return `${paint.emissive.getHex()} ${paint.emissiveIntensity} ${paint.side}`;
}

const paints = new Map<string, Paint>();

/** The same paint, but coloured by the vertices. */
function vertexPaint(kind: string, paint: Paint): Paint {
  let fused = paints.get(kind);
  if (!fused) {
    fused = paint.clone();
    fused.color.set('#FFFFFF');
    fused.vertexColors = true;
    fused.userData['shared'] = true;
    paints.set(kind, fused);
  }
  return fused;
}

/**
 * Merges the many little pieces under `frame` into a few meshes, so that a crowd of dressed heroes can be drawn. What
 * `parts` names is moved by the animator: it stays apart, and a group among it is merged within itself.
 */
export function fuseGear(frame: Object3D, parts: GearParts): void {
  const moving = new Set<unknown>(Object.values(parts).flat());
  const fuse = (root: Object3D) => {
    const kinds = new Map<string, Mesh[]>();
    const apart: Object3D[] = [];
    const walk = (node: Object3D) => {
      for (const child of node.children) {
        const kind = child instanceof Mesh && !moving.has(child) ? paintClass(child.material) : null;
        if (kind !== null) kinds.set(kind, [...(kinds.get(kind) ?? []), child as Mesh]);
        else if (node instanceof Mesh) apart.push(child);
        if (!moving.has(child)) walk(child);
        else if (!(child instanceof Mesh)) fuse(child);
      }
    };
    walk(root);
    for (const piece of apart) root.attach(piece);
    for (const [kind, pieces] of kinds) {
      const [first] = pieces as [Mesh];
      const fused = mergeMeshes(pieces, root, vertexPaint(kind, first.material as Paint));
      fused.castShadow = first.castShadow;
      root.add(fused);
    }
    for (const piece of [...kinds.values()].flat()) piece.removeFromParent();
  };
  frame.updateMatrixWorld(true);
  fuse(frame);
}

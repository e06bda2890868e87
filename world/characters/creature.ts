import { type BufferGeometry, Group, Mesh, type MeshLambertMaterial, type Object3D, Sprite } from 'three';
import { critterKind, RARITY_LABELS } from '../../common/goods/critters';
import { type Box, boxesGeometry } from '../drawing/box_model';
import { makeLabelSprite } from '../drawing/labels';
import { makeMaterial } from '../drawing/materials';

/** All creatures of a kind share one shape, which is never disposed of. */
const shapes = new Map<string, { geometry: BufferGeometry; material: MeshLambertMaterial }>();

/** A creature of the island with its name over it. Here modelled creatures will take the place of the boxes. */
export function buildPet(id: string, noLabel = false): Group {
  const { n, r, c } = critterKind(id);
  let shape = shapes.get(id);
  if (!shape) {
    const glow = r >= 3 ? { emissive: c, emissiveIntensity: 0.15 } : {};
    shape = {
      geometry: boxesGeometry(critterBoxes(id)),
      material: makeMaterial('#FFFFFF', { vertexColors: true, ...glow }),
    };
    shapes.set(id, shape);
  }
  const pet = new Group();
  const body = new Mesh(shape.geometry, shape.material);
  body.castShadow = true;
  pet.add(body);
  if (!noLabel) {
    const label = makeLabelSprite(n, RARITY_LABELS[r][1]);
    label.position.y = 1.9;
    label.scale.set(4, 0.5, 1);
    pet.add(label);
  }
  return pet;
}

/** Takes something with labels out of the scene; each label has a picture of its own, which must go too. */
export function removeLabelled(object: Object3D): void {
  object.removeFromParent();
  object.traverse(node => {
    if (!(node instanceof Sprite)) return;
    node.material.map?.dispose();
    node.material.dispose();
  });
}

function critterBoxes(id: string): Box[] {
  const { c, c2, r } = critterKind(id);
  const boxes: Box[] = [
    { size: [0.7, 0.5, 0.9], at: [0, 0.45, 0], color: c },
    { size: [0.55, 0.5, 0.5], at: [0, 0.85, 0.4], color: c },
    { size: [0.14, 0.14, 0.4], at: [0, 0.6, -0.55], color: c2 },
  ];
  for (const side of [-1, 1]) {
    boxes.push(
      { size: [0.1, 0.1, 0.04], at: [0.13 * side, 0.9, 0.66], color: '#26324A' },
      { size: [0.14, 0.22, 0.14], at: [0.18 * side, 1.18, 0.35], color: c2 },
      { size: [0.16, 0.3, 0.16], at: [0.22 * side, 0.12, 0.28], color: c2 },
      { size: [0.16, 0.3, 0.16], at: [0.22 * side, 0.12, -0.28], color: c2 },
    );
    if (r >= 3) boxes.push({ size: [0.6, 0.06, 0.4], at: [0.6 * side, 0.8, 0], color: c2, roll: 0.4 * side });
  }
  return boxes;
}

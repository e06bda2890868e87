import { type BufferGeometry, Group, Mesh, type MeshLambertMaterial } from 'three';
import { critterKind, RARITY_LABELS } from '../../../common/goods/critters';
import { type Box, bothSides, boxesGeometry } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import { glowInOwnColor, makeMaterial } from '../../drawing/materials';
import type { Creature } from './creature';
import { MOUNT_BOXES } from './mount_boxes';

/** Boxes that are drawn together: they glow alike. */
interface Part {
  geometry: BufferGeometry;
  material: MeshLambertMaterial;
}

/** All creatures of a kind share their shape, which is never disposed of. */
const shapes = new Map<string, readonly Part[]>();

/** A creature made of boxes, with its name over it. Mounts have no name. */
export function buildPetPlaceholder(id: string, noLabel = false): Creature {
  const mount = MOUNT_BOXES.get(id);
  let parts = shapes.get(id);
  if (!parts) {
    parts = mount
      ? [part(mount.boxes), part(mount.glowing, 0.45)]
      : [part(critterBoxes(id), critterKind(id).r >= 3 ? 0.15 : 0)];
    shapes.set(id, parts);
  }
  const pet: Creature = new Group();
  for (const { geometry, material } of parts) {
    const body = new Mesh(geometry, material);
    body.castShadow = true;
    pet.add(body);
  }
  if (mount) pet.userData.fly = mount.flies;
  else if (!noLabel) addName(pet, id);
  return pet;
}

function part(boxes: readonly Box[], glow = 0): Part {
  const material = makeMaterial('#FFFFFF', { vertexColors: true });
  if (glow) {
    material.emissive.set('#FFFFFF');
    material.emissiveIntensity = glow;
    glowInOwnColor(material);
  }
  return { geometry: boxesGeometry(boxes), material };
}

function addName(pet: Creature, id: string): void {
  const { n, r } = critterKind(id);
  const label = makeLabelSprite(n, RARITY_LABELS[r][1]);
  label.position.y = 1.9;
  label.scale.set(4, 0.5, 1);
  pet.add(label);
}

function critterBoxes(id: string): Box[] {
  const { c, c2, r } = critterKind(id);
  const boxes: Box[] = [
    { size: [0.7, 0.5, 0.9], at: [0, 0.45, 0], color: c },
    { size: [0.55, 0.5, 0.5], at: [0, 0.85, 0.4], color: c },
    { size: [0.14, 0.14, 0.4], at: [0, 0.6, -0.55], color: c2 },
    ...bothSides({ size: [0.1, 0.1, 0.04], at: [0.13, 0.9, 0.66], color: '#26324A' }),
    ...bothSides({ size: [0.14, 0.22, 0.14], at: [0.18, 1.18, 0.35], color: c2 }),
    ...bothSides({ size: [0.16, 0.3, 0.16], at: [0.22, 0.12, 0.28], color: c2 }),
    ...bothSides({ size: [0.16, 0.3, 0.16], at: [0.22, 0.12, -0.28], color: c2 }),
  ];
  if (r >= 3) boxes.push(...bothSides({ size: [0.6, 0.06, 0.4], at: [0.6, 0.8, 0], color: c2, roll: 0.4 }));
  return boxes;
}

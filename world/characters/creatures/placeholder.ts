/*
 * Builds creatures out of boxes, mounts from MOUNT_BOXES and others from the colours of
 * critterKind. The meshes for an id are made at the first request and kept in `figures`; each
 * creature then gets clones in a group of its own. Name labels stay outside that store and are
 * made anew each time.
 */
import { Group, type Mesh } from 'three';
import { critterKind, RARITY_LABELS } from '../../../common/goods/critters';
import { type Box, bothSides, litBoxes } from '../../drawing/box_model';
import { makeLabelSprite } from '../../drawing/labels';
import type { Creature } from './creature';
import { MOUNT_BOXES } from './mount_boxes';

/** By the kind of creature. All of a kind share their shapes, which are never disposed of. */
const figures = new Map<string, readonly Mesh[]>();

/** A creature made of boxes, with its name over it. Mounts have no name. */
export function buildPetPlaceholder(id: string, noLabel = false): Creature {
  const mount = MOUNT_BOXES.get(id);
  let figure = figures.get(id);
  if (!figure) {
    // A mount gives two meshes because its glowing boxes need a different value in litBoxes; a
    // critter gives one, with 0.15 from r 3 up.
    figure = mount
      ? [litBoxes(mount.boxes), litBoxes(mount.glowing, 0.45)]
      : [litBoxes(critterBoxes(id), critterKind(id).r >= 3 ? 0.15 : 0)];
    figures.set(id, figure);
  }
  const pet: Creature = new Group();
  // A clone has its own place and turn but the same geometry and material, so changing those
  // through one creature would show on the others with this id.
  pet.add(...figure.map(part => part.clone()));
  // `noLabel` matters for critters alone, since a mount takes the first branch.
  if (mount) pet.userData.fly = mount.flies;
  else if (!noLabel) addName(pet, id);
  return pet;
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
  // From r 3 up a critter also gets a pair of thin, rolled plates at its sides, like wings.
  if (r >= 3) boxes.push(...bothSides({ size: [0.6, 0.06, 0.4], at: [0.6, 0.8, 0], color: c2, roll: 0.4 }));
  return boxes;
}

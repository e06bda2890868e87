import { Group, type Mesh, MeshBasicMaterial, type Object3D, Vector3 } from 'three';
import type { AccessorySlot } from '../../common/look';
import type { GearParts } from '../../world/characters/avatar_parts';
import { buildHero } from '../../world/characters/hero_model';
import { addOutlineShells } from '../../world/characters/outline_shells';
import { ring } from '../../world/characters/shapes';
import { addMesh } from '../../world/characters/toon';
import { attachOutfit } from '../../world/characters/wear/outfit';
import { RAINBOW_PALETTE } from '../../world/core/colors';
import { chooseGraphicsLevel } from '../../world/core/graphics';
import { type Crop, closeUp, DUMMY_SKIN, MODEL } from './garment';
import { closeIn, lightAsInTheWorld, photograph, stage } from './paper';

type Alone = 'back' | 'feet';

/** From where each kind of thing is seen best. What is worn on the back is turned round to the light. */
const VIEWPOINTS: Record<Alone, [x: number, y: number, z: number]> = {
  back: [-0.3, 0.15, 1],
  feet: [0.8, 0.5, 1],
};

/** What nobody would know without the child who wears it. */
const WORN: Record<Exclude<AccessorySlot, Alone>, Crop> = {
  hat: { middle: 1.62, half: 0.64, turn: 0.45 },
  glasses: { middle: 1.42, half: 0.46, turn: 0.35 },
  neck: { middle: 0.97, half: 0.31, turn: 0.15 },
  aura: { middle: 0.3, half: 0.5, turn: 0.3, above: 1.8 },
};
/** Light that surrounds more of the child than the others. */
const TALL_AURAS: ReadonlyMap<string, Crop> = new Map([
  ['galaxy', { middle: 0.4, half: 0.6, turn: 0.3, above: 1.8 }],
  ['aurora', { middle: 1, half: 1.12, turn: 0.3, above: 1.2 }],
  ['rainbowtrail', { middle: 0.85, half: 1.3, turn: 0.3, above: 0.4 }],
]);

function worn(slot: keyof typeof WORN, id: string, side: number): string {
  const avatar = buildHero('soccer', {
    [slot]: id,
    look: { ...MODEL, socks: '', ...(slot === 'neck' && { skin: DUMMY_SKIN }) },
  });
  avatar.g.scale.setScalar(1);
  if (slot === 'neck' && avatar.parts.bones) avatar.parts.bones.Head.visible = false;
  if (id === 'rainbowtrail') {
    const trail = rainbowTrail();
    trail.scale.setScalar(0.95);
    trail.position.z = -0.4;
    avatar.g.add(trail);
  }
  return closeUp(avatar, TALL_AURAS.get(id) ?? WORN[slot], side);
}

/** The thing alone, hung on anchors as on a hero. */
function alone(slot: AccessorySlot, id: string): Object3D {
  const model = new Group();
  const parts: GearParts = { legL: new Group(), legR: new Group() };
  parts.legL!.position.x = -0.21;
  parts.legR!.position.x = 0.21;
  model.add(parts.legL!, parts.legR!);
  attachOutfit(model, model, parts, { [slot]: id });
  addOutlineShells(model);
  return model;
}

/** What the world draws behind a walking hero. */
function rainbowTrail(): Object3D {
  const trail = new Group();
  RAINBOW_PALETTE.forEach((color, i) => {
    const paint = new MeshBasicMaterial({ color, transparent: true, opacity: 0.85 });
    const band: Mesh = addMesh(trail, ring(1.3 - 0.1 * i, 0.051, 8, 48, Math.PI), paint, 0, 0.05, 0);
    band.castShadow = false;
  });
  return trail;
}

/** One accessory, worn or on nothing. */
export function stillLife(slot: AccessorySlot, id: string, side: number): string {
  chooseGraphicsLevel('2');
  lightAsInTheWorld();
  if (slot in WORN) return worn(slot as keyof typeof WORN, id, side);
  const thing = alone(slot, id);
  if (slot === 'back') thing.rotation.y = Math.PI;
  stage.scene.add(thing);
  closeIn(thing, new Vector3(...VIEWPOINTS[slot as Alone]), 1.06);
  const photo = photograph(side);
  thing.removeFromParent();
  return photo;
}

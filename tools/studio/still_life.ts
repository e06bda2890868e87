import { Group, type Mesh, MeshBasicMaterial, type Object3D, Vector3 } from 'three';
import type { AccessorySlot } from '../../common/look';
import type { GearParts } from '../../world/characters/avatar_parts';
import { addOutlineShells } from '../../world/characters/outline_shells';
import { ring } from '../../world/characters/shapes';
import { addMesh } from '../../world/characters/toon';
import { attachOutfit } from '../../world/characters/wear/outfit';
import { RAINBOW_PALETTE } from '../../world/core/colors';
import { chooseGraphicsLevel } from '../../world/core/graphics';
import { closeIn, lightAsInTheWorld, photograph, stage } from './paper';

/** From where each kind of thing is seen best. What is worn on the back is turned round to the light. */
const VIEWPOINTS: Record<AccessorySlot, [x: number, y: number, z: number]> = {
  hat: [0.35, 0.3, 1],
  glasses: [0.25, 0.12, 1],
  neck: [0.2, 0.15, 1],
  back: [-0.3, 0.15, 1],
  feet: [0.8, 0.5, 1],
  aura: [0.2, 0.4, 1],
};

/** The thing alone, hung on anchors as on a hero. */
function alone(slot: AccessorySlot, id: string): Object3D {
  const model = new Group();
  const parts: GearParts = { legL: new Group(), legR: new Group() };
  parts.legL!.position.x = -0.21;
  parts.legR!.position.x = 0.21;
  model.add(parts.legL!, parts.legR!);
  attachOutfit(model, model, parts, { [slot]: id });
  // Nobody stands between the ribbons of light and the ring.
  parts.aurora?.position.setY(1);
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

/** One accessory on nothing. */
export function stillLife(slot: AccessorySlot, id: string, side: number): string {
  chooseGraphicsLevel('2');
  lightAsInTheWorld();
  const thing = alone(slot, id);
  if (id === 'rainbowtrail') thing.add(rainbowTrail());
  if (slot === 'back') thing.rotation.y = Math.PI;
  stage.scene.add(thing);
  closeIn(thing, new Vector3(...VIEWPOINTS[slot]), slot === 'aura' ? 1.3 : 1.06);
  const photo = photograph(side);
  thing.removeFromParent();
  return photo;
}

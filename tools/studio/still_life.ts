import { Box3, Group, type Mesh, MeshBasicMaterial, type Object3D, Vector3 } from 'three';
import type { AccessorySlot } from '../../common/look';
import type { GearParts } from '../../world/characters/avatar_parts';
import { addOutlineShells } from '../../world/characters/outline_shells';
import { ring } from '../../world/characters/shapes';
import { addMesh } from '../../world/characters/toon';
import { attachOutfit } from '../../world/characters/wear/outfit';
import { RAINBOW_PALETTE } from '../../world/core/colors';
import { chooseGraphicsLevel } from '../../world/core/graphics';
import { lightAsInTheWorld, look, opening, photograph, stage } from './paper';

const FAR = 12;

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

function frame(thing: Object3D, slot: AccessorySlot): void {
  const box = new Box3().setFromObject(thing, true);
  const middle = box.getCenter(new Vector3());
  const from = new Vector3(...VIEWPOINTS[slot]).normalize().multiplyScalar(FAR).add(middle);
  look(from, middle, 10);
  stage.camera.updateMatrixWorld(true);
  // Close in until the thing fills the picture.
  let reach = 0;
  const corner = new Vector3();
  thing.traverse(node => {
    const places = (node as Mesh).geometry?.getAttribute('position');
    for (let i = 0; i < (places?.count ?? 0); i++) {
      corner.fromBufferAttribute(places!, i).applyMatrix4(node.matrixWorld).project(stage.camera);
      reach = Math.max(reach, Math.abs(corner.x), Math.abs(corner.y));
    }
  });
  const margin = slot === 'aura' ? 1.3 : 1.06;
  look(from, middle, opening(Math.tan((5 * Math.PI) / 180) * reach * margin, 1));
}

/** One accessory on nothing. */
export function stillLife(slot: AccessorySlot, id: string, side: number): string {
  chooseGraphicsLevel('2');
  lightAsInTheWorld();
  const thing = alone(slot, id);
  if (id === 'rainbowtrail') thing.add(rainbowTrail());
  if (slot === 'back') thing.rotation.y = Math.PI;
  stage.scene.add(thing);
  thing.updateMatrixWorld(true);
  frame(thing, slot);
  const photo = photograph(side);
  thing.removeFromParent();
  return photo;
}

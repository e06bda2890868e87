import { Matrix4, type Mesh, Object3D, Vector3 } from 'three';
import type { AccessoryHat } from '../../common/goods/headwear';
import type { Fitting, FullLook } from './avatar_parts';
import { faceMaterial } from './face';
import { facePatch, SIDES } from './shapes';
import { addBlob, addMesh } from './toon';
import { BEARD_STYLES } from './wear/beards';
import { COVERED_EARS, HAIR_STYLES } from './wear/hair';
import { ACCESSORY_SEATS, fitHair, LOOK_SEATS, seatHat } from './wear/hat_seat';
import { HAT_STYLES } from './wear/hats';

const HEAD_SIZE = new Vector3(0.36, 0.34, 0.34);
const HAIR_SCALE = 0.85;
/** Accessories for the head are modelled to other measures than its hair. */
export const HEADWEAR_SCALE = 0.95;

/** The hair with the look's hat on it, or with room for the accessory that takes its place. */
function buildHair(head: Object3D, look: FullLook, accessory?: AccessoryHat): void {
  const hair = new Object3D();
  hair.scale.setScalar(HAIR_SCALE);
  head.add(hair);
  HAIR_STYLES.get(look.hair)?.(hair, look.hairC);

  const seat = accessory ? ACCESSORY_SEATS[accessory] : LOOK_SEATS.get(look.hat ?? '');
  const hat = seatHat(seat, look.hair);
  hat.updateMatrix();
  const measure = accessory ? HEADWEAR_SCALE / HAIR_SCALE : 1;
  const fromHat = new Matrix4().makeScale(measure, measure, measure).multiply(hat.matrix);
  if (seat) fitHair(hair, seat, fromHat);
  if (accessory) return;
  hair.add(hat);
  HAT_STYLES.get(look.hat ?? '')?.(hat, look.hatC);
}

/** A head with its face, hair, beard and hat, on the head's bone. */
export function buildHead({ group, look, replaced, at, attach }: Fitting): { head: Object3D; face: Mesh } {
  const head = new Object3D();
  head.position.copy(at('Head')).add(new Vector3(0, 0.26, 0.02));
  group.add(head);
  addBlob(head, look.skin, 0, 0, 0, HEAD_SIZE.x, HEAD_SIZE.y, HEAD_SIZE.z);
  if (!COVERED_EARS.has(look.hair)) {
    for (const s of SIDES) addBlob(head, look.skin, 0.37 * s, -0.02, 0, 0.06, 0.085, 0.05);
  }
  const { x, y, z } = HEAD_SIZE.clone().multiplyScalar(1.012);
  const face = addMesh(head, facePatch(), faceMaterial(look), 0, 0, 0, x, y, z);
  face.castShadow = false;
  face.renderOrder = 1;

  buildHair(head, look, replaced.hat);
  BEARD_STYLES.get(look.beard ?? '')?.(head, look.beardC ?? look.hairC);
  return { head: attach('Head', head), face };
}

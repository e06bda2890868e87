import { type Box3, type Object3D, Ray, Vector3 } from 'three';
import { camera } from '../../core/graphics';
import { P } from '../../core/player';
import { PARK } from './park';

const HEAD = 1.4;

/** Models that are big enough to hide the hero, and the room that they take. */
const screens: { model: Object3D; room: Box3 }[] = [];

export function mayHideHero(model: Object3D, room: Box3): void {
  screens.push({ model, room });
}

const sight = new Ray();
const hit = new Vector3();

/** Leaves out what stands between the camera and the hero. A rider sees its own ride. */
export function clearView(): void {
  sight.origin.copy(P.pos).setY(P.pos.y + HEAD);
  sight.lookAt(camera.position);
  const distance = sight.origin.distanceTo(camera.position);
  for (const { model, room } of screens) {
    const isBetween = sight.intersectBox(room, hit) !== null && hit.distanceTo(sight.origin) < distance;
    model.visible = PARK.ride !== null || !isBetween;
  }
}

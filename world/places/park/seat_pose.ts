import { Euler, type Object3D, Quaternion, type Vector3 } from 'three';
import type { ParkRide } from './rides/ride';

const turn = new Quaternion();
const angles = new Euler(0, 0, 0, 'YXZ');

/** Moves `feet` to a seat and tells how its rider sits. */
export function seatPose(ride: ParkRide, seat: number, feet: Vector3): { yaw: number; pitch: number } {
  const node = ride.seats[seat % ride.seats.length]!;
  // The ride has moved in this very frame: the rider must not trail behind.
  node.updateWorldMatrix(true, false);
  node.getWorldPosition(feet);
  angles.setFromQuaternion(node.getWorldQuaternion(turn));
  return { yaw: angles.y, pitch: ride.path ? angles.x : 0 };
}

export function leanBody({ rotation }: Object3D, pitch: number): void {
  rotation.order = 'YXZ';
  rotation.x = pitch;
}

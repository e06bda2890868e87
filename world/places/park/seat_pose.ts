import { type Object3D, Quaternion, Vector3 } from 'three';
import type { ParkRide } from './rides/ride';

/** Where a rider is and how its seat lies. */
export interface SeatPose {
  feet: Vector3;
  turn: Quaternion;
  yaw: number;
  /** How steeply it goes up, in radians. */
  climb: number;
}

const ahead = new Vector3();

export function seatPose({ seats }: ParkRide, seat: number): SeatPose {
  const node = seats[seat % seats.length]!;
  // The ride has moved in this very frame: the rider must not trail behind.
  node.updateWorldMatrix(true, false);
  const turn = node.getWorldQuaternion(new Quaternion());
  ahead.set(0, 0, 1).applyQuaternion(turn);
  return {
    feet: node.getWorldPosition(new Vector3()),
    turn,
    yaw: Math.atan2(ahead.x, ahead.z),
    climb: Math.asin(Math.max(-1, Math.min(1, ahead.y))),
  };
}

export function seatBody(figure: Object3D, { path }: ParkRide, { feet, turn, yaw }: SeatPose): void {
  figure.position.copy(feet);
  if (path) figure.quaternion.copy(turn);
  else figure.rotation.set(0, yaw, 0);
}

import type { Object3D } from 'three';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import type { Peer } from '../../core/peer';
import { heroOf } from '../../net/figures';
import { type OwnTrip, PARK } from './park';
import { bumperCar, CAR_HEIGHT } from './rides/bumper';
import { type ParkRide, placesOf, type Trip } from './rides/ride';
import { seatBody, seatPose } from './seat_pose';

const cars = new Map<Peer, Object3D>();

const isOn = (peer: Peer, ride: string) => peer.zone === zone && peer.ride?.[0] === ride;

const sitsOn = (peer: Peer, ride: ParkRide, seat: number) =>
  isOn(peer, ride.id) && peer.ride![1] % placesOf(ride) === seat;

/** The seat for somebody who gets in alone: the usual one, or the next where nobody sits. */
export function freeSeat(ride: ParkRide, usual = ride.pick?.() ?? 0): number {
  const peers = [...WNET.peers.values()];
  const places = placesOf(ride);
  const next = Array.from({ length: places }, (_, i) => (usual + i) % places);
  return next.find(seat => !peers.some(peer => sitsOn(peer, ride, seat))) ?? usual;
}

/** Two who got in at the same moment know nothing of each other: then the page of one finds it another seat. */
export function mustMoveOn({ ride, idx }: OwnTrip): boolean {
  for (const peer of WNET.peers.values()) if (peer.id < WNET.id && sitsOn(peer, ride, idx)) return true;
  return false;
}

/** What moves a ride that only another player is on. */
export function peerTrip({ id }: ParkRide): Trip | null {
  for (const peer of WNET.peers.values()) {
    if (isOn(peer, id))
      return { t: peer.ride![2] + (performance.now() - peer.t) / 1000, score: 0, mine: false };
  }
  return null;
}

/** Puts another rider on its seat. On the bumper cars each drives its own, which others don't touch. */
export function parkPeerRide(peer: Peer): void {
  const figure = heroOf(peer)?.g;
  const ride = PARK.rides.find(({ id }) => isOn(peer, id));
  figure?.rotation.set(0, peer.shownYaw, 0);
  if (!ride) return;
  if (ride.id === 'bumper') {
    const car = cars.get(peer) ?? bumperCar('#3FD8F0');
    cars.set(peer, car);
    car.position.copy(peer.pos).setY(CAR_HEIGHT);
    car.rotation.y = peer.shownYaw;
  } else if (figure) {
    seatBody(figure, ride, seatPose(ride, peer.ride![1]));
  }
}

export function dropLeftCars(): void {
  for (const [peer, car] of cars) {
    if (WNET.peers.get(peer.id) === peer && isOn(peer, 'bumper')) continue;
    car.removeFromParent();
    cars.delete(peer);
  }
}

import type { Object3D } from 'three';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import type { Peer } from '../../core/peer';
import { heroOf } from '../../net/figures';
import { PARK } from './park';
import { bumperCar, CAR_HEIGHT } from './rides/bumper';
import type { ParkRide, Trip } from './rides/ride';
import { seatBody, seatPose } from './seat_pose';

const cars = new Map<Peer, Object3D>();

const isOn = (peer: Peer, ride: string) => peer.zone === zone && peer.ride?.[0] === ride;

/** The seat for somebody who gets in alone: the usual one, or the next where nobody sits. */
export function freeSeat({ id, seats, pick }: ParkRide): number {
  const usual = pick?.() ?? 0;
  const taken = [...WNET.peers.values()]
    .filter(peer => isOn(peer, id))
    .map(({ ride }) => ride![1] % seats.length);
  const next = seats.map((_, i) => (usual + i) % seats.length);
  return next.find(seat => !taken.includes(seat)) ?? usual;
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

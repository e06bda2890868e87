import { RACE_KIND_IDS } from '../../../common/goods/race_cars';
import { WNET } from '../../core/net';
import { zone } from '../../core/params';
import type { Peer } from '../../core/peer';
import { heroOf } from '../../net/figures';
import { raceCar } from './garage/state';
import { raceVehicle, type Vehicle, vehiclePlace, vehicleRemove } from './vehicles/vehicle';

/** The vehicles of other children, each with the ride mark that it was made for. */
const vehicles = new Map<Peer, { mark: string; vehicle: Vehicle }>();

/** Puts the vehicle that another child drives under its hero. */
export function racePeerVehicle(peer: Peer, dt: number): void {
  const mark = peer.ride?.[0] ?? '';
  const dash = mark.indexOf('-');
  const kind = RACE_KIND_IDS.find(each => each === mark.slice(0, dash));
  let shown = vehicles.get(peer);
  if (!kind) return;
  if (!shown) {
    const id = mark.slice(dash + 1);
    const { c: color, st: style, v } = raceCar(id);
    const vehicle = raceVehicle({ kind, color: v ? color : '#3FD8F0', body: id, ...(style && { style }) });
    shown = { mark, vehicle };
    vehicles.set(peer, shown);
  }
  const { x, y, z } = peer.pos;
  vehiclePlace(shown.vehicle, x, y - shown.vehicle.seat, z, peer.shownYaw, dt);
  const hero = heroOf(peer);
  if (hero) hero.reach = shown.vehicle.grips;
}

function drop(peer: Peer): void {
  const shown = vehicles.get(peer);
  if (shown) vehicleRemove(shown.vehicle);
  vehicles.delete(peer);
}

/** Called every frame: whoever has left, or has got off, leaves no vehicle behind, however far away. */
export function dropLeftVehicles(): void {
  for (const [peer, { mark }] of vehicles) {
    const isGone = WNET.peers.get(peer.id) !== peer || peer.zone !== zone;
    if (isGone || peer.ride?.[0] !== mark) drop(peer);
  }
}

/*
 * Gathers the live state and the functions of the park in one members object. Values that change
 * while the park runs, such as the ride, the arcade box and the maze flag, are getters that look
 * them up at each access; a plain copy would keep what they were at load. Trips and coins are
 * shown through views of their own.
 */
import type { Mesh } from 'three';
import { ARC, arcClose, arcFinish, arcKey, box } from '../../arcade/arcade';
import { ARC_GAMES } from '../../arcade/cabinets';
import { viewOnce, withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import { CABINETS } from './cabinets';
import { coins, mazeDone } from './finds';
import { type OwnTrip, PARK } from './park';
import { rideEnd, rideStart } from './riding';
import { openArcade } from './targets';
import { company } from './together';
import { parkTokens } from './tokens';

/**
 * The index wraps around the seats, so index 5 on a ride of 4 seats gives seat 1. The ride needs
 * at least one seat.
 */
const tripView = viewOnce((trip: OwnTrip) =>
  withMore(trip, { r: trip.ride, s: trip.ride.seats[trip.idx % trip.ride.seats.length]! }),
);

const coinView = viewOnce((mesh: Mesh) => ({
  mesh,
  id: `coin${coins.indexOf(mesh)}`,
  // takeCoins hides a coin when it is taken, so being hidden is what counts as got.
  get got() {
    return !mesh.visible;
  },
}));

export const members = {
  PARK: withMore(PARK, {
    on: true,
    get ride() {
      return PARK.ride && tripView(PARK.ride);
    },
    get gather() {
      return company.gathering;
    },
    get joined() {
      return company.joined;
    },
    get inv() {
      return company.invitations;
    },
    // Writes through to company, so that a list assigned here is the one the park itself uses.
    set inv(invitations) {
      company.invitations = invitations;
    },
    cabs: CABINETS,
    get coins() {
      return coins.map(coinView);
    },
    get mazeDone() {
      return mazeDone;
    },
  }),
  rideStart,
  rideEnd,
  rideGo: () => company.go(),
  parkTokens,
  parkNet: hear,
  ARC: withMore(ARC, {
    // Null as long as there is no arcade box; cv and ctx follow the same rule.
    get box() {
      return box?.element ?? null;
    },
    get cv() {
      return box?.ctx.canvas ?? null;
    },
    get ctx() {
      return box?.ctx ?? null;
    },
    stickUp: () => box?.stickUp(),
  }),
  ARC_GAMES,
  arcOpen: openArcade,
  arcClose,
  arcFinish,
  arcKey,
};

import { ARC, arcClose, arcFinish, arcKey, box } from '../../arcade/arcade';
import { ARC_GAMES } from '../../arcade/cabinets';
import { withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import { CABINETS } from './cabinets';
import { coins, mazeDone } from './finds';
import { PARK } from './park';
import { rideEnd, rideStart } from './riding';
import { openArcade } from './targets';
import { company } from './together';
import { parkTokens } from './tokens';

export const members = {
  PARK: withMore(PARK, {
    on: true,
    get ride() {
      const { ride: trip } = PARK;
      return trip && withMore(trip, { r: trip.ride, s: trip.ride.seats[trip.idx] });
    },
    get gather() {
      return company.gathering;
    },
    get joined() {
      return company.joined;
    },
    get inv() {
      return Object.fromEntries(company.invitations);
    },
    cabs: CABINETS,
    get coins() {
      return coins.map((mesh, i) => ({ mesh, id: `coin${i}`, got: !mesh.visible }));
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

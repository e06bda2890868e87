/*
 * Joins the parts of the park into the one `Place` object through which the world runs it. `start`
 * builds the rides and fills `PARK.rides`, on which moving them, showing peers and listing goals
 * depend; `begin` then takes over what the main page has kept. From frame to frame `carry` moves
 * the rides and their riders, while `tick` sees to coins, screens, left cars and the camera.
 * Whether the child is on a ride is read from `PARK.ride` throughout.
 */
import { arcKey, arcPaid } from '../../arcade/arcade';
import { worldClock } from '../../core/clock';
import { publish } from '../../core/exports';
import { pagePart, showMsg } from '../../core/hud';
import { setCam } from '../../core/orbit';
import { type Place, pair } from '../../core/place';
import { P } from '../../core/player';
import { members } from './automation';
import { pulseScreens, setUpCabinets } from './cabinets';
import { hangCoins, takeCoins, watchMazeExit } from './finds';
import { genPark } from './ground';
import { isTaken } from './keep_out';
import { isInMaze, MAZE, TICKETS, TRAMPOLINES } from './layout';
import { PARK } from './park';
import { dropLeftCars, parkPeerRide, peerTrip } from './peers';
import { rideView, turnWithRide } from './ride_camera';
import { buildRides } from './rides/rides';
import { PARK_RIDES } from './rides/table';
import { rideEnd, rideTick, showRider } from './riding';
import { putUpSigns } from './signs';
import { parkTarget } from './targets';
import { company } from './together';
import { showTokens, startTokenPill } from './tokens';

export const place: Place = {
  ground: genPark,
  layout: () => ({
    park: {
      maze: { enter: pair(MAZE.enter), exit: pair(MAZE.exit) },
      tramp: TRAMPOLINES,
      kassa: pair(TICKETS),
    },
  }),
  nature: { isTaken },
  start() {
    PARK.rides = buildRides();
    putUpSigns();
    hangCoins();
    setUpCabinets();
    startTokenPill();
    publish(members);
  },
  // Without `park` the defaults in `PARK` stay. The tokens are shown only after they have been
  // taken over.
  begin({ park }) {
    pagePart('buildb').hidden = true;
    if (park) {
      const { tokens, lvl, gift } = park;
      Object.assign(PARK, { tokens, lvl });
      if (gift) showMsg('🎟️ Подарок дня — 3 жетона! Касса у входа даёт ещё за задания.', 6);
    }
    showTokens();
    // Past the portal, to the ticket office and the big wheel.
    setCam(-Math.PI / 2 - 0.45, 0.2);
  },
  carry(dt) {
    const own = PARK.ride;
    // A ride follows the own trip first, else that of a peer on it, else null, which lets it idle.
    for (const ride of PARK.rides) ride.tick(worldClock, dt, own?.ride === ride ? own : peerTrip(ride));
    company.tick();
    rideTick(dt);
  },
  tick(dt) {
    showRider();
    takeCoins(dt);
    watchMazeExit();
    dropLeftCars();
    pulseScreens(worldClock);
    turnWithRide(dt);
  },
  target: parkTarget,
  // The mirror maze is a metre wide.
  view: () => rideView() ?? (isInMaze(P.pos) ? 'own eyes' : null),
  key: code => arcKey(code, true),
  keyUp: code => void arcKey(code, false),
  hold: () => (PARK.ride ? 'carried' : null),
  clip: () => (PARK.ride ? 'sit' : null),
  barsRiding: () => true,
  hears: { parkPaid: ({ n }) => arcPaid(n) },
  hearsPeers: company.hears,
  showPeer: parkPeerRide,
  // The order is what peers.ts reads from `peer.ride`: id, seat, seconds. Hundredths are enough:
  // 12.3456 is sent as 12.35.
  seen: () => ({
    ride: PARK.ride && [PARK.ride.ride.id, PARK.ride.idx, Math.round(PARK.ride.t * 100) / 100],
  }),
  depart: () => company.leave(),
  // During a ride this ends just the ride and returns true; the company is left only when it is
  // called off a ride.
  leave() {
    if (!PARK.ride) {
      company.leave();
      return false;
    }
    rideEnd(false);
    return true;
  },
  goals: () => [
    { id: 'kassa', ic: '🎟️', n: 'Касса', pos: TICKETS },
    ...PARK.rides.map(({ id, at: [x, z] }, i) => ({
      id: `r${i}`,
      ic: '🎢',
      n: PARK_RIDES[id].label,
      pos: { x, z },
    })),
  ],
};

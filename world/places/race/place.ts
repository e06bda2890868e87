/*
 * Describes the race park to the core, which builds, starts, steps and leaves it through `place`.
 * The members hand the work on to the garage, HUD, race and company modules, and several of them
 * answer by RACE.cur: null while the child walks about, a run while it races. In a frame `carry`
 * drives the race before the hero moves, and `tick` draws it afterwards.
 */
import { RACE_KIND_IDS, type RaceKind } from '../../../common/goods/race_cars';
import { worldClock } from '../../core/clock';
import { publish } from '../../core/exports';
import type { Goal } from '../../core/goal';
import { pagePart, showMsg } from '../../core/hud';
import { setCam } from '../../core/orbit';
import { type Place, pair } from '../../core/place';
import { P } from '../../core/player';
import { members } from './automation';
import { garageShow } from './garage/bays';
import { GARAGE_TITLES, renewGarageMenu } from './garage/menu';
import { setGarage } from './garage/state';
import { genRace } from './ground/ground';
import { isTaken } from './ground/keep_out';
import { startRaceHud } from './hud/hud';
import { bayOf, GARAGE_DEPTH, GARAGES, KIOSKS, LAKES } from './layout';
import { dropLeftVehicles, racePeerVehicle } from './peers';
import {
  connectFinish,
  drawRace,
  driveRace,
  progressOf,
  RACE,
  raceEnd,
  raceTurbo,
  rideMark,
  showTurbo,
  useItem,
} from './race';
import { RACE_KINDS } from './rules/kinds';
import { raceBuild, shimmerLakes } from './scene/park_scene';
import { raceTarget } from './targets';
import { company, raceEventStart } from './together';

/** What the keys do while the child races. */
const RACE_KEYS = new Map([
  ['KeyE', raceTurbo],
  ['ShiftLeft', raceTurbo],
  ['ShiftRight', raceTurbo],
  ['KeyQ', useItem],
  ['KeyF', useItem],
]);

/**
 * Cuts up to the first space; a title without one stays whole, as -1 + 1 is 0.
 */
const withoutIcon = (title: string) => title.slice(title.indexOf(' ') + 1);

const GOALS: Goal[] = RACE_KIND_IDS.flatMap(kind => {
  const { title } = RACE_KINDS[kind];
  const { x0, z0 } = GARAGES[kind];
  return [
    { id: kind, ic: title.split(' ')[0]!, n: withoutIcon(title), pos: KIOSKS[kind] },
    { id: `garage-${kind}`, ic: '🔧', n: withoutIcon(GARAGE_TITLES[kind]), pos: { x: x0 + 10, z: z0 + 7 } },
  ];
});

const ofEach = <T>(tell: (kind: RaceKind) => T) =>
  Object.fromEntries(RACE_KIND_IDS.map(kind => [kind, tell(kind)]));

export const place: Place = {
  ground: genRace,
  layout: () => ({
    race: {
      lakes: LAKES.map(({ x0, z0, x1, z1 }) => [x0, z0, x1, z1]),
      garage: ofEach(kind => {
        const { x0, z0 } = GARAGES[kind];
        return { x0, z0, bay: (i: number) => pair(bayOf(kind, i)), door: z0 + GARAGE_DEPTH };
      }),
      kiosk: ofEach(kind => pair(KIOSKS[kind])),
    },
  }),
  tract: 4,
  nature: { isTaken },
  start() {
    raceBuild();
    // Until this call race.ts has a finish handler that does nothing, so the company would not
    // hear of a finish.
    connectFinish(({ kind, host }) => company.finish(kind, host));
    // Adds the line at the top, which showTurbo in `begin` writes to.
    startRaceHud({ turbo: raceTurbo, item: useItem, progressOf });
    publish(members);
  },
  begin({ race, rev }) {
    pagePart('buildb').hidden = true;
    // Without garage news the state keeps what it held, at first the defaults.
    if (race) setGarage(race);
    garageShow();
    showTurbo();
    // Towards the karts, past the corner of their garage.
    P.yaw = Math.atan2(KIOSKS.kart.x - P.pos.x, KIOSKS.kart.z + 6 - P.pos.z);
    setCam(P.yaw + Math.PI, 0.35);
    if (rev) raceEventStart(rev);
  },
  hears: {
    raceState({ race }) {
      if (!race) return;
      // The state goes first, because showTurbo reads the number of charges from it. During a race
      // showTurbo does nothing, and the next HUD update picks up the new number.
      setGarage(race);
      garageShow();
      showTurbo();
      renewGarageMenu();
    },
  },
  hearsPeers: company.hears,
  seen: () => ({ ride: rideMark() }),
  showPeer: racePeerVehicle,
  carry(dt) {
    company.tick();
    driveRace(dt);
  },
  tick(dt) {
    drawRace(dt);
    shimmerLakes(worldClock);
    dropLeftVehicles();
  },
  target: raceTarget,
  hold: () => (RACE.cur ? 'carried' : null),
  // In a kart the hero moves as a driver; on the other two kinds it keeps the idle pose.
  clip: () => (RACE.cur ? (RACE.cur.kind === 'kart' ? 'drive' : 'idle') : null),
  barsRiding: () => true,
  key(code, repeat) {
    // Out of a race this is null and the key is left to others. A key that is held down is still
    // claimed, but does its work once for each press.
    const work = RACE.cur && RACE_KEYS.get(code);
    if (!work) return false;
    if (!repeat) work();
    return true;
  },
  depart: () => company.leave(),
  // During a race this ends just the race and answers true, with the child still in the park.
  // Without one it leaves the company and answers false.
  leave() {
    if (!RACE.cur) {
      company.leave();
      return false;
    }
    // Read before raceEnd, which sets RACE.cur to null. The message is meant for a race that was
    // broken off before the finish.
    const isOver = RACE.cur.place > 0;
    raceEnd();
    if (!isOver) showMsg('Заезд прерван — ты в Гоночном парке.', 3);
    return true;
  },
  goals: () => (RACE.cur ? [] : GOALS),
};

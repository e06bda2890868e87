/*
 * Presents the race, its garage and its shared rides as one object, `members`, with plain
 * arguments instead of the inner structures. The functions fill in what the inner calls need, such
 * as `around` or a full set of riders, and pass the work on. Running races and gatherings are
 * wrapped in views that add further names to the original data.
 */
import type { CarStyle, RaceKind } from '../../../common/goods/race_cars';
import { viewOnce, withMore } from '../../core/exports';
import { hear } from '../../net/hears';
import type { Invitation } from '../../riding_together/company';
import { garageShow } from './garage/bays';
import { garageMenu } from './garage/menu';
import { garage, raceSelCar } from './garage/state';
import type { Level } from './layout';
import { around, RACE, raceEnd, raceStart, raceTurbo, useItem } from './race';
import { raceMeHit } from './rules/items';
import { LAPS, RACE_KINDS } from './rules/kinds';
import { racePlace } from './rules/run';
import { type RaceRun, raceProg } from './rules/state';
import { company } from './together';
import { raceLevelGet } from './track_level';
import { raceAt } from './tracks/track';
import { buildRaceTracks } from './tracks/tracks';
import { raceVehicle } from './vehicles/vehicle';

const runView = viewOnce((run: RaceRun) =>
  withMore(run, {
    K: { ...RACE_KINDS[run.kind], laps: LAPS },
    me: withMore(run.me, { car: raceSelCar(run.kind) }),
    // A getter reads `run.place` at the moment it is asked; a plain property would keep the value
    // from when this object was made.
    get done() {
      return run.place > 0;
    },
    items: run.items.boxes,
    get proj() {
      return run.items.proj;
    },
    get oil() {
      return run.items.oil;
    },
  }),
);

/**
 * Adds `kind` as a second name for `id`.
 */
const gatheringView = viewOnce((trip: { id: RaceKind }) => withMore(trip, { kind: trip.id }));

interface Options {
  lv?: Level;
  riders?: readonly string[];
  slot?: number;
  host?: string;
  strong?: boolean;
}

export const members = {
  RACE: withMore(RACE, {
    on: true,
    get tracks() {
      return buildRaceTracks();
    },
    get cur() {
      // With no race running, the empty value itself comes back and no view is made.
      return RACE.cur && runView(RACE.cur);
    },
    get gather() {
      return company.gathering && gatheringView(company.gathering);
    },
    get joined() {
      return company.joined && gatheringView(company.joined);
    },
    get inv() {
      return company.invitations;
    },
    set inv(invitations) {
      // Writes through to the company, so an assignment replaces its own invitations and not just
      // a copy held here.
      company.invitations = invitations;
    },
    get st() {
      return garage;
    },
  }),
  raceStart(kind: RaceKind, options: Options = {}) {
    // With a kind alone this is a race of one rider, `me`, who sits in slot 0 and is also the
    // host, on the level that `raceLevelGet` gives.
    const { lv = raceLevelGet(kind), riders = ['me'], slot = 0, host = 'me', strong } = options;
    // The level goes in twice, as an argument of its own and among the details of the group; both
    // must be the same.
    raceStart(kind, lv, { riders, slot, host, lv }, strong);
  },
  raceEnd,
  raceItemUse: useItem,
  // Needs only `me` and `T` of a run, so a caller can pass a small object instead of a whole race.
  raceMeHit: (run: Pick<RaceRun, 'me' | 'T'>, text?: string) => raceMeHit(run, around, text),
  raceTurbo,
  raceAt,
  raceProg,
  racePlace: (run: Omit<RaceRun, 'items'>) => racePlace(run, around),
  /** The vehicle's group; what belongs to it is attached. */
  raceVehicle(kind: RaceKind, color: string, style?: CarStyle, body?: string) {
    // A missing style or body leaves its key out altogether instead of passing `undefined`; an
    // empty string counts as missing too.
    const { g, tow, ...rest } = raceVehicle({ kind, color, ...(style && { style }), ...(body && { body }) });
    // Copies the remaining parts onto the group itself and returns that group. `tow` comes last,
    // so it wins where names clash, and `Object.assign` skips it when it is undefined.
    return Object.assign(g, rest, tow);
  },
  garageMenu,
  garageShow,
  raceTogether: (kind: RaceKind) => company.gather(kind),
  raceJoin: (kind: RaceKind, invitation: Invitation) => company.join(kind, invitation),
  raceGo: () => company.go(),
  raceNet: hear,
};

/*
 * Runs the child's race from the grid to the finish and back to the kiosk. raceStart puts a run
 * into RACE.cur and makes its scene; driveRace advances the run by the rules and takes hero and
 * camera along, and drawRace draws it after the hero has moved. Once the child has a place,
 * raceFinish reports it, the run goes on until `endAt`, and raceEnd undoes what raceStart set up.
 * While RACE.cur is null, the functions that step, draw or use something in a race do nothing.
 */
import type { RaceKind } from '../../../common/goods/race_cars';
import { medalOf } from '../../../common/medal';
import { clamp, round2 } from '../../../common/numbers';
import { pushBack, pushRight } from '../../core/controls';
import { turnTowards } from '../../core/heading';
import { remark, showFirst, showMsg } from '../../core/hud';
import { hasPerk } from '../../core/me';
import { WNET } from '../../core/net';
import { orbitDist, orbitDrag, orbitPitch, orbitYaw, setCam, turnOrbit } from '../../core/orbit';
import { setRoundOn } from '../../core/panels';
import { postToParent } from '../../core/parent';
import { paused } from '../../core/pause';
import type { Ride } from '../../core/peer';
import { P, placeAt } from '../../core/player';
import { questPanelShow } from '../../core/quest_panel';
import { sfx } from '../../core/sfx';
import { sparkBurst } from '../../drawing/sparks';
import type { Start } from '../../riding_together/company';
import { carSpeed, garage, raceSelCar, setGarage } from './garage/state';
import { clearBanner, flashResult, raceHud, showCount } from './hud/hud';
import { KIOSKS, type Level, RACE_TRACKS } from './layout';
import { makeBots } from './rules/bots';
import { raceItemsSetup, raceItemUse } from './rules/items';
import { LAPS, RACE_KINDS } from './rules/kinds';
import { type Pedals, surfaceAt } from './rules/racer';
import { newRacer, raceTick, START_CLOCK } from './rules/run';
import { type RaceRun, raceProg, type Surroundings } from './rules/state';
import { raceTrackHide, raceTrackShow } from './scene/park_scene';
import { RaceScene } from './scene/race_scene';
import { buildRaceTracks } from './tracks/tracks';

/** The race park of this page. */
export const RACE = {
  cur: null as RaceRun | null,
  /** Turbo charges that cost nothing, in this race. */
  free: 0,
  /** The number of the kart event that the child came for; 0 for none. */
  ev: 0,
};

let view: RaceScene | null = null;
/** What the race does when a rider has reached the finish. */
let tellFinish: (run: RaceRun) => void = () => undefined;

export function connectFinish(tell: (run: RaceRun) => void): void {
  tellFinish = tell;
}

const FIREWORKS = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1'];
const TURBO_TIME = 2.6;

/** Another child's ride mark names the kind of its vehicle first. */
export function progressOf(rider: string): number | null {
  const ride = WNET.peers.get(rider)?.ride;
  // A mark starts like 'kart-k0' and has the progress as its third part. A rider who has left,
  // walks about or drives another kind gives null.
  return ride && ride[0].split('-')[0] === RACE.cur?.kind ? ride[2] : null;
}

/**
 * The rules reach messages, sparks, sounds and chance through this object, which raceTick and
 * raceItemUse are handed.
 */
export const around: Surroundings = {
  say: showMsg,
  remark,
  sparks: sparkBurst,
  sound: name => sfx(name),
  chance: Math.random,
  progressOf,
};

export const turboCount = (): number => garage.turbo + RACE.free;

/** A race alone, unless `shared` tells who else is on the grid. */
export function raceStart(kind: RaceKind, lv: Level, shared?: Start, strong = false): void {
  // One race at a time: a second start would overwrite `view`, and the scene of the first could no
  // longer be removed.
  if (RACE.cur) return;
  const T = buildRaceTracks()[RACE_KINDS[kind].set][lv];
  const car = raceSelCar(kind);
  // Taken once: a level or perk that changes during the race doesn't change this run. The bots are
  // made from the same speed.
  const vmax = carSpeed(car);
  const { riders, slot, host } = shared ?? { riders: ['me'], slot: 0, host: 'me' };
  const bots = makeBots({ kind, T, lv, riders, host }, vmax, strong, Math.random);
  RACE.cur = {
    kind,
    T,
    lv,
    riders,
    slot,
    host,
    bots,
    me: newRacer(T, slot, vmax),
    items: raceItemsSetup(T),
    t: START_CLOCK,
    place: 0,
    endAt: 0,
    finIds: new Set(),
  };
  RACE.free = hasPerk('goldkart') ? 1 : 0;
  raceTrackShow(T, lv);
  // Must exist before driveRace(0) below, which takes the height of the seat from it.
  view = new RaceScene(RACE.cur, car);
  document.body.classList.add('racing');
  setRoundOn(true);
  questPanelShow(false);
  setCam(RACE.cur.me.yaw + Math.PI, 0.32);
  const turbo = turboCount() > 0 ? ' 🚀 Турбо — Shift, E или кнопка 🚀.' : '';
  showMsg(
    `${car.n} · ${RACE_TRACKS[lv].name} · ${LAPS} круга! Газ — вперёд (W или джойстик), руль — влево/вправо.${turbo}`,
    5,
  );
  // A step of no length puts the hero on its place on the grid without waiting for the next frame.
  driveRace(0);
}

function pedals(): Pedals {
  // A pause only lets go of the pedals here; driveRace still advances the run.
  if (paused) return { steer: 0, throttle: 0 };
  return {
    steer: pushRight(),
    throttle: pushBack(),
  };
}

/** Before the hero moves: the race goes on and takes the hero along. */
export function driveRace(dt: number): void {
  const run = RACE.cur;
  if (!run) return;
  // Compared with the place after the tick, so that raceFinish runs once, in the step where the
  // place is given.
  const wasOver = run.place > 0;
  raceTick(run, dt, pedals(), around);
  showCount(run);
  if (run.place > 0 && !wasOver) raceFinish(run);
  // Returns at once: raceEnd has put the hero at the kiosk, and the lines below would set it back
  // on the track.
  if (run.place > 0 && run.t > run.endAt) return raceEnd();
  const { me, T } = run;
  P.pos.set(me.x, surfaceAt(T, me.idx) + (view?.seat ?? 0), me.z);
  P.yaw = me.yaw;
  // Swings the camera in behind the vehicle by a limited turn for each step, and leaves it alone
  // while the child drags it.
  if (!orbitDrag) turnOrbit(turnTowards(orbitYaw, me.yaw + Math.PI, 2.5 * dt) - orbitYaw, 0);
  raceHud(run, turboCount());
}

/** After the hero has moved. */
export function drawRace(dt: number): void {
  if (RACE.cur) view?.draw(RACE.cur, dt);
}

function raceFinish(run: RaceRun): void {
  const { place, riders, bots, kind, lv } = run;
  const total = riders.length + bots.length;
  // A race alone has 'me' as its host, and then there is no company to tell.
  if (run.host !== 'me') tellFinish(run);
  const medal = medalOf(place) ?? '🏁';
  flashResult(`${medal} ${place}-е место!`);
  sfx(place === 1 ? 'win' : 'cheer');
  // Six bursts for the first place, one for each colour, and two for the others, 150 ms apart; the
  // sixth comes after 750 ms. The position is read when a burst goes off, so it follows the hero.
  for (let i = 0; i < (place === 1 ? 6 : 2); i++)
    setTimeout(() => {
      sparkBurst({ x: P.pos.x, y: P.pos.y + 3 + (2 * i) / 5, z: P.pos.z }, FIREWORKS[i]!);
    }, 150 * i);
  showMsg(
    `🏁 Финиш! ${medal} Ты на ${place}-м месте из ${total}!${place === 1 ? ' Победа!' : ' Отлично едешь!'}`,
    5,
  );
  postToParent({
    t: 'raceWin',
    kind,
    place,
    n: total,
    text: `${RACE_KINDS[kind].title} · ${RACE_TRACKS[lv].name}`,
    veh: raceSelCar(kind).id,
    lv,
    online: WNET.ws ? 1 : 0,
    ev: RACE.ev,
  });
}

/**
 * Also called when the child breaks off the race, so nothing here may count on a place having been
 * given.
 */
export function raceEnd(): void {
  const run = RACE.cur;
  if (!run) return;
  // raceFinish has already sent the event number, so it can be cleared. The move to the other zone
  // follows 300 ms later, whether the race was finished or not.
  if (RACE.ev) {
    RACE.ev = 0;
    setTimeout(() => postToParent({ t: 'zone', zone: 'egg1' }), 300);
  }
  // Cleared before showTurbo below, which writes the line only when no race is on.
  RACE.cur = null;
  view?.remove();
  view = null;
  document.body.classList.remove('racing');
  setRoundOn(false);
  raceTrackHide();
  const { x, z } = KIOSKS[run.kind];
  placeAt({ x, y: 1.5, z: z - 2 });
  P.yaw = 0;
  // Half a turn from the hero's yaw of 0, so the camera stands behind; tilt and distance stay as
  // they were.
  setCam(Math.PI, orbitPitch, orbitDist);
  clearBanner();
  showTurbo();
}

/** The line at the top between races. */
export function showTurbo(): void {
  // Charges that cost nothing belong to a race, so they are left out here.
  if (!RACE.cur) raceHud(null, garage.turbo);
}

/** What others see of the child's race. */
export function rideMark(): Ride | null {
  const run = RACE.cur;
  if (!run) return null;
  // Behind the start line the progress is below 0, and others are then told 0.
  const progress = clamp(raceProg(run), 0, LAPS);
  // Pages of other children split the first part at the dash: progressOf takes the kind from it,
  // racePeerVehicle the kind and the car. A change of this form has to be made in both.
  return [`${run.kind}-${raceSelCar(run.kind).id}`, run.slot, round2(progress)];
}

export function useItem(): void {
  if (RACE.cur) raceItemUse(RACE.cur, around);
}

/** Spends a charge, first one that cost nothing. */
export function raceTurbo(): void {
  const run = RACE.cur;
  if (!run || run.place > 0) return;
  // Asked before a charge is taken, so a press during the countdown costs nothing.
  if (run.t < 0) return showFirst('Подожди старта!', 1);
  if (turboCount() === 0) return showMsg('Турбо закончились — купи ещё в гараже 🚀', 2.5);
  // While more than 0.4 of the boost is left, a second press spends nothing. After that a press
  // sets the boost anew and doesn't add to it: with 0.3 left it becomes 2.6, not 2.9.
  if (run.me.boost > 0.4) return;
  if (RACE.free > 0) RACE.free--;
  else {
    // Takes the charge off in a copy at once, so that the line and the next press count right
    // before the main page sends a new state.
    setGarage({ ...garage, turbo: garage.turbo - 1 });
    postToParent({ t: 'raceTurboUse' });
  }
  run.me.boost = TURBO_TIME;
  sfx('whoosh');
  showMsg('🚀 Турбо!', 1.2);
}

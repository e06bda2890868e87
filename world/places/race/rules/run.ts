/*
 * Sets racers on the grid and moves one race forward in short steps. A step advances the clock,
 * then the child, the bots, the drawbridge and the items, and last looks for the end of the race.
 * All of them share the one run object, where the final place and the closing time are noted.
 */
import { type RaceTrack, raceAt, trackNearest } from '../tracks/track';
import { moveBots } from './bots';
import { drawbridgeTick } from './drawbridge';
import { raceItemsTick } from './items';
import { gridPlace, LAPS } from './kinds';
import { driveRacer, type Pedals, type Racer } from './racer';
import { type RaceRun, raceProg, type Surroundings } from './state';

export const START_CLOCK = -3.5;
/** Seconds. */
const LONGEST_RACE = 900;
const RESULT_TIME = 4.5;
const LONGEST_STEP = 1 / 60;

/** Puts a new racer on its place of the grid. */
export function newRacer(T: RaceTrack, slot: number, vmax: number): Racer {
  const { behind, off } = gridPlace(slot);
  const { p, yaw } = raceAt(T, -behind, off);
  const idx = trackNearest(T, p.x, p.z);
  return {
    x: p.x,
    z: p.z,
    yaw,
    v: 0,
    vmax,
    boost: 0,
    padCool: 0,
    wrong: 0,
    stuck: 0,
    bumpT: -9,
    dbT: -9,
    // Behind the line the first lap is still to begin.
    idx,
    lap: idx > T.N / 2 ? -1 : 0,
    lean: 0,
    item: null,
    shield: 0,
    spinT: 0,
    yaw0: 0,
  };
}

/** The race goes on. A slow frame counts as several short ones, so that all devices drive alike. */
export function raceTick(run: RaceRun, dt: number, pedals: Pedals, around: Surroundings): void {
  // The 1e-6 keeps a rounding error from adding a step: 1/60 s stays one step, and 0.05 s becomes
  // three. A dt of 0 still runs one step of length 0.
  const steps = Math.max(1, Math.ceil(dt / LONGEST_STEP - 1e-6));
  for (let i = 0; i < steps; i++) step(run, dt / steps, pedals, around);
}

function step(run: RaceRun, dt: number, pedals: Pedals, around: Surroundings): void {
  run.t += dt;
  driveRacer(run, pedals, dt, around);
  moveBots(run);
  drawbridgeTick(run, dt, around);
  raceItemsTick(run, dt, around);
  const isOver = raceProg(run) >= LAPS || run.t > LONGEST_RACE;
  // A place above 0 doubles as the mark of a finished race: later steps go on driving but leave
  // place and endAt as they are.
  if (run.place > 0 || !isOver) return;
  run.place = racePlace(run, around);
  run.endAt = run.t + RESULT_TIME;
}

export function racePlace(
  run: Omit<RaceRun, 'items'>,
  { progressOf }: Pick<Surroundings, 'progressOf'>,
): number {
  const own = raceProg(run);
  // Dividing by the track length turns d into laps, the unit of raceProg. A tie does not count as
  // ahead.
  const bots = run.bots.filter(({ d }) => d / run.T.L > own);
  const others = run.riders.filter((rider, i) => {
    if (i === run.slot) return false;
    // A rider who has told of the finish is ahead whatever the progress says; a null progress
    // ranks behind everyone.
    return run.finIds.has(rider) || (progressOf(rider) ?? Number.NEGATIVE_INFINITY) > own;
  });
  return 1 + bots.length + others.length;
}

import { worldClock } from '../core/clock';
import { P } from '../core/player';
import { emitSparkle } from '../drawing/sparkles';
import { runBelts } from './belts';
import { FARM, saveFarm } from './farm';
import { countDown, tickEggs } from './incubators';
import { earnAsleep } from './load';
import { tickPadPet } from './pad_pet';
import { tickPeople } from './people';
import { showGoal, showMoney } from './pill';
import type { FarmRecord } from './record';
import { earn } from './rules';
import { showProgress, tickRun } from './running';
import { runTreadmill, updateTrackBoard } from './treadmill';

const REFRESH = 0.3;
/** From this speed level on the hero's feet leave sparkles. */
const FAST = 3;
let refresh = 0;

/**
 * One frame of the child's own farm, also in a pause. Every 0.3 seconds all that counts is written anew, `refreshPlace`
 * what belongs to the place; what it gives back stands behind the money.
 */
export function farmPadsTick(dt: number, refreshPlace: () => string): void {
  const { s: farm } = FARM;
  if (!farm || !FARM.built) return;
  const now = Date.now();
  earnAsleep(farm, now);
  earn(farm, FARM.cmb, dt);
  runBelts(dt);
  runTreadmill(dt, farm.spd, FARM.runOn);
  refresh -= dt;
  if (refresh <= 0) {
    refresh = REFRESH;
    showMoney(farm, refreshPlace());
    showGoal(farm, now);
    updateTrackBoard(farm);
    showProgress(farm);
    countDown(farm, now);
  }
  tickEggs(farm, worldClock, dt, now);
  for (const view of FARM.pets) if (view) tickPadPet(view, farm, worldClock, dt);
  tickPeople(dt);
  tickRun(farm, dt);
  leaveSparkles(farm, dt);
  FARM.saveT -= dt;
  if (FARM.saveT <= 0) saveFarm();
}

function leaveSparkles({ spd }: FarmRecord, dt: number): void {
  if (spd < FAST || Math.hypot(P.vel.x, P.vel.z) <= 1 || Math.random() >= 22 * dt) return;
  const { x, y, z } = P.pos;
  emitSparkle(x, y + 0.15, z, '#7FF0FF', 0.28, 0.7, 0, 0.3);
}

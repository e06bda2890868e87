import { held, stickVec } from '../core/controls';
import { showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { setCam } from '../core/orbit';
import { P, placeAt } from '../core/player';
import { sfx } from '../core/sfx';
import { sparkBurst } from '../drawing/sparks';
import { speedLevelCost, trackGain } from './economy';
import { FARM, saveFarm } from './farm';
import { dropLabel, upsertLabel } from './labels';
import { EGG_HOME } from './layout';
import { type FarmRecord, TOP_SPEED_LEVEL } from './record';
import { train } from './rules';
import { trackProgress } from './treadmill';

/** Seconds after a step on to the belt in which held keys don't lead off again. */
const GRACE = 0.6;
const BOOST = 0.4;

export let grace = 0;
/** Said once a visit. */
let hasSaidRun = false;
let hasSaidTop = false;

/** The middle of the belt, so far along it; it begins at 0. */
const onBelt = (along: number) => ({ x: EGG_HOME.trackX + 1.5, y: 0.5, z: EGG_HOME.trackZ0 + along });
/** Where the hero runs. */
const RUNS_AT = 2;

/** The hero steps on to the treadmill, or off it. */
export function setTreadmillRun(on: boolean): void {
  FARM.runOn = on;
  grace = GRACE;
  placeAt(onBelt(on ? RUNS_AT : -2));
  if (!on) return;
  P.yaw = 0;
  setCam(Math.PI, 0.3);
  sfx('click');
}

const wantsOff = () =>
  held('KeyW', 'KeyA', 'KeyS', 'KeyD', 'ArrowUp', 'ArrowLeft', 'ArrowDown', 'ArrowRight', 'Space') ||
  Math.hypot(stickVec.x, stickVec.y) > 0.1;

export function tickRun(farm: FarmRecord, dt: number): void {
  const { x, z } = onBelt(RUNS_AT);
  // The personal portal may have taken the hero to a friend.
  if (!isNearOnMap(x, z, 0.5)) FARM.runOn = false;
  if (FARM.runOn) {
    grace -= dt;
    if (grace <= 0 && wantsOff()) setTreadmillRun(false);
  }
  if (FARM.runOn) return run(farm, dt);
  FARM.boostT = Math.max(0, FARM.boostT - dt);
  dropLabel('trackp');
}

function run(farm: FarmRecord, dt: number): void {
  FARM.boostT = BOOST;
  if (!hasSaidRun) showMsg('⚡ Встал на ленту — герой бежит сам и набирает скорость!', 4);
  hasSaidRun = true;
  if (train(farm, dt)) {
    sfx('magic');
    sparkBurst({ x: P.pos.x, y: P.pos.y + 1.5, z: P.pos.z }, '#FFC93C');
    showMsg(`⚡ Новый уровень скорости: ${farm.spd}! Теперь ты бегаешь быстрее.`, 4);
    saveFarm();
  }
  if (farm.spd >= TOP_SPEED_LEVEL && !hasSaidTop && farm.spx >= speedLevelCost(farm.spd)) {
    hasSaidTop = true;
    showMsg('Ты на 1000 уровне скорости — быстрее не бывает!', 5);
  }
}

/** Over the belt while the hero runs. */
export function showProgress(farm: FarmRecord): void {
  if (!FARM.runOn) return;
  const text =
    farm.spd >= TOP_SPEED_LEVEL
      ? '⚡ Максимальная скорость!'
      : `⚡ ${trackProgress(farm)}% до уровня ${farm.spd + 1} · +${trackGain(farm)}/с`;
  upsertLabel('trackp', text, '#FFE9A8', [EGG_HOME.trackX + 1.5, 4.2, P.pos.z + 4]);
}

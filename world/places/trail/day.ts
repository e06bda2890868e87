import { EGG_DAY_MS, isNight, secondsToNight } from '../../../common/trail';
import { showMsg } from '../../core/hud';
import { wsSend } from '../../core/net';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { clearDrops, returnEgg } from './carrying';
import { sendToSleep } from './guard_rules';
import { setNestTaken } from './nests';
import { respawnAtBase } from './own_plot';
import { EGG } from './state';
import { resetTraps } from './traps';
import { closeTrail } from './village';

/** So many seconds before the night the child is told. */
const DUSK = 20;
/** At night nobody comes farther into the trail's mouth. */
const GATE_Z = 22;
const [GATE_FROM, GATE_TO] = [-15, 14];

/** Nights that have fallen, ever. */
const countNights = (now: number) => Math.floor(now / EGG_DAY_MS) + Number(isNight(now));

/** Those after which the trail has been cleared. A page that opens at night still has to do it. */
let cleared = Math.floor(Date.now() / EGG_DAY_MS);
let isDusk = false;

/** Day and night come from the clock, on all devices at once. True at night, when nothing else happens here. */
export function passDay(): boolean {
  const night = isNight();
  closeTrail(night);
  clearAfterNightfall();
  if (night) holdAtGate();
  else warnAtDusk();
  return night;
}

/** Once a night. A hidden page draws no frames: it catches up with the first news of the morning. */
export function clearAfterNightfall(): void {
  const nights = countNights(Date.now());
  if (nights === cleared) return;
  cleared = nights;
  isDusk = false;
  EGG.stun = 0;
  returnEgg();
  for (const { n } of EGG.drops) {
    setNestTaken(n.k, false);
    wsSend({ t: 'egd', k: n.k });
  }
  clearDrops();
  for (const guard of EGG.guards) {
    sendToSleep(guard);
    guard.up = 0;
  }
  resetTraps();
  if (!isNight()) return;
  showMsg('🌙 Ночь на 10 секунд! В коридор нельзя — бегай по базе.', 4);
  sfx('bad');
  if (P.pos.z > 25.5) respawnAtBase();
}

function holdAtGate(): void {
  const { pos, vel } = P;
  if (pos.z <= GATE_Z || pos.x <= GATE_FROM || pos.x >= GATE_TO) return;
  pos.z = GATE_Z;
  vel.z = Math.min(0, vel.z);
}

function warnAtDusk(): void {
  const left = secondsToNight();
  if (isDusk || left > DUSK) return;
  isDusk = true;
  showMsg(`🌅 Скоро ночь! Беги на базу — осталось ${left} с`, 4);
}

/*
 * Runs the trail for one frame. Scenery and portal move even before the farm record is there; the
 * rest waits for it, and at night or in a pause the frame ends before delivery, traps and guards.
 * The order matters, as the steps share EGG: stun runs down first, traps may set it again, and the
 * guards come last. A hit by a guard takes the egg out of the hero's hands and stuns him.
 */
import { EGG_HOME_Z } from '../../../common/trail';
import { worldClock } from '../../core/clock';
import { showMsg } from '../../core/hud';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { EGG_WORLDS } from '../../farm/egg_worlds';
import { FARM } from '../../farm/farm';
import { dropLabel, upsertLabel } from '../../farm/labels';
import { setTreadmillRun } from '../../farm/running';
import { deliverEgg, dropEgg, holdEgg, returnEgg, spinDrops } from './carrying';
import { passDay } from './day';
import { moveGuard } from './guard_rules';
import { updateKartPortal } from './kart_portal';
import { eggStretchAt } from './map';
import { respawnAtBase } from './own_plot';
import { showThrowButton, showZoneBanner } from './panel';
import { EGG } from './state';
import { tickStretches } from './stretches';
import { springTraps } from './traps';
import { showWay } from './way';

const KNOCK = 1.3;

/** Where the hero was in the last frame; none before the first. */
export let stretch: number | null = null;

/** One frame of the trail. Guards only chase the hero of their own page. */
export function trailTick(dt: number): void {
  tickStretches();
  updateKartPortal(dt, worldClock);
  if (!FARM.s) return;
  if (P.pos.y < -8) fallOff();
  // Stops at exactly 0, which the tests for === 0 below rely on.
  EGG.stun = Math.max(0, EGG.stun - dt);
  const isNight = passDay();
  showThrowButton();
  holdEgg();
  showStun();
  // In a pause the hero can't run away.
  if (isNight || paused) return;
  showWay(FARM.s, Date.now());
  noticeStretch();
  // Comes before the guards move, so an egg that has reached home in this frame is handed in
  // first.
  if (P.pos.z < EGG_HOME_Z) deliverEgg();
  if (EGG.stun === 0) springTraps();
  // Looked at after the traps, which may have caught the hero just now.
  if (EGG.stun > 0 && FARM.runOn) setTreadmillRun(false);
  spinDrops(worldClock, dt);
  moveGuards(dt);
}

/** Over the wall on wings is no way home for an egg. */
function fallOff(): void {
  if (EGG.carry) showMsg('🥚 За стеной пути нет — яйцо вернулось на место!', 4);
  returnEgg();
  respawnAtBase();
}

function noticeStretch(): void {
  const now = eggStretchAt(P.pos.z);
  if (now === stretch) return;
  // In the first frame there is no earlier stretch, so the banner stays away until the hero
  // crosses a border.
  if (stretch !== null) showZoneBanner(now);
  stretch = now;
  const world = EGG_WORLDS[now];
  // The record is there, since trailTick returns earlier without it.
  const speed = FARM.s!.spd;
  if (world && world.need > speed)
    showMsg(`⚠️ ${world.n}: нужна скорость ⚡${world.need}, у тебя ⚡${speed} — стражи догонят!`, 4);
}

function showStun(): void {
  if (EGG.stun === 0) return dropLabel('stun');
  const { x, y, z } = P.pos;
  // Rounded up, so 1.3 seconds read as 2 and the last moment as 1, not 0.
  const text = `🪤 В ловушке ${Math.ceil(EGG.stun)} с`;
  upsertLabel('stun', text, '#FF5C5C', [x, y, z], 0.7).position.set(x, y + 3.4, z);
}

function moveGuards(dt: number): void {
  for (const guard of EGG.guards) {
    // Read anew for each guard, because a hit earlier in the loop may have taken the egg away.
    const { carry } = EGG;
    // The guard of the world that the egg comes from gets its tier; the others get null.
    const tier = carry?.n.w === guard.w ? carry.n.tier : null;
    if (!moveGuard(guard, P.pos, tier, dt)) continue;
    // In the guard's own stretch the egg goes back to its nest, elsewhere it falls to the ground.
    // With an egg from stretch 2 and the hero at z 200, floor(176 / 140) is 1, so it falls.
    if (eggStretchAt(P.pos.z) === guard.w) {
      returnEgg();
      showMsg('🛡️ Страж выбил яйцо — оно вернулось на место! Попробуй ещё раз.', 4);
    } else {
      dropEgg(0);
      showMsg('🛡️ Страж выбил яйцо! Подними его (E) и беги дальше!', 4);
    }
    EGG.stun = KNOCK;
    sfx('bad');
  }
}

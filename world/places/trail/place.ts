/*
 * Joins the parts of the trail into the one object through which the core runs this place. First
 * the scenery, buttons and empty plots are set up, then the farm record is loaded, and from then
 * on each tick moves the farm and the trail. The child's farm needs both the record and a plot,
 * which may come in either order, so several places call applyPlot and the one that finds both
 * builds it.
 */
import { MOUNT } from '../../characters/riding/mount';
import { FLIGHT } from '../../characters/riding/wing_flight';
import { publish } from '../../core/exports';
import { showMsg } from '../../core/hud';
import { paused } from '../../core/pause';
import type { Place } from '../../core/place';
import { membersOf } from '../../farm/automation';
import { FARM, farmMoveFactor, saveFarm } from '../../farm/farm';
import { farmLoad } from '../../farm/load';
import { showFarmParts } from '../../farm/pill';
import { tellOfPets } from '../../farm/scene';
import { farmTarget } from '../../farm/targets';
import { farmPadsTick } from '../../farm/tick';
import { members } from './automation';
import { eggThrow } from './carrying';
import { genGuardianTrail } from './ground';
import { buildKartPortal } from './kart_portal';
import { TRAIL_NEWS } from './messages';
import { offerPlots, sendPlotPets } from './other_plots';
import { applyPlot } from './own_plot';
import { buildTrailButtons, updateDayClock } from './panel';
import { EGG } from './state';
import { tickStretches } from './stretches';
import { trailTarget } from './targets';
import { trailTick } from './tick';
import { placeTrap } from './traps';
import { buildVillage } from './village';

/** Seconds until a child without a plot of its own gets the first one: it plays alone. */
const ALONE_AFTER = 6;
const WITH_AN_EGG = 0.85;

const HINT =
  '🥚 Яйца лежат в зонах — стражи спят, пока не возьмёшь яйцо! Хватай (E), неси на свою базу. Упал — подними и беги дальше.';

/**
 * Fills in plot 0 just where no slot is known; a slot already given stays, even if it is 0. If the
 * farm stands by then, applyPlot returns at once.
 */
function settleAlone(): void {
  EGG.slot ??= 0;
  applyPlot();
}

/** Children steal eggs from under the eyes of the guards and run home, where pets hatch and earn. */
export const place: Place = {
  ground: genGuardianTrail,
  start() {
    showFarmParts();
    buildTrailButtons();
    buildVillage();
    buildKartPortal();
    offerPlots();
    tickStretches();
    tellOfPets(sendPlotPets);
    publish(membersOf(false));
    publish(members);
  },
  begin({ farm }) {
    farmLoad(farm);
    saveFarm();
    // Builds the farm here if the slot came before the record. Otherwise the server's message or
    // the timer below does it.
    applyPlot();
    setTimeout(settleAlone, 1000 * ALONE_AFTER);
    showMsg(HINT, 7);
  },
  hearsPeers: TRAIL_NEWS,
  tick(dt) {
    farmPadsTick(dt, updateDayClock);
    trailTick(dt);
  },
  // During a treadmill run no eggs are offered, but farm targets still are. At other times an egg
  // in reach goes before anything on the farm.
  target: () => (FARM.runOn ? null : trailTarget()) ?? farmTarget(),
  hold: () => (FARM.runOn ? 'carried' : null),
  clip: () => (FARM.runOn ? 'run' : null),
  runsByStick: true,
  speed(usual) {
    // On a mount or on wings the usual speed passes through unchanged, before stun, farm and egg
    // are looked at.
    if (MOUNT.on || FLIGHT.on) return usual;
    if (EGG.stun > 0) return 0;
    // With a usual speed of 10, a farm factor of 2 and an egg in hand this gives 10 * 2 * 0.85 =
    // 17.
    return usual * farmMoveFactor() * (EGG.carry ? WITH_AN_EGG : 1);
  },
  key(code, repeat) {
    // A key held down repeats, and without this test one long press could set several traps.
    if (repeat || paused) return false;
    if (code === 'KeyT') placeTrap();
    if (code === 'KeyQ') eggThrow();
    // Both keys keep what they do everywhere.
    return false;
  },
};

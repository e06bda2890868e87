/*
 * Ties the farm's modules into one place. `start` sets up labels, light and published members,
 * `begin` takes the saved farm, and `tick` drives the pads. The remaining hooks read `FARM`,
 * `MOUNT` and `FLIGHT` afresh whenever they are called.
 */
import { PointLight } from 'three';
import { MOUNT } from '../../characters/riding/mount';
import { FLIGHT } from '../../characters/riding/wing_flight';
import { publish } from '../../core/exports';
import { scene } from '../../core/graphics';
import type { Place } from '../../core/place';
import { membersOf } from '../../farm/automation';
import { FARM, farmMoveFactor } from '../../farm/farm';
import { farmLoad } from '../../farm/load';
import { showFarmParts } from '../../farm/pill';
import { buildFarm } from '../../farm/scene';
import { farmTarget } from '../../farm/targets';
import { farmPadsTick } from '../../farm/tick';
import { hangGateSigns, updateDayClock } from './gates';
import { genFarm } from './ground';

/** Pets from eggs run on pads and earn bucks, and the farm grows. */
export const place: Place = {
  ground: genFarm,
  start() {
    showFarmParts();
    hangGateSigns();
    const light = new PointLight('#FFF4D6', 0.5, 70, 0);
    light.position.set(46, 14, 34);
    scene.add(light);
    publish(membersOf(true));
  },
  begin({ farm }) {
    // `buildFarm` gets no argument, so the saved state has to be loaded before it.
    farmLoad(farm);
    buildFarm();
  },
  // The clock over the portal is refreshed from the callback handed to the pads' tick.
  tick: dt =>
    farmPadsTick(dt, () => {
      updateDayClock();
      return '';
    }),
  target: farmTarget,
  hold: () => (FARM.runOn ? 'carried' : null),
  clip: () => (FARM.runOn ? 'run' : null),
  // The farm's factor counts on foot only: a mount or wings keep the usual speed.
  speed: usual => (MOUNT.on || FLIGHT.on ? usual : usual * farmMoveFactor()),
};

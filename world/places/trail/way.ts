import { pointArrow } from '../../core/nav_arrow';
import { isNearOnMap } from '../../core/near';
import { P } from '../../core/player';
import { EGG_HOME, incubatorSpot } from '../../farm/layout';
import { freeIncubator, ripeIncubator } from '../../farm/next_goal';
import type { FarmRecord } from '../../farm/record';
import { EGG_ZB, NEST_SPOTS } from './map';
import { EGG } from './state';

const VILLAGE_EDGE = EGG_ZB[0]!;
/** From here on the place speaks for itself. */
const THERE = 8;

/** Leads with an egg to the incubators, which stand on one of ten plots, and a newcomer to the first egg. */
export function showWay(farm: FarmRecord, now: number): void {
  if (EGG.carry) return pointArrow('🏠 Домой', { x: 0, z: VILLAGE_EDGE - 4 });
  const isNew = farm.pets.length === 1 && farm.seen.length === 1;
  const ripe = isNew ? ripeIncubator(farm, now) : -1;
  const slot = ripe < 0 && farm.bag.length ? freeIncubator(farm) : ripe;
  if (slot >= 0 && P.pos.z < VILLAGE_EDGE) {
    const [x, z] = incubatorSpot(EGG_HOME, slot);
    if (!isNearOnMap(x, z, THERE)) pointArrow(ripe < 0 ? '🥚 В инкубатор' : '🐣 Готово!', { x, z });
  } else if (isNew && !farm.eggs.some(Boolean)) pointArrow('🥚 К яйцам', NEST_SPOTS[0]!);
}

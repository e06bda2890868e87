import { buildMode } from '../../core/build_mode';
import { ability } from '../../core/movement';
import { paused } from '../../core/pause';
import { place } from '../../core/place';
import { pendingQuestion } from '../../core/questions';

/** Neither mounts nor wings may carry the hero now. */
export function rideBarred(): boolean {
  return (
    paused ||
    buildMode ||
    pendingQuestion !== null ||
    ability.underWater ||
    place.isGame === true ||
    // On a treadmill or in a car it is carried already.
    place.hold?.() === 'carried' ||
    place.barsRiding?.() === true
  );
}

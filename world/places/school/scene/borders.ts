import { clamp } from '../../../../common/numbers';
import { P, placeAt } from '../../../core/player';
import { game } from '../game';
import { FLOOR_ROWS, SCHOOL, schoolFloorOf } from '../layout';
import { schoolLevel } from '../levels';

/** Where the ground floor ends while the yard is closed. */
const YARD_DOOR = 77.8;

/** Keeps the hero in the parts of the school that belong to the level. */
export function keepInside(): void {
  const { pos } = P;
  const { open } = game.state;
  const floor = schoolFloorOf(pos.z);
  let [from, to] = FLOOR_ROWS[floor]!;
  if (floor === 0 && !schoolLevel(game.state).yard) {
    if (pos.z > 79.2) return placeAt();
    to = YARD_DOOR;
  }
  if (floor === 0 && open && Math.abs(pos.x - SCHOOL.exit.x) < 1.6) from = -3;
  pos.x = clamp(pos.x, 1.3, 78.7);
  pos.z = clamp(pos.z, from + 0.3, to + 0.7);
}

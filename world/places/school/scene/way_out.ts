import { pointArrow } from '../../../core/nav_arrow';
import { P } from '../../../core/player';
import { game, ownPlayer } from '../game';
import { distance } from '../grid';
import { SCHOOL, type Spot, schoolFloorOf } from '../layout';

/** Few children know where north is, and the exit may lie some floors down. */
export function pointToExit(): void {
  const own = ownPlayer();
  if (game.isOn && game.state.open && own && !own.esc) pointArrow('🚪 Выход', wayOut(P.pos));
}

/** The exit, or the nearest way down to it. */
export function wayOut(from: Spot): Spot {
  const floor = schoolFloorOf(from.z);
  if (floor === 0) return SCHOOL.exit;
  const ways: Spot[] = SCHOOL.stairs.filter(({ g, dest }) => g === floor && SCHOOL.stairs[dest]!.g < floor);
  if (floor === 3) ways.push(SCHOOL.attic.chute);
  return ways.reduce((a, b) => (distance(from, b) < distance(from, a) ? b : a));
}

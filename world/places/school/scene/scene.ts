import { pointArrow } from '../../../core/nav_arrow';
import { WNET } from '../../../core/net';
import { postToParent } from '../../../core/parent';
import { paused } from '../../../core/pause';
import { P } from '../../../core/player';
import { game, ownPlayer } from '../game';
import { SCHOOL, schoolFloorOf } from '../layout';
import { tickBall } from './ball';
import { keepInside } from './borders';
import { closeSafePad } from './code_pad';
import { tickControls } from './controls';
import { tickFinds } from './finds';
import { tickFloor } from './floor_scenery';
import { tickLockerDoors } from './locker_doors';
import { tellChanges, tellLog } from './news';
import { followOwnPart } from './own_part';
import { tickPursuers } from './pursuers';
import { schoolSiren } from './siren';

/** What the main page knows: friends would wait for the child. */
let canResume: boolean | null = null;

function tellResume(): void {
  const on = game.isOn && game.state.n > 1 && WNET.ws !== null;
  if (on === canResume) return;
  canResume = on;
  postToParent({ t: 'resume', on });
}

function isChased(): boolean {
  const { dir, guards } = game.state;
  const { id } = game.me;
  return [dir, ...guards].some(({ st, tid }) => st === 'chase' && tid === id);
}

/** Few children know where north is, and on a phone the exit's sign stands behind the score. */
function pointToExit(): void {
  const isLeaving = game.isOn && game.state.open && ownPlayer()?.esc === false;
  if (isLeaving && schoolFloorOf(P.pos.z) === 0) pointArrow('🚪 Выход', SCHOOL.exit);
}

/** Shows the round as it is now, and takes the own hero where it belongs. */
export function tickSchool(dt: number): void {
  tellResume();
  if (!game.isOn) closeSafePad();
  schoolSiren(game.isOn && !paused && ownPlayer() !== undefined && isChased());
  tellChanges();
  followOwnPart(dt);
  keepInside();
  tickControls();
  tickPursuers(dt);
  tickFinds(dt);
  tickFloor(dt);
  tickLockerDoors(dt);
  tickBall(dt);
  pointToExit();
  tellLog();
}

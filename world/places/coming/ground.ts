import { type ZoneId, zoneFacts } from '../../../common/zones';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, column, groundColumn, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';

const RADIUS = 9;
const GROUND = 2;

/** An islet with a portal home, for a place whose game is still being made. */
export function genSmallPlace(zone: ZoneId): void {
  around(RADIUS, (x, z) => {
    const away = x * x + z * z;
    if (away > RADIUS * (RADIUS + 1)) return;
    const isShore = away > (RADIUS - 2) * (RADIUS - 1);
    const isPath = Math.abs(x) <= 1 && z <= 1 && !isShore;
    groundColumn(x, z, isShore ? GROUND - 1 : GROUND, isShore ? 'sand' : isPath ? 'path' : 'grass');
  });
  for (const x of [-4, 4]) {
    column(x, GROUND + 1, GROUND + 2, 0, 'wood');
    setBlock(x, GROUND + 3, 0, 'lamp');
  }
  W.spawn = point(0, GROUND + 0.5, 1);
  placePortal('island', 0, GROUND, -5);
  const { icon, title } = zoneFacts(zone);
  W.decor.push({ t: 'sign', text: `${icon} ${title}: скоро`, x: -4, y: 6.2, z: 0 });
}

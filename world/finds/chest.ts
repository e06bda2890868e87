import { pl } from '../../common/plural';
import { showMsg } from '../core/hud';
import { isNearOnMap } from '../core/near';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { P } from '../core/player';
import { sfx } from '../core/sfx';
import { warnNow } from '../core/warning';
import { W } from '../core/world_record';
import { chestLid } from '../voxel/landmarks';
import { sparkBurst } from '../voxel/sparks';
import { crystalsLeft } from './crystals';

let chestOpened = false;

/** The chest of the zone opens once a day, for whoever has all its crystals. */
export function tickChest(): void {
  const { chest } = W;
  if (!chest || chestOpened) return;
  if (!isNearOnMap(chest.x, chest.z, 1.6) || Math.abs(P.pos.y - chest.y + 0.5) >= 1.3) return;
  const left = crystalsLeft();
  if (left > 0) {
    // Every number from 5 on takes the last form.
    const word = pl(Math.min(left, 5), 'кристалл', 'кристалла', 'кристаллов');
    warnNow('chest', `Сундук заперт. Собери ещё ${left} ${word}!`);
    return;
  }
  sfx('chest');
  showChestOpen();
  sparkBurst(chest, '#FFC93C');
  showMsg('Сундук открыт! +25 медалей!', 5);
  postToParent({ t: 'chest', zone });
}

export function showChestOpen(): void {
  chestOpened = true;
  chestLid?.rotation.set(-1.1, 0, 0);
}

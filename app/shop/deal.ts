import { frameGive } from '../core/frames';
import { buy } from '../core/medals';
import { own } from '../core/possessions';
import { S } from '../core/profile';
import { type GoodsRow, type GoodsTab, NO_SKIN } from './racks';
import { type Action, shopAction } from './shop_action';
import { applySkin, clearSkin } from './skins';

const FRAME_DAYS = 7;

/**
 * Does what a button promised when it was drawn. A gift may have come since then: if the item no longer offers just
 * that, nothing happens and the answer is false. Only a purchase is saved already.
 */
export function deal(tab: GoodsTab, row: GoodsRow, promised: Action['does']): boolean {
  const { action, entry } = shopAction(tab, row, S, Date.now());
  if (action?.does !== promised) return false;
  if (promised === 'buy') return buy(entry.p, null, () => take(tab, row)) !== null;
  if (promised === 'wear') wear(tab, row);
  else if (promised === 'takeOff') takeOff(tab, row);
  else return false;
  return true;
}

/** What is bought is worn at once. */
function take(tab: GoodsTab, row: GoodsRow): GoodsRow {
  if (tab === 'frames') frameGive(row.id, FRAME_DAYS);
  else own(S, tab === 'wings' ? 'clothes' : tab, row.id);
  wear(tab, row);
  return row;
}

function wear(tab: GoodsTab, { id, slot }: GoodsRow): void {
  if (slot) {
    S.outfit = { ...S.outfit, [slot]: id };
    if (slot === 'hat') delete S.look?.hat;
  } else if (id === NO_SKIN) clearSkin();
  else if (tab === 'skins') applySkin(id);
  else if (tab === 'pets') S.companion = id;
  else if (tab === 'frames') S.frame = id;
}

function takeOff(tab: GoodsTab, { slot }: GoodsRow): void {
  if (slot) delete S.outfit[slot];
  else if (tab === 'skins') clearSkin();
  else if (tab === 'pets') S.companion = null;
  else if (tab === 'frames') S.frame = '';
}

import { WARDROBE, WING_IDS } from '../../common/goods/accessories';
import { COMPANIONS } from '../../common/goods/companions';
import { GEAR_SHOP } from '../../common/goods/hand_tools';
import { PERKS } from '../../common/goods/perks';
import { FRAME_ALL } from '../../common/goods/portrait_frames';
import { SKINS } from '../../common/goods/skins';
import { SPECIAL_BLOCKS } from '../../common/goods/special_blocks';
import type { AccessorySlot } from '../../common/look';
import { owns } from '../core/possessions';
import type { ProfileState } from '../core/profile';
import { skinFits } from './skins';

/** What any row of goods may tell. */
export interface GoodsRow {
  id: string;
  n: string;
  p?: number;
  prem?: true;
  d?: string;
  desc?: string;
  ic?: string;
  col?: string;
  slot?: AccessorySlot;
  /** Owned by every hero. */
  free?: true;
  boost?: true;
  buy?: 1;
  sea?: true;
  sky?: true;
}

/** The hero's own clothes, offered beside the skins. */
export const NO_SKIN = '__none';

const isWings = ({ id }: GoodsRow) => WING_IDS.some(wings => wings === id);

const GOODS = {
  clothes: WARDROBE.filter(row => !isWings(row)),
  wings: WARDROBE.filter(isWings),
  skins: [{ id: NO_SKIN, n: 'Обычный вид', ic: '🙂' }, ...SKINS],
  gear: GEAR_SHOP,
  perks: PERKS,
  pets: COMPANIONS,
  blocks: SPECIAL_BLOCKS,
  frames: FRAME_ALL,
} as const satisfies Record<string, readonly GoodsRow[]>;

/** The tabs of the shop that sell by these rules. */
export type GoodsTab = keyof typeof GOODS;

export const goodsRow = (tab: GoodsTab, id: string): GoodsRow | undefined =>
  (GOODS[tab] as readonly GoodsRow[]).find(row => row.id === id);

/** Does the shop show this to the child? Rewards of other places appear once they are owned. */
export function isOffered(tab: GoodsTab, row: GoodsRow, record: ProfileState): boolean {
  if (tab === 'skins') return skinFits(row.id, record);
  return !(row.sea || row.sky) || owns(record, 'clothes', row.id);
}

/** What hangs on the rack of a tab, the premium goods last. Accessories are hung by their slot. */
export function rack(tab: GoodsTab, slot: AccessorySlot, record: ProfileState): GoodsRow[] {
  const rows = (GOODS[tab] as readonly GoodsRow[]).filter(
    row => isOffered(tab, row, record) && (tab !== 'clothes' || row.slot === slot),
  );
  return [...rows.filter(row => !row.prem), ...rows.filter(row => row.prem)];
}

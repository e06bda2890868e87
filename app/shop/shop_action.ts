import { frameActive } from '../core/frames';
import { owns, perkActive } from '../core/possessions';
import type { ProfileState } from '../core/profile';
import { type GoodsRow, type GoodsTab, isOffered, NO_SKIN } from './racks';

/** Goods as the child sees them now. */
export interface Entry {
  id: string;
  n: string;
  /** In medals. */
  p: number;
  prem: boolean;
  d: string;
  owned: boolean;
  /** Worn, following or, for an ability, working. */
  worn: boolean;
}

export interface Action {
  /** `wait` is a button that cannot be pressed yet, `tell` a note in its place. */
  does: 'buy' | 'wear' | 'takeOff' | 'wait' | 'tell';
  text: string;
  /** Medals, shown behind the text. */
  price?: number;
}

/**
 * What the shop says of an item and what its button does. The rack, the button and the purchase itself all ask here.
 */
export function shopAction(
  tab: GoodsTab,
  row: GoodsRow,
  record: ProfileState,
  now: number,
): { entry: Entry; action: Action | null } {
  const entry = {
    id: row.id,
    n: row.n,
    p: row.p ?? 0,
    prem: row.prem ?? false,
    d: row.desc ?? row.d ?? '',
    owned: isOwned(tab, row, record, now),
    worn: isWorn(tab, row, record, now),
  };
  return { entry, action: isOffered(tab, row, record) ? actionOf(tab, row, entry, record.carrots) : null };
}

function isOwned(tab: GoodsTab, { id, free }: GoodsRow, record: ProfileState, now: number): boolean {
  if (free || id === NO_SKIN) return true;
  if (tab === 'frames') return frameActive(id, record, now);
  return owns(record, tab === 'wings' ? 'clothes' : tab, id);
}

function isWorn(tab: GoodsTab, { id, slot }: GoodsRow, record: ProfileState, now: number): boolean {
  switch (tab) {
    case 'clothes':
    case 'wings':
      return slot !== undefined && record.outfit[slot] === id;
    case 'skins':
      return id === (record.skin || NO_SKIN);
    case 'perks':
      return perkActive(record, id, now);
    case 'pets':
      return record.companion === id;
    case 'frames':
      return record.frame === id && frameActive(id, record, now);
    default:
      return false;
  }
}

const OWNED_NOTES: { readonly [tab in GoodsTab]?: string } = {
  perks: '✅ Уже твоё — работает на острове',
  blocks: '✅ Уже твоё — ищи в стройке на острове',
  gear: '✅ Уже твоё — на острове и у костра: клавиши 1–6, F — использовать',
};

function actionOf(tab: GoodsTab, row: GoodsRow, { owned, worn, p }: Entry, balance: number): Action | null {
  if (row.boost && worn) return { does: 'wait', text: 'Уже действует' };
  if (owned) {
    const note = OWNED_NOTES[tab];
    if (note) return { does: 'tell', text: note };
    if (!worn) return { does: 'wear', text: 'Надеть' };
    return row.id === NO_SKIN ? null : { does: 'takeOff', text: 'Снять' };
  }
  if (tab === 'frames' && !row.buy)
    return {
      does: 'tell',
      text: '🔒 Эту рамку дают только победителям недели — загляни в «События»',
    };
  if (balance < p) return { does: 'wait', text: 'Нужно ещё', price: p - balance };
  const text = row.boost ? 'Включить за' : tab === 'frames' ? 'Взять на 7 дней за' : 'Купить за';
  return { does: 'buy', text, price: p };
}

import { DAY } from '../../common/dates';
import { SLOTS, WARDROBE } from '../../common/goods/accessories';
import { COMPANIONS } from '../../common/goods/companions';
import { GEAR_SHOP } from '../../common/goods/hand_tools';
import { PERKS } from '../../common/goods/perks';
import { SKINS } from '../../common/goods/skins';
import { SPECIAL_BLOCKS } from '../../common/goods/special_blocks';
import { giveBasePet } from '../core/base_pets';
import { type GoodsKind, isGoodsKind, own, owns } from '../core/possessions';
import type { ProfileState } from '../core/profile';

export interface Gift {
  id: string;
  n: string;
  /** What a child would pay. */
  p: number;
  prem: boolean;
}

type Row = Omit<Gift, 'prem'> & { ic?: string; prem?: true };

const gifts = (rows: readonly Row[]): Gift[] =>
  rows.map(({ id, ic, n, p, prem = false }) => ({ id, n: ic ? `${ic} ${n}` : n, p, prem }));

/** Everything that can be given, by kind, for the owner's console. */
export function adminCats(): [id: GoodsKind, icon: string, label: string, items: Gift[]][] {
  const slots = new Map(SLOTS.map(([slot, , label]) => [slot, label.toLowerCase()]));
  const clothes = WARDROBE.map(row => ({ ...row, n: `${row.n} (${slots.get(row.slot) ?? ''})` }));
  return [
    ['clothes', '🕶️', 'Аксессуары', gifts(clothes)],
    ['skins', '🦸', 'Образы', gifts(SKINS)],
    ['gear', '🎒', 'Снаряжение', gifts(GEAR_SHOP.filter(tool => !tool.free))],
    ['perks', '⚡', 'Плюхи', gifts(PERKS)],
    ['pets', '🐾', 'Спутники', gifts(COMPANIONS)],
    ['blocks', '🧱', 'Блоки', gifts(SPECIAL_BLOCKS)],
  ];
}

export const adminOwns = (record: ProfileState, category: string, id: string): boolean =>
  isGoodsKind(category) && owns(record, category, id);

/**
 * Gives an item without payment. Ids that this version doesn't know are kept for a later one; kinds that it doesn't
 * know change nothing. Portrait frames come by themselves.
 */
export function adminGive(record: ProfileState, category: string, id: string): void {
  if (category === 'creature') giveBasePet(record, id);
  else if (category === 'temppet') lend(record, id);
  else if (isGoodsKind(category)) own(record, category, id);
}

/** Lends a companion, named as "fox:3" for three days. A second loan begins when the first ends. */
function lend(record: ProfileState, loan: string): void {
  const [id = '', length] = loan.split(':');
  const days = Number(length) > 0 && Number.isFinite(Number(length)) ? Number(length) : 1;
  const loans = new Map(Object.entries(record.tempComp ?? {}));
  const running = loans.get(id);
  const had = running ? running.had : owns(record, 'pets', id);
  loans.set(id, { u: Math.max(Date.now(), running?.u ?? 0) + days * DAY, had });
  record.tempComp = Object.fromEntries(loans);
  if (!owns(record, 'pets', id)) record.compsOwned = [...(record.compsOwned ?? []), id];
}

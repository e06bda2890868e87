import { DAY } from '../../common/dates';
import type { ProfileState } from './profile';

/** The list of the profile that keeps what is owned of each kind of goods. */
const SHELVES = {
  clothes: 'owned',
  skins: 'skinsOwned',
  gear: 'gear',
  perks: 'perks',
  pets: 'compsOwned',
  blocks: 'blocksOwned',
} as const;
export type GoodsKind = keyof typeof SHELVES;

export const isGoodsKind = (kind: string): kind is GoodsKind => Object.hasOwn(SHELVES, kind);

/** The doubled income is a time, not a thing: it can be had again and again. */
const isBoost = (kind: GoodsKind, id: string) => kind === 'perks' && id === 'x2';

export const owns = (record: ProfileState, kind: GoodsKind, id: string): boolean =>
  !isBoost(kind, id) && (record[SHELVES[kind]]?.includes(id) ?? false);

/** Does an ability work now? The doubled income ends by itself. */
export const perkActive = (record: ProfileState, id: string, now: number): boolean =>
  isBoost('perks', id) ? (record.boosts?.x2 ?? 0) > now : owns(record, 'perks', id);

/** Adds an item to what the child owns for good; a boost runs a day longer. Does not save. */
export function own(record: ProfileState, kind: GoodsKind, id: string, now = Date.now()): void {
  if (isBoost(kind, id)) {
    record.boosts = { ...record.boosts, x2: Math.max(now, record.boosts?.x2 ?? 0) + DAY };
    return;
  }
  if (kind === 'pets') keepAfterLoan(record, id);
  if (!owns(record, kind, id)) record[SHELVES[kind]] = [...(record[SHELVES[kind]] ?? []), id];
}

/** Who is given a companion for good while it is lent keeps it when the loan ends. */
function keepAfterLoan(record: ProfileState, id: string): void {
  const loans = new Map(Object.entries(record.tempComp ?? {}));
  const running = loans.get(id);
  if (running) record.tempComp = Object.fromEntries(loans.set(id, { ...running, had: true }));
}

import { giveBasePet } from '../core/base_pets';
import type { ProfileState } from '../core/profile';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** The list of the profile that keeps what is owned of each kind of goods. */
const SHELVES = new Map([
  ['clothes', 'owned'],
  ['skins', 'skinsOwned'],
  ['gear', 'gear'],
  ['perks', 'perks'],
  ['pets', 'compsOwned'],
  ['blocks', 'blocksOwned'],
] as const);

const shelfOf = (category: string) => SHELVES.get(category as 'clothes');

/** The doubled income is a time, not a thing: it can be given again and again. */
const isBoost = (category: string, id: string) => category === 'perks' && id === 'x2';

export function adminOwns(record: ProfileState, category: string, id: string): boolean {
  const shelf = shelfOf(category);
  return shelf !== undefined && !isBoost(category, id) && (record[shelf]?.includes(id) ?? false);
}

/**
 * Gives an item without payment. Ids that this version doesn't know are kept for a later one; kinds that it doesn't
 * know change nothing. Portrait frames come by themselves.
 */
export function adminGive(record: ProfileState, category: string, id: string): void {
  if (category === 'creature') return giveBasePet(record, id);
  if (category === 'temppet') return lend(record, id);
  if (isBoost(category, id)) {
    record.boosts = { ...record.boosts, x2: Math.max(Date.now(), record.boosts?.x2 ?? 0) + DAY };
    return;
  }
  if (category === 'pets') keepAfterLoan(record, id);
  const shelf = shelfOf(category);
  if (shelf && !adminOwns(record, category, id)) record[shelf] = [...(record[shelf] ?? []), id];
}

/** Lends a companion, named as "fox:3" for three days. A second loan begins when the first ends. */
function lend(record: ProfileState, loan: string): void {
  const [id = '', length] = loan.split(':');
  const days = Number(length) > 0 && Number.isFinite(Number(length)) ? Number(length) : 1;
  const loans = new Map(Object.entries(record.tempComp ?? {}));
  const running = loans.get(id);
  const had = running ? running.had : adminOwns(record, 'pets', id);
  loans.set(id, { u: Math.max(Date.now(), running?.u ?? 0) + days * DAY, had });
  record.tempComp = Object.fromEntries(loans);
  if (!adminOwns(record, 'pets', id)) record.compsOwned = [...(record.compsOwned ?? []), id];
}

/** Who is given a companion for good while it is lent keeps it when the loan ends. */
function keepAfterLoan(record: ProfileState, id: string): void {
  const loans = new Map(Object.entries(record.tempComp ?? {}));
  const running = loans.get(id);
  if (running) record.tempComp = Object.fromEntries(loans.set(id, { ...running, had: true }));
}

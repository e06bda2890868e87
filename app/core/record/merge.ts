import { isRecord } from '../../../common/records';

const textOf = (value: unknown) => JSON.stringify(value);
const isSame = (a: unknown, b: unknown) => a === b || textOf(a) === textOf(b);

/**
 * Two windows have gone on from the same value: this gives what both have changed since. Records are taken field by
 * field, and lists entry by entry. Where both have changed one thing, `mine` holds.
 */
export function merged<T>(before: T, mine: T, theirs: T): T;
export function merged(before: unknown, mine: unknown, theirs: unknown): unknown {
  if (isSame(before, theirs)) return mine;
  if (isSame(before, mine)) return theirs;
  if (Array.isArray(mine) && Array.isArray(theirs)) return mergedLists(before, mine, theirs);
  if (!isRecord(mine) || !isRecord(theirs)) return mine;
  const start = isRecord(before) ? before : {};
  const fields = Object.keys({ ...theirs, ...mine })
    .map(name => [name, merged(start[name], mine[name], theirs[name])] as const)
    .filter(([, value]) => value !== undefined);
  return Object.fromEntries(fields);
}

function mergedLists(before: unknown, mine: readonly unknown[], theirs: readonly unknown[]): unknown[] {
  const [had, have, hold] = [Array.isArray(before) ? before : [], mine, theirs].map(
    list => new Set(list.map(textOf)),
  ) as [Set<string>, Set<string>, Set<string>];
  const isGone = (entry: unknown) => had.has(textOf(entry)) && !have.has(textOf(entry));
  const isNew = (entry: unknown) => !had.has(textOf(entry)) && !hold.has(textOf(entry));
  return [...theirs.filter(entry => !isGone(entry)), ...mine.filter(isNew)];
}

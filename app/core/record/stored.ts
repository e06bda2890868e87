import {
  type Fields,
  listOf,
  mapOf,
  type Reader,
  type ReadFields,
  recordOf,
  text,
  whole,
} from '../../../common/readers';
import { isRecord } from '../../../common/records';

// A profile outlives the game's versions: what these readers don't know stays in it, what is damaged goes alone.

/** What the reader makes of a record, beside the fields that it has no name for. */
export const besides =
  <T extends object>(names: readonly string[], read: Reader<T>): Reader<T> =>
  value => {
    const known = read(value);
    if (!known || !isRecord(value)) return undefined;
    const others = Object.entries(value).filter(([name]) => name !== '__proto__' && !names.includes(name));
    return { ...Object.fromEntries(others), ...known };
  };

export const record = <F extends Fields>(fields: F): Reader<ReadFields<F>> =>
  besides(Object.keys(fields), recordOf(fields));

/** A field that is always there: where none fits, it begins with `first`. */
export const start =
  <T>(read: Reader<T>, first: unknown) =>
  (value: unknown): T =>
    (read(value) ?? read(first)) as T;

export const count = start(whole(), 0);
export const word = start(text(), '');
export const texts = listOf(text());
export const counts = mapOf(text(), whole(0));
/** What happened once and for all. */
export const once: Reader<true> = value => (value ? true : undefined);

import { clamp } from './numbers';
import { isRecord } from './records';

/**
 * Whatever comes from outside (stored text, a file, another page, a player, the server) is read once, by readers
 * made of these. A reader gives the value in its own form, or undefined when it doesn't fit; what it gives is the
 * type that the rest of the code trusts.
 */
export type Reader<T> = (value: unknown) => T | undefined;
export type Read<R extends Reader<unknown>> = Exclude<ReturnType<R>, undefined>;

/** A reader whose field may be missing from its record. */
export type OptionalReader<T> = Reader<T> & { readonly optional: true };
export type Fields = Readonly<Record<string, Reader<unknown>>>;

type OptionalName<F extends Fields> = {
  [name in keyof F]: F[name] extends { optional: true } ? name : never;
}[keyof F];
type Flat<T> = { [name in keyof T]: T[name] };
export type ReadFields<F extends Fields> = Flat<
  { [name in Exclude<keyof F, OptionalName<F>>]: Read<F[name]> } & {
    [name in OptionalName<F>]?: Read<F[name]>;
  }
>;

/** A whole number. Its fraction is dropped, and what lies outside the range becomes its nearest end. */
export const whole =
  (from = Number.MIN_SAFE_INTEGER, to = Number.MAX_SAFE_INTEGER): Reader<number> =>
  value =>
    typeof value === 'number' && Number.isFinite(value) ? clamp(Math.trunc(value), from, to) + 0 : undefined;

export const decimal =
  (from = -Number.MAX_VALUE, to = Number.MAX_VALUE): Reader<number> =>
  value =>
    typeof value === 'number' && Number.isFinite(value) ? clamp(value, from, to) : undefined;

export const flag: Reader<boolean> = value => (typeof value === 'boolean' ? value : undefined);

/** A text; what is longer is cut. */
export const text =
  (longest = 100_000): Reader<string> =>
  value =>
    typeof value === 'string' ? value.slice(0, longest) : undefined;

/** A number may stand for its text; all else is the empty text. */
export const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

export const textLike =
  (pattern: RegExp): Reader<string> =>
  value =>
    typeof value === 'string' && pattern.test(value) ? value : undefined;

export const oneOf =
  <const T extends string | number>(known: readonly T[]): Reader<T> =>
  value =>
    known.find(each => each === value);

/** A list without the entries that don't fit, and without those after the first `most`. */
export const listOf =
  <T>(entry: Reader<T>, most = 100_000): Reader<T[]> =>
  value => {
    if (!Array.isArray(value)) return undefined;
    const list: T[] = [];
    for (const each of value) {
      if (list.length >= most) break;
      const read = entry(each);
      if (read !== undefined) list.push(read);
    }
    return list;
  };

/** A list of exactly these entries. */
export const tupleOf =
  <const Entries extends readonly Reader<unknown>[]>(
    ...entries: Entries
  ): Reader<{ -readonly [i in keyof Entries]: Read<Entries[i]> }> =>
  value => {
    if (!Array.isArray(value)) return undefined;
    const read = entries.map((entry, i) => entry(value[i]));
    return read.includes(undefined)
      ? undefined
      : (read as { -readonly [i in keyof Entries]: Read<Entries[i]> });
  };

type MapOf<Name extends string, T> = string extends Name ? Record<string, T> : { [name in Name]?: T };

/** A record from names to values of one kind, without the pairs that don't fit. */
export const mapOf =
  <Name extends string, T>(name: Reader<Name>, entry: Reader<T>, most = 100_000): Reader<MapOf<Name, T>> =>
  value => {
    if (!isRecord(value)) return undefined;
    const pairs: [Name, T][] = [];
    for (const key of Object.keys(value)) {
      if (pairs.length >= most) break;
      const known = name(key);
      const read = entry(value[key]);
      if (known !== undefined && read !== undefined) pairs.push([known, read]);
    }
    return Object.fromEntries(pairs) as MapOf<Name, T>;
  };

/** A record with these fields and no others. One that lacks a field it must have doesn't fit. */
export const recordOf =
  <F extends Fields>(fields: F): Reader<ReadFields<F>> =>
  value => {
    if (!isRecord(value)) return undefined;
    const record: Record<string, unknown> = {};
    for (const [name, read] of Object.entries(fields)) {
      const found = read(Object.hasOwn(value, name) ? value[name] : undefined);
      if (found !== undefined) record[name] = found;
      else if (!('optional' in read)) return undefined;
    }
    return record as ReadFields<F>;
  };

/** A record whose fields are read by whoever uses it. */
export const anyRecord: Reader<Record<string, unknown>> = value => (isRecord(value) ? value : undefined);

export const optional = <T>(read: Reader<T>): OptionalReader<T> =>
  Object.assign((value: unknown) => read(value), { optional: true } as const);

type Optional<F extends Fields> = { [name in keyof F]: OptionalReader<Read<F[name]>> };

/** The same fields, each of which may be missing. */
export const later = <F extends Fields>(fields: F): Optional<F> =>
  Object.fromEntries(Object.entries(fields).map(([name, read]) => [name, optional(read)])) as Optional<F>;

/** Null stands for itself. */
export const orNull =
  <T>(read: Reader<T>): Reader<T | null> =>
  value =>
    value === null ? null : read(value);

/** Whatever doesn't fit becomes the fallback. */
export const orElse =
  <T>(read: Reader<T>, fallback: NoInfer<T>): ((value: unknown) => T) =>
  value =>
    read(value) ?? fallback;

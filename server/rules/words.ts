import type { Reader } from '../../common/readers';

/**
 * A text's beginning, as the database can hold it. Half a sign, as a cut leaves of an emoji, would end the whole server
 * when a query reads it out of a card.
 */
export const cut = (text: string, length: number): string =>
  text.slice(0, length).replace(/[\0\p{Surrogate}]/gu, '');

/** For what a page leaves out or doesn't know yet. */
export const unless =
  <T>(missing: T, read: Reader<T>): Reader<T> =>
  value =>
    value === undefined || value === null ? missing : read(value);

/** A text for other people; what is longer is cut. */
export const words =
  (longest: number): Reader<string> =>
  value =>
    typeof value === 'string' ? cut(value, longest) : undefined;

/** A name, version or other short text that may be missing. */
export const word: Reader<string> = unless('', words(40));

/*
 * Each reader is built, given one raw value and compared with what it should give, undefined
 * meaning that the value doesn't fit. The table covers ordinary and ill-fitting input, and the
 * last test covers names that collide with those on `Object.prototype`.
 */
import { expect, test } from 'vitest';
import {
  decimal,
  flag,
  listOf,
  mapOf,
  oneOf,
  optional,
  orElse,
  orNull,
  type Reader,
  recordOf,
  text,
  textLike,
  tupleOf,
  whole,
} from './readers';

/**
 * An `age` of 40 is pulled to 9 and 'old' is dropped, but without `type` the whole record is
 * refused.
 */
const pet = recordOf({ type: text(8), age: optional(whole(0, 9)) });

// In the row with the limit of 2, the refused 'x' uses up no place, so 1 and 2 both get in.
test.each<[name: string, read: Reader<unknown>, given: unknown, gives: unknown]>([
  ['a fraction is dropped', whole(), -3.7, -3],
  ['a number is kept in its range', whole(1, 12), 99, 12],
  ['a number is no text', whole(), '7', undefined],
  ['infinity is no number', decimal(), Number.POSITIVE_INFINITY, undefined],
  ['a long text is cut', text(3), 'зайка', 'зай'],
  ['a text has its form', textLike(/^\d+$/), '12a', undefined],
  ['only what is known', oneOf(['a', 'b']), 'constructor', undefined],
  ['a list without what does not fit', listOf(flag), [true, 1, false], [true, false]],
  ['no longer than it may be', listOf(whole(), 2), ['x', 1, 2, 3], [1, 2]],
  ['a tuple is whole or nothing', tupleOf(text(), whole()), ['a'], undefined],
  ['a record without strangers', pet, { type: 'fox', age: 40, more: 1 }, { type: 'fox', age: 9 }],
  ['a missing optional field stays missing', pet, { type: 'fox', age: 'old' }, { type: 'fox' }],
  ['a record needs its fields', pet, { age: 4 }, undefined],
  ['a list is no record', pet, ['fox'], undefined],
  ['a map without bad pairs', mapOf(textLike(/^\w$/), whole()), { a: 1, bb: 2, c: 'x' }, { a: 1 }],
  ['null may have a meaning', orNull(whole()), null, null],
  ['a fallback', orElse(whole(), 5), undefined, 5],
])('%s', (_name, read, given, gives) => {
  expect(read(given)).toEqual(gives);
});

test('names from outside never reach what all records share', () => {
  // `JSON.parse` makes `__proto__` an own key, which an object literal would take as the prototype
  // instead.
  const read = mapOf(text(), whole())(JSON.parse('{"__proto__":1,"a":2}'));
  expect(Object.getPrototypeOf(read)).toBe(Object.prototype);
  // The empty record inherits a `toString`; only own fields are read, so the inherited function
  // never reaches the reader.
  expect(recordOf({ toString: optional(whole()) })({})).toEqual({});
});

import { afterEach, expect, test, vi } from 'vitest';
import { cloudFmt, cloudNewCode, cloudNorm, isCode } from './recovery_code';
import { agoText, timeLeft } from './times';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

afterEach(() => void vi.useRealTimers());

test.each([
  [0, 'сейчас'],
  [MINUTE - 1, '0 мин'],
  [HOUR, '1 ч 0 мин'],
  [25 * HOUR + MINUTE, '1 д 1 ч'],
])('%i ms are left: %s', (ms, text) => expect(timeLeft(ms)).toBe(text));

test.each([
  [89 * SECOND, 'сейчас в игре'],
  [90 * SECOND, '2 мин назад'],
  [59 * MINUTE + 40 * SECOND, '1 ч назад'],
  [23 * HOUR + 40 * MINUTE, '1 день назад'],
  [3 * 24 * HOUR, '3 дня назад'],
])('%i ms ago: %s', (ms, text) => {
  vi.useFakeTimers();
  expect(agoText(Date.now() - ms)).toBe(text);
});

test('a code is typed as it comes and shown in groups', () => {
  expect(cloudNorm(' abcd-efgh jk1o')).toBe('ABCDEFGHJK1O');
  expect(['ABCDEFGHJKLM', 'ABCDEF', 'ABCD'].map(cloudFmt)).toEqual(['ABCD-EFGH-JKLM', 'ABCD-EF', 'ABCD']);
  expect(['ABCD-EFGH-JK', 'ABCDEFGHJKL', 'ABCDEFGHJKLO', cloudNewCode()].map(isCode)).toEqual([
    false,
    false,
    false,
    true,
  ]);
});

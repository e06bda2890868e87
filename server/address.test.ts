import type { IncomingMessage } from 'node:http';
import { expect, test } from 'vitest';
import { visitorAddress } from './address';
import { readSettings } from './settings';

const visitor = (setting: string, from: string, told = '6.6.6.6, 5.5.5.5') =>
  visitorAddress(
    { socket: { remoteAddress: from }, headers: { 'x-forwarded-for': told } } as unknown as IncomingMessage,
    readSettings({ BEHIND_PROXY: setting }).proxies,
  );

test.each([
  ['', '127.0.0.1', '127.0.0.1'],
  ['1', '127.0.0.1', '5.5.5.5'],
  ['1', '::ffff:127.0.0.1', '5.5.5.5'],
  ['1', '::1', '5.5.5.5'],
  ['1', '::ffff:10.0.0.2', '::ffff:10.0.0.2'],
  ['10.0.0.2', '10.0.0.2', '5.5.5.5'],
  ['10.0.0.2', '::ffff:10.0.0.2', '5.5.5.5'],
  ['10.0.0.2', '127.0.0.1', '127.0.0.1'],
  ['fd00::2', 'fd00:0:0::2', '5.5.5.5'],
])('with BEHIND_PROXY=%s, who comes from %s counts as %s', (setting, from, counted) => {
  expect(visitor(setting, from)).toBe(counted);
});

test('a household counts once, however many IPv6 addresses it uses', () => {
  expect(visitor('1', '::1', '2001:db8::1')).toBe(visitor('1', '::1', '2001:db8:0:0:7::9'));
});

test.each(['true', 'yes', '10.0.0', '10.0.0.2:80'])('BEHIND_PROXY=%s is refused', setting => {
  expect(() => readSettings({ BEHIND_PROXY: setting })).toThrow('BEHIND_PROXY is 1, or the address');
});

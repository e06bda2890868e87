// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord } from './profile';
import { cloudOn, devId, onlineBase, wsBase } from './server_link';

const site = { protocol: 'https:', origin: 'https://game.example', pathname: '/play/' };
const elsewhere = { ...site, origin: 'http://school.example', pathname: '/games/' };
const file = { protocol: 'file:', origin: 'null', pathname: '/play/index.html' };

beforeEach(() => localStorage.clear());

// The first page is served under /play over https, so its own origin wins and the stored address
// is ignored. The file page has the origin "null", which must not become a base: without a setting
// the answer is empty.
test.each([
  [site, 'https://other.example', 'https://game.example', 'wss://game.example'],
  [elsewhere, 'https://other.example//', 'https://other.example', 'wss://other.example'],
  [elsewhere, '', 'http://school.example', 'ws://school.example'],
  [file, 'http://192.168.0.5:8080', 'http://192.168.0.5:8080', 'ws://192.168.0.5:8080'],
  [file, '', '', ''],
])('%j with the device setting "%s" asks "%s"', (page, setting, base, sockets) => {
  localStorage.setItem('lorvi-server', setting);
  expect([onlineBase(page), wsBase(page)]).toEqual([base, sockets]);
});

// The table's first page gave its own origin; here the same page falls back to the meta tag, and a
// stored address goes before that. The module is imported only after `window.lorvi` is set.
test('in the desktop program the page never counts as the server’s own', async () => {
  vi.resetModules();
  window.lorvi = {};
  document.head.innerHTML = '<meta name="game-server" content="https://named.example">';
  const link = await import('./server_link');
  expect(link.onlineBase(site)).toBe('https://named.example');
  localStorage.setItem('lorvi-server', 'https://other.example');
  expect(link.onlineBase(site)).toBe('https://other.example');
  document.head.innerHTML = '';
  // The hook before each test clears only the storage, so the tag and the property must go by
  // hand.
  Reflect.deleteProperty(window, 'lorvi');
});

// An id holds 16 to 40 lower-case letters or digits; 15 characters or capitals get a new one.
test.each([
  ['a'.repeat(40), true],
  ['0123456789abcdef', true],
  ['0123456789abcde', false],
  ['0123456789ABCDEF', false],
])('the stored device id %s stays: %s', (stored, stays) => {
  localStorage.setItem('lorvi-dev', stored);
  const id = devId();
  expect(id === stored).toBe(stays);
  expect(id).toMatch(stays ? /./ : /^[a-z0-9]{20}$/);
  expect(devId()).toBe(id);
});

test('a child without a name, or whose parents have switched it off, never talks to the server', () => {
  const link = (name: string, cloud?: boolean) => {
    const fresh = defaults();
    // An undefined `cloud` is left out of the record, so the first case shows that a missing
    // setting counts as on.
    openRecord({ ...fresh, name, settings: { ...fresh.settings, ...(cloud !== undefined && { cloud }) } });
    return cloudOn();
  };
  expect([link('Аня'), link('Аня', false), link('', true)]).toEqual([true, false, false]);
});

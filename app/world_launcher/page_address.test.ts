// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { ALONE, firstMode } from './network_mode';
import { pageAddress } from './page_address';
import type { WorldVisit } from './visit';

const moment = { now: 0, online: true, id: 'u1', server: 'ws://s', device: 'd', ownRoom: () => null };
const visit = (fields: Partial<WorldVisit>) =>
  ({ next: null, queue: null, mode: ALONE, ...fields }) as WorldVisit;
const arena = (fields: Partial<WorldVisit>) => /arena=(\d)/.exec(pageAddress('chase', visit(fields)))?.[1];
const inRoom = (code: string) => {
  const url = `ws://s/ws?room=${encodeURIComponent(code)}`;
  return { mode: firstMode({ net: { url } }, 'chase', moment) };
};

test('the wish for a team waits for the first page that can take it', () => {
  // One visit serves all three calls, and their order matters: `chase` leaves the wish alone,
  // `prep` takes it and sets `queue` to null, so `island`, which could take it too, finds none.
  const waiting = visit({ queue: 'chase', next: 'online' });
  expect(pageAddress('chase', waiting)).not.toContain('q=');
  expect(pageAddress('prep', waiting)).toBe('world.html?zone=prep&gfx=auto&next=online&q=chase');
  expect(pageAddress('island', waiting)).toBe('world.html?zone=island&gfx=auto');
});

test('friends run in the same arena, a lone child in each of them by turns', () => {
  expect(arena(inRoom('СОВА-42'))).toBe('2');
  // The code is put in upper case before it is hashed, so how a friend typed it makes no
  // difference.
  expect(arena(inRoom('сова-42'))).toBe('2');
  // Without a room each call moves the profile's counter on by one, modulo 3.
  expect(new Set([arena({}), arena({}), arena({})]).size).toBe(3);
});

/*
 * Checks making, listing, restoring and thinning out family copies against real files. Each test
 * gets a temporary folder and store of its own, removed afterwards. The tests change one profile
 * through the live files, then read back what a restore left there. Copy names come from the
 * clock, so the tests move it by hand.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FamilyStore } from './store';

let folder: string;
let store: FamilyStore;
beforeEach(() => {
  // Only Date is faked, and it stands still until a test sets it.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-09-01T10:00:00Z') });
  folder = mkdtempSync(join(tmpdir(), 'tilimora-copies-'));
  store = new FamilyStore(folder);
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const write = (name: string) => {
  // A second later, so that copies made before and after a write differ in name and sort in order.
  vi.setSystemTime(Date.now() + 1000);
  writeFileSync(join(folder, 'profiles', 'one.json'), JSON.stringify({ name }));
};
const now = () => JSON.parse(readFileSync(join(folder, 'profiles', 'one.json'), 'utf8')).name;

test('a restore can itself be taken back', () => {
  write('Маша');
  store.copies.make('all');
  write('Петя');
  expect(store.copies.restore(store.copies.list()[0]?.name)).toEqual({ ok: true });
  expect(now()).toBe('Маша');
  const [latest] = store.copies.list();
  expect(latest?.players).toContain('Петя');
  // At an unchanged time the second restore would want the folder name that `latest` already has,
  // and fail.
  vi.setSystemTime(Date.now() + 1000);
  store.copies.restore(latest?.name);
  expect(now()).toBe('Петя');
});

test('a copy tells its time as the clock at home does', () => {
  write('Маша');
  store.copies.make('all');
  // 10:00 UTC reads as 12:00 only where the local zone is two hours ahead in September.
  expect(store.copies.list()[0]?.players).toBe('01.09.2026, 12:00 — Маша');
});

test('a damaged copy is not offered, and a half one changes nothing', () => {
  write('Маша');
  const { path } = store.copies.make('all');
  write('Петя');
  // Copying the missing part fails before any live folder is moved.
  rmSync(join(path, 'drawings'), { recursive: true });
  expect(store.copies.restore(store.copies.list()[0]?.name)).toMatchObject({ ok: false });
  expect(now()).toBe('Петя');
  expect(readdirSync(folder)).toContain('drawings');
  // Cut-off JSON yields no player, and a copy without players is not listed.
  writeFileSync(join(path, 'profiles', 'one.json'), '{"name":');
  expect(store.copies.list()).toEqual([]);
});

test('each day is copied once, and two weeks are kept', () => {
  store.copies.makeDaily();
  expect(store.copies.list()).toEqual([]);
  write('Маша');
  // Its name doesn't fit the pattern of copies, so it must not count as one.
  mkdirSync(join(folder, 'backups', 'removed-1'));
  // Days 1 to 16 September: from the 15th on, each new copy pushes out the oldest, which leaves
  // the 3rd to the 16th.
  for (let day = 0; day < 16; day++) {
    store.copies.makeDaily();
    store.copies.makeDaily();
    vi.setSystemTime(Date.now() + 24 * 3_600_000);
  }
  expect(store.copies.list()).toHaveLength(14);
  expect(store.copies.list()[0]?.players).toContain('16.09.2026');
});

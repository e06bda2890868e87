// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ARTIFACTS } from '../../common/goods/artifacts';
import { defaults, openRecord, type ProfileState, S } from '../core/profile';
import { SIDE_AREAS, seaInfo, skyInfo } from './side_areas';

/**
 * Vitest moves `vi.mock` above the imports, so the array its factory uses must be hoisted too.
 * With `send` replaced, each answer to the world lands here.
 */
const sent = vi.hoisted(() => [] as { t: string }[]);
vi.mock('./visit', () => ({ send: (message: { t: string }) => sent.push(message), WORLD: null }));

const toasts = () => [...document.querySelectorAll('.toast')].map(({ textContent }) => textContent).join('|');

/**
 * A union of pairs, one for each handler: its name and the fields of its message without `t`. A
 * row with the fields of another message does not compile.
 */
type Report = {
  [T in keyof typeof SIDE_AREAS]: [T, Omit<Parameters<(typeof SIDE_AREAS)[T]>[0], 't'>];
}[keyof typeof SIDE_AREAS];

function report(...[t, fields]: Report): void {
  // TypeScript cannot tell that `t` and `fields` belong together once they are taken apart, hence
  // the cast; the `Report` type has already checked the pair.
  (SIDE_AREAS[t] as (message: object) => void)({ t, ...fields });
}

// Each test starts at noon of a fixed day with a fresh profile. Months count from 0, so 8 is
// September. `sent` is emptied in place because the mock holds this same array.
beforeEach(() => {
  vi.useFakeTimers();
  vi.setSystemTime(new Date(2026, 8, 1, 12));
  document.body.innerHTML = '<main id="app"></main>';
  sent.length = 0;
  openRecord(defaults());
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const of = (collection: 'sea' | 'sky') => ARTIFACTS.filter(row => row[collection]).map(({ id }) => id);

// `luck` is what `Math.random` returns, and an artifact is found when it lies below the chest's
// chance: 0.39 finds at 0.4, while 0.4 itself pays medals. With all sea artifacts owned even luck
// 0 gives the captain's 50, but they do not hinder a find in the sky. Indexes 3 in the sky and -1
// have no chest.
test.each<[Report, luck: number, had: string[], found: boolean, medals: number]>([
  [['seaChest', { i: 0 }], 0.39, [], true, 0],
  [['seaChest', { i: 0 }], 0.4, [], false, 20],
  [['seaChest', { i: 3 }], 0.74, [], true, 0],
  [['seaChest', { i: 3 }], 0.75, [], false, 50],
  [['seaChest', { i: 3 }], 0, of('sea'), false, 50],
  [['skyChest', { i: 2 }], 0.49, of('sea'), true, 0],
  [['skyChest', { i: 2 }], 0.5, [], false, 20],
  [['skyChest', { i: 3 }], 0, [], false, 0],
  [['seaChest', { i: -1 }], 0, [], false, 0],
])('%j with luck %d', (message, luck, had, found, medals) => {
  vi.spyOn(Math, 'random').mockReturnValue(luck);
  S.artifacts = [...had];
  report(...message);
  expect(S.artifacts.length - had.length).toBe(Number(found));
  // A find brings medals of its own, so the sum is compared for medal chests alone.
  if (!found) expect(S.carrots).toBe(medals);
  // The same chest again on the same day changes nothing and sends no second answer; on the next
  // day it gives once more. Chests that do not exist stay silent on both days.
  const again = S.carrots;
  report(...message);
  expect([S.carrots, sent.length]).toEqual([again, found || medals ? 1 : 0]);
  vi.setSystemTime(new Date(2026, 8, 2, 12));
  report(...message);
  expect(S.carrots > again).toBe(found || medals > 0);
});

test.each([
  ['sea', 'trident', 'seaAll', '🗝️ Артефакт: 🔱', '🌊 Вся морская'],
  ['sky', 'sunfeather', 'skyAll', '☁️ Небесная находка: ☀️', '☁️ Вся небесная'],
] as const)(
  'the last artifact of the %s pays for the whole collection once',
  (area, last, all, found, whole) => {
    vi.spyOn(Math, 'random').mockReturnValue(0);
    S.artifacts = of(area).filter(id => id !== last);
    report(`${area}Chest`, { i: 0 });
    // 500 of the 600 are for the whole collection; the other 100 come with the artifact itself.
    expect([S.carrots, S[all]]).toEqual([600, true]);
    expect(toasts()).toContain(found);
    // The collection's toast waits on a timer of 3500 ms, so the clock must be moved before it can
    // be seen.
    vi.advanceTimersByTime(3500);
    expect(toasts()).toContain(whole);
  },
);

test('what lies about is taken once a day, without an answer', () => {
  const reports: Report[] = [
    ['seaPearl', { i: 11 }],
    ['seaPearl', { i: 11 }],
    ['seaPearl', { i: 12 }],
    ['seaShell', { i: 5 }],
    ['seaShell', { i: 6 }],
    ['skyFeather', { i: 9 }],
    ['skyFeather', { i: -1 }],
  ];
  for (const each of reports) report(...each);
  // The second 11 is a repeat, and 12 and 6 lie just past the last pearl and shell. What counts is
  // one pearl for 1 and one shell for 3, together 4.
  expect(seaInfo()).toMatchObject({ p: [11], sh: [5], pearls: 4 });
  expect(skyInfo()).toMatchObject({ f: [9], feathers: 1 });
  expect(sent).toEqual([]);
});

test('a water companion finds pearls once a day, others none', () => {
  S.companion = 'fox';
  report('seaPet', {});
  S.companion = 'sinkit';
  report('seaPet', {});
  report('seaPet', {});
  // The fox finds nothing and does not use up the day, so the next companion still brings its 12;
  // the third report is refused.
  expect([S.pearls, seaInfo().pg, sent.length]).toEqual([12, 1, 1]);
});

// `left` is the purse afterwards. A price met exactly leaves 0, one short leaves all 39, and a
// purse never filled stays undefined. The halo belongs to the sky shop, so the sea neither sells
// it nor says a word.
test.each<[Report, Partial<ProfileState>, left: number | undefined, says: string]>([
  [['seaBuy', { id: 'fins' }], { pearls: 40 }, 0, '🌊 Новая вещь! Надень в Лавке героев → «Аксессуары»'],
  [['seaBuy', { id: 'fins' }], { pearls: 39 }, 39, 'Не хватает жемчуга: нужно 40'],
  [['seaBuy', { id: 'fins' }], { pearls: 99, owned: ['fins'] }, 99, 'Это уже у тебя'],
  [['seaBuy', { id: 'skyhalo' }], { pearls: 99 }, 99, ''],
  [['skyBuy', { id: 'cloudcrown' }], { feathers: 61 }, 1, '☁️ Новая вещь!'],
  [['skyBuy', { id: 'cloudwings' }], { feathers: 40 }, 0, 'Новая вещь! Надень в Лавке героев → «Крылья»'],
  [['skyBuy', { id: 'skyhalo' }], {}, undefined, 'Не хватает перьев: нужно 25'],
])('%j with %j', (message, profile, left, says) => {
  Object.assign(S, profile);
  report(...message);
  expect(S[message[0] === 'seaBuy' ? 'pearls' : 'feathers']).toBe(left);
  expect(toasts()).toContain(says);
  // Just the rows that announce a new thing are purchases, and just these answer the world.
  expect(sent).toHaveLength(Number(says.includes('Новая')));
});

// The fastest time itself counts, 200 seconds no longer does. 30 rings are paid as 24, and a run
// with 0 still sets a best time. Four runs of 24 would make 96, but the day stops at 72; the last,
// unpaid run still brings the best time down to 30.
test.each<[Report[], medals: number, best: number, says?: string]>([
  [[['seaRings', { n: 24, time: 14.9 }]], 0, 0],
  [[['seaRings', { n: 24, time: 15 }]], 24, 15, '🐬 Заплыв: +24 медали'],
  [[['skyRings', { n: 24, time: 19.9 }]], 0, 0],
  [[['skyRings', { n: 24, time: 200 }]], 0, 0],
  [[['skyRings', { n: 30, time: 20 }]], 24, 20],
  [[['skyRings', { n: 0, time: 30 }]], 0, 30, 'Сегодня за кольца уже максимум'],
  [[50, 40, 60, 30].map(time => ['skyRings', { n: 24, time }]), 72, 30, 'Сегодня за кольца уже максимум'],
])('%j pay %d', (reports, medals, best, says = '') => {
  for (const each of reports) report(...each);
  // Each row runs in one area, so the other's best is 0 and the maximum picks the right one.
  expect([S.carrots, Math.max(seaInfo().best, skyInfo().best)]).toEqual([medals, best]);
  expect(toasts()).toContain(says);
  expect(sent).toHaveLength(best ? reports.length : 0);
});

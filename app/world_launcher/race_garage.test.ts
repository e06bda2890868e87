// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { defaults, openRecord, S } from '../core/profile';
import { raceBuy, raceInfo, raceLvl, raceSt, raceUpCost, recordCarWin } from './race_garage';

/**
 * `vi.mock` is moved above the imports, so the list its factory uses has to be hoisted as well.
 */
const notices = vi.hoisted(() => [] as string[]);
vi.mock('../core/toast', () => ({ toast: (text: string) => notices.push(text) }));
vi.mock('../core/tones', () => ({ sWin: () => undefined }));

function open(carrots: number, race?: typeof S.race): void {
  openRecord({ ...defaults(), carrots, ...(race && { race }) });
}

const buy = (what: string, fields: { id?: string; kind?: string; pack?: string } = {}) =>
  raceBuy({ t: 'raceBuy', what, id: null, kind: null, pack: null, ...fields });

beforeEach(() => {
  // Emptied in place, because the mocked `toast` holds on to this same array.
  notices.length = 0;
});

test('a full garage, a short balance and unknown wishes cost nothing', () => {
  // Karts have two places by default, and `k0` and `k1` fill them.
  open(2000, { own: ['k0', 's0', 'w0', 'k1'] });
  expect(buy('car', { id: 'k2' })).toBe(false);
  expect(buy('slot', { kind: 'kart' })).toBe(false);
  // `constructor` is a name that every plain object inherits; the wishes are looked up in a Map,
  // where it finds nothing.
  for (const wish of ['info', 'constructor', 'gift']) expect(buy(wish, { id: 'k1' })).toBe(false);
  for (const pack of ['2', '-1', 'x', '0.5']) expect(buy('turbo', { pack })).toBe(false);
  expect(buy('slot', { kind: 'constructor' })).toBe(false);
  expect(buy('sel', { id: 'k5' })).toBe(false);
  // Only the full garage and the short balance are explained to the child, the other wishes are
  // refused silently. The Russian number format groups digits with a no-break space.
  expect(notices).toEqual([
    'В гараже нет свободного места — сначала открой новое место 🔒',
    'Не хватает медалей: нужно ещё 1\u00A0000',
  ]);
  expect(S.carrots).toBe(2000);
  // Who has opened all places cannot open another.
  open(500_000, { own: ['k0', 'k1', 'k2', 'k3', 'k4'], slots: { kart: 5 } });
  buy('car', { id: 'k5' });
  expect(notices.at(-1)).toBe('Гараж полон: все места уже заняты');
});

test('places, vehicles, levels and charges are paid for and kept', () => {
  open(100_000);
  // From two places up to five only three purchases are possible; the fourth try costs nothing.
  for (let i = 0; i < 4; i++) buy('slot', { kind: 'wake' });
  expect(S.carrots).toBe(100_000 - 3000 - 8000 - 20_000);
  expect(buy('car', { id: 'w2' })).toBe(true);
  expect(buy('lvl', { id: 'w2' })).toBe(true);
  expect(raceInfo()).toMatchObject({
    slots: { wake: 5 },
    sel: { wake: 'w2' },
    lvl: { w2: 1 },
    up: { w2: 11_000 },
  });
  // `raceSt` puts the object it returns into the profile, so a change to it stays.
  raceSt().turbo = 98;
  // A pack costs its full price, also where it no longer fits.
  const before = S.carrots;
  buy('turbo', { pack: '1' });
  buy('turbo', { pack: '0' });
  expect([raceSt().turbo, before - S.carrots]).toEqual([99, 5500]);
});

test('older records get their levels once, and online wins bring more', () => {
  const later = { paint: 'red', sel: { kart: 'k1', boat: 'b1' }, slots: { kart: 3, boat: 2 } };
  // Seven wins without a `pl` record give floor(7 / 2) = 3 levels. The paint and the boat, for
  // which there are no defaults, must come through unchanged.
  open(0, { wins: { k0: 7 }, ...later });
  expect(raceSt()).toMatchObject({ pl: { k0: 3 }, ...later });
  for (let i = 0; i < 5; i++) recordCarWin({ veh: 'k0', lv: 3, online: true });
  // Neither of these two counts: the first is on track 1, the second with a vehicle that isn't
  // owned.
  recordCarWin({ veh: 'k0', lv: 1, online: true });
  recordCarWin({ veh: 'k5', lv: 3, online: true });
  // Three levels from the old wins and one for five online wins make 4, and the next costs 8000 +
  // 3000 × 4.
  expect([raceLvl('k0'), raceUpCost('k0')]).toEqual([4, 20_000]);
  expect(raceSt()).toMatchObject({ wins: { k0: 12 }, ow: { k0: 5 } });
});

/*
 * Plays raids with a clock that the tests move by hand and with lines that remember what each
 * child was told. Nothing runs by itself: a test sets `now`, calls `tick` or `hit`, then reads the
 * last message of a type.
 */
import { beforeEach, expect, test } from 'vitest';
import { FakeLine, frame } from '../../tests/fake_line';
import { type Database, openDatabase } from '../store/database';
import { BossRaid, nextArrival } from './boss_raid';
import type { Guest } from './world';

const at = (time: string) => Date.parse(`2026-12-21T${time}:00+03:00`);

// A full hour counts as past already: at 08:00 the next one is 09:00.
test.each([
  ['07:59', '08:00'],
  ['08:00', '09:00'],
  ['20:30', '21:00'],
])('after %s a boss comes at %s in Moscow', (now, next) => {
  expect(nextArrival(at(now))).toBe(at(next));
});

test('after 21:00 it comes in the morning', () => {
  // The hours after 21:00 are skipped; `at` knows one date only, hence the added day.
  expect(nextArrival(at('21:00'))).toBe(at('08:00') + 86_400_000);
});

let now: number;
let database: Database;
let raid: BossRaid;

beforeEach(() => {
  // Set before the raid is made, whose constructor reads the clock for the first arrival. A chance
  // of 0 picks the first kind.
  now = at('09:59');
  database = openDatabase(null);
  raid = new BossRaid({ database, now: () => now, chance: () => 0 });
});

function child(id: string) {
  const line = new FakeLine();
  // The device follows from the id, so a second `child('anna')` is the same player on a new line.
  const guest = { line, id, name: id, device: `device0000000${id}` } as unknown as Guest;
  raid.arrive(guest);
  raid.meet(guest);
  return { line, hit: () => raid.hear(guest, frame({ t: 'hit' })), leave: () => raid.leave(guest) };
}

test('it is beaten by hits that come slowly enough, which count for the week', () => {
  const [anna, boris] = [child('anna'), child('boris')];
  expect(anna.line.last('boss')).toEqual({ t: 'boss', b: null, next: at('10:00'), gone: false, now });
  anna.hit();
  now = at('10:00');
  raid.tick();
  const boss = anna.line.last('boss')!.b as { hp: number; max: number; id: string };
  expect(boss).toMatchObject({ kind: 'golem', until: at('10:15') });

  boris.hit();
  // Two guests make 18 + 12 * 2 = 42 hits: one by boris, 41 here. The second hit of each round
  // comes within 2500 ms and doesn't count.
  for (let i = 1; i < boss.max; i++) {
    expect(anna.line.last('bossWin')).toBeUndefined();
    anna.hit();
    anna.hit();
    now += 3000;
  }
  expect(boris.line.last('bossWin')).toEqual({
    t: 'bossWin',
    id: boss.id,
    next: at('11:00'),
    top: [
      { name: 'anna', n: boss.max - 1 },
      { name: 'boris', n: 1 },
    ],
  });
  anna.hit();
  // The first call empties what is unsaved, so the second must not add the hits again.
  raid.save();
  raid.save();
  const hits = database.query('select week, net_id, hits from boss_hits order by hits').all();
  expect(hits).toMatchObject([
    { week: '2026-12-21', net_id: 'boris', hits: 1 },
    { week: '2026-12-21', net_id: 'anna', hits: boss.max - 1 },
  ]);
});

test('whoever comes back to the fight is told its own hits, whatever its name is', () => {
  now = at('10:00');
  raid.tick();
  const [anna, boris] = [child('anna'), child('boris')];
  anna.hit();
  now += 3000;
  anna.hit();
  boris.hit();
  anna.leave();
  expect(child('anna').line.last('boss')).toMatchObject({ mine: 2 });
  expect(child('boris').line.last('boss')).toMatchObject({ mine: 1 });

  // `mine` is sent only while a boss is there, and each boss starts with no hits.
  now = at('10:15');
  raid.tick();
  expect(child('anna').line.last('boss')).not.toHaveProperty('mine');
  now = at('11:00');
  raid.tick();
  expect(child('anna').line.last('boss')).toMatchObject({ mine: 0 });
});

test('whoever hit it and was away at the end hears of the victory once', () => {
  now = at('10:00');
  raid.tick();
  const [anna, boris] = [child('anna'), child('boris')];
  boris.hit();
  boris.leave();
  // It came while nobody was there, which counts as one child: 18 + 12 = 30 hits, 29 of them here.
  for (let i = 1; i < 18 + 12; i++) {
    now += 3000;
    anna.hit();
  }
  expect(anna.line.last('bossWin')).not.toHaveProperty('missed');
  now = at('11:00');
  raid.tick();
  expect(child('boris').line.last('bossWin')).toMatchObject({ id: anna.line.last('bossWin')!.id, missed: 1 });
  expect(child('boris').line.last('bossWin')).toBeUndefined();
});

test('unbeaten it flies away; the next one is another', () => {
  const anna = child('anna');
  now = at('10:00');
  raid.tick();
  expect(raid.call()).toBe(false);
  const first = anna.line.last('boss')!.b as { id: string };
  now = at('10:15');
  raid.tick();
  expect(anna.line.last('boss')).toEqual({ t: 'boss', b: null, next: at('11:00'), gone: true, now });
  // The id is made from the clock, so a boss called at 10:15 differs from that of 10:00.
  expect(raid.call()).toBe(true);
  expect((anna.line.last('boss')!.b as { id: string }).id).not.toBe(first.id);
});

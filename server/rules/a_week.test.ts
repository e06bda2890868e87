import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { recordOf } from '../../common/readers';
import type { Game } from '../game';
import { readSettings } from '../settings';
import { openDatabase } from '../store/database';
import { CARD } from './card';
import { events } from './contests';
import { playerKey } from './players';
import { closeWeeks } from './prizes';
import { rating } from './rating';
import { syncPlayer } from './sync';
import { addTime, tournament } from './tournament';

let folder: string;
let game: Game;
let now: number;

const at = (moment: string) => {
  now = Date.parse(`${moment}:00+03:00`);
};
const restart = () => {
  game?.database.close();
  game = {
    settings: readSettings({}),
    owner: null,
    database: openDatabase(folder),
    now: () => now,
    chance: () => 0.5,
  };
};
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'tilimora-week-'));
  restart();
});
afterAll(() => {
  game.database.close();
  rmSync(folder, { recursive: true });
});

const key = (name: string) => playerKey(`device${name}`.padEnd(16, '0').toLowerCase(), 'web');
const [masha, petya, olya, kolya] = ['masha', 'petya', 'olya', 'kolya'].map(key) as [
  string,
  string,
  string,
  string,
];
const sync = (player: string, name: string, card: object = {}, ack: string[] = []) =>
  syncPlayer(game, player, { ...recordOf(CARD)({ name, ...card })!, ack });
const hit = (player: string, hits: number, week: string) =>
  game.database
    .query('insert into boss_hits (week, device, net_id, name, hits) values (?, ?, ?, ?, ?)')
    .run(week, player.split(':')[0]!, 'u1', '', hits);

test('a week is played, won and paid once', () => {
  at('2026-12-14T08:00');
  sync(masha, 'Маша', { ts: 500, ws: 0 });
  // New on the server: only the last seven days are known.
  sync(petya, 'Петя', { ts: 900, ws: 35 });
  sync(olya, 'Оля', { ts: 10, ws: 10, pubr: 0 });
  at('2026-12-16T18:00');
  sync(masha, 'Маша', { ts: 540, ws: 40 });
  // A restored profile brings years of stars.
  sync(olya, 'Оля', { ts: 5000, ws: 31, pubr: 0 });
  addTime(game, kolya, 'tower', 42.517);
  addTime(game, kolya, 'tower', 50);
  addTime(game, masha, 'tower', 60);
  hit(petya, 12, '2026-12-14');
  hit(masha, 9, '2026-12-14');

  const seen = events(game, olya);
  expect(seen.stars).toMatchObject({ mine: 31, my: { rank: 3 } });
  expect(seen.stars.top.map(row => [row.name, row.v, row.me])).toEqual([
    ['Маша', 40, undefined],
    ['Петя', 35, undefined],
    ['Игрок', 31, true],
  ]);
  expect(seen.boss.top).toMatchObject([{ name: 'Петя', v: 12 }]);
  // Who never synced has no name yet.
  expect(tournament(game, masha).boards.tower).toMatchObject({ my: 1, n: 1 });
  sync(kolya, 'Коля');
  expect(tournament(game, masha).boards.tower).toMatchObject({
    my: 2,
    top: [{ name: 'Коля', v: 42.52 }, {}],
  });

  at('2026-12-20T23:59');
  closeWeeks(game);
  expect(sync(masha, 'Маша', { ts: 540, ws: 40 }).gifts).toEqual([]);
  restart();
  at('2026-12-21T00:00');
  closeWeeks(game);
  restart();
  closeWeeks(game);

  const { gifts, frames } = sync(masha, 'Маша', { ts: 542, ws: 42 });
  expect(gifts).toMatchObject([
    { medals: 10_000, items: [['creature', 'champ1', 'Золотой чемпион']] },
    { medals: 300 },
    { medals: 500 },
  ]);
  expect(frames).toEqual([
    { id: 'champ', until: Date.parse('2026-12-28T00:00+03:00') },
    { id: 'hall', until: 0 },
  ]);
  expect(sync(petya, 'Петя').gifts).toContainEqual(
    expect.objectContaining({ items: [['temppet', 'skydragon:3', 'Небесный дракончик на 3 дня']] }),
  );
  expect(sync(kolya, 'Коля').gifts).toMatchObject([{ medals: 500, items: [] }]);

  const next = events(game, masha);
  expect(next.stars).toMatchObject({ mine: 2, top: [] });
  expect(next.hall).toEqual([
    {
      week: '2026-12-14',
      stars: [{ name: 'Маша' }, { name: 'Петя' }, { name: 'Игрок' }],
      boss: [{ name: 'Петя' }],
    },
  ]);
  expect(tournament(game, masha).last.winners).toContainEqual({ place: 1, name: 'Коля', d: 'tower' });

  // A gift comes until its own player has it.
  const [gift] = gifts.map(each => String(each.id));
  sync(petya, 'Петя', {}, [gift!]);
  expect(sync(masha, 'Маша').gifts).toHaveLength(3);
  expect(sync(masha, 'Маша', {}, [gift!]).gifts).toHaveLength(2);
});

test('weeks that ended while the server was off are paid when it starts, and three places make a legend', () => {
  at('2027-01-05T12:00');
  sync(masha, 'Маша', { ts: 0, ws: 0 });
  sync(masha, 'Маша', { ts: 50, ws: 50 });
  hit(masha, 20, '2026-12-28');
  at('2027-03-01T12:00');
  restart();
  closeWeeks(game);
  const { frames } = sync(masha, 'Маша');
  expect(frames.map(frame => frame.id)).toEqual(['boss', 'champ', 'hall', 'legend']);
  expect(events(game, masha).hall.map(row => row.week)).toEqual(['2027-01-04', '2026-12-28', '2026-12-14']);
});

test('the tournament ranks and pays from the first star, the contest from the thirtieth', () => {
  at('2027-02-02T12:00');
  sync(masha, 'Маша', { ts: 100, ws: 27 });
  sync(petya, 'Петя', { ts: 100, ws: 19 });
  expect(tournament(game, petya).boards.stars).toMatchObject({
    my: 2,
    n: 2,
    top: [{ name: 'Маша', v: 27 }, {}],
  });
  expect(events(game, petya).stars.top).toEqual([]);

  at('2027-02-08T00:00');
  const { hall } = events(game, masha);
  closeWeeks(game);
  expect(tournament(game, petya).last.winners).toContainEqual({ place: 1, name: 'Маша', d: 'stars' });
  expect(sync(petya, 'Петя').gifts.at(-1)).toMatchObject({ medals: 300, items: [] });
  expect(events(game, masha).hall).toEqual(hall);
});

test('a look at the events between the end of a week and its closing takes no hits from anybody', () => {
  at('2027-03-07T23:00');
  hit(petya, 5, '2027-03-01');
  events(game, petya);
  hit(masha, 15, '2027-03-01');
  at('2027-03-08T00:00');
  events(game, petya);
  closeWeeks(game);
  expect(events(game, petya).hall[0]).toMatchObject({ week: '2027-03-01', boss: [{ name: 'Маша' }] });
});

test('what no child can reach is not ranked; what an eager one brings is', () => {
  at('2027-04-06T12:00');
  const stars = (player: string) => events(game, player).stars.mine;
  sync(olya, 'Оля', { ts: 90_000, ws: 2900 });
  expect(stars(olya)).toBe(2900);
  const script = key('script');
  sync(script, 'Бот', { ts: 9e9, ws: 9e9, sm: 9e12, sp: 1, wn: { race: 9e9, hide: 3 } });
  sync(script, 'Бот', { ts: 9e9 + 3000, ws: 9e9 });
  sync(script, 'Бот', { ts: 9e9 + 6000, ws: 9e9, sm: 9e12, sp: 1, wn: { race: 9e9, hide: 3 } });
  expect(stars(script)).toBe(3000);
  for (const [tab, ranked] of [
    ['total', false],
    ['spent', false],
    ['speed', false],
    ['w_race', false],
    ['w_hide', true],
  ] as const)
    expect([tab, rating(game, tab, script).my !== undefined]).toEqual([tab, ranked]);

  at('2027-04-07T12:00');
  sync(olya, 'Оля', { ts: 92_000, ws: 4900 });
  expect(stars(olya)).toBe(4900);
});

// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../tests/fake_server';
import { defaults, openRecord, S } from '../core/profile';
import { loadTour, tournamentCard } from './together/tournament_card';
import { tourSend } from './tournament';

const HOUR = 3_600_000;

let server: ReturnType<typeof fakeServer>;
beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 8, 10, 12), toFake: ['Date'] });
  server = fakeServer();
  document.body.innerHTML = tournamentCard().text;
  openRecord({ ...defaults(), name: 'Аня' });
});
afterEach(() => void vi.useRealTimers());

test.each<[game: string, level: number, sent: string | undefined]>([
  ['reef', 0, 'reef'],
  ['tower', 0, 'tower'],
  ['rope', 3, 'rope3'],
  ['rope', 2, undefined],
  ['race', 1, undefined],
])('a time of %s at level %i is told as %s', (game, level, sent) => {
  tourSend(game, level, 42.5);
  expect(server.asked.map(({ body }) => body['g'])).toEqual(sent ? [sent] : []);
});

test('nothing is told when the parents have switched off the link or the meetings', () => {
  for (const off of [{ cloud: false }, { pubWorld: false }]) {
    S.settings = { ...defaults().settings, ...off };
    tourSend('tower', 0, 42.5);
  }
  expect(server.asked).toEqual([]);
});

async function show(reply: object): Promise<string> {
  S.settings.cloud = false;
  const shown = loadTour(document.body);
  await server.reply({ ok: true, ...reply });
  await shown;
  return document.querySelector('.tournament-body')!.textContent!.replace(/\s+/g, ' ');
}

test('the tables tell values, the own place and the winners, as text', async () => {
  const text = await show({
    ends: Date.now() + 53 * HOUR,
    boards: {
      tower: {
        title: '🗼 Башня героев',
        top: [{ name: '<b>Лев</b>', v: 42.5, me: true }, ...Array(7).fill({ name: 'Ева', v: 60 })],
        my: 1,
        n: 8,
      },
      stars: { title: '⭐ Больше всех', top: [{ name: 'Ира', v: 17 }] },
      reef: { title: '🐬 Риф', top: [] },
    },
    last: {
      winners: [
        { place: 1, name: 'Оля', d: 'tower' },
        { place: 2, name: 'Юра', d: 'tower' },
        { place: 1, name: 'Яна', d: 'gone' },
      ],
    },
  });
  for (const part of [
    'До конца недели: 2 дня 5 ч.',
    '🥇 <b>Лев</b>42,5 с',
    '5. Ева60 с Твоё место: 1 из 8',
    '17 ⭐',
    'Пока никого — будь первым!',
    'прошлой недели: Оля — Башня героев, Яна — ',
  ])
    expect(text).toContain(part);
  expect(text).not.toMatch(/6\. Ева|Юра/);
});

test('a week that is over has no hours left, and without a table the card says so', async () => {
  expect(await show({ ends: 5, boards: {} })).toMatch(/До конца недели: 0 ч\. $/);
  expect(await show({ ends: 'завтра' })).toBe('Таблица турнира появится, когда будет связь с сервером.');
});

// @vitest-environment happy-dom
import { beforeEach, expect, test } from 'vitest';
import { fakeServer } from '../../tests/fake_server';
import { defaults, openRecord, S } from '../core/profile';
import { renderEvents } from './events';
import { renderRating } from './rating';
import type { RatingTab } from './tabs';

/**
 * Timestamps in these tests are in milliseconds, as Date.now() gives them.
 */
const HOUR = 3_600_000;

let server: ReturnType<typeof fakeServer>;
// A new fake server and empty page for each test keep a pending request or a drawn screen from
// reaching the next one.
beforeEach(() => {
  server = fakeServer();
  document.body.innerHTML = '<header id="top"></header><main id="app"></main>';
  openRecord({ ...defaults(), name: 'Аня', hero: 'gym' });
});

/**
 * Runs of whitespace shrink to one space, so the line breaks and indents of the templates don't
 * count in a comparison.
 */
const text = (selector = '#app') =>
  [...document.querySelectorAll(selector)].map(each => each.textContent!.replace(/\s+/g, ' ').trim());

/**
 * The screen is started but not awaited at once: it waits for the server, so awaiting it before
 * the reply would hang. Fields of the given reply replace the defaults; null lets the request
 * fail.
 */
async function events(reply: object | null): Promise<string> {
  const shown = renderEvents();
  // 25.5 hours is a day and an hour with half an hour to spare, so the time the test itself takes
  // can't change the "1 д 1 ч" on the screen.
  if (reply) await server.reply({ ok: true, ends: Date.now() + 25.5 * HOUR, stars: {}, boss: {}, ...reply });
  else await server.fail();
  await shown;
  return text()[0]!;
}

test('the events tell the own standing and five of the best', async () => {
  // Eight players, to see the table cut at five. The names look like markup, and of the frames
  // "sky" is known and "gone" is not.
  const top = Array.from({ length: 8 }, (_, i) => ({
    name: `<i>${i}</i>`,
    h: 'gym',
    f: i ? 'gone' : 'sky',
    v: 99 - i,
  }));
  // A minimum of 0 stars gives way to the usual 30, so 45 stars are enough to be ranked; 8 strokes
  // stay below the 20 that the reply asks for.
  const shown = await events({
    min: { stars: 0, boss: 20 },
    stars: { mine: 45, my: { rank: 3 }, top },
    boss: { mine: 8 },
    hall: [{ week: '2026-03-02', stars: [{ name: 'Оля' }, { name: 'Лев' }], boss: [] }],
  });
  for (const part of [
    'До итогов недели: 1 д 1 ч',
    '✅ У тебя 45 ⭐ · ты на 3 месте',
    'Твой счёт: 8 из 20 ударов — набери 20, чтобы попасть в рейтинг',
    'Неделя с 02.03 📚 🥇 Оля · 🥈 Лев 🐉 —',
  ])
    expect(shown).toContain(part);
  expect(text('.standings .place')).toEqual(['🥇', '🥈', '🥉', '4', '5']);
  // Had the name been drawn as markup, its text would be just "0".
  expect(text('.standings .who')[0]).toBe('<i>0</i>');
  expect(document.querySelectorAll('.standings .framed').length).toBe(1);
  // 45 of 30 would be 150 % and stops at 100 %; 8 of 20 is 40 %.
  expect([...document.querySelectorAll<HTMLElement>('.bar > i')].map(bar => bar.style.width)).toEqual([
    '100%',
    '40%',
  ]);
});

test('without the server the prizes and the own frames are still there', async () => {
  // An end of 0 means forever, 90.5 minutes leave a margin for the run of the test, and 5 lies
  // long past, so the third frame must not be listed.
  S.frames = [
    { id: 'hall', until: 0 },
    { id: 'sky', until: Date.now() + 90.5 * 60_000 },
    { id: 'ice', until: 5 },
  ];
  const shown = await events(null);
  for (const part of ['недели: —', '10 000 🏅', 'Нет связи с сервером.', 'Может быть, и твоё!'])
    expect(shown).toContain(part);
  expect(text('.own li')).toEqual(['🏛️ Зал славы · навсегда', '☁️ Небесная · 1 ч 30 мин']);
});

test('a late answer leaves another screen alone', async () => {
  // The other screen takes the place of the events while their request is still under way.
  const shown = renderEvents();
  document.querySelector('#app')!.innerHTML = 'Магазин';
  await server.reply({ ok: true, ends: 5, stars: {}, boss: {} });
  await shown;
  expect(text()).toEqual(['Магазин']);
});

/**
 * renderRating hands back no promise, so the reply is the thing to wait for before the table is
 * read.
 */
async function shared(tab: RatingTab, reply: object): Promise<string> {
  renderRating(tab, 'all');
  await server.reply(reply);
  return text('.rating-body')[0]!;
}

test('the shared rating begins with the own place', async () => {
  const me = { n: 'Аня', h: 'gym', f: 'sky', v: 1234, me: true };
  // 1234 ms is shown as 1,2 с. The first row has an unknown frame and so no frame name; the second
  // names its frame and is marked as the child's own.
  expect(
    await shared('speed', {
      ok: true,
      my: { rank: 2, v: 1234 },
      total: 9,
      top: [{ ...me, me: false, f: 'x' }, me],
    }),
  ).toMatch(/^Ты на 2 месте из 9 · 1,2 с 🥇 Аня1,2 с 🥈.*Аня \(это ты\)☁️ Небесная1,2 с$/u);
  const nobody = { ok: true, total: 0, top: [] };
  expect(await shared('speed', nobody)).toContain('Ответь на 10 заданий');
  expect(await shared('week', nobody)).toContain('Реши задания верно с первого раза');
  // Being hidden goes before the advice of the tab, which the same reply brought two lines
  // earlier.
  S.settings.ratingPub = false;
  expect(await shared('speed', nobody)).toContain('Ты скрыт из общего рейтинга');
});

test('without an answer the child can look at this computer', async () => {
  expect(await shared('total', { ok: false })).toContain('нет связи с сервером');
  document.querySelector<HTMLElement>('.rating-body [data-scope="local"]')!.click();
  expect(text('.standings .who')).toEqual(['Аня (ты)']);
  // Two choices are selected, the scope and the tab: the change of scope has kept "total".
  expect(text('[aria-selected="true"]')).toEqual(['🏠 На этом компьютере', '⭐ Всего']);
});

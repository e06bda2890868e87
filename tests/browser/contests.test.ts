import { expect, test } from 'vitest';
import { dstr } from '../../common/dates';
import { openFireHost } from '../fire_host';
import { SOCIABLE, useGame } from './harness';
import { answerRight, askedQuestion } from './play';

const game = useGame();

test('a child finds its own place in the week', async () => {
  const ask = (path: string, body: object) =>
    fetch(new URL(`/api/${path}`, game.url), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
  for (const [i, name] of ['Лев', 'Ева', 'Яна', 'Юра', 'Ира', 'Оля', 'Даня', 'Петя', 'Соня'].entries())
    await ask('sync', { device: `anotherchildsdevice${i}`, name, hero: 'gym', ws: 90 - i, pubr: 1 });
  await ask('tourney', { device: 'anotherchildsdevice0', g: 'tower', time: 42.5 });

  const page = await game.open({ profile: { ...SOCIABLE, starLog: { [dstr(new Date())]: 34 } } });
  await page.evaluate(() => window.__LVT?.cloudSync(true));
  await page.click('[data-go="rating"]');
  const own = page.locator('.own-place');
  expect(await own.textContent()).toContain('Ты на 10 месте из 10');
  // However far the list is scrolled.
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  const box = await own.boundingBox();
  expect(box && box.y >= 72 && box.y < 200).toBe(true);

  await page.click('#top [data-go="home"]');
  await page.click('[data-go="events"]');
  await page.waitForSelector('text=У тебя 34 ⭐ · ты на 10 месте');
  await page.click('#top [data-go="home"]');
  await page.click('[data-go="coop"]');
  await page.waitForSelector('.boards :text("42,5 с")');
});

test('friends keep a fire burning on a page without 3D', async () => {
  const host = await openFireHost(game.url);
  const page = await game.open({ profile: { ...SOCIABLE, coopMode: 'code' } });
  await page.click('[data-go="coop"]');
  await page.fill('[name="code"]', host.code);
  await page.keyboard.press('Enter');
  await page.waitForSelector('.camp-lobby:has-text("Игроки у костра: 1")');

  host.state.phase = 'day';
  host.tick(5);
  await page.waitForSelector('.camp .qcard');
  await answerRight(page, await askedQuestion(page));
  await expect.poll(() => host.state.wood).toBeGreaterThan(0);
  await page.click('.feed');
  await page.waitForSelector('.camp-log:has-text("Маша подкидывает дрова")');

  host.tick(40);
  await page.waitForSelector('.phase:has-text("Ночь 1 из 10")');
  host.tick(500);
  await page.waitForSelector('.camp-result:has-text("Костёр погас на первой ночи")');
  await page.click('.camp-result [data-go="coop"]');
  await expect.poll(() => Object.keys(host.state.players)).toEqual([]);
  host.close();
});

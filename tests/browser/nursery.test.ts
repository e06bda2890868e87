import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { answerRight, askedQuestion, offers, savedProfile, worldOf } from './play';

const game = useGame();

/** Answers the three questions of a meal as a child would. */
async function earnMeal(page: Page, heading: string): Promise<void> {
  for (const number of [1, 2, 3]) {
    await page.waitForSelector(`${heading}:has-text("Задание ${number} из 3")`);
    await answerRight(page, await askedQuestion(page));
  }
}

const choose = (world: Frame, row: string) => world.click(`.cm-row:has-text("${row}")`);

test('a pet hatches on the screen, is fed by answers, and waits on the meadow', async () => {
  const page = await game.open({
    profile: PLAYED,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.evaluate(() => window.__LVT?.go('nursery'));
  await page.getByRole('button', { name: 'Здорово!' }).click();
  const name = await page.textContent('.nu-slot.on b');

  await page.click('[data-do="feed"]');
  await page.click('[data-food="math"]');
  await page.keyboard.press('Escape');
  await earnMeal(page, '.nu-count');
  await page.waitForSelector('.nu-care:has-text("кормили 1")');
  await page.click('[data-do="play"]');
  await page.click('[data-do="gift"]');

  await page.click('.homebtn[data-go="home"]');
  await page.click('[data-game="nursery"]');
  const meadow = await worldOf(page, 'nursery');
  await meadow.evaluate(`(({ NUR, P, run }) => {
    const [{ g }] = NUR.pets.values();
    P.pos.set(g.position.x + 1, 1.5, g.position.z);
    run(0.2);
  })(window.__world)`);
  await offers(meadow, `${name} — ухаживать`);
  await page.keyboard.press('e');
  await choose(meadow, 'Накормлено сегодня: 1 из 3');
  await choose(meadow, 'Математика');
  await earnMeal(page, '.wq-count');
  await page.waitForSelector('.wq', { state: 'hidden' });
  await expect.poll(() => meadow.evaluate('[...window.__world.NUR.pets.values()][0].p.fed')).toBe(2);
  const { nu } = await savedProfile(page);
  expect(nu).toMatchObject({ egg: true, d: { feeds: 2, plays: 1, gifts: 1 }, streak: { n: 1 } });
  expect(nu.pets).toMatchObject([{ fed: 2, pl: 1, days: 1 }]);
});

import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { answerRight, askedQuestion, SLOW, savedProfile, worldOf } from './play';

const game = useGame();

/** The hero goes there, and the world goes on for a moment. */
const goTo = (world: Frame, x: number, z: number) =>
  world.evaluate(`(w => { w.P.pos.set(${x}, 0.5, ${z}); w.run(0.1); })(window.__world)`);
const run = (world: Frame, seconds: number) => world.evaluate(`window.__world.run(${seconds})`);

test('a child earns tokens, rides, gets out when it likes and plays in the arcade', {
  timeout: 180_000,
}, async () => {
  const page = await game.open({ profile: PLAYED, before: () => localStorage.setItem('lorvi-gfx', '0') });
  await page.click('[data-game="park"]');
  const alone = page.getByRole('button', { name: 'Один в парке' });
  if (await alone.isVisible()) await alone.click();
  const world = await worldOf(page, 'park');
  const tokens = () => world.textContent('#parktok');
  expect(await tokens()).toBe('🎟️ 3');

  await goTo(world, 52, 3);
  await page.keyboard.press('e');
  await page.waitForFunction(() => window.__LVQ, undefined, SLOW);
  await answerRight(page, await askedQuestion(page));
  await expect.poll(tokens, SLOW).toBe('🎟️ 5');

  await goTo(world, 90.5, 86);
  await page.keyboard.press('e');
  await world.click('.cm-row:has-text("Кататься одному")');
  await run(world, 28.1);
  expect(await world.textContent('#msg')).toContain('Колец: 8 из 8');
  await page.waitForSelector('.toast:has-text("Американские горки: +3 медали")', SLOW);

  await goTo(world, 72, 15.5);
  await page.keyboard.press('e');
  await world.click('.cm-row:has-text("Кататься одному")');
  await run(world, 5);
  await world.click('#exitb:has-text("Сойти")');
  await run(world, 1);
  expect(await world.evaluate('window.__world.P.pos.z')).toBeCloseTo(14, 1);

  await goTo(world, 14.5, 17);
  await page.keyboard.press('e');
  await world.waitForSelector('#arcade:has-text("Змейка")');
  await page.keyboard.press('Escape');
  await world.waitForSelector('#arcade', { state: 'hidden' });
  expect((await savedProfile(page)).parkTok).toBe(2);
});

import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, useGame } from './harness';
import { savedProfile, worldOf } from './play';

const game = useGame();

declare const __world: World<'park'>;

const result = (world: Frame) => world.evaluate(() => __world.ARC.result);

test('a child loses at a cabinet, plays on for its last token and wins medals', async () => {
  const page = await game.open({ profile: { ...PLAYED, parkTok: 0 } });
  await page.click('[data-game="park"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'park');
  const tokens = async () => (await savedProfile(page)).parkTok;
  await expect.poll(tokens).toBe(3);

  // In front of the snake.
  await world.evaluate(() => {
    Object.assign(__world.P.pos, { x: 14.5, z: 17 });
    __world.run(0.1);
  });
  // What was open gives way: it would take the keys.
  await world.click('#questb');
  await world.waitForSelector('#guidep');
  await page.keyboard.press('e');
  expect(await world.textContent('#arctitle')).toBe('🐍 Змейка');
  expect(await world.locator('#guidep').count()).toBe(0);
  await expect.poll(tokens).toBe(2);

  // It runs into the wall by itself.
  await expect.poll(() => result(world)).toMatchObject({ win: false });
  await page.keyboard.press('Space');
  await expect.poll(tokens).toBe(1);
  expect(await result(world)).toBeNull();

  await world.evaluate(() => __world.arcFinish(true, 'Змейка сыта!'));
  await expect.poll(async () => (await savedProfile(page)).carrots).toBe(123);

  // A press on the right half of the row leaves.
  const screen = world.locator('#arccanvas');
  const { width, height } = (await screen.boundingBox())!;
  await screen.click({ position: { x: 0.75 * width, y: 0.7 * height } });
  expect(await world.locator('#arcade').isVisible()).toBe(false);
  expect(await world.evaluate(() => __world.paused)).toBe(false);
});

/*
 * Takes a child through a whole tower game, from the first start to defeat and a new round. The
 * world's clock is moved on with run, the round's record is read through state, and useAt does
 * what needs a place and a key. Coins tie the steps together: a round starts with 60, the right
 * answer makes it 80, and the tower leaves 10, so learning must come before building.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, useGame } from './harness';
import { answerRight, askedQuestion, savedProfile, worldOf } from './play';

const game = useGame();

declare const __world: World<'td'>;

const run = (world: Frame, seconds: number) => world.evaluate(time => __world.run(time), seconds);
const state = (world: Frame) => world.evaluate(() => __world.MG.s);

/** The hero goes there and presses E. */
async function useAt(world: Frame, x: number, z: number): Promise<void> {
  await world.evaluate(
    ([toX, toZ]) => {
      // The height stays as it is. The short run comes before the key so that the world can notice
      // what is near the new place.
      Object.assign(__world.P.pos, { x: toX, z: toZ });
      __world.run(0.1);
      for (const type of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(type, { code: 'KeyE' }));
    },
    [x, z] as const,
  );
}

test('a child learns for coins, builds, fights, loses the castle and plays again', async () => {
  const page = await game.open({ profile: PLAYED });
  await page.click('[data-game="td"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'td');
  await run(world, 0.1);
  await world.click('.cl-start');
  await run(world, 3.2);
  expect(await world.textContent('#mgbig')).toContain('Стройте башни! Волна 1 через 20 с');

  await useAt(world, 42, 14);
  await page.waitForFunction(() => window.__LVQ);
  await answerRight(page, await askedQuestion(page));
  await expect.poll(async () => (await state(world)).coins).toBe(80);

  const pad = { x: 29.5, z: 11.5 };
  await useAt(world, pad.x, pad.z);
  await world.click('.cm-row:has-text("Молния — 70 монет")');
  expect(await state(world)).toMatchObject({ coins: 10, tw: { 7: { k: 'zap', lvl: 1 } } });
  // The tower leaves the child room.
  await run(world, 0.1);
  const { x, z } = await world.evaluate(() => __world.P.pos);
  expect(Math.hypot(x - pad.x, z - pad.z)).toBeGreaterThan(1);
  // This is about 1.6 from the middle of the pad, outside the room that the tower takes, and the
  // upgrade must still be offered.
  await useAt(world, 30, 13);
  expect(await world.textContent('#campmenu')).toContain('Улучшить — 49 монет');

  await useAt(world, 42, 17);
  // The first wave was announced for 20 seconds after the start, so 50 are enough to be in the
  // middle of it.
  await run(world, 50);
  const fight = await state(world);
  expect(fight.wave).toBe(1);
  expect(fight.fn).toBeGreaterThan(0);

  // With one point of health and no towers the castle must fall within the 90 seconds, whatever
  // the fight was like before.
  await world.evaluate(() => {
    __world.MG.s.hp = 1;
    __world.MG.s.tw = {};
    __world.run(90);
  });
  expect(await world.textContent('#campover')).toMatch(/Замок пал на волне [12]/);
  expect(await world.isVisible('#campmenu')).toBe(false);
  // One for the task, one for the game.
  await expect.poll(async () => (await savedProfile(page)).carrots).toBe(122);
  await world.click('.co-again');
  await run(world, 3.2);
  // The new round must begin from fresh values: nothing of the lowered health or the 10 coins may
  // remain.
  expect(await state(world)).toMatchObject({ phase: 'play', coins: 60, hp: 20, wave: 0, tw: {} });
});

/*
 * Sends a child from the trail through its portal into a race, has it win there, and checks that
 * the prize is both saved and present in the trail it returns to.
 */
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { SOCIABLE, useGame } from './harness';
import { savedProfile, worldOf } from './play';

declare const __world: World<'trail'> & World<'race'>;

/** The trail's day begins, and its portal to the races opens: both happen together every 15.5 hours. */
const OPEN = 31_663 * 55_800_000;
const game = useGame({ now: () => OPEN });

test('a child goes through the portal of the trail to the kart race, wins, and is back with the prize', async () => {
  // Server and page get the same moment, so both find the portal open.
  const page = await game.open({ profile: SOCIABLE, time: new Date(OPEN) });
  await page.click('[data-game="farm"]');
  const trail = await worldOf(page, 'egg1');
  // Its base takes the hero home once.
  await expect.poll(() => trail.evaluate(() => __world.FARM.built)).toBe(true);
  await trail.evaluate(() => __world.P.pos.set(15, 0.5, 20));

  const race = await worldOf(page, 'race');
  await expect.poll(() => race.evaluate(() => __world.RACE.cur?.lv)).toBe(3);
  await race.evaluate(() => {
    __world.run(4);
    __world.RACE.cur!.me.lap = 3;
    __world.run(0.1);
  });
  // `evWin` numbers half hours, counted from one: 31,663 × 31 + 1 = 981,554.
  const prize = { spd: 1, evWin: OPEN / 1_800_000 + 1 };
  await expect.poll(async () => (await savedProfile(page)).farm).toMatchObject(prize);
  await race.evaluate(() => __world.run(8));
  const back = await worldOf(page, 'egg1');
  expect(await back.evaluate(() => __world.FARM.s)).toMatchObject(prize);
  expect((await savedProfile(page)).farm.b).toBeGreaterThan(1_000_000);
});

import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { SOCIABLE, useGame } from './harness';
import { savedProfile, shows, worldOf } from './play';
import { sees } from './together';

const game = useGame();

declare const __world: World<'bridge'>;

const openFriends = async (name: string) => {
  const page = await game.open({ profile: { ...SOCIABLE, name, coopMode: 'code' } });
  await page.click('[data-go="coop"]');
  return page;
};

const enter = async (page: Page, room: string) => {
  await page.fill('[name="code"]', room);
  await page.keyboard.press('Enter');
};

const medals = async (page: Page): Promise<number> => (await savedProfile(page)).carrots;

/** Where each has come to its end, and what Boris gets for it. */
test.each([
  { zone: 'bridge', end: { x: 12.5, y: 8.6, z: 58 }, prize: 10, phase: 'over' },
  { zone: 'color', end: { y: 3 }, prize: 1, phase: 'play' },
] as const)('$zone: whoever comes back after its end is paid once', async ({ zone, end, prize, phase }) => {
  // Nobody crosses the bridge so fast.
  game.expectProblem(/api\/tourney/);
  const anna = await openFriends('Аня');
  await anna.click(`[data-play="${zone}"]`);
  const host = { world: await worldOf(anna, zone) };
  await host.world.waitForSelector('.cl-room:has-text("-")');
  const room = (await host.world.textContent('.cl-room'))!;
  const boris = await openFriends('Боря');
  await enter(boris, room);
  let guest = { world: await worldOf(boris, zone) };
  await shows(host.world, '.cl-players', 'Боря');

  await host.world.click('.cl-start');
  await sees(guest, { phase: 'ready' }, host);
  await host.world.evaluate(() => __world.run(3.2));
  await sees(guest, { phase: 'play' }, host);
  const before = await medals(boris);
  for (const { world } of phase === 'over' ? [guest, host] : [guest])
    await world.evaluate(at => {
      Object.assign(__world.P.pos, at);
      __world.run(0.5);
    }, end);
  await sees(guest, { phase }, host);
  await expect.poll(() => medals(boris)).toBe(before + prize);

  await guest.world.click('#exitb');
  await boris.click('[data-go="coop"]');
  await enter(boris, room);
  guest = { world: await worldOf(boris, zone) };
  // Before it hears from the host, a page shows a lobby.
  await guest.world.evaluate(() => __world.run(0.1));
  await sees(guest, { phase }, host);
  expect(await guest.world.isVisible('#campover')).toBe(true);
  await guest.world.click('#exitb');
  await boris.waitForSelector('[data-go="coop"]');
  expect(await medals(boris)).toBe(before + prize);
});

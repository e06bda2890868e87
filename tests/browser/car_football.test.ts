/*
 * Plays car football alone, with a thumb on a small screen, and as two children online. The tests
 * steer a match by writing into `__world.CB` and moving the world's time with `run`, then read the
 * outcome from a copy of the state, from the panel or from the saved profile. The online test also
 * moves the server's clock, which all tests here share through `now`.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PHONE, PLAYED, SOCIABLE, useGame } from './harness';
import { savedProfile, worldOf } from './play';

/** The server's clock stands still while a team gathers, however slowly its pages load. */
let now = Date.now();
/**
 * A function is passed so that later changes to `now` reach the server; the bare number would stay
 * as it was at the start.
 */
const game = useGame({ now: () => now });

declare const __world: World<'carball'>;

const run = (world: Frame, seconds: number) => world.evaluate(time => __world.run(time), seconds);
/**
 * The round trip through JSON happens inside the page and leaves plain data that can be sent out.
 * What comes back is a snapshot: changing it does not touch the game.
 */
const state = (world: Frame) =>
  world.evaluate(() => JSON.parse(JSON.stringify(__world.CB)) as typeof __world.CB);
const button = (world: Frame, name: string) => world.getByRole('button', { name });

test('a child chooses a car, wins a match and is paid', async () => {
  const page = await game.open({ profile: PLAYED });
  await page.click('[data-game="carball"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'carball');
  // From here on it moves only when it is told to.
  await run(world, 0);
  await button(world, 'Мини-такси').click();
  await button(world, '1 на 1').click();
  await expect.poll(async () => (await savedProfile(page)).cb).toMatchObject({ car: 'mini', mode: 1 });
  await button(world, 'Играть!').click();
  await run(world, 3.5);
  await world.evaluate(() => {
    dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyW' }));
    __world.run(0.5);
    dispatchEvent(new KeyboardEvent('keyup', { code: 'KeyW' }));
  });
  const { ph, cars } = await state(world);
  expect([ph, cars.length, cars[0]!.kind]).toEqual(['play', 2, 'mini']);
  expect(cars[0]!.x).toBeGreaterThan(31);

  await world.evaluate(() => {
    // The ball is dropped into the goal and gets a tenth of a second to be counted. Only then is
    // the clock set to 0, so that the match ends at 1 : 0 and not in a draw.
    Object.assign(__world.CB.ball, { x: 89, y: 4, z: 52, last: 0 });
    __world.run(0.1);
    __world.CB.clock = 0;
    __world.run(3);
  });
  await world.waitForSelector('#cbpanel:has-text("Победа!")');
  expect(await world.textContent('.cb-score')).toBe('1 : 0');
  // The profile starts with 120, so this match pays 33 and the sum is 153. Saving happens a little
  // later than the panel appears, hence the poll.
  await expect.poll(async () => (await savedProfile(page)).carrots).toBe(120 + 30 + 3);
  await button(world, 'В гараж').click();
  expect(await world.textContent('#cbpanel')).toContain('Побед: 1 · голов: 1');
});

test('a thumb drives, boosts and rolls over to the jump', async () => {
  const page = await game.open({
    profile: PLAYED,
    size: PHONE,
    touch: true,
    path: 'world.html?zone=carball',
  });
  // The world is opened here directly and not inside the main page, so its frame is the main one.
  // The `?.` lets the poll go on until `__world` exists.
  await expect.poll(() => page.evaluate('window.__world?.paused')).toBe(false);
  const world = page.mainFrame();
  await world.evaluate(() => document.getElementById('rotate')?.remove());
  await button(world, 'Школа вождения').click();
  const middle = async (id: string) => {
    // A hidden element has no bounding box, and reading from null then fails the test right here.
    const { x, y, width, height } = (await page.locator(id).boundingBox())!;
    return [x + width / 2, y + height / 2] as const;
  };
  await page.mouse.move(...(await middle('#cbbb')));
  await page.mouse.down();
  await run(world, 0.5);
  expect((await state(world)).cars[0]!.boost).toBeLessThan(90);
  // The button of the mouse is still down: the thumb slides from the boost to the jump without
  // being lifted.
  await page.mouse.move(...(await middle('#jumpb')));
  await run(world, 0.2);
  const inAir = (await state(world)).cars[0]!;
  expect(inAir.y).toBeGreaterThan(2.5);
  await page.mouse.up();
  await run(world, 1.2);
  const landed = (await state(world)).cars[0]!;
  // A height of exactly 2 is that of a car standing on the ground again.
  expect([landed.y, landed.boost > 60]).toEqual([2, true]);
});

test('two children find each other online, play one match and see the same ball', async () => {
  const names = ['Аня', 'Боря'];
  const pages = await Promise.all(names.map(name => game.open({ profile: { ...SOCIABLE, name } })));
  for (const page of pages) {
    await page.click('[data-game="carball"]');
    await page.getByRole('button', { name: 'Играть онлайн' }).click();
  }
  for (const page of pages) {
    const island = await worldOf(page, 'island');
    // Both pages must show two children waiting before the clock moves, or the match could begin
    // without one of them.
    await island.waitForSelector('#qbox:has-text("2 из 4")');
  }
  // Twenty seconds on the server's clock end the wait for a full four.
  now += 20_000;
  const worlds = await Promise.all(pages.map(page => worldOf(page, 'carball')));
  for (const world of worlds) await button(world, 'Готов!').click();
  for (const world of worlds) await expect.poll(async () => (await state(world)).ph).toBe('play');

  const isHost = await Promise.all(worlds.map(async world => (await state(world)).net!.host));
  // Exactly one host is needed for the two `indexOf` calls below: without one, -1 would pick no
  // world at all.
  expect(isHost.filter(Boolean)).toHaveLength(1);
  const host = worlds[isHost.indexOf(true)]!;
  const guest = worlds[isHost.indexOf(false)]!;
  const guestAt = await host.evaluate(() => {
    const { ball, cars } = __world.CB;
    const at = cars.findIndex(({ remote }) => remote);
    const { x, z } = cars[at]!;
    // The ball is laid 8 in front of the guest's car, towards the middle and on the same line, so
    // that driving straight on hits it. A car at 30 gets it at 38, one at 60 at 52.
    Object.assign(ball, { x: x + (x < 48 ? 8 : -8), z });
    return at;
  });
  await guest.evaluate(() => dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyW' })));
  // The key was pressed in the guest's page, but the touch is read in the host's, so the drive has
  // to travel between them.
  await expect.poll(async () => (await state(host)).ball.last).toBe(guestAt);
  const [seen, shown] = await Promise.all([state(host), state(guest)]);
  // The two snapshots are not taken at the same instant, so the positions may lie up to 8 apart.
  expect(Math.hypot(seen.ball.x - shown.ball.x, seen.ball.z - shown.ball.z)).toBeLessThan(8);

  await host.evaluate(winner => {
    // The guest's index among the cars serves as the team's number: index 1 gives [0, 2], a win
    // for the guest.
    const score = winner === 0 ? [2, 0] : [0, 2];
    Object.assign(__world.CB, { clock: 0.1, score });
  }, guestAt);
  for (const [i, page] of pages.entries()) {
    // The host loses and ends with 125, the guest wins and ends with 150.
    const medals = isHost[i] ? 5 : 30;
    await expect.poll(async () => (await savedProfile(page)).carrots).toBe(120 + medals);
  }
});

import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, useGame } from './harness';
import { answerRight, askedQuestion, keepMessages, savedProfile, worldOf } from './play';
import { roomOf, visitWorld } from './together';

const game = useGame();

declare const __world: World<'park'>;

/** The hero goes there, and the world goes on for a moment. */
const goTo = (world: Frame, x: number, z: number) =>
  world.evaluate(
    ([x, z]) => {
      __world.P.pos.set(x, 0.5, z);
      __world.run(0.1);
    },
    [x, z] as const,
  );
const run = (world: Frame, seconds: number) => world.evaluate(time => __world.run(time), seconds);

test('a child earns tokens, rides, gets out when it likes and plays in the arcade', async () => {
  const page = await game.open({ profile: PLAYED, before: () => localStorage.setItem('lorvi-gfx', '0') });
  await page.click('[data-game="park"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'park');
  const tokens = () => world.textContent('#parktok');
  expect(await tokens()).toBe('🎟️ 3');
  expect(await world.textContent('#msg')).toContain('Подарок дня — 3 жетона!');

  // Nobody stands inside a ride, neither before a trip nor after it; but whoever walks on from there is held up.
  const [free, walls] = await world.evaluate(() => {
    const { DYN, PARK } = __world;
    const isFree = (x: number, z: number) =>
      !DYN.some(b => x + 0.3 > b.x0 && x - 0.3 < b.x1 && z + 0.3 > b.z0 && z - 0.3 < b.z1 && b.y0 < 2);
    const steps = Array.from({ length: 40 }, (_, i) => i / 5);

    return [
      PARK.rides.flatMap(({ at: [x, z] }) => [isFree(x, z), isFree(x, z - 1.5)]),
      PARK.rides
        .filter(({ id }) => id !== 'coaster')
        .map(({ id, at: [x, z] }) => {
          const [dx, dz] = id === 'slide' ? [1, 0] : [0, 1];
          return steps.some(way => !isFree(x + way * dx, z + way * dz));
        }),
    ] as const;
  });
  expect([new Set(free), new Set(walls)]).toEqual([new Set([true]), new Set([true])]);

  await goTo(world, 52, 3);
  await page.keyboard.press('e');
  await page.waitForFunction(() => window.__LVQ);
  await answerRight(page, await askedQuestion(page));
  await expect.poll(tokens).toBe('🎟️ 5');

  await goTo(world, 90.5, 86);
  await page.keyboard.press('e');
  await world.click('.cm-row:has-text("Кататься одному")');
  const messages = await keepMessages(world);
  await run(world, 28.1);
  for (const text of ['Колец: 8 из 8', 'Американские горки: +3 медали'])
    await expect.poll(messages).toContainEqual(expect.stringContaining(text));

  await goTo(world, 72, 15.5);
  await page.keyboard.press('e');
  await world.click('.cm-row:has-text("Кататься одному")');
  await run(world, 5);
  await world.click('#exitb:has-text("Сойти")');
  await run(world, 1);
  expect(await world.evaluate(() => __world.P.pos.z)).toBeCloseTo(14, 1);

  await goTo(world, 14.5, 17);
  await page.keyboard.press('e');
  await world.waitForSelector('#arcade:has-text("Змейка")');
  await page.keyboard.press('Escape');
  await world.waitForSelector('#arcade', { state: 'hidden' });
  expect((await savedProfile(page)).parkTok).toBe(2);
});

test('friends ride together, each on a seat of its own', async () => {
  const anna = await visitWorld(game, {
    id: 'anna',
    name: 'Аня',
    room: '?room=NEW',
    host: true,
    zone: 'park',
  });
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone: 'park' });
  const [annas, borises] = [anna.world, boris.world];
  for (const world of [annas, borises]) {
    await world.evaluate(() => {
      __world.PARK.tokens = 1;
    });
    await goTo(world, 45, 18);
  }
  const act = (world: Frame) =>
    world.evaluate(() => {
      __world.run(0.1);
      __world.act();
    });
  await expect.poll(() => annas.evaluate(() => __world.NET.peers.size)).toBe(1);
  await act(annas);
  await annas.click('.cm-row:has-text("Кататься вместе")');
  await borises.waitForSelector('#msg:has-text("Аня зовёт кататься: 🎠 Карусель!")');
  await act(borises);
  await annas.waitForSelector('#msg:has-text("Боря едет с тобой!")');
  await act(annas);
  await borises.waitForSelector('#msg:has-text("Поехали все вместе!")');
  expect(await borises.evaluate(() => __world.PARK.ride?.idx)).toBe(1);
  await expect
    .poll(async () => {
      await run(annas, 0.2);
      await run(borises, 0.2);
      return annas.evaluate(() => __world.NET.peers.get('boris')?.ride?.slice(0, 2));
    })
    .toEqual(['carousel', 1]);

  // Two who get in alone, at the same moment, don't sit inside each other either.
  const getOff = (world: Frame) =>
    world.evaluate(() => {
      __world.rideEnd();
      __world.PARK.tokens = 1;
    });
  for (const world of [annas, borises]) await getOff(world);
  const others = (world: Frame) =>
    world.evaluate(() => {
      __world.run(0.1);
      return [...__world.NET.peers.values()].map(({ ride }) => ride);
    });
  await expect.poll(async () => [...(await others(annas)), ...(await others(borises))]).toEqual([null, null]);
  for (const world of [annas, borises]) {
    await act(world);
    await world.click('.cm-row:has-text("Кататься одному")');
  }
  const seat = (world: Frame) => world.evaluate(() => __world.PARK.ride?.idx);
  expect([await seat(annas), await seat(borises)]).toEqual([0, 0]);
  await expect
    .poll(async () => {
      for (const world of [annas, borises]) await others(world);
      return [await seat(annas), await seat(borises)];
    })
    .toEqual([0, 1]);

  // Who plays in the arcade meanwhile gives up the ride, and plays for its token.
  await getOff(annas);
  await act(annas);
  await annas.click('.cm-row:has-text("Кататься вместе")');
  expect(await annas.textContent('#parktok')).toBe('🎟️ 0');
  await goTo(annas, 14.5, 17);
  await act(annas);
  await annas.waitForSelector('#arcade:has-text("Змейка")');
  expect(await annas.textContent('#parktok')).toBe('🎟️ 0');
});

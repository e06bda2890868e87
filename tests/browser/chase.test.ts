/*
 * Plays the chase from the training room to the list of results, first alone with bots and then as
 * host and guest. The worlds stand under the control of `run`, so a state on the guest's side
 * appears only after the host has run and then the guest. Going through a door or changing the
 * arena loads another page, after which the frame has to be fetched again with `worldOf`.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { DESKTOP, PLAYED, useGame } from './harness';
import { savedProfile, shows, worldOf } from './play';
import { roomOf, visitWorld } from './together';

const game = useGame();

declare const __world: World<'chase'> & World<'prep'>;

/** The hero comes there and the child presses E. */
const useAt = (world: Frame, x: number, z: number) =>
  world.evaluate(
    ([x, z]) => {
      Object.assign(__world.P.pos, { x, y: 1.6, z });
      // The world needs time to notice the hero at his new place before E can act on it. The short
      // run afterwards lets the key take effect.
      __world.run(0.5);
      dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyE' }));
      __world.run(0.1);
    },
    [x, z] as const,
  );
const run = (world: Frame, seconds: number) => world.evaluate(s => __world.run(s), seconds);

test('a child trains on the treadmill and plays a chase with bots', async () => {
  // The upgrade costs 300 and leaves 50. The next one then asks for 350 more, which makes its
  // price 400.
  const page = await game.open({ profile: { ...PLAYED, carrots: 350 }, size: DESKTOP });
  await page.click('[data-game="chase"]');
  await page.click('[data-mode="solo"]');
  const room = await worldOf(page, 'prep');
  await useAt(room, 9, 13);
  const upgrade = room.locator('.cm-row').nth(1);
  expect(await upgrade.textContent()).toContain('Улучшить до 1 — 300 🏅');
  await upgrade.click();
  await expect.poll(() => upgrade.textContent()).toContain('Нужно ещё 350 медалей');
  expect(await savedProfile(page)).toMatchObject({ carrots: 50, csk: { run: 1 } });
  await run(room, 1);
  // The hero runs without leaving the spot: after a second his x is still the 9 he was put at.
  expect(await room.evaluate(() => [__world.PREP.runOn, __world.P.pos.x])).toEqual([true, 9]);
  await room.locator('.cm-x').click();
  await run(room, 0.1);
  expect(await room.evaluate(() => __world.PREP.runOn)).toBe(false);

  await useAt(room, 20, 4);
  // The hero has left the training room, so `room` must not be used from here on.
  const field = await worldOf(page, 'chase');
  await field.locator('.cl-start').click();
  await run(field, 3.2);
  expect(await field.locator('#campfire').textContent()).toContain('беги! · бегунов: 10 · ловцов: 2');
  // At most 21 rounds of 30 seconds, or 630 seconds of the world's time. `isVisible` answers at
  // once without waiting, so the loop stops as soon as the results are there.
  for (let i = 0; i < 21 && !(await field.locator('#campover').isVisible()); i++) await run(field, 30);
  // Ten runners and two catchers make twelve lines.
  expect(await field.locator('#campover li').count()).toBe(12);
  expect(await field.locator('#campover li').first().textContent()).toContain('победитель');
});

test('a guest builds the arena of the host and sees the same bots', async () => {
  const zone = 'chase';
  const anna = await visitWorld(game, {
    id: 'anna',
    name: 'Аня',
    room: '?room=NEW&game=chase',
    host: true,
    zone,
    query: '&arena=2',
  });
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
  // The address is read afresh on each call, because the guest's frame can load anew with the
  // host's arena.
  const arena = () => new URL(boris.page.frames()[1]!.url()).searchParams.get('arena');
  const meet = async () => {
    await run(anna.world, 0.3);
    // While that frame is loading, `evaluate` can reject. The error is swallowed so that the poll
    // simply tries again.
    await boris.page
      .frames()[1]!
      .evaluate(() => __world.run(0.1))
      .catch(() => undefined);
    return arena();
  };
  await expect.poll(meet).toBe('2');
  const world = await worldOf(boris.page, zone);
  await shows(anna.world, '.cl-players', 'Аня, Боря');

  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await run(anna.world, 3.2);
  const seen = async () => {
    await run(anna.world, 0.3);
    await run(world, 0.1);
    const { phase, realN, bots } = await world.evaluate(() => __world.MG.s);
    return { phase, realN, bots: bots.length };
  };
  // Two children and ten bots fill the same twelve places as in the game played alone.
  await expect.poll(seen).toEqual({ phase: 'play', realN: 2, bots: 10 });

  // Anna wins against two other children, and then against three.
  for (const realN of [3, 4]) {
    await anna.world.evaluate(children => {
      const { MG, mgSend, run } = __world;
      // In the first round the game is still being played. In the second it is over and has to be
      // started again, so that the win counts as a new one.
      if (MG.s.phase === 'over') mgSend({ a: 'start' });
      run(3.2);
      Object.assign(MG.s, { phase: 'over', winners: ['anna'], realN: children });
      run(0.1);
    }, realN);
  }
  // Three children in the game bring 0 and four bring 1000. Matching against an array also demands
  // that exactly these two wins were posted.
  expect(await anna.posted('mgWin')).toMatchObject([
    { g: 'chase', win: 1, real: 3, n: 0 },
    { g: 'chase', win: 1, real: 4, n: 1000 },
  ]);
});

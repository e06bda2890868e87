/*
 * Plays laser tag in real pages: alone against bots up to a second match, then as two children
 * whom the server puts into one match. The solo test sets up the fighters through `__world.LT` and
 * steps time with `run`. The online test moves the server's clock by hand while the team gathers,
 * then lets both pages play on by themselves and compares what they show.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, SOCIABLE, useGame } from './harness';
import { savedProfile, worldOf } from './play';

/** The server's clock stands still while a team gathers, however slowly its pages load. */
let now = Date.now();
/**
 * The server asks for the time through this function, so a later change of `now` reaches it at
 * once.
 */
const game = useGame({ now: () => now });

declare const __world: World<'laser'>;

/**
 * The seconds are handed over as an argument, because a callback that runs in the page cannot see
 * the test's variables.
 */
const run = (world: Frame, seconds: number) => world.evaluate(time => __world.run(time), seconds);
const match = (world: Frame) =>
  world.evaluate(() => {
    const { ph, fs, me, score } = __world.LT;
    return { ph, names: fs.map(({ name }) => name), hits: me?.hits, score };
  });

test('a child chooses a gun, fights with bots, gets its coins and fights again', async () => {
  const page = await game.open({ profile: PLAYED });
  await page.click('[data-game="laser"]');
  await page.click('[data-wt="pistol"]');
  await page.click('[data-play="solo"]');
  const world = await worldOf(page, 'laser');
  await run(world, 4);
  expect(await match(world)).toMatchObject({ ph: 'play', names: { length: 8 }, hits: 0 });

  // An opponent stands before the hero, in the open.
  await world.evaluate(() => {
    const { fs } = __world.LT;
    const me = __world.LT.me!;
    const other = fs.find(({ team }) => team !== me.team)!;
    // Everyone is stunned first and only the two duellists are freed, so no other fighter can
    // disturb the shot. They stand 10 apart on the x axis, at the same height and z.
    for (const each of fs) each.stun = 2;
    Object.assign(me, { stun: 0 });
    Object.assign(other, { stun: 0 });
    Object.assign(me.pos, { x: 40, y: 1.5, z: 48 });
    Object.assign(other.pos, { x: 50, y: 1.5, z: 48 });
    __world.setCam(-Math.PI / 2, 0.2);
    dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyF' }));
    dispatchEvent(new KeyboardEvent('keyup', { code: 'KeyF' }));
  });
  expect((await match(world)).hits).toBe(1);

  // The thumb's button shoots on for as long as it is held.
  const hits = await world.evaluate(() => {
    const { fs } = __world.LT;
    const me = __world.LT.me!;
    const other = fs.find(({ team }) => team !== me.team)!;
    const button = document.getElementById('ltfire')!;
    // One hit is already scored. Pressing brings the second, a mere move while still pressed the
    // third, and after the release the count stays at 3.
    return ['pointerdown', 'pointermove', 'pointerup'].map(type => {
      Object.assign(other, { stun: 0, cd: 9 });
      button.dispatchEvent(new PointerEvent(type));
      __world.run(0.6);
      return me.hits;
    });
  });
  expect(hits).toEqual([2, 3, 3]);

  await world.evaluate(() => {
    // Less time is left than the next step takes, so the match ends within it.
    __world.LT.clock = 0.01;
    __world.run(0.1);
  });
  expect(await world.textContent('#ltpn')).toContain('Твои попадания: 3');
  await expect.poll(async () => (await savedProfile(page)).laser?.h).toBe(3);
  await world.click('.lt-again');
  expect(await match(world)).toMatchObject({ ph: 'count', score: [0, 0], hits: 0 });
});

test('two children are brought together, and one decides', async () => {
  const meet = async (name: string) => {
    const page = await game.open({
      profile: { ...SOCIABLE, name },
      before: () => localStorage.setItem('lorvi-gfx', '0'),
    });
    // The server gives the second one a number, by which their names differ.
    await page.evaluate(() => window.__LVT!.cloudSync(true));
    await page.click('[data-game="laser"]');
    await page.click('[data-play="online"]');
    return page;
  };
  // The two are brought in one after the other, since the second to come is the one who becomes
  // 'Аня 2'.
  const pages = [await meet('Аня'), await meet('Аня')];
  for (const page of pages) {
    const island = await worldOf(page, 'island');
    await island.waitForSelector('#qbox:not([hidden])');
  }
  // Time jumps only when both children are seen waiting on the island, so neither is left out of
  // the team.
  now += 25_000;
  const enter = async (page: Page) => {
    const world = await worldOf(page, 'laser');
    // The host waits, however late the other's page is loaded.
    await expect.poll(() => world.evaluate(() => __world.LT.net !== null)).toBe(true);
    await world.evaluate(() => {
      __world.LT.net!.t0 = Number.POSITIVE_INFINITY;
    });
    return world;
  };
  const worlds = await Promise.all(pages.map(enter));
  const names = ['Аня', 'Аня 2', 'Искра', 'Лазерок', 'Зарница', 'Молния'];
  for (const world of worlds)
    await expect.poll(() => match(world)).toMatchObject({ ph: 'play', names: expect.arrayContaining(names) });

  // Whoever walks is seen to walk, also the one whose page decides.
  for (const world of worlds)
    await world.evaluate(() => dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyW' })));
  // The prefix fits both 'Аня' and 'Аня 2', so each page must show its own child and the other one
  // moving. The key is never released, which keeps them walking.
  const walkers = (world: Frame) =>
    world.evaluate(() => __world.LT.fs.filter(({ name, moving }) => name.startsWith('Аня') && moving).length);
  for (const world of worlds) await expect.poll(() => walkers(world)).toBe(2);

  // Both see the same match: its score comes from one of them.
  const scores = async () => (await Promise.all(worlds.map(match))).map(({ score }) => score.join(':'));
  // A score of 0:0 is refused, because two pages that share nothing would agree on it as well. The
  // pages are read at slightly different moments, so a passing difference is tried again.
  await expect
    .poll(async () => {
      const [one, other] = await scores();
      return one !== '0:0' && one === other;
    })
    .toBe(true);
});

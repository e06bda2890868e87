/*
 * Follows children through life on the island: one gathers fruit, trades it and opens a treasure,
 * then two fight the boss together. Heroes are moved by writing to the world's records, while the
 * server's time is the variable `now`, which the boss test moves forward by hand. The fruit test
 * must not move it, since the boss test counts on starting half an hour before ten.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { offers, savedProfile, shows, worldOf } from './play';
import { type Visit, visitWorld } from './together';

/** Half past nine in Moscow: the next boss comes at ten. */
let now = Date.parse('2026-12-21T09:30:00+03:00');
const game = useGame({ now: () => now });

/** Does something in the world and lets it go on for a while. */
const step = (world: Frame, work: string, seconds = 0.2) =>
  world.evaluate(`(({ P, W, C3, BOSS, act, run }) => { ${work}; run(${seconds}); })(window.__world)`);

test('a child gathers fruit for the owl, and what it finds stays found', async () => {
  const page = await game.open({
    size: { width: 700, height: 400 },
    profile: { ...PLAYED, carrots: 100 },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  let island = await worldOf(page, 'island');
  const see = (text: string) => island.waitForSelector(`#msg:has-text("${text}")`);

  for (const bush of [0, 1, 2]) {
    // A bush is stored as x, z, y, with the height last. Three bushes at 2 berries each make 6;
    // the owl takes 5, which leaves 1.
    await step(island, `const [x, z, y] = W.bushes[${bush}]; P.pos.set(x + 1, y + 0.6, z)`);
    await offers(island, '🍓');
    await page.keyboard.press('e');
    await see('+2 ягоды');
  }
  expect(await island.textContent('#inv')).toContain('🍓6');
  await step(island, 'P.pos.set(W.owl.x + 1.5, W.owl.y, W.owl.z)');
  await offers(island, 'Сова меняет 5 фруктов');
  await page.keyboard.press('e');
  await see('держи медаль');
  expect(await island.textContent('#inv')).toContain('🍓1');
  await see('+1 медаль за фрукты');

  await step(island, 'const { x, y, z } = W.containers[0]; P.pos.set(x, y, z - 1)');
  await see('Секретное место: Пещера в горе! (1 из 5)');
  await offers(island, 'сокровищем');
  await page.keyboard.press('e');
  await see('Артефакт и 15 медалей');
  await expect.poll(async () => (await savedProfile(page)).world.treasures).toEqual(['i-cave']);
  expect(await savedProfile(page)).toMatchObject({ secrets: ['cave'] });

  await page.keyboard.press('Escape');
  // The medals are counted between the two visits, so a chest that paid again on the second one
  // would show.
  const { carrots } = await savedProfile(page);
  await page.click('[data-game="island"]');
  island = await worldOf(page, 'island');
  await step(island, 'const { x, y, z } = W.containers[0]; P.pos.set(x, y, z - 1)', 1);
  expect(await island.isVisible('#acthint:has-text("сундук")')).toBe(false);
  expect((await savedProfile(page)).carrots).toBe(carrots);
});

test('two children beat the boss, and one who answers too late breaks nothing', async () => {
  // The device id is filled up to 16 characters, so 'anna' becomes 'anna' and twelve zeros, and
  // the two children count as different devices.
  const join = (id: string, name: string) =>
    visitWorld(game, { id, name, room: `?world=island&dev=${id.padEnd(16, '0')}`, pub: true });
  const [anna, boris] = await Promise.all([join('anna', 'Анна'), join('boris', 'Борис')]);
  const both = [anna, boris];
  for (const { world } of both) await shows(world, '#bossbar', 'через 30 мин');

  const start = Date.parse('2026-12-21T10:00:01+03:00');
  now = start;
  const answer = ({ page }: Visit) =>
    page.evaluate(() => {
      const frame = document.querySelector<HTMLIFrameElement>('.worldframe')!;
      frame.contentWindow!.postMessage({ from: 'game', t: 'answer', ok: true }, '*');
    });
  // No boss counts as health 0, so the same check also holds after the last blow.
  const health = ({ world }: Visit) => world.evaluate('__world.BOSS.b?.hp ?? 0');
  for (const { world } of both) {
    await shows(world, '#bossbar', '❤️ 42/42 · ⏱ 1');
    // The bar's own clock runs on meanwhile.
    expect(await world.evaluate('__world.BOSS.b.until')).toBe(start + 15 * 60_000);
    await step(world, 'P.pos.set(BOSS.pos.x + 3, BOSS.pos.y, BOSS.pos.z)');
  }

  // Even numbers are Anna's and odd ones Boris's, 21 blows each, which makes the last one his.
  for (let left = 42; left > 0; left--) {
    const child = both[left % 2]!;
    await step(child.world, 'run(3.3); act()', 0.1);
    // The last blow is Boris's, while Anna still thinks.
    if (left === 1) await step(anna.world, 'run(3.3); act()', 0.1);
    await answer(child);
    // Health is read in Anna's world even after Boris's blow, so it must have reached her before
    // the next one starts. At 3 seconds a blow the fight takes 126 seconds of server time, well
    // within the boss's 15 minutes.
    await expect.poll(() => health(anna)).toBe(left - 1);
    now += 3000;
  }
  await answer(anna);
  await anna.world.waitForSelector('#msg:has-text("Босса уже нет")');
  // The list must have exactly one entry for each child, so Anna's late answer may not pay her a
  // second time.
  for (const { posted } of both) expect(await posted('bossWin')).toMatchObject([{ n: 60 }]);
  await shows(anna.world, '#bossbar', 'Босс прилетит через');
});

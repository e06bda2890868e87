import type { Frame, Page } from 'playwright-core';
import type { Fog } from 'three';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, SOCIABLE, useGame } from './harness';
import { savedProfile, worldOf } from './play';
import { roomOf, sees, visitWorld } from './together';

/** The server's clock stands still while a team gathers, however slowly its pages load. */
let now = Date.now();
const game = useGame({ now: () => now });

declare const __world: World<'color'>;

const open = async (page: Page): Promise<Frame> => {
  await page.getByText('Цветной пол').first().click();
  return worldOf(page, 'color');
};

/** Runs in the page: the hero stands on the right colour in every round, or on a wrong one from that round on. */
function dance(wrongFrom: number): void {
  const { P, MG, run, cfTiles } = __world;
  for (let i = 0; i < 4000 && MG.s.phase !== 'over'; i++) {
    const { sub, k, target } = MG.s;
    if (sub === 'show') {
      const tile = cfTiles(MG.s, 0).find(({ c }) => (c === target) === k < wrongFrom)!;
      P.pos.set(tile.x + 0.5, 6.6, tile.z + 0.5);
    }
    run(0.1);
  }
}

test('a child alone survives the dance floor, goes on to the next one and falls there', async () => {
  const page = await game.open({ profile: PLAYED });
  const world = await open(page);
  await world.evaluate(dance, 99);
  expect(await world.locator('#campover').textContent()).toContain('открыта концепция «Конфетная страна»');
  await expect.poll(async () => (await savedProfile(page)).color).toEqual({ a: 2, r: 1 });
  // The device has turned out to be slow.
  await world.evaluate(() => {
    __world.W.fog[1] = 70;
  });
  await world.getByText('▶ Дальше: Квадрат · Конфетная страна').click();
  await world.evaluate(dance, 2);
  expect(await world.locator('#campover h2').textContent()).toContain('Упс, на подушки! Раундов: 1');
  expect(await world.evaluate(() => (__world.scene.fog as Fog).far)).toBe(70);
});

test('two children meet in the shared hall and play in a room of their own', async () => {
  const names = ['Аня', 'Боря'];
  const pages = await Promise.all(names.map(name => game.open({ profile: { ...SOCIABLE, name } })));
  const halls = await Promise.all(pages.map(open));
  // Whoever is alone for nine seconds plays with bots.
  await Promise.all(halls.map(hall => hall.getByText('🎮 Играть').click()));
  for (const hall of halls) await expect.poll(() => hall.locator('#camplobby').isVisible()).toBe(false);
  await expect.poll(() => halls[1]!.locator('.qn').textContent()).toMatch(/^(Аня · Боря|Боря · Аня)$/);
  now += 11_000;
  for (const page of pages)
    await expect
      .poll(async () => {
        const world = page.frames().find(frame => frame.url().includes('zone=color'));
        const state = await world?.evaluate(() => __world.MG.s).catch(() => undefined);
        return state?.phase === 'play' && Object.keys(state.score).length;
      })
      .toBe(30);
});

test('a friend who comes while the floor is gone still stands, and is in the game with its first coin', async () => {
  const zone = 'color';
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=color',
    host: true,
    zone,
  });
  await anna.world.evaluate(() => {
    const { P, MG, run, cfTiles, lobbyStart } = __world;
    const runUntil = (sub: string) => {
      while (MG.s.sub !== sub) run(0.1);
    };
    lobbyStart();
    runUntil('show');
    const { x, z } = cfTiles(MG.s, 0).find(({ c }) => c === MG.s.target)!;
    P.pos.set(x + 0.5, 6.6, z + 0.5);
    runUntil('drop');
  });
  const boris = await visitWorld(game, { id: 'b', name: 'Боря', room: await roomOf(anna), zone });
  await sees(boris, { phase: 'play', sub: 'drop' }, anna);
  await boris.world.evaluate(() => __world.run(1));
  expect(await boris.world.evaluate(() => __world.P.pos.y)).toBeGreaterThan(6);
  const news = boris.world.locator('#campfire');
  expect(await news.textContent()).toContain('возьми монетку');
  await sees(boris, { sub: 'show', k: 2 }, anna);
  await boris.world.evaluate(() => {
    const { x, z } = __world.MG.s.coins[0]!;
    Object.assign(__world.P.pos, { x, y: 6.6, z });
    __world.run(0.05);
  });
  // One may have lain under its feet as well.
  await sees(boris, { score: { b: { coins: expect.any(Number) } } }, anna);
  const [coins, said] = await boris.world.evaluate(() => {
    __world.run(0.05);
    return [__world.MG.s.score['b']!.coins, document.getElementById('campfire')!.textContent];
  });
  expect(said).toContain(`💰 ${coins}`);
});

/*
 * Lets a child fly in the island world, first on a pegasus and then on wings, with real key
 * presses and button clicks. `play` runs the world for some seconds and measures how far the hero
 * came; the messages on the screen tell when a state has changed.
 */
import { expect, test } from 'vitest';
import { tinyModel } from '../tiny_model';
import { PLAYED, useGame } from './harness';
import { worldOf } from './play';

const game = useGame();

test('a child rides the pegasus and flies on wings', async () => {
  const page = await game.open({
    size: { width: 700, height: 400 },
    profile: { ...PLAYED, companion: 'pegasus', compsOwned: ['pegasus'], outfit: { back: 'cloudwings' } },
    before: () => localStorage.setItem('lorvi-gfx', '1'),
  });
  // A tiny model stands in for the real file of pets, so the test does not wait for a large
  // download.
  const models = { A_Horse_White: tinyModel({ clips: ['idle', 'walk', 'run'] }) };
  await page.route('**/pets.data', route =>
    route.fulfill({ contentType: 'text/javascript', body: `window.__PETS3D=${JSON.stringify(models)}` }),
  );
  await page.click('[data-game="island"]');
  const island = await worldOf(page, 'island');
  const see = (text: string) => island.waitForSelector(`#msg:has-text("${text}")`);
  /** How far the hero got, on the map and upwards, and how high he sits over his own feet. */
  const play = (seconds: number) =>
    island.evaluate(`(({ P, hero, run }) => {
      const from = P.pos.clone();
      run(${seconds});
      const { x, y, z } = P.pos;
      return { way: Math.hypot(x - from.x, z - from.z), rise: y - from.y, seat: hero.g.position.y - y };
    })(window.__world)`) as Promise<{ way: number; rise: number; seat: number }>;
  // Mounting waits until the companion exists and has its model; before that the expression is
  // simply false.
  await expect.poll(() => island.evaluate('!!window.__world.comp?.mesh.userData.model')).toBe(true);

  await page.keyboard.press('r');
  await see('Летим!');
  await page.keyboard.down('Space');
  // Space stays down while the two seconds run, so the climb is measured with the key held.
  expect((await play(2)).rise).toBeGreaterThan(10);
  await page.keyboard.up('Space');
  await page.keyboard.down('w');
  const flight = await play(1);
  await page.keyboard.up('w');
  // More than 9.6 in one second, with at most 3 lost in height: he flies on rather than falls.
  expect(flight.way).toBeGreaterThan(4.8 * 2);
  expect(flight.rise).toBeGreaterThan(-3);
  expect(flight.seat).toBeGreaterThan(1);
  await island.click('#mountb');
  await see('Спрыгнули.');
  // Off the animal the seat is back at his feet: one digit of precision allows less than 0.05
  // between them.
  expect((await play(2)).seat).toBeCloseTo(0, 1);

  await play(3);
  await page.keyboard.press('v');
  await see('Летим на крыльях!');
  // A fifth of a second is enough to see that the wings lift him without any key.
  expect((await play(0.2)).rise).toBeGreaterThan(0.5);
  expect(await island.getAttribute('#wingb', 'class')).toBe('on');
  await island.click('#wingb');
  await see('Приземляемся!');
});

import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'rope'> & World<'tower'>;

/** Puts the hero over a pad, or beside it, and lets the world go on. Returns the pad that counts then. */
const goTo = ({ world }: Visit, pad: number, aside = 0) =>
  world.evaluate(
    ([i, way]) => {
      const { x, y, z } = __world.COURSE.pads[i]!;
      __world.P.pos.set(x + way, y + 0.6, z);
      __world.run(way ? 1.5 : 0.3);
      return __world.COURSE.cp;
    },
    [pad, aside] as const,
  );

async function answer({ page, world }: Visit, ok: boolean): Promise<void> {
  await world.evaluate(() => __world.act());
  await page.evaluate(right => {
    const frame = document.querySelector('iframe')!.contentWindow!;
    frame.postMessage({ from: 'game', t: 'answer', ok: right }, '*');
  }, ok);
  await expect.poll(() => world.evaluate('__world.paused')).toBe(false);
}

const start = ({ world }: Visit) => world.evaluate('__world.lobbyStart(); __world.run(3.2)');

test('the safety line of the rope park holds for one fall, and the zip line ends the course', async () => {
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=rope',
    host: true,
    zone: 'rope',
  });
  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('[data-lvl="2"]').click();
  await start(anna);
  expect(await goTo(anna, 4)).toBe(4);
  await answer(anna, true);
  expect(await goTo(anna, 4, 4), 'the line holds').toBe(4);
  expect(await goTo(anna, 4, 4), 'it is used up').toBe(0);

  // Whoever comes during play finds the same course.
  const boris = await visitWorld(game, { id: 'b', name: 'Боря', room: await roomOf(anna), zone: 'rope' });
  const courseOf = ({ world }: Visit) => world.evaluate('__world.run(0.1); __world.COURSE.sig');
  const course = await courseOf(anna);
  expect(course).toMatch(/^rope2:/);
  const both = () => Promise.all([anna, boris].map(courseOf));
  await expect.poll(both).toEqual([course, course]);

  expect(await goTo(anna, 12)).toBe(12);
  await anna.world.evaluate('__world.act(); __world.run(3.5)');
  expect(await anna.world.evaluate(() => __world.MG.s.score['a'])).toMatchObject({ done: true, cp: 12 });
});

test('a fall from the tower costs three floors, its lift asks, and the flag pays', async () => {
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=tower',
    host: true,
    zone: 'tower',
  });
  await start(anna);
  expect(await goTo(anna, 2)).toBe(2);
  const height = () => anna.world.evaluate<number>('__world.run(3); __world.P.pos.y');
  await anna.world.evaluate(() => {
    // The third floor begins with the lift, five blocks on.
    const { x, y, z } = __world.COURSE.pads[2]!;
    __world.P.pos.set(x - 5, y + 0.6, z);
    __world.run(0.3);
  });
  const below = await height();
  await answer(anna, false);
  expect(await height()).toBe(below);
  await answer(anna, true);
  expect(await height()).toBeCloseTo(below + 4, 1);

  expect(await goTo(anna, 7)).toBe(7);
  // Outwards: inside, floors below may catch the hero, on some days.
  expect(await goTo(anna, 7, -4.5)).toBe(4);

  // Whoever comes up running cheers before the camera all the same, until it really walks away.
  const push = (type: 'keydown' | 'keyup') =>
    anna.world.evaluate(name => {
      dispatchEvent(new KeyboardEvent(name, { code: 'KeyW' }));
      __world.run(2);
      const { hero, P, getCamera } = __world;
      const { x, z } = getCamera().position;
      const facing = Math.sin(P.yaw) * (x - P.pos.x) + Math.cos(P.yaw) * (z - P.pos.z);
      return [hero.anim, facing > 3];
    }, type);
  await push('keydown');
  expect(await goTo(anna, 12)).toBe(12);
  expect(await push('keydown')).toEqual(['dance', true]);
  expect(await push('keyup')).toEqual(['dance', true]);
  expect(await push('keydown')).toEqual([null, false]);
  expect(await anna.posted('mgWin')).toMatchObject([
    { g: 'tower', n: 10, text: 'Башня покорена! +10 медалей' },
  ]);
});

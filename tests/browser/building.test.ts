import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { PLAYED, useGame } from './harness';
import { offers, worldOf } from './play';

const game = useGame();

const SMALL = { width: 844, height: 390 };

async function enter(page: Page): Promise<Frame> {
  await page.click('[data-game="island"]');
  return worldOf(page, 'island');
}

/** The doors near the start: their cells and kinds. */
const doors = (world: Frame) =>
  world.evaluate<[string, string][]>(`[...__world.solid].filter(([, kind]) => kind.startsWith('door'))`);

test('a child hangs a door by thumb, finds it on the next visit and walks through', async () => {
  const page = await game.open({
    profile: PLAYED,
    size: SMALL,
    touch: true,
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  let world = await enter(page);
  const press = (button: string) => world.locator(button).tap();
  const tapWorld = () => page.touchscreen.tap(SMALL.width * 0.62, SMALL.height * 0.5);

  await press('#buildb');
  await press('[data-s="0"]');
  await tapWorld();
  await expect.poll(() => doors(world)).toHaveLength(2);
  // A wrong tap is taken back by the opposite one at the same place.
  await press('[data-s="-1"]');
  await tapWorld();
  await expect.poll(() => doors(world)).toHaveLength(0);
  await press('[data-s="0"]');
  await tapWorld();
  await expect.poll(() => doors(world)).toHaveLength(2);
  const built = await doors(world);
  // None of the other buttons is covered by the bar.
  for (const button of ['#pad', '#jumpb', '#exitb', '#helpb'])
    await world.locator(button).tap({ trial: true });
  await press('#exitb');

  world = await enter(page);
  expect(await doors(world)).toEqual(built);
  const [x, y, z] = built[0]![0].split(',').map(Number) as [number, number, number];
  /** Before the door, then a second of walking away from the camera. */
  const walkOn = () =>
    world.evaluate<number>(`(({ P, setCam, run }) => {
      P.pos.set(${x}, ${y - 0.5}, ${z + 1.2});
      setCam(0, 0.35);
      dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyW' }));
      run(0.6);
      dispatchEvent(new KeyboardEvent('keyup', { code: 'KeyW' }));
      return P.pos.z;
    })(__world)`);
  expect(await walkOn()).toBeGreaterThan(z + 0.5);
  await offers(world, 'Открыть дверь');
  await press('#actb');
  expect(await walkOn()).toBeLessThan(z - 0.5);
});

import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { shows, worldOf } from './play';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'camp'>;

/** Everybody's world goes on until this one is in that state. */
async function sees({ world }: Visit, state: object, ...others: Visit[]): Promise<void> {
  await expect
    .poll(async () => {
      for (const other of others) await other.world.evaluate(() => __world.run(0.3));
      return world.evaluate(() => {
        __world.run(0.1);
        return __world.CAMP.s;
      });
    })
    .toMatchObject(state);
}

/** Runs in the page: fells apple trees with F, and picks up their logs with E. Returns how many are on the back. */
function bringLogs(me: string): number {
  const { P, W, CAMP, run, solid } = __world;
  const press = (code: string) => {
    for (const type of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(type, { code }));
    run(0.5);
  };
  // One of the logs may fall where no child gets to it.
  for (const [x, z] of W.apples!.filter(([x, z]) => !solid.kindAt(x, 2, z + 1))) {
    P.pos.set(x, 1.5, z + 1);
    P.yaw = Math.PI;
    run(0.1);
    for (let chop = 0; chop < 4; chop++) press('KeyF');
    run(1.5);
    // A log that lies about asks a task: none must be nearer than those of the tree.
    CAMP.s.logs = CAMP.s.logs.filter(({ free }) => free);
    for (const log of [...CAMP.s.logs]) {
      P.pos.set(log.x, 1.5, log.z);
      run(0.1);
      press('KeyE');
    }
    if (CAMP.s.carry[me] === 3) break;
  }
  return CAMP.s.carry[me] ?? 0;
}

/** The host's day or night comes to its end, with a fire that lasts. */
const endPhase = ({ world }: Visit) =>
  world.evaluate(() => {
    Object.assign(__world.CAMP.s, { t: 0.05, fire: 100 });
    __world.run(0.1);
  });

async function reload({ page, ...visit }: Visit): Promise<Visit> {
  const before = await visit.world.evaluateHandle(() => document);
  await page.evaluate(() => document.querySelector('iframe')!.contentWindow!.location.reload());
  await expect.poll(() => before.evaluate(() => true).catch(() => false)).toBe(false);
  return { ...visit, page, world: await worldOf(page, 'camp') };
}

test('two children guard the fire for two nights, and both reload the page between them', async () => {
  const zone = 'camp';
  const room = '?room=NEW&game=camp';
  let anna = await visitWorld(game, { id: 'anna', name: 'Аня', room, host: true, zone });
  let boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
  await shows(anna.world, '.cl-players', 'Аня, Боря');
  expect(await boris.world.locator('.cl-start').isVisible()).toBe(false);
  expect(await boris.world.locator('.cl-lvls button:enabled').count()).toBe(0);
  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await sees(boris, { phase: 'day', night: 1 }, anna);

  expect(await anna.world.evaluate(bringLogs, 'anna')).toBe(3);
  await anna.world.evaluate(() => {
    __world.CAMP.s.fire = 50;
    __world.P.pos.set(48, 1.5, 50.5);
    __world.run(0.1);
    dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyE' }));
  });
  await sees(boris, { carry: { anna: 0 }, score: { anna: { wood: 3 } } }, anna);
  expect(await anna.world.evaluate(() => __world.CAMP.s.fire)).toBeGreaterThan(80);

  // Boris builds a tower from the store: it stands for both.
  await anna.world.evaluate(() => {
    __world.CAMP.s.wood = 7;
  });
  await sees(boris, { wood: 7 }, anna);
  await boris.world.evaluate(() => {
    __world.P.pos.set(53, 1.5, 45.6);
    __world.run(0.1);
    dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyE' }));
  });
  await boris.world.locator('#campmenu .cm-row', { hasText: 'Вышка' }).click();
  await sees(boris, { wood: 1, build: { towers: [true, false] } }, anna);
  expect(await boris.world.locator('#campmenu').textContent()).toContain('(1/2)');

  await endPhase(anna);
  await sees(boris, { phase: 'night', night: 1 }, anna);
  await endPhase(anna);
  await sees(boris, { phase: 'day', night: 2, wolves: [] }, anna);

  boris = await reload(boris);
  await sees(boris, { phase: 'day', night: 2, wood: 1 }, anna);
  // The host does the same: the game comes back from the other.
  anna = await reload(anna);
  await sees(anna, { phase: 'day', night: 2, wood: 1 }, boris);
  await sees(boris, { phase: 'day', night: 2, wood: 1 }, anna);
  for (const { world } of [anna, boris])
    expect(await world.evaluate(() => __world.solid.kindAt(54, 6, 54))).toBe('plank');

  await endPhase(anna);
  await sees(boris, { phase: 'night', night: 2 }, anna);
  expect(await boris.world.locator('#campfire').textContent()).toContain('🐻 1');

  // The last night is won. Whoever comes after it is not paid again.
  await anna.world.evaluate(() => Object.assign(__world.CAMP.s, { night: 10 }));
  await endPhase(anna);
  await sees(boris, { phase: 'win' }, anna);
  for (const visit of [anna, boris]) {
    expect(await visit.world.locator('#campover h2').textContent()).toBe('🏆 Команда продержалась 10 ночей!');
    expect(await visit.posted('campWin')).toMatchObject([{ n: 30 }]);
  }
  const late = await reload(boris);
  await sees(late, { phase: 'win' }, anna);
  expect(await late.posted('campWin')).toHaveLength(1);

  await anna.world.locator('.co-again').click();
  await sees(late, { phase: 'day', night: 1, build: { towers: [false, false] } }, anna);
  await expect.poll(() => late.world.evaluate(() => __world.solid.kindAt(54, 6, 54))).toBeUndefined();
});

/*
 * Lets a child fell two trees on a touch screen, one by key and one by button, on a day that
 * already counts one. GO_TO_TREE is source text for the island's frame: it searches the solid
 * cells for a suitable trunk and places the hero in front of it. The loop then alternates chops
 * with the world's time, and the message and the saved profile show the pay.
 */
import { expect, test } from 'vitest';
import { todayStr } from '../../common/dates';
import { PLAYED, useGame } from './harness';
import { offers, savedProfile, worldOf } from './play';

const game = useGame();

/** Puts the hero before the nth tree that stands free on the grass with no fruit about, and looks at it. */
const GO_TO_TREE = `(({ P, W, solid, run }, nth) => {
  const free = ([key, kind]) => {
    const [x, y, z] = key.split(',').map(Number);
    const is = (dx, dy, dz, kind) => solid.kindAt(x + dx, y + dy, z + dz) === kind;
    const hasFruit = [...W.apples, ...W.bushes].some(([fx, fz]) => Math.hypot(x - fx, z - fz) < 4);
    return kind === 'wood' && !hasFruit && Math.hypot(x - W.spawn.x, z - W.spawn.z) < 30 && is(0, -1, 0, 'grass') &&
      is(0, 1, 0, 'wood') && is(0, -1, 1, 'grass') && is(0, 0, 1, undefined) && is(0, 1, 1, undefined);
  };
  const [x, y, z] = [...solid].filter(free)[nth][0].split(',').map(Number);
  P.pos.set(x, y - 0.5, z + 1.2);
  P.yaw = Math.PI;
  run(0.5);
})`;

test('a child fells a tree by key and one by thumb, and is paid for the third of the day', async () => {
  const page = await game.open({
    size: { width: 844, height: 390 },
    touch: true,
    profile: { ...PLAYED, woodDay: { d: todayStr(), n: 1, m: 0 } },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="island"]');
  const island = await worldOf(page, 'island');
  const pass = (seconds: number) => island.evaluate(`window.__world.run(${seconds})`);

  // entries pairs each way of chopping with its index, which also picks the tree: 0 is felled by
  // key, 1 by a tap.
  for (const [nth, chop] of [() => page.keyboard.press('f'), () => island.locator('#useb').tap()].entries()) {
    await island.evaluate(`${GO_TO_TREE}(window.__world, ${nth})`);
    await offers(island, 'Рубить дерево ▱▱▱▱');
    // Four chops answer the four empty marks of the offer, with 0.4 seconds of the world's time
    // after each.
    for (let i = 0; i < 4; i++) {
      await chop();
      await pass(0.4);
    }
    await pass(1);
    await island.waitForSelector('#msg:has-text("Дерево срублено!")');
  }
  await island.waitForSelector('text=Лесоруб! 3 дерева — +1 медаль');
  // One tree before and two now make n 3, which raises m from 0 to 1 and adds one carrot.
  expect(await savedProfile(page)).toMatchObject({ carrots: PLAYED.carrots! + 1, woodDay: { n: 3, m: 1 } });
});

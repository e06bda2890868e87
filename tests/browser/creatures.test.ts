import { expect, test } from 'vitest';
import { useGame } from './harness';

const game = useGame();

async function visitIsland(gfx: 0 | 1) {
  const page = await game.open({
    path: `world.html?zone=island&gfx=${gfx}`,
    size: { width: 300, height: 200 },
  });
  await page.waitForFunction(() => window.__world);
  return page;
}
const models = '[...window.__world.PET3D.live].map(({ userData }) => userData.def.m)';

test('the talkers and the owl of the island come to life by the real files', async () => {
  const page = await visitIsland(1);
  await expect
    .poll(() => page.evaluate(models))
    .toEqual(expect.arrayContaining(['B_Wizard', 'B_Chicken', 'G_Frog', 'F_Pigeon']));
});

test('simple graphics never ask for the models', async () => {
  const page = await visitIsland(0);
  await page.evaluate(() => {
    window.__world.buildPet('fox');
    window.__world.run(10);
  });
  await page.waitForLoadState('networkidle');
  const asked = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  expect(asked.filter(name => /pets\.data|creatures|Loader/.test(name))).toEqual([]);
});

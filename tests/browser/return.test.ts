import { expect, test } from 'vitest';
import { useGame } from './harness';
import { keepMessages } from './play';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

/** All that the child is told from now on, and how often its page looks for the others. */
async function follow({ page, world }: Visit) {
  const messages = await keepMessages(world);
  let tries = 0;
  page.on('websocket', () => tries++);
  return {
    tries: () => tries,
    told: async (about: RegExp) => (await messages()).filter(text => about.test(text)),
  };
}

test('friends whose room went down with the server play on alone, and hear it once', async () => {
  const school = { zone: 'school', room: '?room=NEW&game=school' } as const;
  const anna = await visitWorld(game, { ...school, id: 'anna', name: 'Аня', host: true });
  const boris = await visitWorld(game, { ...school, id: 'boris', name: 'Боря', room: await roomOf(anna) });
  await expect.poll(() => anna.world.locator('.cl-players').textContent()).toBe('Аня, Боря');
  const pages = [await follow(anna), await follow(boris)];
  await game.restart();
  for (const page of pages) await expect.poll(() => page.told(/играть дальше одному/)).toHaveLength(1);
  const tries = pages.map(page => page.tries());
  await anna.page.waitForTimeout(4000);
  expect(pages.map(page => page.tries())).toEqual(tries);
  for (const page of pages) {
    expect(await page.told(/играть дальше одному/)).toHaveLength(1);
    expect(await page.told(/восстановлена|с таким кодом/)).toEqual([]);
  }
});

test('children of a shared world meet there again', async () => {
  const visit = (id: string, name: string) =>
    visitWorld(game, {
      id,
      name,
      zone: 'winter',
      pub: true,
      room: `?world=winter&dev=${id.padEnd(16, '0')}`,
    });
  const children = [await visit('anna', 'Аня'), await visit('boris', 'Боря')];
  const others = ({ world }: Visit) =>
    expect.poll(() => world.evaluate('[...window.__world.NET.peers.values()].map(({ name }) => name)'));
  await others(children[0]!).toEqual(['Боря']);
  await others(children[1]!).toEqual(['Аня']);
  await game.restart(async () => {
    for (const child of children) await others(child).toEqual([]);
  });
  await others(children[0]!).toEqual(['Боря']);
  await others(children[1]!).toEqual(['Аня']);
});

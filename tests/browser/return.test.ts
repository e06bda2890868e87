/*
 * Checks how children get back to each other when the server restarts or a page is loaded anew: a
 * room of friends is gone for good, a shared world fills up again, and a matched team keeps its
 * round. `follow` has to be called before the restart, because it notes what happens from then on.
 * The server's clock reads `later`, which the last test sets and nobody sets back, so a test added
 * below it would start 20 seconds ahead.
 */
import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { SOCIABLE, useGame } from './harness';
import { keepMessages, worldOf } from './play';
import { roomOf, type Visit, visitWorld } from './together';

declare const __world: World<'school'>;

/** Milliseconds by which the server's clock is ahead. */
let later = 0;
const game = useGame({ now: () => Date.now() + later });

/** All that the child is told from now on, and how often its page looks for the others. */
async function follow({ page, world }: Visit) {
  const messages = await keepMessages(world);
  // Counts the sockets that the page opens after this call; the one already open is not among
  // them.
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
  // Both must be in the room before the server goes down, or there would be nothing to lose.
  await expect.poll(() => anna.world.locator('.cl-players').textContent()).toBe('Аня, Боря');
  const pages = [await follow(anna), await follow(boris)];
  await game.restart();
  for (const page of pages) await expect.poll(() => page.told(/играть дальше одному/)).toHaveLength(1);
  // The count is taken after the children have been told. Four real seconds without a new socket
  // then show that the pages have given up, and the message must still be there once, not twice.
  const tries = pages.map(page => page.tries());
  await anna.page.waitForTimeout(4000);
  expect(pages.map(page => page.tries())).toEqual(tries);
  for (const page of pages) {
    expect(await page.told(/играть дальше одному/)).toHaveLength(1);
    // Neither a restored connection nor an unknown code may be mentioned on the way.
    expect(await page.told(/восстановлена|с таким кодом/)).toEqual([]);
  }
});

test('children of a shared world meet there again', async () => {
  // The id is filled up with zeros to 16 characters: `anna` becomes `anna000000000000`.
  const visit = (id: string, name: string) =>
    visitWorld(game, {
      id,
      name,
      zone: 'winter',
      pub: true,
      room: `?world=winter&dev=${id.padEnd(16, '0')}`,
    });
  const children = [await visit('anna', 'Аня'), await visit('boris', 'Боря')];
  // Returns the started expectation, so the caller adds what the list should be and awaits that.
  const others = ({ world }: Visit) =>
    expect.poll(() => world.evaluate('[...window.__world.NET.peers.values()].map(({ name }) => name)'));
  await others(children[0]!).toEqual(['Боря']);
  await others(children[1]!).toEqual(['Аня']);
  // The check handed to the restart wants both lists empty. Without it the names below could be
  // left over from before.
  await game.restart(async () => {
    for (const child of children) await others(child).toEqual([]);
  });
  await others(children[0]!).toEqual(['Боря']);
  await others(children[1]!).toEqual(['Аня']);
});

test('the child who decides for a matched team loads its page anew, and the round goes on', async () => {
  const pages = [];
  for (const name of ['Аня', 'Боря']) {
    const page = await game.open({ profile: { ...SOCIABLE, name } });
    await page.click('[data-game="school"]');
    await page.getByRole('button', { name: 'Играть онлайн' }).click();
    const island = await worldOf(page, 'island');
    // `push` returns the new length, so the first child waits for "1 из 3" and the second for "2
    // из 3".
    await island.waitForSelector(`#qbox:has-text("${pages.push(page)} из 3")`);
    // It waits for the other, however late that page is loaded.
    await island.evaluate(() => clearTimeout(__world.QUEUE.fb));
  }
  const [anna, boris] = pages as [Page, Page];
  // The server now believes that 20 seconds have passed, and the two are sent to the school
  // although the box counts up to three.
  later = 20_000;
  const friend = await worldOf(boris, 'school');
  // Takes one step and returns a copy of the round, with a note whether this page is the one that
  // decides.
  const state = (world: Frame) =>
    world.evaluate(() => {
      __world.run(0.1);
      return { ...__world.MG.s, decides: __world.NET.host };
    });
  const both = (world: Frame) => Promise.all([state(world), state(friend)]);
  const before = await worldOf(anna, 'school');
  await expect
    .poll(() => both(before))
    .toMatchObject([
      { phase: 'play', n: 2, decides: true },
      { phase: 'play', decides: false },
    ]);
  // The codes tell this round from a new one. Other fields of a safe may change meanwhile, so the
  // code alone is kept for the comparison.
  const { safes, el } = await state(friend);
  const codes = Object.fromEntries(Object.entries(safes).map(([room, { code }]) => [room, { code }]));
  // Reloading earlier would leave the page with nothing to return to.
  await anna.waitForFunction(() => localStorage.getItem('lorvi-resume') !== null);
  // Friends wait ten seconds, and a busy machine may need longer to load the page.
  await anna.addInitScript(() => {
    // An init script runs before the page's own scripts, so they find the saved entry with a fresh
    // time, however long the reload took.
    const left = localStorage.getItem('lorvi-resume');
    if (left) localStorage.setItem('lorvi-resume', JSON.stringify({ ...JSON.parse(left), t: Date.now() }));
  });
  await anna.reload();
  await anna.getByRole('button', { name: 'Вернуться в игру' }).click();

  // The frame in `before` went away with the reload, so the world has to be looked up again.
  const again = await worldOf(anna, 'school');
  await expect
    .poll(() => both(again))
    .toMatchObject([
      { phase: 'play', n: 2, safes: codes, decides: true },
      { phase: 'play', safes: codes },
    ]);
  // Index 1 is the friend who stayed: his round must have gone on by more than a second since the
  // codes were read.
  await expect.poll(async () => (await both(again))[1].el).toBeGreaterThan(el + 1);
});

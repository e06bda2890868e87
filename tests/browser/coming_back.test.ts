import type { Frame, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { SOCIABLE, useGame } from './harness';
import { savedProfile, shows, worldOf } from './play';
import { roomOf, sees, visitWorld } from './together';

const game = useGame();

declare const __world: World<'bridge'>;

type Zone = 'bridge' | 'color';

const openFriends = async (name: string) => {
  const page = await game.open({ profile: { ...SOCIABLE, name, coopMode: 'code' } });
  await page.click('[data-go="coop"]');
  return page;
};

async function enter(page: Page, room: string, zone: Zone): Promise<{ world: Frame }> {
  await page.fill('[name="code"]', room);
  await page.keyboard.press('Enter');
  const world = await worldOf(page, zone);
  // Before it hears from the host, a page shows a lobby.
  await world.evaluate(() => __world.run(0.1));
  return { world };
}

const medals = async (page: Page): Promise<number> => (await savedProfile(page)).carrots;

const ACROSS = { x: 12.5, y: 8.6, z: 58 };
const FALLEN = { y: 3 };

/**
 * Boris comes to his end and leaves. `left` and `found`: what is on in the room then, and when he comes back. `paid`: his
 * medals before he left.
 */
test.each([
  { zone: 'bridge', at: ACROSS, left: 'over', found: 'over', paid: 10, prize: 10 },
  { zone: 'bridge', at: ACROSS, left: 'play', found: 'over', paid: 0, prize: 10 },
  { zone: 'color', at: FALLEN, left: 'play', found: 'play', paid: 1, prize: 1 },
] as const)(
  '$zone, $left, $found: whoever comes back is paid once',
  async ({ zone, at, left, found, paid, prize }) => {
    // Nobody crosses the bridge so fast.
    game.expectProblem(/api\/tourney/);
    const finish = ({ world }: { world: Frame }) =>
      world.evaluate(end => {
        Object.assign(__world.P.pos, end);
        __world.run(0.5);
      }, at);

    const anna = await openFriends('Аня');
    await anna.click(`[data-play="${zone}"]`);
    const host = { world: await worldOf(anna, zone) };
    await host.world.waitForSelector('.cl-room:has-text("-")');
    const room = (await host.world.textContent('.cl-room'))!;
    const boris = await openFriends('Боря');
    const guest = await enter(boris, room, zone);
    await shows(host.world, '.cl-players', 'Боря');
    await host.world.click('.cl-start');
    await sees(guest, { phase: 'ready' }, host);
    await host.world.evaluate(() => __world.run(3.2));
    await sees(guest, { phase: 'play' }, host);

    const before = await medals(boris);
    await finish(guest);
    // The round ends when Anna is across too.
    if (left === 'over') await finish(host);
    await expect.poll(() => sees(guest, { phase: left }, host).then(() => medals(boris))).toBe(before + paid);
    await guest.world.click('#exitb');
    await boris.click('[data-go="coop"]');

    if (left !== found) await finish(host);
    const back = await enter(boris, room, zone);
    await sees(back, { phase: found }, host);
    expect(await back.world.isVisible('#campover')).toBe(true);
    await back.world.click('#exitb');
    await boris.waitForSelector('[data-go="coop"]');
    expect(await medals(boris)).toBe(before + prize);
  },
);

test.each(['anna', 'boris'])(
  'a lobby comes back to its room when the line of %s was gone for ten seconds',
  async who => {
    game.expectProblem(/WebSocket/);
    const zone = 'bridge';
    const opens = { id: 'anna', name: 'Аня', room: '?room=NEW&game=bridge', host: true, zone } as const;
    const anna = await visitWorld(game, opens);
    const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
    for (const { world } of [anna, boris]) await world.locator('#guidep .big').click();
    await shows(boris.world, '.cl-players', 'Аня, Боря');

    const { world } = who === 'anna' ? anna : boris;
    const has = async (part: string) => {
      await world.evaluate(() => __world.run(0.1));
      return world.isVisible(part);
    };
    const address = await world.evaluate(() => {
      const { NET } = __world;
      const { url } = NET;
      NET.url = url.replace('/ws', '/nowhere');
      NET.ws!.close();
      return url;
    });
    await shows(world, '#msg', 'Связь с друзьями потеряна. Можно играть дальше одному.');
    // Whoever came by the code now would meet nobody.
    expect(await has('.cl-room')).toBe(false);
    expect(await has('.cl-start')).toBe(true);
    await expect.poll(() => world.evaluate(() => __world.NET.rc)).toBe(3);
    await world.evaluate(url => {
      __world.NET.url = url;
    }, address);
    await shows(world, '#msg', 'Связь восстановлена — ты снова в игре!');
    expect(await has('.cl-room')).toBe(true);

    // One of the two decides, and it is who did so before.
    await sees(boris, { phase: 'lobby' }, anna);
    expect(await boris.world.isVisible('.cl-start')).toBe(false);
    await anna.world.click('.cl-start');
    await sees(boris, { phase: 'play', round: 1, score: { anna: {}, boris: {} } }, anna);
  },
);

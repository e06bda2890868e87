import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { DESKTOP, PLAYED, useGame } from './harness';
import { savedProfile, worldOf } from './play';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'arena'>;
/** Hears what was held back. */
declare let listen: () => void;

test('a child trains, beats a bot and is back in the hall', async () => {
  const page = await game.open({ size: DESKTOP, profile: { ...PLAYED, carrots: 190 } });
  await page.click('[data-game="arena"]');
  const hall = await worldOf(page, 'train');
  await hall.evaluate(() => {
    Object.assign(__world.P.pos, { x: 3, y: 1.5, z: 14 });
    __world.run(0.1);
  });
  await page.keyboard.press('e');
  await hall.click('.cm-row:has-text("+1 уровень — 50")');
  await hall.waitForSelector('.cm-row:has-text("Уровень 1 из 1000 · у тебя 🏅 140 и ⭐ 0 очков")');
  await hall.waitForSelector('#msg:has-text("Сила: теперь у тебя белые повязки!")');
  await hall.click('.cm-x');
  await hall.evaluate(() => {
    Object.assign(__world.P.pos, { x: 30, y: 1.5, z: 20 });
    __world.run(2.5);
  });

  const arena = await worldOf(page, 'arena');
  await arena.evaluate(() => __world.run(0.1));
  expect(await arena.textContent('.ar-skills')).toContain('Сила1');
  await arena.click('.ar-go');
  for (const score of [
    [1, 0],
    [2, 0],
  ]) {
    await arena.evaluate(() => {
      const { AR, P, run } = __world;
      while (AR.ph !== 'fight') run(0.1);
      AR.foe!.hp = 0.1;
      // By keys and mouse alone, until a punch lands.
      P.yaw = Math.PI / 2;
      for (let i = 0; i < 600 && AR.ph === 'fight'; i++) {
        dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyF' }));
        run(0.1);
      }
    });
    expect(await arena.evaluate(() => __world.AR.score)).toEqual(score);
  }
  await arena.evaluate(() => __world.run(5));
  expect(await arena.textContent('#arpanel')).toContain('2 : 0');
  await expect.poll(() => savedProfile(page)).toMatchObject({ carrots: 155, arena: { wins: 1, pts: 1 } });
  await arena.click('.ar-exit');
  await worldOf(page, 'train');
});

async function goOn(visits: readonly Visit[]): Promise<void> {
  for (const { world } of visits) await world.evaluate(() => __world.run(0.1));
}

/** Both worlds go on until both are in that phase. */
async function both(visits: readonly Visit[], phase: string): Promise<void> {
  const phases = () => Promise.all(visits.map(({ world }) => world.evaluate(() => __world.AR.ph)));
  await expect.poll(() => goOn(visits).then(phases), { interval: 5 }).toEqual([phase, phase]);
}

/** What the other page says is heard only after `listen`. */
const closeEars = () => {
  const ws = __world.NET.ws!;
  const hear = ws.onmessage!;
  const late: MessageEvent[] = [];
  ws.onmessage = event => void late.push(event);
  const listen = () => {
    ws.onmessage = hear;
    for (const event of late) hear.call(ws, event);
  };
  Object.assign(window, { listen });
};

/** The hero, nearly beaten, stands before the other and punches. */
const strike = () => {
  const { AR, P, NET, run } = __world;
  const other = P.pos.x < 48 ? 1 : -1;
  Object.assign(P.pos, { x: 48 - other, y: 1.5, z: 48 });
  P.yaw = (other * Math.PI) / 2;
  AR.me!.hp = 0.1;
  for (const peer of NET.peers.values()) peer.pos.x = 48 + other;
  dispatchEvent(new KeyboardEvent('keydown', { code: 'KeyF' }));
  run(0.3);
};

test('two children come to the same score, also when both fall at once', async () => {
  const zone = 'arena';
  const room = '?room=NEW&game=arena';
  const anna = await visitWorld(game, { id: 'anna', name: 'Аня', room, host: true, match: 2, zone });
  const boris = await visitWorld(game, {
    id: 'boris',
    name: 'Боря',
    room: await roomOf(anna),
    match: 2,
    zone,
  });
  const visits = [anna, boris];
  const scores = () => Promise.all(visits.map(({ world }) => world.evaluate(() => __world.AR.score)));

  // Nobody falls, and the time runs out: whoever is healthier has won.
  await both(visits, 'fight');
  await boris.world.evaluate(() => {
    __world.AR.me!.hp = 0.1;
  });
  const healthOfBoris = () => anna.world.evaluate(() => __world.AR.foe!.hp);
  await expect.poll(() => goOn(visits).then(healthOfBoris)).toBe(0);
  await anna.world.evaluate(() => {
    while (__world.AR.ph === 'fight') __world.run(0.1);
  });
  await expect.poll(scores).toEqual([
    [1, 0],
    [0, 1],
  ]);

  await both(visits, 'fight');
  for (const step of [closeEars, strike, () => listen()])
    for (const { world } of visits) await world.evaluate(step);
  await expect.poll(scores).toEqual([
    [2, 1],
    [1, 2],
  ]);
  await both(visits, 'over');
  expect(await scores()).toEqual([
    [2, 1],
    [1, 2],
  ]);
  expect(await anna.posted('arResult')).toMatchObject([{ win: 1, online: 1 }]);
  expect(await boris.posted('arResult')).toMatchObject([{ win: 0, online: 1 }]);
});

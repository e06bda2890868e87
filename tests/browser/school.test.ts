import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { shows } from './play';
import { roomOf, sees, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'school'>;

/** All worlds go on, and tell each other. */
async function goOn(...visits: Visit[]): Promise<void> {
  for (let i = 0; i < 2; i++) for (const { world } of visits) await world.evaluate(() => __world.run(0.1));
}

const stateOf = ({ world }: Visit) => world.evaluate(() => __world.MG.s);

/** The child stands there, and the others have heard of it. */
async function stand(visit: Visit, x: number, z: number, ...others: Visit[]): Promise<void> {
  await visit.world.evaluate(([to, at]) => __world.P.pos.set(to, 0.5, at), [x, z] as const);
  const standsAt = () => visit.world.evaluate(() => ({ id: __world.NET.id, ...__world.P.pos }));
  for (const { world } of others) {
    const away = async () =>
      world.evaluate(
        ({ id, x, z }) => {
          const { pos } = __world.NET.peers.get(id)!;
          return Math.hypot(pos.x - x, pos.z - z);
        },
        await standsAt(),
      );
    await expect.poll(() => goOn(visit, ...others).then(away)).toBeLessThan(0.1);
  }
}

test('two friends free each other, and one comes back after the connection was lost', async () => {
  const zone = 'school';
  const room = '?room=NEW&game=school';
  const anna = await visitWorld(game, { id: 'anna', name: 'Аня', room, host: true, zone });
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
  await shows(anna.world, '.cl-players', 'Аня, Боря');
  for (const { world } of [anna, boris]) await world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await anna.world.evaluate(() => {
    __world.run(3.2);
    // The director sleeps through this test.
    __world.MG.s.dir.stun = 9999;
  });
  await sees(boris, { phase: 'play', n: 2, need: 6 }, anna);
  expect((await boris.posted('resume')).map(({ on }) => on)).toEqual([false, true]);

  // Boris solves a task, and hides. What he does is seen by both.
  const { rooms, lockers } = await boris.world.evaluate(() => __world.SCHOOL);
  const math = rooms[0]!;
  await stand(boris, math.board.x, math.board.z + 3, anna);
  await boris.world.evaluate(() => __world.act());
  expect(await boris.posted('ask')).toMatchObject([{ diff: 0, subj: 'math' }]);
  await boris.page.evaluate(() =>
    document
      .querySelector('iframe')!
      .contentWindow!.postMessage({ from: 'game', t: 'answer', ok: true }, '*'),
  );
  await expect
    .poll(() => goOn(anna, boris).then(async () => (await stateOf(boris)).safes[0]!.clue[0]))
    .toBe((await stateOf(anna)).safes[0]!.code[0]);
  await stand(boris, lockers[0]!.x + 1.3, lockers[0]!.z, anna);
  await boris.world.evaluate(() => __world.act());
  await expect
    .poll(() => goOn(anna, boris).then(() => boris.world.evaluate(() => __world.hero.g.visible)))
    .toBe(false);

  await boris.world.evaluate(() => __world.NET.ws!.close());
  await expect
    .poll(() => goOn(anna).then(() => anna.world.locator('#campfire').textContent()))
    .toContain('Боря вернётся?');
  await expect
    .poll(() => goOn(anna, boris).then(async () => (await stateOf(anna)).log))
    .toBe('✅ Боря вернулся(лась) в игру!');
  await sees(boris, { phase: 'play', round: 1, pl: { boris: { hid: 0, out: false } } }, anna);
  await boris.world.evaluate(() => __world.act());

  // Anna types the code of a safe; the rest is found without the pad.
  await stand(anna, math.safe!.x - 1, math.safe!.z + 1, boris);
  await anna.world.evaluate(() => __world.act());
  for (const digit of (await stateOf(anna)).safes[0]!.code)
    await anna.world.locator('#scpad').press(`Digit${digit}`);
  await anna.world.locator('#scpad .big').click();
  expect((await stateOf(anna)).safes[0]!.open).toBe(true);
  const told = await anna.world.evaluate(() => {
    const { P, MG, SCHOOL, mgSend, run } = __world;
    const { safes, lks } = MG.s;
    for (const [id, { code }] of Object.entries(safes)) {
      const { x, z } = SCHOOL.rooms[Number(id)]!.safe!;
      P.pos.set(x, 0.5, z + 1);
      mgSend({ a: 'safe', room: Number(id), code });
    }
    for (const i of [...lks]) {
      const { x, z } = SCHOOL.lockers[i]!;
      P.pos.set(x, 0.5, z);
      mgSend({ a: 'hide', i });
      run(0.1);
      mgSend({ a: 'out' });
    }
    return document.getElementById('msg')!.textContent;
  });
  // The key counts more than the locker it was in.
  expect(told).toContain('Все ключи у команды!');
  expect(await stateOf(anna)).toMatchObject({ nk: 6, open: true });
  // Before its page has heard of it, the door holds Boris back.
  await sees(boris, { open: true }, anna);
  for (const [friend, other] of [
    [boris, anna],
    [anna, boris],
  ] as const)
    await stand(friend, 39.5, 0.4, other);
  await sees(boris, { phase: 'over', won: true, stars: 3 }, anna);
  for (const visit of [anna, boris])
    expect(await visit.posted('mgWin')).toMatchObject([{ g: 'school', n: 15, win: 1, lvl: 1 }]);
  expect(await boris.world.locator('.co-lv').textContent()).toContain('Хозяин комнаты выбирает');
  await anna.world.getByRole('button', { name: '▶ Уровень 2: Второй этаж' }).click();
  await sees(boris, { round: 2, lvl: 2 }, anna);
});

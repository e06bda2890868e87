/*
 * Plays one round of the school with two children, sending the game's actions directly instead of
 * pressing keys. The host opens the safes, Boris searches the lockers and loses his connection
 * between the first and the second, and the keys found so far must survive that. Polls take the
 * longer `SLOW` limits, and the whole test has two minutes.
 */
import { expect, test } from 'vitest';
import type { SchoolLayout } from '../../world/places/school/layout';
import type { SchoolState } from '../../world/places/school/state';
import { useGame } from './harness';
import { SLOW } from './play';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

/**
 * Names just the parts of the page's world that this test touches.
 */
interface World {
  run(seconds: number): void;
  mgSend(action: object): void;
  MG: { s: SchoolState };
  NET: { ws: WebSocket | null };
  P: { pos: { set(x: number, y: number, z: number): void } };
  SCHOOL: SchoolLayout;
}
declare const __world: World;

/** Both worlds go on until this one is in that state. */
async function sees(visit: Visit, state: object, ...others: Visit[]): Promise<void> {
  await expect
    .poll(async () => {
      // The other worlds run first and the one that is looked at last, so it can still take in
      // what they have just sent.
      for (const { world } of [...others, visit]) await world.evaluate(() => __world.run(0.1));
      return visit.world.evaluate(() => __world.MG.s);
    }, SLOW)
    .toMatchObject(state);
  // The state may have come after the last frame.
  await visit.world.evaluate(() => __world.run(0.1));
}

const standAt = ({ world }: Visit, x: number, z: number) =>
  world.evaluate(
    ([a, b]) => {
      // The steps after the move let the world, and through it the others, learn of the new place.
      __world.P.pos.set(a, 0.5, b);
      __world.run(0.3);
    },
    [x, z] as const,
  );

/** Runs on the host's page: it opens the safe of one room after the other. */
function openSafes(): void {
  const { MG, SCHOOL, P, mgSend, run } = __world;
  for (const [id, { code }] of Object.entries(MG.s.safes)) {
    // `dz` tells on which side of the safe there is room to stand: with z at 10 and `dz` at -1 the
    // host stands at 8.
    const { x, z, dz } = SCHOOL.rooms[Number(id)]!.safe!;
    P.pos.set(x, 0.5, z + 2 * dz);
    mgSend({ a: 'safe', room: Number(id), code });
    run(0.1);
  }
}

test('two children share the keys; one loses the connection, comes back, and both get out', {
  timeout: 120_000,
}, async () => {
  const zone = 'school';
  const anna = await visitWorld(game, {
    ...{ id: 'anna', name: 'Аня', room: '?room=NEW&game=school', host: true, zone },
  });
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
  await expect.poll(() => anna.world.locator('.cl-players').textContent(), SLOW).toBe('Аня, Боря');
  await anna.world.evaluate(() => {
    // The round starts by an action, without the button, and 3.2 seconds bring it into play.
    __world.mgSend({ a: 'start' });
    __world.run(3.2);
    // Nobody hunts them in this test.
    __world.MG.s.dir.stun = 9999;
  });
  await sees(boris, { phase: 'play', n: 2, need: 6 }, anna);
  expect(await boris.posted('resume')).toMatchObject([{ on: false }, { on: true }]);

  await anna.world.evaluate(openSafes);
  // Four keys came from the safes and six are needed, so the door stays shut. The missing two lie
  // in the lockers listed in `lks`.
  await sees(boris, { nk: 4, open: false }, anna);
  const [first, last] = await boris.world.evaluate(() => __world.MG.s.lks);
  const lockers = await boris.world.evaluate(() => __world.SCHOOL.lockers);
  // He stands in front of the locker, one step along its normal, and asks to hide until the round
  // shows him in it. The request is repeated because the first may come before the host knows
  // where he stands. Leaving sets `hid` to -1, as 0 is a locker, too.
  const search = async (i: number) => {
    await standAt(boris, lockers[i]!.x + lockers[i]!.nx, lockers[i]!.z + lockers[i]!.nz);
    await expect
      .poll(async () => {
        await boris.world.evaluate(index => __world.mgSend({ a: 'hide', i: index }), i);
        for (const { world } of [anna, boris]) await world.evaluate(() => __world.run(0.3));
        return boris.world.evaluate(() => __world.MG.s.pl['boris']!.hid);
      }, SLOW)
      .toBe(i);
    await boris.world.evaluate(() => __world.mgSend({ a: 'out' }));
    await sees(boris, { pl: { boris: { hid: -1 } } }, anna);
  };
  await search(first!);
  await sees(anna, { nk: 5, open: false }, boris);

  // From here to the next poll Boris's world is not pushed on by the test, so Anna sees him
  // missing.
  await boris.world.evaluate(() => __world.NET.ws!.close());
  await sees(anna, { log: '⏳ Боря потерял(а) связь или вышел(ла). Ждём возвращения 10 секунд…' });
  // The page has to open a new socket by itself. There may be none for a moment, which counts as
  // not open.
  await expect
    .poll(() => boris.world.evaluate(() => __world.NET.ws?.readyState === WebSocket.OPEN), SLOW)
    .toBe(true);
  await sees(
    anna,
    { log: '✅ Боря вернулся(лась) в игру!', pl: { boris: { lft: null, out: false } } },
    boris,
  );
  // Same round, and the key from the first locker is still counted.
  await sees(boris, { round: 1, phase: 'play', nk: 5 }, anna);

  await search(last!);
  // Four from the safes and two from the lockers: the sixth key opens the door.
  await sees(boris, { nk: 6, open: true }, anna);
  await standAt(boris, 39.5, 0);
  // One child outside does not end the round. It is over when Anna is out as well.
  await sees(anna, { phase: 'play', pl: { boris: { esc: true } } }, boris);
  await standAt(anna, 39.5, 0);
  await sees(boris, { phase: 'over', won: true, stars: 3 }, anna);
  await sees(anna, { phase: 'over' });
  for (const visit of [anna, boris])
    expect(await visit.posted('mgWin')).toMatchObject([{ g: 'school', n: 15, lvl: 1 }]);
  expect(await boris.world.locator('.co-lv').textContent()).toContain('Хозяин комнаты выбирает');
});

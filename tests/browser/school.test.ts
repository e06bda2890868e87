/*
 * Plays whole rounds of the school game with two to four children, each in a page of their own.
 * Anna hosts: the tests change the round in her world and wait until the others show it. Nothing
 * arrives at once, so the helpers run the worlds a little and look again until the wanted state is
 * there. The first test follows one round through a lost connection, the second checks who takes
 * part in which round and is paid for it.
 */
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { keepMessages, shows, worldOf } from './play';
import { roomOf, sees, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'school'>;

/** All worlds go on, and tell each other. */
async function goOn(...visits: Visit[]): Promise<void> {
  // Two passes, because a world that ran early in the first may have to take in what a later one
  // sent. News still travels over the network, so callers repeat this until they see what they
  // wait for.
  for (let i = 0; i < 2; i++) for (const { world } of visits) await world.evaluate(() => __world.run(0.1));
}

const stateOf = ({ world }: Visit) => world.evaluate(() => __world.MG.s);

/** The child stands there, and the others have heard of it. */
async function stand(visit: Visit, x: number, z: number, ...others: Visit[]): Promise<void> {
  await visit.world.evaluate(([to, at]) => __world.P.pos.set(to, 0.5, at), [x, z] as const);
  // The position is read from the page again at each try, as the world may have moved the child
  // away from where he was put.
  const standsAt = () => visit.world.evaluate(() => ({ id: __world.NET.id, ...__world.P.pos }));
  for (const { world } of others) {
    const away = async () =>
      world.evaluate(
        ({ id, x, z }) => {
          // Height is left out: just the distance on the map counts, and less than 0.1 is near
          // enough.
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
    // 3.2 seconds take the round from the start button into its play phase.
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
  // The message is posted by the outer page into the frame, which is the way an answer reaches the
  // world from the page around it.
  await boris.page.evaluate(() =>
    document
      .querySelector('iframe')!
      .contentWindow!.postMessage({ from: 'game', t: 'answer', ok: true }, '*'),
  );
  // Anna holds the true code. Boris must now see its first digit in his own copy of the round.
  await expect
    .poll(() => goOn(anna, boris).then(async () => (await stateOf(boris)).safes[0]!.clue[0]))
    .toBe((await stateOf(anna)).safes[0]!.code[0]);
  await stand(boris, lockers[0]!.x + 1.3, lockers[0]!.z, anna);
  await boris.world.evaluate(() => __world.act());
  await expect
    .poll(() => goOn(anna, boris).then(() => boris.world.evaluate(() => __world.hero.g.visible)))
    .toBe(false);

  // He loses his line. Anna misses him; his own page knows that she has not left.
  const cutOff = boris.world.evaluate(async () => {
    // This call is not awaited yet, so Anna's page can be watched while his line is down. The
    // listener is added before `close`, or the event could be missed. The 13 seconds that then
    // pass for him are longer than the ten for which friends are waited for.
    const { NET, MG, run } = __world;
    const isClosed = new Promise(done => NET.ws!.addEventListener('close', done));
    NET.ws!.close();
    await isClosed;
    run(13);
    return MG.s.pl['anna'];
  });
  // Just Anna's world is pushed on here, as Boris is busy with the call above.
  await expect
    .poll(() => goOn(anna).then(() => anna.world.locator('#campfire').textContent()))
    .toContain('Боря вернётся?');
  expect(await cutOff).toMatchObject({ lft: null, out: false });
  await expect
    .poll(() => goOn(anna, boris).then(async () => (await stateOf(anna)).log))
    .toBe('✅ Боря вернулся(лась) в игру!');
  // He is back in the same round and still in locker 0, not put out of the game.
  await sees(boris, { phase: 'play', round: 1, pl: { boris: { hid: 0, out: false } } }, anna);
  await boris.world.evaluate(() => __world.act());

  // Anna types the code of a safe; the rest is found without the pad.
  await stand(anna, math.safe!.x - 1, math.safe!.z + 1, boris);
  await anna.world.evaluate(() => __world.act());
  // The code is typed character by character: "427" would press Digit4, Digit2 and Digit7.
  for (const digit of (await stateOf(anna)).safes[0]!.code)
    await anna.world.locator('#scpad').press(`Digit${digit}`);
  await anna.world.locator('#scpad .big').click();
  expect((await stateOf(anna)).safes[0]!.open).toBe(true);
  const told = await anna.world.evaluate(() => {
    const { P, MG, SCHOOL, mgSend, run } = __world;
    const { safes, lks } = MG.s;
    // The safe opened by hand is among these, too. Its code is sent again, and the count of keys
    // below must still end at 6.
    for (const [id, { code }] of Object.entries(safes)) {
      const { x, z } = SCHOOL.rooms[Number(id)]!.safe!;
      P.pos.set(x, 0.5, z + 1);
      mgSend({ a: 'safe', room: Number(id), code });
    }
    // The loop goes over a copy, since finding a key may change the list while it is walked
    // through.
    for (const i of [...lks]) {
      const { x, z } = SCHOOL.lockers[i]!;
      P.pos.set(x, 0.5, z);
      mgSend({ a: 'hide', i });
      // Hiding needs a step of the world to take effect before she climbs out again.
      run(0.1);
      mgSend({ a: 'out' });
    }
    return document.getElementById('msg')!.textContent;
  });
  // The key counts more than the locker it was in.
  expect(told).toContain('Все ключи у команды!');
  // As many keys as the round asked for at its start, so the door is open.
  expect(await stateOf(anna)).toMatchObject({ nk: 6, open: true });
  // Before its page has heard of it, the door holds Boris back.
  await sees(boris, { open: true }, anna);
  for (const [friend, other] of [
    [boris, anna],
    [anna, boris],
  ] as const)
    await stand(friend, 39.5, 0.4, other);
  await sees(boris, { phase: 'over', won: true, stars: 3 }, anna);
  // The comparison includes the length of the list: each page reports one win, neither none nor
  // two.
  for (const visit of [anna, boris])
    expect(await visit.posted('mgWin')).toMatchObject([{ g: 'school', n: 15, win: 1, lvl: 1 }]);
  // The choice of the next level belongs to the host, so Boris reads that he has to wait.
  const borisReads = () => boris.world.locator('.co-lv').textContent();
  expect(await borisReads()).toContain('Хозяин комнаты выбирает');
  // Also while his line is lost.
  await boris.world.evaluate(async () => {
    const isClosed = new Promise(done => __world.NET.ws!.addEventListener('close', done));
    __world.NET.ws!.close();
    await isClosed;
    __world.run(0.1);
  });
  expect(await borisReads()).toContain('Хозяин комнаты выбирает');
  await anna.world.getByRole('button', { name: '▶ Уровень 2: Второй этаж' }).click();
  await sees(boris, { round: 2, lvl: 2 }, anna);
});

/** All keys are found, and this child walks out. */
async function getOut(visit: Visit, host: Visit): Promise<void> {
  // Opens the door straight in the host's state, which spares the search for keys.
  await host.world.evaluate(() => {
    __world.MG.s.open = true;
  });
  // The visitor's own page must know of the open door before he walks, or it would hold him back.
  await sees(visit, { open: true }, host);
  const id = await visit.world.evaluate(() => {
    __world.P.pos.set(39.5, 0.5, 0.4);
    return __world.NET.id;
  });
  // Whether he is out is read from the host's state. Host and visitor may be the same child, who
  // then just runs more steps.
  await expect.poll(() => goOn(visit, host).then(async () => (await stateOf(host)).pl[id]!.esc)).toBe(true);
}

test('one friend comes late, one leaves and comes back, and a fourth looks on: each is paid for its own rounds', async () => {
  const zone = 'school';
  const anna = await visitWorld(game, {
    id: 'anna',
    name: 'Аня',
    room: '?room=NEW&game=school',
    host: true,
    zone,
  });
  const room = await roomOf(anna);
  // Used for both rounds, because the director has to be put to sleep again in the second.
  const start = () =>
    anna.world.evaluate(() => {
      __world.run(3.2);
      __world.MG.s.dir.stun = 9999;
    });
  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await start();
  await anna.world.evaluate(() => {
    // A line meant for the one who plays. The check further down makes sure that Boris, who looks
    // on, is told nothing that speaks to him as a player.
    __world.MG.s.log = 'Директор заметил тебя! Беги!';
  });

  // Boris comes into the game of one: he looks on, and nobody tells him to run.
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room, zone });
  const toldBoris = await keepMessages(boris.world);
  // Boris is in the room, yet the round still counts one player.
  await sees(boris, { phase: 'play', n: 1 }, anna);
  await shows(boris.world, '#campfire', 'ты в следующей игре');
  await getOut(anna, anna);
  await sees(boris, { phase: 'over', won: true }, anna);
  expect(await boris.world.textContent('#campover h2')).toContain('Побег удался!');
  expect((await toldBoris()).filter(text => /тебя|Ты /.test(text))).toEqual([]);

  const vera = await visitWorld(game, { id: 'vera', name: 'Вера', room, zone });
  const gleb = await visitWorld(game, { id: 'gleb', name: 'Глеб', room, zone });
  for (const friend of [vera, gleb]) await sees(friend, { phase: 'over' }, anna);
  // All three others must have reached Anna before she starts the next level, since that start
  // settles who plays.
  await expect.poll(() => goOn(anna).then(() => anna.world.evaluate(() => __world.NET.peers.size))).toBe(3);
  await anna.world.getByRole('button', { name: '▶ Уровень 2' }).click();
  await start();
  // Anna, Boris and Vera play; Gleb, the fourth, finds no place in the round.
  await sees(gleb, { phase: 'play', n: 3 }, anna);
  await shows(gleb.world, '#campfire', 'играют трое');

  // Boris loads his page anew in the middle of the round.
  await boris.page.evaluate(() => {
    // The longer address makes the frame load its world afresh, while the page around it stays.
    const frame = document.querySelector('iframe')!;
    frame.src = `${frame.src}&again=1`;
  });
  await expect.poll(() => goOn(anna).then(async () => (await stateOf(anna)).log)).toContain('⏳ Боря');
  // The old world is gone, so the visit gets the new one, which the helpers use from here on.
  boris.world = await worldOf(boris.page, zone);
  await expect
    .poll(() => goOn(anna, boris).then(async () => (await stateOf(anna)).log))
    .toBe('✅ Боря вернулся(лась) в игру!');

  // Whoever is out waits for the rest. Anna goes last, so the round cannot end before these
  // messages are read.
  for (const [id, friend] of Object.entries({ boris, vera })) {
    await getOut(friend, anna);
    await sees(friend, { pl: { [id]: { esc: true } } }, anna);
    expect(await friend.world.textContent('#msg')).toContain('Ты на свободе! 🎉 Жди друзей…');
  }
  await getOut(anna, anna);
  for (const friend of [boris, vera, gleb]) await sees(friend, { phase: 'over', won: true }, anna);
  // The levels each child was paid for: Anna both, Boris and Vera the second, Gleb none. Boris has
  // 2 just once, although he came back in the middle.
  const paid = async (visit: Visit) => (await visit.posted('mgWin')).map(({ lvl }) => lvl);
  expect(await Promise.all([anna, boris, vera, gleb].map(paid))).toEqual([[1, 2], [2], [2], []]);
});

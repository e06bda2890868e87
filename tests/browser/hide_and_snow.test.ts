/*
 * Plays whole rounds of hide-and-seek and of a snowball fight in real pages, first with one child,
 * then with several in one room. Anna opens each room as its host and the others enter through the
 * address read from her visit. World time is pushed on with `__world.run`, so a test reaches the
 * next phase without waiting for it. Changes to the round are made in Anna's page, and the other
 * pages are then expected to show them too.
 */
import type { Fog } from 'three';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { shows } from './play';
import { comeBack, roomOf, sees, type Visit, visitWorld } from './together';

const game = useGame();

/**
 * A type only: the callbacks given to `evaluate` run inside the page, where this global exists,
 * and not in the test's own process.
 */
declare const __world: World<'hide'> & World<'snowball'>;

test('a child alone finds all the animals in the dark, and it is day again', async () => {
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=hide',
    host: true,
    zone: 'hide',
  });
  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('[data-lvl="3"]').click();
  await anna.world.locator('.cl-start').click();
  const reach = () => anna.world.evaluate(() => (__world.scene.fog as Fog).far);
  // The start takes two steps: after 3.2 seconds the cover tells the child its role, and after 6.4
  // it is gone and the fog has closed in to 15.
  await anna.world.evaluate(() => __world.run(3.2));
  expect(await anna.world.locator('#mgcover').textContent()).toContain('Ты водящий!');
  await anna.world.evaluate(() => __world.run(3.2));
  expect(await anna.world.locator('#mgcover').isVisible()).toBe(false);
  expect(await reach()).toBe(15);
  // The hero is put on each animal in turn. The short run before `act` lets the world take in the
  // new place, and the run after the loop lets it close the round before the result is read.
  await anna.world.evaluate(() => {
    for (const { x, z } of __world.MG.s.bots) {
      __world.P.pos.set(x, 0.5, z);
      __world.run(0.1);
      __world.act();
    }
    __world.run(0.1);
  });
  expect(await anna.world.locator('#campover h2').textContent()).toContain('Все найдены!');
  expect(await reach()).toBe(110);
  expect(await anna.posted('mgWin')).toMatchObject([{ g: 'hide', n: 15, win: 1 }]);

  // The device turns out to be slow while it is dark.
  await anna.world.evaluate(() => {
    // The far edge is lowered to 70 after the second round has gone dark. Daylight must then come
    // back at 70 and not at the earlier 110, so the value has to be read when the round ends, not
    // remembered from its start.
    __world.lobbyStart();
    __world.run(0.1);
    __world.W.fog[1] = 70;
    __world.MG.s.phase = 'over';
    __world.run(0.1);
  });
  expect(await reach()).toBe(70);
});

test('a child pretends to be a chair until it is found, and then seeks too; one comes too late to hide', async () => {
  const zone = 'hide';
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=hide',
    host: true,
    zone,
  });
  const room = await roomOf(anna);
  let boris = await visitWorld(game, { id: 'b', name: 'Боря', room, zone });
  await shows(anna.world, '.cl-players', 'Аня, Боря');
  await anna.world.evaluate(() => {
    __world.lobbyStart();
    __world.run(3.2);
  });
  await sees(boris, { phase: 'play' }, anna);
  // The game picks the seeker, so the roles are worked out from its record. With `seekers[0]`
  // equal to 'a', Anna seeks, Boris hides and `id` is 'b'; otherwise it is the other way round.
  const seekers = await boris.world.evaluate(() => __world.MG.s.seekers);
  const [seeker, hider, id] = seekers[0] === 'a' ? [anna, boris, 'b'] : [boris, anna, 'a'];
  // Its name would be seen through the walls.
  const names = () =>
    seeker.world.evaluate(who => {
      // A sign is recognised by standing at exactly the peer's x and z, so the world is run first
      // and both are read in one call. The expected `[false]` demands one sign that is hidden;
      // finding no sign gives an empty list and does not pass.
      __world.run(0.1);
      const { x, z } = __world.NET.peers.get(who)!.pos;
      const signs = __world.scene.children.filter(
        ({ type, position }) => type === 'Sprite' && position.x === x && position.z === z,
      );
      return signs.map(({ visible }) => visible);
    }, id);
  await expect.poll(names).toEqual([false]);
  await hider.world.evaluate(() => {
    __world.act();
    __world.run(0.1);
  });
  const isShown = ({ world }: Visit) => world.evaluate(() => __world.hero.g.visible);
  const pretends = () => seeker.world.evaluate(who => __world.NET.peers.get(who)?.prop, id);
  await expect.poll(pretends).toBe('chair');
  expect(await isShown(hider)).toBe(false);

  // Anna's page moves the round on whether she seeks or hides, because she is the host.
  await anna.world.evaluate(() => __world.run(25));
  await sees(seeker, { sub: 'seek' }, hider);
  // A found hider changes sides: its id is added behind the first seeker's, and its own hero is
  // visible again in place of the chair.
  await seeker.world.evaluate(() => __world.act());
  await sees(hider, { found: [id], seekers: [...seekers, id] }, seeker);
  expect(await isShown(hider)).toBe(true);

  const vera = await visitWorld(game, { id: 'v', name: 'Вера', room, zone });
  await sees(vera, { phase: 'play' }, anna);
  expect(await vera.world.textContent('#campfire')).toContain('ты в следующей игре');
  expect(await vera.world.isVisible('#acthint')).toBe(false);

  // Boris seeks on when he is back.
  boris = await comeBack(boris, zone);
  await sees(boris, { phase: 'play' }, anna);
  // This works whichever role Boris drew: he was the seeker from the start, or he joined the
  // seekers when he was found.
  await boris.world.evaluate(() => {
    for (const { x, z } of __world.MG.s.bots) {
      __world.P.pos.set(x, 0.5, z);
      __world.run(0.1);
      __world.act();
    }
  });
  for (const visit of [anna, boris, vera]) await sees(visit, { phase: 'over', log: 'Все найдены!' }, anna);
  // Each child is paid by its first role: the seeker wins, the found hider gets the smaller sum
  // without a win, and Vera, who only watched, gets nothing.
  expect(await seeker.posted('mgWin')).toMatchObject([{ n: 10, win: 1 }]);
  expect(await hider.posted('mgWin')).toMatchObject([{ n: 2, win: 0 }]);
  expect(await vera.posted('mgWin')).toEqual([]);
});

test('two children throw snowballs at each other', async () => {
  const zone = 'snowball';
  const anna = await visitWorld(game, {
    id: 'a',
    name: 'Аня',
    room: '?room=NEW&game=snowball',
    host: true,
    zone,
  });
  const room = await roomOf(anna);
  let boris = await visitWorld(game, { id: 'b', name: 'Боря', room, zone });
  await shows(anna.world, '.cl-players', 'Аня, Боря');
  for (const { world } of [anna, boris]) await world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await sees(boris, { phase: 'ready', teams: { a: 'red', b: 'blue' } }, anna);
  await anna.world.evaluate(() => __world.run(3.2));
  await sees(boris, { phase: 'play' }, anna);

  // Face to face in a corner that no bot walks to; Boris throws the way he looks.
  const stand = ({ world }: Visit, x: number, yaw: number) =>
    world.evaluate(
      ([at, turn]) => {
        // Both stand at z 1, six apart, with opposite yaws. `evaluate` passes on a single
        // argument, so place and turn travel as one pair.
        __world.P.pos.set(at, 0.5, 1);
        __world.setCam(turn, 0);
        __world.run(0.1);
      },
      [x, yaw] as const,
    );
  await stand(anna, 18, -Math.PI / 2);
  await stand(boris, 24, Math.PI / 2);
  await sees(boris, { frozen: {} }, anna);
  // One throw needs both pages: a real click in Boris's frame, half a second of his world for the
  // flight, then a step of Anna's, whose record holds the score.
  const thrown = async () => {
    await boris.page.locator('iframe').click({ position: { x: 350, y: 200 } });
    await boris.world.evaluate(() => __world.run(0.5));
    await anna.world.evaluate(() => __world.run(0.1));
    return anna.world.evaluate(() => __world.MG.s);
  };
  await expect.poll(thrown).toMatchObject({ score: { b: { hits: expect.toSatisfy(n => n > 0) } } });
  // The poll throws again at every try, so only an upper bound for the snowballs left is certain.
  expect(await boris.world.evaluate(() => __world.SB.ammo)).toBeLessThan(5);

  boris = await comeBack(boris, zone);
  const vera = await visitWorld(game, { id: 'v', name: 'Вера', room, zone });
  for (const visit of [boris, vera]) await sees(visit, { phase: 'play' }, anna);
  expect(await boris.world.textContent('#campfire')).toContain('ты — синие');
  await vera.page.locator('iframe').click({ position: { x: 350, y: 200 } });
  await shows(vera.world, '#msg', 'Ты в следующей игре!');

  // The round ends while Anna solves the task of the ice chest.
  await anna.world.evaluate(() => {
    // The chest is opened first, so its question is pending when time runs out: 0.05 seconds are
    // left and the world runs 0.1. With 3 points against 5 the blue side wins, which is Boris's.
    __world.P.pos.set(22.5, 0.5, 15);
    __world.run(0.1);
    __world.act();
    Object.assign(__world.MG.s, { t: 0.05, pts: { red: 3, blue: 5 } });
    __world.run(0.1);
  });
  expect(await anna.posted('ask')).toHaveLength(1);
  expect(await anna.world.locator('#campover .own b').allTextContents()).toEqual(['🔴 Аня']);
  for (const visit of [boris, vera]) await sees(visit, { phase: 'over' }, anna);
  expect(await boris.posted('mgWin')).toMatchObject([{ n: 10, win: 1 }]);
  expect(await vera.posted('mgWin')).toEqual([]);
  await anna.world.locator('.co-again').click();
  await sees(vera, { phase: 'ready', teams: { a: 'red', b: 'blue', v: 'red' } }, anna);
  // The answer to last round's question arrives in the new round and must bring no gold. `source:
  // parent` makes the message look as if the page around the world had sent it.
  await anna.world.evaluate(() =>
    dispatchEvent(
      new MessageEvent('message', { data: { from: 'game', t: 'answer', ok: true }, source: parent }),
    ),
  );
  expect(await anna.world.evaluate(() => __world.SB.gold)).toBe(0);
});

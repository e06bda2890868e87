/*
 * Plays the glass bridge in two connected pages whose time is moved by hand with run. Anna hosts,
 * so the countdown ends by running her world, and Boris's page takes the phase and the round over
 * from hers. The first crossing is really played with keys by jumpTo, while later ones put the
 * hero on the far side directly. It is one long story: falls, hints, broken tiles and rounds carry
 * over from step to step.
 */
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { useGame } from './harness';
import { shows } from './play';
import { comeBack, roomOf, sees, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'bridge'>;

/** Runs in the page: the hero jumps from row to row by the keys, onto the tile that holds, up to that row. */
function jumpTo(lastRow: number): number {
  const { P, MG, run } = __world;
  // The events carry the code of the key, which does not depend on the keyboard layout.
  const press = (code: string, isDown: boolean) =>
    dispatchEvent(new KeyboardEvent(isDown ? 'keydown' : 'keyup', { code }));
  let row = -1;
  // At 60 steps to the second, 3000 frames are 50 seconds of play, so a hero who gets stuck cannot
  // hold the page for good.
  for (let frame = 0; frame < 3000 && MG.s.phase === 'play'; frame++) {
    // Row -1 is the start, rows 0 to 15 are glass, and beyond them the hero keeps to the middle.
    // Row 4 with a safe value of 0 gives x 10.5 and z 8.5 + 12 = 20.5.
    const x = row < 0 || row > 15 ? 12.5 : MG.s.safe[row] === 0 ? 10.5 : 13.5;
    const z = row < 0 ? 6 : 8.5 + 3 * row;
    const isThere = Math.abs(P.pos.x - x) < 0.5 && Math.abs(P.pos.z - z) < 0.5;
    // The row is compared first and raised afterwards, so x and z still describe the tile he
    // stands on while Space starts the jump to the next. Reaching row 17 returns 18; when the
    // round ends sooner, the number is lower.
    if (isThere && P.onGround && row++ === lastRow) break;
    press('KeyW', P.pos.z < z - 0.1);
    // Between 0.1 before and 0.3 behind the target neither W nor S is held, which keeps the hero
    // from swinging to and fro.
    press('KeyS', P.pos.z > z + 0.3);
    // The camera looks along the bridge, with x growing to the left.
    press('KeyA', P.pos.x < x - 0.1);
    press('KeyD', P.pos.x > x + 0.1);
    press('Space', isThere && P.onGround);
    run(1 / 60);
  }
  // Keys left down would keep the hero walking in the next run.
  for (const code of ['KeyW', 'KeyS', 'KeyA', 'KeyD', 'Space']) press(code, false);
  return row;
}

/**
 * The tiles lie at height 8, and a broken one is simply a missing block there.
 */
const isGlass = (visit: Visit, x: number, z: number) =>
  visit.world.evaluate(([a, b]) => __world.solid.hasAt(a, 8, b), [x, z] as const);

test('two children cross the bridge; one reloads on the way, and at last the host leaves', async () => {
  const zone = 'bridge';
  const anna = await visitWorld(game, {
    id: 'anna',
    name: 'Аня',
    room: '?room=NEW&game=bridge',
    host: true,
    zone,
  });
  // Over the sea his board would carry him.
  const look = { outfit: { feet: 'hoverboard' } } as const;
  let boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone, look });
  await shows(anna.world, '.cl-players', 'Аня, Боря');
  expect(await boris.world.locator('.cl-start').isVisible()).toBe(false);
  await anna.world.locator('#guidep .big').click();
  await anna.world.locator('.cl-start').click();
  await sees(boris, { phase: 'ready' }, anna);
  await anna.world.evaluate(() => __world.run(3.2));
  await sees(boris, { phase: 'play' }, anna);

  // The wrong tile breaks under Boris, and for Anna too.
  const { x, z } = await boris.world.evaluate(() => {
    const { P, MG, run } = __world;
    // The side opposite to the safe one: with 0 the safe tile is at x 10.5, so the wrong one is
    // block 13, and adding 0.5 puts the hero in its middle.
    const side = MG.s.safe[0] === 0 ? 13 : 10;
    Object.assign(P.pos, { x: side + 0.5, y: 8.6, z: 8.5 });
    run(2);
    return { x: side, z: P.pos.z };
  });
  // He is back at the start.
  expect(z).toBeLessThan(6);
  await sees(anna, { score: { boris: { falls: 1 } } });
  expect(await isGlass(anna, x, 8)).toBe(false);

  await boris.world.evaluate(() => __world.mgSend({ a: 'hint' }));
  await sees(boris, { score: { boris: { hints: 1 } } }, anna);
  // The old page is gone, so the variable takes the new visit. Its score and the missing tile can
  // be right only if they come from the round that Anna's page kept.
  boris = await comeBack(boris, zone);
  await sees(boris, { phase: 'play', score: { boris: { falls: 1 } } }, anna);
  expect(await boris.world.textContent('#campfire')).toContain('💡 1 · 💦 1');
  expect(await isGlass(boris, x, 8)).toBe(false);

  // Beyond 15 means past the last row of glass. The bound is below 17 because the round may end
  // before the second child gets that far.
  for (const visit of [boris, anna]) expect(await visit.world.evaluate(jumpTo, 17)).toBeGreaterThan(15);
  await sees(anna, { phase: 'over' });
  await sees(
    boris,
    { phase: 'over', score: { anna: { done: true }, boris: { done: true, falls: 1 } } },
    anna,
  );
  for (const [visit, n] of [
    [anna, 10],
    // The hint counts, though his page was loaded anew after it.
    [boris, 5],
  ] as const) {
    expect(await visit.world.locator('#campover li').count()).toBe(2);
    expect(await visit.posted('mgWin')).toMatchObject([{ g: 'bridge', n }]);
  }

  await anna.world.locator('.co-again').click();
  await sees(boris, { phase: 'ready', round: 2, broken: [] }, anna);
  expect(await isGlass(boris, x, 8)).toBe(true);
  expect(await boris.world.locator('#campover').isVisible()).toBe(false);

  // Boris's page sleeps through the next countdown, and he can still cross.
  const cross = ({ world }: Visit) =>
    world.evaluate(() => {
      Object.assign(__world.P.pos, { x: 12.5, y: 8.6, z: 58 });
      __world.run(0.5);
    });
  await anna.world.evaluate(() => __world.run(3.2));
  await sees(boris, { phase: 'play' }, anna);
  for (const visit of [boris, anna]) await cross(visit);
  await sees(boris, { phase: 'over' }, anna);
  // Anna starts the next round and passes its countdown in one go, while Boris's world is not run
  // at all.
  await anna.world.evaluate(() => {
    __world.lobbyStart();
    __world.run(3.2);
  });
  // Running Anna's world a little gives her page the chance to tell its state again. Boris's is
  // read without being run, as in a page that sleeps.
  const heard = async () => {
    await anna.world.evaluate(() => __world.run(0.1));
    return boris.world.evaluate(() => __world.MG.s);
  };
  await expect.poll(heard).toMatchObject({ phase: 'play', round: 3 });
  // A short step lets Boris's own world act on the new phase before he is put across.
  await boris.world.evaluate(() => __world.run(0.1));
  await cross(boris);
  await sees(anna, { score: { boris: { done: true } } }, boris);

  // The host goes without a word, so Boris has to learn it from the lost connection and must still
  // be able to leave.
  await anna.page.close();
  await expect.poll(() => boris.world.locator('#msg').textContent()).toBe('Аня вышел из игры.');
  await boris.world.locator('#exitb').click();
  expect(await boris.posted('exit')).toHaveLength(1);
});

/*
 * Drives the race world in the page through its `__world` object: one child goes from buying a
 * kart to being paid for a win, then two children start one race from two pages. The helpers put
 * the hero somewhere, press E and click menu rows as a child would. Game time is pushed on with
 * `run(seconds)`, so a whole race fits into one call. In the shared race the worlds are run in
 * turn, and what must travel between them is polled for.
 */
import type { Frame } from 'playwright-core';
import { expect, test } from 'vitest';
import type { World } from '../../world/automation';
import { PLAYED, useGame } from './harness';
import { keepMessages, savedProfile, worldOf } from './play';
import { roomOf, type Visit, visitWorld } from './together';

const game = useGame();

declare const __world: World<'race'>;

/** The hero goes there and presses E. */
async function useAt(world: Frame, x: number, z: number): Promise<void> {
  // The short run between the move and the key gives the world a step at the new place before E
  // arrives. Without it the key could still act on what was near the old place.
  await world.evaluate(
    ([toX, toZ]) => {
      Object.assign(__world.P.pos, { x: toX, z: toZ });
      __world.run(0.1);
      for (const type of ['keydown', 'keyup']) dispatchEvent(new KeyboardEvent(type, { code: 'KeyE' }));
    },
    [x, z] as const,
  );
}

/**
 * `:has-text` matches a part of the row's text, so the name of a row is enough.
 */
const choose = (world: Frame, row: string) => world.click(`.cm-row:has-text("${row}")`);

/** Runs in the page: a child holds the gas and steers towards the road ahead, up to the finish. */
function driveToFinish(): number {
  // The function is sent to the page as text, so it can use `__world` and its own variables, but
  // nothing from this module.
  const press = (code: string, isDown: boolean) =>
    dispatchEvent(new KeyboardEvent(isDown ? 'keydown' : 'keyup', { code }));
  press('KeyW', true);
  const { RACE, run } = __world;
  // The loop ends as soon as the child has a place, or when the race itself is gone. In the second
  // case the function returns 0, which no test takes for a win.
  while (RACE.cur && RACE.cur.place === 0) {
    const { me, T } = RACE.cur;
    // The index wraps at the end: with N at 100 and `idx` at 90 the aim is number 8.
    const ahead = T.S[(me.idx + 18) % T.N]!;
    const turn = Math.atan2(ahead.x - me.x, ahead.z - me.z) - me.yaw;
    // The sine takes full circles out of the difference of the two angles. A turn of 6.2 counts as
    // about -0.08, which lies between the two limits below, so neither steering key is held.
    const way = Math.sin(turn);
    press('KeyA', way > 0.1);
    press('KeyD', way < -0.1);
    if (me.item) press('KeyF', true);
    run(0.1);
  }
  // The keys are let go also when the race ended early, or they would stay pressed for the next
  // steps of the test.
  for (const code of ['KeyW', 'KeyA', 'KeyD', 'KeyF']) press(code, false);
  return RACE.cur?.place ?? 0;
}

test('a child buys a kart, wins on the rainbow track and is paid', async () => {
  const page = await game.open({
    profile: { ...PLAYED, carrots: 2000, perks: ['goldkart'] },
    before: () => localStorage.setItem('lorvi-gfx', '0'),
  });
  await page.click('[data-game="race"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'race');

  await useAt(world, 54, 7);
  await choose(world, 'Карт «Огонёк» — 1 500 🏅');
  await world.waitForSelector('.cm-row:has-text("Карт «Огонёк» · ур. 0"):has-text("на ней едешь")');
  // 2000 carrots less the price of 1500 leave 500.
  expect(await savedProfile(page)).toMatchObject({ carrots: 500, race: { sel: { kart: 'k1' } } });
  await world.click('.cm-x');

  await useAt(world, 38, 6);
  // The row shows the track that is chosen now, and a click moves on to the next one. The order of
  // the two clicks therefore matters: forest to city, then city to rainbow.
  await choose(world, 'Трасса: 🌲 Лесной заповедник');
  await choose(world, 'Трасса: 🏙️ Город огней');
  await world.waitForSelector('.cm-row:has-text("Радужная долина")');
  await choose(world, 'Гонка одному');
  // Collecting starts before the drive, because the whole race runs inside one call and the news
  // of the win may be replaced before the test can look.
  const messages = await keepMessages(world);
  expect(await world.evaluate(driveToFinish)).toBe(1);
  expect(await messages()).toContainEqual(expect.stringContaining('Ты на 1-м месте из 6! Победа!'));
  await world.evaluate(() => __world.run(5));
  expect(await world.evaluate(() => __world.RACE.cur)).toBeNull();
  // The 500 left after the kart plus 3 for the race. It is polled, since the result reaches the
  // saved profile a little later.
  await expect.poll(async () => (await savedProfile(page)).carrots).toBe(503);

  // Who leaves right after the finish still reads the result.
  await useAt(world, 38, 6);
  await choose(world, 'Гонка одному');
  // Four seconds get past the start. With the lap set to 3, one more step finishes the race
  // without any driving, so the place is not known beforehand and just the end of the sentence is
  // compared.
  await world.evaluate(() => {
    __world.run(4);
    __world.RACE.cur!.me.lap = 3;
    __world.run(0.1);
  });
  await world.click('#exitb');
  expect(await world.evaluate(() => __world.RACE.cur)).toBeNull();
  expect(await world.textContent('#msg')).toContain('-м месте из 6!');

  // Escape ends a race, not the visit.
  await useAt(world, 38, 6);
  await choose(world, 'Гонка одному');
  await page.keyboard.press('Escape');
  await world.waitForSelector('#msg:has-text("Заезд прерван")');
  expect(await world.textContent('#racehud'), 'the free charge of a race ends with it').toBe('🚀 Турбо: 0');
});

test('two children race together against the same bots and see each other', async () => {
  const zone = 'race';
  const anna = await visitWorld(game, {
    id: 'anna',
    name: 'Аня',
    room: '?room=NEW&game=race',
    host: true,
    zone,
  });
  const boris = await visitWorld(game, { id: 'boris', name: 'Боря', room: await roomOf(anna), zone });
  const both = async (seconds: number) => {
    for (const { world } of [anna, boris]) await world.evaluate(time => __world.run(time), seconds);
  };
  // Null while no race is on. Otherwise a plain copy of what both pages must agree on, ready for
  // one comparison.
  const race = ({ world }: Visit) =>
    world.evaluate(() => {
      const { cur } = __world.RACE;
      return cur && { riders: cur.riders, bots: cur.bots.map(({ nm }) => nm) };
    });
  // Each try runs both worlds and presses E again, until the row for a shared race can be clicked.
  await expect
    .poll(async () => {
      await both(0.2);
      await useAt(anna.world, 26, 6);
      return anna.world.locator('.cm-row:has-text("Гонка вместе")').isEnabled();
    })
    .toBe(true);
  await choose(anna.world, 'Гонка вместе');
  // Boris is moved without pressing E: the invitation has to show up by itself once he stands
  // there.
  await boris.world.evaluate(() => Object.assign(__world.P.pos, { x: 26, z: 6 }));
  await expect
    .poll(async () => {
      await both(0.2);
      return boris.world.textContent('#acthint');
    })
    .toContain('Гонка вместе с Аня');
  await useAt(boris.world, 26, 6);
  await expect
    .poll(async () => {
      await both(0.2);
      return anna.world.textContent('#acthint');
    })
    .toContain('Стартуем! С тобой: 1');
  // Anna's first visit offered the race, this second E starts it with whoever has joined.
  await useAt(anna.world, 26, 6);
  await expect.poll(() => race(boris)).not.toBeNull();
  const grid = await race(anna);
  expect(grid?.riders).toEqual(['anna', 'boris']);
  // Two children and four bots make six, as many as in the race alone.
  expect(grid?.bots).toHaveLength(4);
  expect(await race(boris)).toEqual(grid);
  // Whoever has joined is told how to drive, too.
  expect(await boris.world.textContent('#msg')).toBe('🚦 Внимание, старт!');
  await both(2.6);
  for (const { world } of [anna, boris]) expect(await world.textContent('#msg')).toContain('Газ — вперёд');
});

/*
 * Two pages play in one room, so each thing Anna does with an egg has to reach Boris through the
 * server, and his traps have to reach her. Every step places a player, runs the world there for
 * some seconds, perhaps presses a key or button, and then polls either page until its state fits.
 * The steps build on each other: which nests are taken, where the trap lies and what is in the bag
 * all carry over to the next one.
 */
import { expect, test } from 'vitest';
import { useGame } from './harness';
import { offers } from './play';
import { type Visit, visitWorld } from './together';

/** A morning on the trail. */
const MORNING = 310_000 * 5_700_000;
const game = useGame({ now: () => MORNING + performance.now() });

/**
 * Both visits name the same world but a `dev` of their own, filled up to 16 characters: 'anna'
 * becomes 'anna000000000000'.
 */
const visit = (id: string, name: string) =>
  visitWorld(game, {
    id,
    name,
    zone: 'egg1',
    pub: true,
    time: new Date(MORNING),
    room: `?world=egg1&dev=${id.padEnd(16, '0')}`,
  });

/** Runs there, and lets some seconds pass. */
const go = ({ world }: Visit, x: number, z: number, seconds = 0.1) =>
  world.evaluate(`(({ P, run }) => { P.pos.set(${x}, 0.5, ${z}); run(${seconds}); })(window.__world)`);
/**
 * The text runs inside the page with only EGG, FARM and NET in scope. It is evaluated again until
 * the matcher fits, so the result must be awaited.
 */
const sees = ({ world }: Visit, what: string) =>
  expect.poll(() => world.evaluate(`(({ EGG, FARM, NET }) => ${what})(window.__world)`));

test('one steals an egg and brings it home, the other sees it and sets a trap', async () => {
  const anna = await visit('anna', 'Аня');
  const boris = await visit('boris', 'Боря');
  await sees(anna, 'FARM.built && EGG.slot').toBeTypeOf('number');
  await sees(boris, 'FARM.built && EGG.slot').toBeTypeOf('number');

  await go(anna, 5, 115);
  await offers(anna.world, 'Схватить яйцо: Лесное яйцо!');
  await anna.page.keyboard.press('e');
  await sees(anna, 'EGG.carry.n.k').toBe(0);
  await sees(boris, 'EGG.nests.filter(nest => nest.taken).map(nest => nest.k)').toEqual([0]);

  // Its guard waits until the server knows again who has the egg.
  await anna.world.evaluate(
    "(({ EGG, NET }) => { EGG.guards[0].st = 'sleep'; NET.ws.close(); })(window.__world)",
  );
  // `close()` takes the socket out of state 1, which is open, at once. Seeing that first makes
  // sure that the next line waits for a new connection and not for the old one.
  await sees(anna, 'NET.ws?.readyState === 1').toBe(false);
  await sees(anna, 'NET.ws?.readyState === 1').toBe(true);
  await sees(anna, 'EGG.carry.n.k').toBe(0);
  await anna.world.evaluate("window.__world.EGG.guards[0].st = 'wake'");
  await go(anna, 5, 115, 4);
  await sees(anna, '[EGG.carry, EGG.nests[0].taken, EGG.stun > 0]').toEqual([null, false, true]);
  await sees(boris, 'EGG.nests[0].taken').toBe(false);

  await go(boris, 0, 60);
  await boris.world.click('#eggtrap');
  await sees(anna, 'EGG.traps.length').toBe(1);
  await go(anna, 0, 100, 2);
  await go(anna, 3, 118);
  await offers(anna.world, 'Схватить яйцо: Золотое яйцо!');
  await anna.page.keyboard.press('e');
  await sees(anna, 'EGG.carry?.n.k').toBe(1);
  await sees(boris, 'EGG.nests[1].taken').toBe(true);
  // `go` sets the height to 0.5 each time, so this fall to -9 needs a call of its own.
  await anna.world.evaluate('(({ P, run }) => { P.pos.set(30, -9, 118); run(0.1); })(window.__world)');
  await sees(anna, '[EGG.carry, EGG.nests[1].taken, FARM.s.bag.length]').toEqual([null, false, 0]);
  // The server has told everybody of both by now.
  await sees(boris, 'EGG.nests[1].taken').toBe(false);
  await go(anna, 3, 118);
  await offers(anna.world, 'Схватить яйцо: Золотое яйцо!');
  await anna.page.keyboard.press('e');
  await sees(anna, 'EGG.carry?.n.k').toBe(1);
  await go(anna, 0, 60);
  await sees(boris, 'EGG.drops.length').toBe(1);
  await go(anna, 0, 60, 7.2);
  await offers(anna.world, 'Взять яйцо снова');
  await anna.page.keyboard.press('e');
  await go(anna, 0, 10);
  await sees(anna, 'FARM.s.bag').toEqual([{ w: 0, t: 1 }]);
  expect((await anna.posted('farmSave')).at(-1)).toMatchObject({ farm: { bag: [{ w: 0, t: 1 }] } });
  // An egg brought home leaves its nest taken, while both losses above set the nest free again.
  await sees(boris, '[EGG.drops.length, EGG.nests[1].taken]').toEqual([0, true]);

  await boris.world.click('#eggtrap');
  await sees(anna, 'EGG.traps.length').toBe(1);
  // A hidden page misses the night.
  await anna.page.clock.setSystemTime(MORNING + 311_000);
  await go(anna, 0, 10);
  await sees(anna, 'EGG.traps.length').toBe(0);
});

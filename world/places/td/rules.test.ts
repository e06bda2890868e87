/*
 * Checks the rules of the tower defence without drawing anything: waves, road, prices, single
 * shots and whole games. Games go through begin, whose act and tick put each new state into one
 * holder, so the state has to be read from that holder afresh after every step. Shots are tried on
 * a bare battle made by hand, where the numbers stay small enough to follow. The last test plays
 * every level to its end, once with a good plan and once with a poor one.
 */
import { describe, expect, test } from 'vitest';
import type { Player } from '../../net/round';
import { type Battle, bury, fire, type Tower, walk } from './battle';
import { type EnemyId, TD_ENEMIES } from './enemies';
import { ROAD_LENGTH, tdPathPoint } from './layout';
import { TD } from './rules';
import { refundOf, TD_TOWERS, TOWER_IDS, type TowerId, upgradePrice } from './towers';
import { tdWave } from './waves';

const ANNA: Player = { id: 'anna', name: 'Аня', hero: 'fire' };

/**
 * Gives a game of that level just as its play begins. What readAction refuses never reaches the
 * rules, and chance is fixed at 0, so that each run goes alike.
 */
function begin(lvl: number) {
  const game = { state: TD.fresh(), act, tick };
  function act(action: object) {
    const read = TD.readAction(action);
    if (read) game.state = TD.apply(game.state, read, ANNA, [ANNA], () => 0);
  }
  function tick(dt: number) {
    game.state = TD.tick(game.state, dt, [ANNA], () => 0);
  }
  act({ a: 'lvl', lvl });
  act({ a: 'start' });
  // These seconds pass before the play proper: t2 is still the full 20 afterwards, as the test of
  // the purse expects.
  tick(3);
  return game;
}

test('waves are made of who fits them last', () => {
  expect(tdWave(1, 1)).toEqual(Array.from({ length: 8 }, () => 'slime'));
  // 5 + 2 × 3 + 1 make 12. Place 7 fits fast (7 % 3 is 1) and tank (7 % 4 is 3), and the later
  // rule wins: tank.
  expect(tdWave(3, 1).join(' ')).toBe('slime fast slime tank fast slime slime tank slime slime fast tank');
  const count = (wave: number, lvl: number) => {
    const kinds: Partial<Record<EnemyId, number>> = {};
    for (const kind of tdWave(wave, lvl)) kinds[kind] = (kinds[kind] ?? 0) + 1;
    return kinds;
  };
  // 5 + 10 + 2 make 17, and the boss comes behind them. Shield takes place 7 from fast and tank,
  // split takes place 11 from tank.
  expect(count(5, 2)).toEqual({ slime: 5, fast: 5, shield: 3, tank: 2, split: 2, boss: 1 });
  expect(tdWave(10, 3)).toHaveLength(29);
  expect(tdWave(10, 3).at(-1)).toBe('skyboss');
  expect(tdWave(20, 3)).toHaveLength(50);
  expect(tdWave(20, 3).slice(-2)).toEqual(['skyboss', 'boss']);
});

test('the road leads round its corners to the gate', () => {
  expect(ROAD_LENGTH).toBe(94);
  // 99 lies beyond the end: the place stays at the gate, but the heading falls to 0.
  expect([0, 13, 20, 94, 99].map(tdPathPoint)).toEqual([
    { x: 1.5, z: 6.5, heading: Math.PI / 2 },
    { x: 14.5, z: 6.5, heading: Math.PI / 2 },
    { x: 14.5, z: 13.5, heading: 0 },
    { x: 45.5, z: 22.5, heading: Math.PI / 2 },
    { x: 45.5, z: 22.5, heading: 0 },
  ]);
});

test('towers are bought, bettered and sold for what they cost', () => {
  expect(
    TOWER_IDS.map(kind => {
      const { cost } = TD_TOWERS[kind];
      const better = upgradePrice(kind);
      // For snow, 45 and 32 make 77, and the half of that is rounded down to 38.
      return [kind, cost, better, refundOf(cost), refundOf(cost + better)];
    }),
  ).toEqual([
    ['cone', 30, 21, 15, 25],
    ['snow', 45, 32, 22, 38],
    ['zap', 70, 49, 35, 59],
    ['boom', 90, 63, 45, 76],
    ['sky', 80, 56, 40, 68],
  ]);

  const game = begin(1);
  expect(game.state).toMatchObject({ coins: 60, hp: 20, maxW: 10, t2: 20 });
  // Players may send anything.
  for (const wrong of [{ k: 'constructor' }, { i: 14 }, { i: 1.5 }, { i: '__proto__' }, { k: 'zap' }])
    game.act({ a: 'build', i: 0, k: 'cone', ...wrong });
  // The first four fail by their kind or pad; the last is a real tower, but costs 70 with 60 in
  // the purse.
  expect(game.state).toMatchObject({ coins: 60, tw: {} });
  game.act({ a: 'build', i: 0, k: 'snow' });
  game.act({ a: 'build', i: 0, k: 'cone' });
  game.act({ a: 'up', i: 0 });
  // Only the first purchase goes through: 60 − 45 leaves 15. The pad is then taken, and bettering
  // would cost 32. Refused actions leave the log as it was.
  expect(game.state).toMatchObject({
    coins: 15,
    tw: { 0: { k: 'snow', lvl: 1 } },
    log: 'Аня построил(а) снеговик',
  });
  game.act({ a: 'coins' });
  game.act({ a: 'up', i: 0 });
  game.act({ a: 'up', i: 0 });
  // 15 + 20 − 32 leaves 3. The second try meets a tower of level 2 and takes nothing.
  expect(game.state).toMatchObject({ coins: 3, tw: { 0: { lvl: 2, paid: 77 } } });
  game.act({ a: 'sell', i: 0 });
  game.act({ a: 'sell', i: 0 });
  // 3 + 38 make 41, paid once, since the second sale finds the pad free. Selling doesn't lower the
  // count of towers built.
  expect(game.state).toMatchObject({ coins: 41, tw: {}, score: { anna: { built: 1, coinsQ: 20 } } });
});

describe('a shot', () => {
  /** Pad 0 stands closest to the road 9 units along it. */
  function shoot(k: TowerId, enemies: readonly [EnemyId, number][], lvl: Tower['lvl'] = 1) {
    const battle: Battle = {
      en: enemies.map(([kind, d], id) => ({ id, k: kind, d, hp: 10, mx: 10, slow: 0 })),
      tw: { 0: { k, lvl, cd: 0, paid: 0 } },
      fx: [],
      fn: 0,
      seq: 100,
    };
    // With cd at 0 the tower is ready, so this one call brings exactly one shot.
    fire(battle, 0.1);
    return battle;
  }
  // Hit points lost, in the order of the list. Rounded, because 10 − 9.45 isn't exactly 0.55 in
  // floating point.
  const lost = ({ en }: Battle) => en.map(({ hp }) => Math.round((10 - hp) * 100) / 100);

  test('hits whom its tower can reach, the furthest first', () => {
    expect(
      lost(
        shoot('cone', [
          ['slime', 8],
          ['slime', 10],
          ['slime', 40],
        ]),
      ),
    ).toEqual([0, 1, 0]);
    expect(lost(shoot('boom', [['bat', 10]]))).toEqual([0]);
    expect(
      lost(
        shoot(
          'sky',
          [
            ['slime', 10],
            ['bat', 9],
          ],
          2,
        ),
      ),
    ).toEqual([0, 4]);
    // Three are hit, counted from the front, so the one at 7 is spared. The shield loses the full
    // 2 here, while a cone's 1 shrinks to 0.55 on it.
    expect(
      lost(
        shoot('zap', [
          ['slime', 7],
          ['shield', 8],
          ['bat', 9],
          ['slime', 10],
        ]),
      ),
    ).toEqual([0, 2, 2, 2]);
    expect(lost(shoot('cone', [['shield', 10]]))).toEqual([0.55]);
  });

  test('of the cannon hits those who walk beside its target, out of its reach too', () => {
    // The road leaves its range at 24.
    const battle = shoot('boom', [
      ['slime', 23.8],
      ['slime', 24.9],
      ['bat', 23.7],
      ['slime', 22],
    ]);
    // The target is at 23.8, the furthest in range. 24.9 is 1.1 from it, within the splash of 1.6;
    // 22 is 1.8 away. The bat is near enough, but flies.
    expect(lost(battle)).toEqual([3, 3, 0, 0]);
    expect(battle.fx).toEqual([{ n: 1, s: 0, to: [23.8, 24.9], fl: [0, 0], k: 'boom' }]);
  });

  test('of the snowman slows, and a bubble bursts without leaving the road', () => {
    const battle = shoot('snow', [['split', 10]]);
    expect(battle.en[0]?.slow).toBe(2);
    // As far on a fast screen as on any other.
    for (let frame = 0; frame < 144; frame++) walk(battle, 1 / 144, 1);
    // The 144 frames make one second, less than the 2 seconds of slowness, so the whole way is
    // walked at half speed.
    expect(battle.en[0]?.d).toBeCloseTo(10 + TD_ENEMIES.split.sp / 2, 6);
    Object.assign(battle.en[0]!, { hp: 0, d: 0.3 });
    expect(bury(battle, 1.5)).toBe(TD_ENEMIES.split.coin);
    // The second one comes out behind the first, and so close to the start its place is held at 0
    // instead of going below.
    expect(battle.en).toMatchObject([
      { k: 'mini', d: 0.3, hp: 1.5 },
      { k: 'mini', d: 0, hp: 1.5 },
    ]);
  });
});

/** Where many see a long piece of the road, then what flies, then better ones. */
const PLAN = [
  ...([
    'cone 7',
    'cone 8',
    'snow 5',
    'zap 6',
    'sky 11',
    'zap 2',
    'cone 1',
    'up 6',
    'zap 10',
    'sky 9',
  ] as const),
  ...([
    'up 11',
    'up 2',
    'boom 3',
    'up 10',
    'up 9',
    'sky 0',
    'zap 12',
    'up 12',
    'up 0',
    'up 7',
    'up 8',
  ] as const),
  ...(['up 5', 'up 3', 'zap 4', 'up 4', 'up 1'] as const),
];

/** Plays a whole game; a task at the book takes so many seconds. */
function play(lvl: number, plan: readonly string[], lesson: number) {
  const game = begin(lvl);
  let next = 0;
  let learned = 0;
  for (let time = 0; game.state.phase === 'play'; time += 0.05) {
    game.tick(0.05);
    // An endless lesson never gets here, so such a player earns nothing at the book.
    if (time - learned > lesson) {
      game.act({ a: 'coins' });
      learned = time;
    }
    // Once the plan is used up, pad and kind are undefined, and the action changes nothing.
    const [what, pad] = plan[next]?.split(' ') ?? [];
    const { coins } = game.state;
    game.act(what === 'up' ? { a: 'up', i: Number(pad) } : { a: 'build', k: what, i: Number(pad) });
    // Only a purchase lowers the purse between these two looks, as tick and lesson came before the
    // first. A step too dear is tried again on the next tick, so the plan keeps its order.
    if (game.state.coins < coins) next++;
  }
  return game.state;
}

test.each([1, 2, 3])('level %i is won with a plan and some tasks, and lost without', lvl => {
  expect(play(lvl, PLAN, 30)).toMatchObject({ phase: 'over', win: true, wave: [10, 15, 20][lvl - 1] });
  const careless = play(lvl, ['cone 13', 'cone 12'], Number.POSITIVE_INFINITY);
  expect(careless).toMatchObject({ phase: 'over', win: false, hp: 0 });
});

/*
 * Plays whole snowball rounds against the rules alone, with the real field as walls, children who
 * stand still far outside it and a repeatable `chance`. `startRound` keeps the state to itself:
 * `hit` and `run` replace it with what the rules return, and `run` also hands it out for checking.
 */
import { beforeAll, expect, test } from 'vitest';
import { solid } from '../../core/blocks';
import type { Player } from '../../net/round';
import { FORTS } from './field';
import { genSnowball } from './ground';
import { snowballRules } from './rules';

const CHILDREN: readonly Player[] = [
  { id: 'anna', name: 'Аня', hero: 'fire' },
  { id: 'boris', name: 'Боря', hero: 'bunny' },
  { id: 'vera', name: 'Вера', hero: 'gym' },
];

beforeAll(genSnowball);

function startRound(players: readonly Player[], childAt = { x: -99, y: 0.5, z: 0 }) {
  const rules = snowballRules({
    whereIs: () => childAt,
    isWall: (x, z) => solid.hasAt(Math.round(x), 1, Math.round(z)),
  });
  let state = rules.fresh();
  let drawn = 0;
  // Always the same row of numbers, from 0 to 1.
  const chance = () => (drawn++ * 0.381966) % 1;
  const act = (player: Player, action: object) => {
    // An action that the reader refuses leaves the state as it was.
    const read = rules.readAction(action);
    if (read) state = rules.apply(state, read, player, players, chance);
  };
  const run = (seconds: number) => {
    for (let left = seconds; left > 0; left -= 0.05) state = rules.tick(state, 0.05, players, chance);
    return state;
  };
  act(players[0]!, { a: 'start' });
  // Lets the countdown pass, so that hits and bots find a running round.
  run(3.1);
  return { rules, run, hit: (by: Player, who: string, gold = false) => act(by, { a: 'hit', who, gold }) };
}

test.each([
  [1, { anna: 'red', sb1_0: 'red', sb1_1: 'blue', sb1_2: 'blue' }],
  [3, { anna: 'red', boris: 'blue', vera: 'red', sb1_0: 'blue' }],
])('bots fill up the teams of %i', (count, teams) => {
  expect(startRound(CHILDREN.slice(0, count)).run(0.1).teams).toEqual(teams);
});

test('a hit counts once until the other has thawed, a golden one double', () => {
  const [anna, boris] = CHILDREN as [Player, Player];
  const { run, hit, rules } = startRound([anna, boris]);
  // Only the first counts: the second finds Boris frozen, 'anna' and 'sb1_0' are on the thrower's
  // own side, and 'constructor' is no player.
  for (const who of ['boris', 'boris', 'anna', 'constructor', 'sb1_0']) hit(anna, who);
  expect(run(0.1)).toMatchObject({
    pts: { red: 1, blue: 0 },
    score: { anna: { hits: 1 }, boris: { got: 1 } },
  });
  // Together with the 0.1 before, 1.5 seconds have passed, more than the 1.3 of an ordinary
  // freeze.
  run(1.4);
  hit(anna, 'boris', true);
  // A golden hit freezes for 2.2 seconds, so 0.2 are left after 2.
  const state = run(2);
  expect(state).toMatchObject({
    pts: { red: 3 },
    log: 'Аня попал(а) в Боря золотым!',
    frozen: { boris: expect.closeTo(0.2) },
  });
  // The state must come through JSON and its reader unchanged.
  expect(rules.readState(JSON.parse(JSON.stringify(state)))).toEqual(state);
  // Six golden hits lift red from 3 to 15, the winning score. Each wait of 2.3 seconds outlasts
  // the freeze of 2.2.
  for (let n = 0; n < 6; n++) {
    run(2.3);
    hit(anna, 'boris', true);
  }
  expect(run(0.1)).toMatchObject({ phase: 'over', win: 'red', log: 'Победили красные!' });
});

test('without hits the round ends in a draw', () => {
  expect(startRound(CHILDREN.slice(0, 1)).run(181)).toMatchObject({
    phase: 'over',
    win: 'draw',
    bn: expect.any(Number),
  });
});

test('a bot without snowballs finds its way back into the fort', () => {
  const { run } = startRound(CHILDREN.slice(0, 1));
  const { bots } = run(0.1);
  const bot = bots.find(({ team }) => team === 'blue')!;
  // Changes the bot inside the running state. With 99 seconds to its next throw it cannot throw
  // during the run, and with no balls at first, whatever it holds later was picked up.
  Object.assign(bot, { x: FORTS.blue - 4, z: 14, ammo: 0, cd: 99 });
  run(15);
  expect(bot.ammo).toBeGreaterThan(0);
});

/*
 * Checks the built maps and the rules of a round. The map tests need the blocks that `genHide`
 * lays, while the round tests work on plain state through `startRound`. Randomness is always 0
 * there, so who seeks and which bots hide is known beforehand.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { solid } from '../../core/blocks';
import { collides } from '../../core/collisions';
import type { Player } from '../../net/round';
import { genHide } from './ground';
import { HIDE_LEVELS } from './levels';
import { hideMaps, hideSpawn } from './maps';
import { HIDE, hidersLeft } from './rules';

const ANNA: Player = { id: 'anna', name: 'Аня', hero: 'fire' };
const BORIS: Player = { id: 'boris', name: 'Боря', hero: 'bunny' };

beforeAll(genHide);

/** A round of that level, for as many seconds as the countdown takes. */
function startRound(players: readonly Player[], lvl: number) {
  let state = { ...HIDE.fresh(), lvl };
  let here = players;
  // Actions see the full list of players and ticks only those still here, so leaving is noticed
  // with time.
  const act = (player: Player, action: object) => {
    state = HIDE.apply(state, HIDE.readAction(action)!, player, players, () => 0);
  };
  const run = (seconds: number) => {
    state = HIDE.tick(state, seconds, here, () => 0);
    return state;
  };
  // The first player starts the round, then three seconds use up the countdown.
  act(players[0]!, { a: 'start' });
  run(3);
  const leave = (id: string) => {
    here = here.filter(player => player.id !== id);
  };
  return { act, run, leave, find: (player: Player, who: string) => act(player, { a: 'found', who }) };
}

describe('the maps', () => {
  test('have room for everybody who hides, and a way to each of them', () => {
    // The house has 3 + 4 + 6 + 6 spots, and its night copy as many. The mazes stop at
    // `MOST_SPOTS`.
    expect(hideMaps.map(({ spots }) => spots.length)).toEqual([19, 24, 19, 24, 24]);
    for (const [i, { spawn, spots }] of hideMaps.entries()) {
      const reached = walkFrom(spawn);
      for (const [x, z] of spots) {
        expect(collides(x, 0.5, z), `map ${i + 1}: ${x}, ${z}`).toBe(false);
        // Spots may lie between cells, such as 13.5, so a reached cell next to the rounded one is
        // enough.
        const isNear = [-1, 0, 1].some(a =>
          [-1, 0, 1].some(b => reached.has(`${Math.round(x) + a},${Math.round(z) + b}`)),
        );
        expect(isNear, `map ${i + 1}: the way to ${x}, ${z}`).toBe(true);
      }
    }
  });

  test('show the house at night without its lamps', () => {
    // Ceiling lamps hang where x % 5 is 1 and z % 5 is 2, as at 6 and 7. The copy lies 140 further
    // along z.
    expect([solid.kindAt(6, 5, 7), solid.kindAt(6, 5, 147)]).toEqual(['lamp', 'plank2']);
    expect(solid.kindAt(19, 2, 148)).toBe('baseB');
    // Levels 0 and 6 have no map and fall back to the first.
    expect([0, 3, 6].map(lvl => hideSpawn({ lvl }).z)).toEqual([25, 165, 25]);
  });
});

/** Cells that a hero can walk to. */
function walkFrom([x, z]: readonly [number, number]): Set<string> {
  const reached = new Set<string>();
  const open = [[Math.round(x), Math.round(z)] as const];
  for (let cell = open.pop(); cell; cell = open.pop()) {
    const [cx, cz] = cell;
    const key = cell.join();
    // The search ends at blocks and where the floor stops, which keeps it finite.
    if (reached.has(key) || !solid.hasAt(cx, 0, cz) || collides(cx, 0.5, cz)) continue;
    reached.add(key);
    open.push([cx + 1, cz], [cx - 1, cz], [cx, cz + 1], [cx, cz - 1]);
  }
  return reached;
}

test('a child alone looks for the animals, and has less time', () => {
  const { run, find } = startRound([ANNA], 1);
  expect(run(2.9)).toMatchObject({ sub: 'hide', seekers: ['anna'] });
  // Too early: nobody can be found while the others still hide, so `found` is empty below.
  find(ANNA, 'bot1_0');
  // Alone, hiding takes about 3 seconds instead of 25 and seeking 120 instead of 150.
  expect(run(0.2)).toMatchObject({ sub: 'seek', t2: 120, found: [] });
  // Finding a bot twice counts once, and the seeker itself or an unknown id counts for nothing.
  for (const who of ['bot1_0', 'bot1_0', 'anna', 'nobody', 'bot1_1', 'bot1_2']) find(ANNA, who);
  const state = run(1);
  expect(hidersLeft(state)).toEqual(['bot1_3']);
  // What travels to other pages arrives whole.
  expect(HIDE.readState(JSON.parse(JSON.stringify(state)))).toEqual(state);
  find(ANNA, 'bot1_3');
  expect(run(1)).toMatchObject({ phase: 'over', log: 'Все найдены!', score: { anna: { foundN: 4 } } });
});

test('a child who was found seeks too', () => {
  const { run, find } = startRound([ANNA, BORIS], 5);
  expect(run(19.9)).toMatchObject({ sub: 'hide', seekers: ['anna'] });
  expect(run(0.2)).toMatchObject({ sub: 'seek', t2: HIDE_LEVELS[4]!.seek });
  // Ignored, as Boris is still a hider. The order in `found` below shows that only his second try
  // counted.
  find(BORIS, 'bot1_0');
  find(ANNA, 'boris');
  find(BORIS, 'bot1_0');
  const state = run(1);
  expect(state).toMatchObject({ seekers: ['anna', 'boris'], found: ['boris', 'bot1_0'] });
  // Of seven hiders, Boris and six bots, two are found.
  expect(hidersLeft(state)).toHaveLength(5);
  expect(run(180)).toMatchObject({ phase: 'over', log: 'Время вышло — прятальщики победили!' });
});

test('nobody looks for a child who has left, and another seeks for a seeker who has', () => {
  const hider = startRound([ANNA, BORIS], 1);
  hider.run(25);
  for (const who of ['bot1_0', 'bot1_1', 'bot1_2']) hider.find(ANNA, who);
  hider.leave('boris');
  // Whoever leaves still counts for about 8 seconds: at 7.9 Boris is sought, at 8.1 no longer.
  expect(hidersLeft(hider.run(7.9))).toEqual(['boris']);
  expect(hider.run(0.2)).toMatchObject({ phase: 'over', log: 'Все найдены!' });

  const seeker = startRound([ANNA, BORIS], 1);
  seeker.run(25);
  seeker.leave('anna');
  expect(seeker.run(7.9).seekers).toEqual(['anna']);
  const state = seeker.run(0.2);
  expect(state).toMatchObject({ phase: 'play', seekers: ['boris'], score: { boris: { role: 'seeker' } } });
  // Boris was a hider until now, so with his change of role only the three bots are left.
  expect(hidersLeft(state)).toEqual(['bot1_0', 'bot1_1', 'bot1_2']);
});

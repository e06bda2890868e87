import { whole } from '../../../common/readers';
import { ENDLESS, gameRules } from '../../minigames/rules';
import { startArena, tickArena } from './arena';
import { colorLevel, MOST_LEVEL } from './levels';
import { reachCup, startRun, tickRun } from './run';
import { ROW, STATE } from './state';
import { isLocked } from './unlocked';

const PREPARE = 1;

/** Stand on the colour that is asked for: the other tiles drop. */
export const COLOR = gameRules(
  { state: STATE, row: ROW, actions: { out: {}, coin: { id: whole() }, fin: {} } },
  {
    time: () => ENDLESS.color,
    mostLevel: MOST_LEVEL,
    isLocked,
    start(state, players, chance) {
      state.t2 = PREPARE;
      state.nh = players.length;
      if (colorLevel(state).mode === 'arena') startArena(state, chance);
      else startRun(state, chance);
    },
    tick(state, dt, players, chance) {
      if (colorLevel(state).mode === 'arena') tickArena(state, dt, players, chance);
      else tickRun(state, dt, players, chance);
    },
    act(state, action, row, { id }) {
      if (action.a === 'coin') {
        const isThere = state.coins.some(coin => coin.id === action.id);
        if (!isThere || state.taken[action.id] || row.out) return;
        state.taken[action.id] = id;
        row.coins++;
        return;
      }
      if (row.out || row.fin) return;
      if (action.a === 'out') {
        Object.assign(row, { out: true, rounds: Math.max(0, state.k - 1) });
        state.log = `${row.name} упал(а) на подушки!`;
      } else if (colorLevel(state).mode === 'run') {
        row.win = true;
        reachCup(state, id);
        state.log = `🏆 ${row.name} добежал(а) до кубка! Место ${row.place}`;
      }
    },
  },
);

import { decimal, flag, listOf, oneOf, orElse, whole } from '../../../common/readers';
import { gameRules } from '../../minigames/rules';
import { type Lane, ROWS, TILES, type Tile } from './layout';

/** How a broken tile is told: its row and lane. */
export const tileName = ({ r, s }: Tile): string => `${r},${s}`;

const lane = oneOf<Lane>([0, 1]);

/** Everybody crosses the same hidden way, and what one breaks is broken for all. */
export const BRIDGE = gameRules(
  {
    state: {
      /** The lane that holds, for each row. */
      safe: orElse(listOf(lane, ROWS), []),
      broken: orElse(listOf(oneOf(TILES.map(tileName)), TILES.length), []),
    },
    row: {
      done: orElse(flag, false),
      /** Seconds. */
      time: orElse(decimal(0), 0),
      hints: orElse(whole(0), 0),
      falls: orElse(whole(0), 0),
    },
    actions: {
      break: { r: oneOf(TILES.map(({ r }) => r)), s: lane },
      hint: {},
      finish: { time: decimal(0), hints: whole(0, ROWS) },
    },
  },
  {
    time: () => 240,
    start(state, _players, chance) {
      state.safe = Array.from({ length: ROWS }, () => (chance() < 0.5 ? 0 : 1));
    },
    act(state, action, row) {
      if (action.a === 'break') {
        row.falls++;
        const name = tileName(action);
        if (state.broken.includes(name)) return;
        state.broken.push(name);
        state.log = `${row.name} провалился(-ась) на ${action.r + 1}-м ряду!`;
      } else if (row.done) {
        return;
      } else if (action.a === 'hint') {
        row.hints++;
      } else {
        Object.assign(row, { done: true, time: action.time, hints: action.hints });
        state.log = `${row.name} перешёл(-ла) мост!`;
      }
    },
    isDone: rows => rows.every(({ done }) => done),
  },
);

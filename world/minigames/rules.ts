import { clamp } from '../../common/numbers';
import {
  type Fields,
  oneOf,
  orElse,
  type Reader,
  type ReadFields,
  recordOf,
  whole,
} from '../../common/readers';
import type { Player, Players, Rules } from '../net/round';
import { type AnyState, type GameState, type Score, scoreReader, stateReader } from './state';

type Chance = () => number;
type Actions = Readonly<Record<string, Fields>>;

/** What a child can do: `a` names it, the rest is as its readers have it. */
export type ActionOf<A extends Actions> = { [a in keyof A]: { a: a } & ReadFields<A[a]> }[keyof A];

/** What the frame needs beside the rules of any shared round. */
export interface SharedRules<State extends AnyState, Action> extends Rules<State, Action> {
  /** Seconds that play lasts at most. */
  time(state: State): number;
}

/**
 * What one game tells beside the usual. The readers name the fields, let in what others send, and make the first values
 * out of nothing, so each of `state` and `row` needs one (`orElse`).
 */
interface OwnFields<Own extends Fields, Row extends Fields, A extends Actions> {
  /** In the shared state, and in each player's row of it. */
  state: Own;
  row: Row;
  actions: A;
}

/** What one game adds to the rules that all share. */
interface OwnRules<Own extends Fields, Row extends Fields, A extends Actions> {
  /** Seconds that play lasts at most. */
  time(state: GameState<ReadFields<Own>, ReadFields<Row>>): number;
  /** 3 if not given. */
  mostLevel?: number;
  isLocked?(level: number): boolean;
  /** A new round counts down: its layout, teams, bots. */
  start?(state: GameState<ReadFields<Own>, ReadFields<Row>>, players: Players, chance: Chance): void;
  /** Somebody does something during play. */
  act(
    state: GameState<ReadFields<Own>, ReadFields<Row>>,
    action: ActionOf<A>,
    row: Score<ReadFields<Row>>,
    player: Player,
  ): void;
  /** During play. It may end the round. */
  tick?(
    state: GameState<ReadFields<Own>, ReadFields<Row>>,
    dt: number,
    players: Players,
    chance: Chance,
  ): void;
  /** The round ends before its time. Asked with the rows of those who are here, at least one. */
  isDone?(
    rows: readonly Score<ReadFields<Row>>[],
    state: GameState<ReadFields<Own>, ReadFields<Row>>,
  ): boolean;
}

const COUNTDOWN = 3;

/**
 * Seconds of play in games that end by their own rules alone: nobody sees this clock, and it never runs out. The numbers
 * differ for no reason, but pages of other versions know them so.
 */
export const ENDLESS = { hide: 999, color: 999, td: 9999, school: 99_999, chase: 99_999 } as const;

export const isEndless = (seconds: number): boolean => Object.values<number>(ENDLESS).includes(seconds);

/** What can be done in every game. `paid`: the child has its prize for that round, and the next one may be on. */
const USUAL = { lvl: { lvl: orElse(whole(), 1) }, start: {}, paid: { round: whole(1) } };
type UsualAction = { a: 'lvl'; lvl: number } | { a: 'start' } | { a: 'paid'; round: number };

/** Lobby, countdown, play and results are the same in all games; the rest is the game's own. */
export function gameRules<Own extends Fields, Row extends Fields, A extends Actions>(
  fields: OwnFields<Own, Row, A>,
  own: OwnRules<Own, Row, A>,
): SharedRules<GameState<ReadFields<Own>, ReadFields<Row>>, ActionOf<A> | UsualAction> {
  type State = GameState<ReadFields<Own>, ReadFields<Row>>;
  const readState = stateReader(fields.state, fields.row);
  const readRow = scoreReader(fields.row);
  const fresh = () => readState({ phase: 'lobby', t: 0, lvl: 1, round: 0 }) as State;

  function rowOf({ score }: State, { id, name, hero }: Player): Score<ReadFields<Row>> {
    score[id] ??= structuredClone(readRow({ name, hero })) as Score<ReadFields<Row>>;
    return score[id];
  }

  function start({ lvl, round, score }: State, players: Players, chance: Chance): State {
    const state: State = { ...fresh(), lvl, round: round + 1, phase: 'ready', t: COUNTDOWN };
    for (const player of players) {
      const { name, hero } = score[player.id] ?? player;
      rowOf(state, { id: player.id, name, hero });
    }
    own.start?.(state, players, chance);
    return state;
  }

  function choose(state: State, wanted: number): void {
    const level = clamp(wanted, 1, own.mostLevel ?? 3);
    if (!own.isLocked?.(level)) state.lvl = level;
  }

  function play(state: State, dt: number, players: Players, chance: Chance): void {
    own.tick?.(state, dt, players, chance);
    if (state.phase !== 'play') return;
    const rows = players.map(({ id }) => state.score[id]).filter(row => row !== undefined);
    if (state.t <= 0) Object.assign(state, { phase: 'over', log: 'Время вышло!' });
    else if (rows.length > 0 && own.isDone?.(rows, state)) state.phase = 'over';
  }

  return {
    fresh,
    readState,
    readAction: actionReader({ ...fields.actions, ...USUAL }) as Reader<ActionOf<A> | UsualAction>,
    isRunning,
    time: own.time,
    apply(state, action, player, players, chance) {
      if (!Object.hasOwn(USUAL, action.a)) {
        if (state.phase === 'play') own.act(state, action as ActionOf<A>, rowOf(state, player), player);
        return state;
      }
      const wish = action as UsualAction;
      if (wish.a === 'paid') {
        const row = state.score[player.id];
        if (row && wish.round === state.round) row.paid = true;
        return state;
      }
      if (isRunning(state)) return state;
      if (wish.a === 'start') return start(state, players, chance);
      choose(state, wish.lvl);
      return state;
    },
    tick(state, dt, players, chance) {
      if (state.phase === 'lobby') for (const player of players) rowOf(state, player);
      if (!isRunning(state)) return state;
      state.t = Math.max(0, state.t - dt);
      if (state.phase === 'play') play(state, dt, players, chance);
      else if (state.t === 0) Object.assign(state, { phase: 'play', t: own.time(state), log: 'Старт!' });
      return state;
    },
  };
}

const isRunning = ({ phase }: AnyState) => phase === 'ready' || phase === 'play';

/** The door for what other players do. */
export function actionReader<A extends Actions>(actions: A): Reader<ActionOf<A>> {
  const readers = new Map(
    Object.entries(actions).map(([a, fields]) => [a, recordOf({ a: oneOf([a]), ...fields })]),
  );
  return value =>
    readers.get(String((value as { a?: unknown } | null)?.a))?.(value) as ActionOf<A> | undefined;
}

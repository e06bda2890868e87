import type { Players } from '../../net/round';
import { colorLevel } from './levels';
import type { ColorRow, ColorState } from './state';
import { makeTask } from './tasks';

export type Chance = () => number;

const SEEDS = 1_000_000;

export const below = (count: number, chance: Chance): number => Math.floor(chance() * count);

/** New tiles and a new task. */
export function beginRound(state: ColorState, chance: Chance): void {
  const level = colorLevel(state);
  state.k++;
  state.sub = 'show';
  state.seed = 1 + below(SEEDS, chance);
  state.target = below(level.cols, chance);
  Object.assign(state, makeTask(level, state.k, state.target, chance));
  state.t2 = state.tt;
}

/** The time is up: all tiles but those of the colour are gone for so many seconds. */
export function dropTiles(state: ColorState, seconds: number): void {
  state.sub = 'drop';
  state.t2 = seconds;
}

/** The rows of the children who are here. Whoever came during the game has none until its first action. */
export const rowsOf = ({ score }: ColorState, players: Players): ColorRow[] =>
  players.map(({ id }) => score[id]).filter(row => row !== undefined);

export const namesOf = (rows: readonly ColorRow[]): string => rows.map(({ name }) => name).join(', ');

export function end(state: ColorState, log: string): void {
  Object.assign(state, { phase: 'over', log });
}

import type { SoundName } from '../core/recipes';
import type { Best } from './best';
import type { Sum } from './sums';

/** The canvas of every game, in its own pixels. */
export const WIDTH = 480;
export const HEIGHT = 360;

/** Seconds to look around before a game begins to move by itself. The first move of the child begins it at once. */
export const READY = 2;

/** What a game is given to play with; its rules know no page, clock or chance besides. */
export interface Play {
  random(): number;
  /** A sum that fits the child. */
  ask(): Sum;
  /** Is the key held down now? */
  held(code: string): boolean;
  sound(name: SoundName, pitch?: number): void;
  /** Sparks at a point, and a word that rises from it. */
  burst(x: number, y: number, color: string, word?: string): void;
  /** Ends the game. Only the first call counts. */
  finish(win: boolean, info: string): void;
}

/** The rules of a game. They change the state that they are given, and nothing else. */
export interface Rules<State> {
  fresh(play: Play): State;
  /** One line above the canvas. */
  status(state: State): string;
  /** A fresh press. What is held down is asked of `Play`. */
  key?(state: State, code: string, play: Play): void;
  click?(state: State, x: number, y: number, play: Play): void;
  /** `dt` is at most 0.05 seconds. */
  step?(state: State, dt: number, play: Play): void;
  /** What an ended game is worth among the child's results. */
  best(state: State, seconds: number): Best;
}

export type Draw<State> = (g: CanvasRenderingContext2D, state: State) => void;

/** One game from its start to its end, as the arcade runs it. */
export interface ArcadeGame {
  /** Some games are played by taps alone. */
  hasKeys: boolean;
  status(): string;
  key(code: string): void;
  click(x: number, y: number): void;
  step(dt: number): void;
  draw(g: CanvasRenderingContext2D): void;
  best(seconds: number): Best;
}

/** Puts rules and picture together. Each call of the result begins a game of its own. */
export const game =
  <State>(rules: Rules<State>, draw: Draw<State>) =>
  (play: Play): ArcadeGame => {
    const state = rules.fresh(play);
    return {
      hasKeys: rules.key !== undefined,
      status: () => rules.status(state),
      key: code => rules.key?.(state, code, play),
      click: (x, y) => rules.click?.(state, x, y, play),
      step: dt => rules.step?.(state, dt, play),
      draw: g => draw(g, state),
      best: seconds => rules.best(state, seconds),
    };
  };

export const hearts = (lives: number): string => '❤️'.repeat(lives);

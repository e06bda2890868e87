import type { Markup } from '../../common/html';
import { worldClock } from '../core/clock';
import type { Place } from '../core/place';
import type { Point } from '../core/world_record';
import { Round } from '../net/round';
import type { SharedRules } from './rules';
import type { AnyState } from './state';

/** The round of the visited game: what its scene reads, and the way to tell what the own child does (`send`). */
export class GameRound<State extends AnyState = AnyState, Action = unknown> extends Round<State, Action> {
  #began = 0;

  constructor(override readonly rules: SharedRules<State, Action>) {
    super(rules);
  }

  /** The own child's row; none for whoever came during the round and has done nothing yet. */
  get mine(): State['score'][string] | undefined {
    return this.state.score[this.me.id] as State['score'][string] | undefined;
  }

  /** The own child chooses the next round and begins it. */
  get decides(): boolean {
    return this.isAuthority;
  }

  get isOn(): boolean {
    return this.state.phase === 'play';
  }

  /** Seconds since play began, by the own clock: that of the host comes only now and then. */
  get elapsed(): number {
    return worldClock - this.#began;
  }

  /** Play was first seen now. For whoever comes in the middle it began earlier. */
  startClock(): void {
    const { rules, state } = this;
    this.#began = worldClock - Math.max(0, rules.time(state) - state.t);
  }
}

/** What the own child gets for a round. Without medals, time and win the main page is told nothing. */
export interface Reward {
  /** Medals. The main page pays 15 at most where the game has no row of its own in its `rewards.ts`. */
  n: number;
  text?: string;
  /** Seconds, where the fastest is kept; `lvl` where each level has a best time of its own. */
  time?: number;
  lvl?: number;
  win?: boolean;
  /** Living players, where the main page counts them. */
  real?: number;
}

/** One line of choices in the lobby. */
export interface LevelRow {
  title?: string;
  levels: readonly { lvl: number; label: string; on?: boolean; locked?: boolean }[];
  note?: string;
}

export interface OwnButton {
  label: string;
  go(): void;
}

/**
 * The name, two things to tell of the player, and its id: the child finds its own row marked. `place` where rows before it
 * are left out.
 */
export type ResultRow = [name: string, first: string, second: string, id?: string, place?: number];

/**
 * A game with rounds, as its place.ts gives it to `gamePlace`, which adds lobby, countdown, results and prizes. It is a
 * `Place` with more members, which read the round from the game's `GameRound`. The own child has no row (`mine`) until
 * the first state has come, or when it came during play and has done nothing yet.
 */
export interface MiniGame extends Omit<Place, 'fall' | 'isGame' | 'clip'> {
  /** What there is to do, in one sentence beside the game's picture. Those who start at once see no more. */
  goal?: string;
  /** What the lobby tells of it. */
  help: Markup;
  /** On the button that starts it, if not the usual. */
  startText?(): string;
  levels?(): readonly LevelRow[];
  /** Where the camera stands when a round begins, around the hero, who shows it its back. Radians. */
  yaw?: number;
  /** A new round counts down: puts the hero at the start and forgets the last one. Latecomers miss it. */
  reset(): void;
  /** Play is on and its countdown was missed: forgets the last round, which may have had the same number. */
  joinLate?(): void;
  /** What the child sees of its own game all the time. */
  hud?(): Markup;
  /** Where a fallen hero comes back, if not at the start of the zone, and what it is told. */
  fall?(): Point | null;
  fallText?: string;
  /** Nobody's round goes on while the page that decides is paused. */
  waitsInPause?: true;
  /** The own child has come to its end, though others still play. */
  isOver?(): boolean;
  /** Best first: the first has a gold medal. */
  results(): ResultRow[];
  /** Only asked when the own child has a row. */
  reward(): Reward;
  /** The heading of the results, if not the last thing that happened. */
  overTitle?(): string;
  /** In the place of "Играть ещё раз". */
  overButtons?(): readonly OwnButton[];
  /** What those read in their place who cannot start the next round now. */
  overWait?(): string;
}

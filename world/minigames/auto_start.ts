import type { AutoPlay } from '../../common/messages/visit';
import { asksToTurn } from '../core/turn_note';
import type { GameRound } from './game';

/** Seconds in the lobby after which those who are there begin. */
const PATIENCE = 7;

/** Starts the first round by itself, for players who chose level and company before they came. */
export class AutoStart {
  wish: AutoPlay | null = null;
  #waited = 0;

  constructor(readonly game: GameRound) {}

  tick(dt: number): void {
    const { game } = this;
    if (!this.wish || !game.decides || game.state.phase !== 'lobby') return;
    const { lvl, n } = this.wish;
    if (n <= 1 && asksToTurn()) return;
    this.#waited += dt;
    if (game.players.length < n && this.#waited <= PATIENCE) return;
    game.state.lvl = lvl || game.state.lvl;
    game.send({ a: 'start' });
  }
}

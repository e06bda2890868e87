import { showMsg } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { sparkBurst } from '../../../drawing/sparks';
import { setEntryCells, setExitCells } from '../doors';
import { game, ownPlayer } from '../game';
import { schoolLevel } from '../levels';
import type { SchoolState } from '../state';
import { forThisDevice } from './controls';
import { raiseKey } from './finds';

/** What the page has shown so far. */
const shown = { round: -1, isOpen: false, fx: 0, log: '' };

/** Doors, sounds and sparks follow the round on every page. */
export function tellChanges(): void {
  const { state } = game;
  const { phase, round, open, fx } = state;
  if (phase !== 'lobby' && round !== shown.round) {
    Object.assign(shown, { round, isOpen: false, fx: fx.n });
    setExitCells(false);
    setEntryCells(schoolLevel(state).yard === true);
  }
  if (phase !== 'lobby' && open !== shown.isOpen) {
    shown.isOpen = open;
    setExitCells(open);
  }
  if (fx.n !== shown.fx) {
    shown.fx = fx.n;
    if (fx.k) EFFECTS[fx.k](fx);
  }
}

/** What has been told so far is no news: to whoever comes late, or has read something better in this frame. */
export function skipLog(): void {
  shown.log = game.state.log;
}

/** The news of a child who plays alone speak to it, not to those who look on. */
export const areNewsForMe = (): boolean => game.state.n > 1 || ownPlayer() !== undefined;

/** Comes last in a frame: a key that was found in a locker matters more than the locker. */
export function tellLog(): void {
  const { phase, log } = game.state;
  if (log === shown.log) return;
  skipLog();
  if (phase === 'play' && log && areNewsForMe()) showMsg(forThisDevice(log), 4);
}

type Effect = SchoolState['fx'];

const sparks = ({ x, z }: Effect, y: number, color: string) => sparkBurst({ x, y, z }, color);

const EFFECTS: Record<NonNullable<Effect['k']>, (fx: Effect) => void> = {
  key(fx) {
    sfx('coin');
    sparks(fx, 1.6, '#FFC93C');
    raiseKey(fx);
  },
  ok(fx) {
    sfx('coin');
    sparks(fx, 2, '#7CFF9B');
  },
  coin: () => sfx('coin'),
  slip(fx) {
    sfx('good');
    sparks(fx, 1.2, '#FFE14D');
  },
  jump: () => sfx('portal'),
};

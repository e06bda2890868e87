import { showMsg } from '../../../core/hud';
import { sfx } from '../../../core/sfx';
import { sparkBurst } from '../../../drawing/sparks';
import { setEntryCells, setExitCells } from '../doors';
import { game } from '../game';
import { schoolLevel } from '../levels';
import type { SchoolState } from '../state';
import { raiseKey } from './finds';
import { isCutOff } from './hud';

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

let own = '';

/** What concerns this child alone counts more than the news for all. */
export function tellOwn(text: string): void {
  own = text;
}

/** Comes last in a frame: a key that was found in a locker matters more than the locker. */
export function tellLog(): void {
  const { phase, log } = game.state;
  const isNews = log !== shown.log && !(isCutOff() && log.startsWith('⏳'));
  shown.log = log;
  const text = own || (isNews ? log : '');
  own = '';
  if (phase === 'play' && text) showMsg(text, 4);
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

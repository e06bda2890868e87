import { setActHint } from '../core/hud';
import { actTarget, setAct } from './actions';

/** Crystals, portals, the chest, and the one thing that E would do now. */
export function findTarget(_dt: number): void {
  setAct(null);
  setActHint(actTarget ? ((actTarget as { text?: string }).text ?? '') : '');
}

import { postToParent } from '../core/parent';
import { paused } from '../core/pause';

/** What E would do now; the frame update chooses it anew each time. */
export interface ActTarget {
  kind: string;
  text?: string;
}

export let actTarget: ActTarget | null = null;

export function setAct(target: ActTarget | null): void {
  actTarget = target;
}

/** Does what the hint promises: E, the action button, or the frame update by itself. */
export function act(): void {
  if (paused || !actTarget) return;
}

/** Escape and the exit button. */
export function leaveZone(): void {
  postToParent({ t: 'exit' });
}

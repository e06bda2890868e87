import { paused } from './pause';

/** Something that E would do now: its hint promises it, `act` does it. */
export interface Target {
  /** What it is, for whoever drives the world by program. */
  kind: string;
  /** Which of its kind, where there are several. */
  id?: string;
  text: string;
  act(): void;
}

/** Chosen anew in every frame. */
export let actTarget: Target | null = null;

export function setAct(target: Target | null): void {
  actTarget = target;
}

/** E or the action button. */
export function act(): void {
  if (!paused) actTarget?.act();
}

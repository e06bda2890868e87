import { API } from '../core/host';

/** Names the window of the browser in which the 3D world was opened last. */
const KEY = 'lorvi-world-window';
const OWN = String(Math.random());

export function worldIsHere(): void {
  try {
    localStorage.setItem(KEY, OWN);
  } catch {
    // Then the other windows keep what they show.
  }
}

/** Has the child been in the world of another window since? With the host program that may be another child. */
export function wasElsewhere(): boolean {
  if (API) return false;
  try {
    return (localStorage.getItem(KEY) ?? OWN) !== OWN;
  } catch {
    return false;
  }
}

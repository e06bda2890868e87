import { parentWin } from '../core/parent';
import { setPaused } from '../core/pause';

/** The one listener for the main page. */
export function listenToParent(): void {
  addEventListener('message', ({ source, data }) => {
    if (!parentWin || source !== parentWin || data?.from !== 'game') return;
    if (data.t === 'init') setPaused(false);
  });
}

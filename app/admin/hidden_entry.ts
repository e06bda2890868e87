import { go } from '../core/router';

const TAPS = 7;
const WITHIN = 4000;

let adminTaps: number[] = [];

/** Quick taps on the version in the parents' area open the owner's console. Nothing else leads there. */
export function watchVersionLabel(): void {
  document.addEventListener('click', ({ target }) => {
    if (!(target as Element).closest('.verlbl')) return;
    const now = Date.now();
    adminTaps = [...adminTaps.filter(time => now - time < WITHIN), now];
    if (adminTaps.length < TAPS) return;
    adminTaps = [];
    go('admin');
  });
}

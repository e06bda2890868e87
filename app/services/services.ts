import { tempSweep } from '../core/loans';
import { cloudCardChange, cloudCardClick } from './cloud_card';
import { cloudSave } from './cloud_save';
import { showGiftInbox } from './gift_inbox';
import { cloudChkChange, cloudSync, syncAtHome } from './player_sync';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Runs something when the page is so old, in ms. */
const at = (age: number, run: () => void) => setTimeout(run, Math.max(0, age - performance.now()));

/** Runs something again and again, counted from the page's start. */
const every = (period: number, run: () => void) =>
  at(period, () => {
    run();
    setInterval(run, period);
  });

/** Starts what the game does with its server on its own. */
export function startServices(): void {
  at(1.5 * SECOND, tempSweep);
  every(MINUTE, tempSweep);
  at(15 * SECOND, () => void cloudSave());
  every(MINUTE, () => void cloudSave());
  every(2 * MINUTE, () => void cloudSync());
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) void cloudSave();
  });
  document.addEventListener('click', cloudCardClick);
  document.addEventListener('change', cloudCardChange);
  document.addEventListener('change', cloudChkChange);
}

/** What waits for a child who comes home. */
export function welcomeHome(): void {
  setTimeout(showGiftInbox, 500);
  setTimeout(syncAtHome, 900);
}

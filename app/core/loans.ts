/*
 * Ends loans by comparing their end times with the clock. Each sweep changes S and tells whether
 * it did, and one save covers both.
 */
import { frameOn, lasts } from './frames';
import { S, save } from './profile';
import { toast } from './toast';

/** Takes back lent companions and portrait frames whose time has run out. */
export function tempSweep(): void {
  if (!S.hero && !S.name) return;
  // Both sweeps run before the test, so a change in the first can't skip the second.
  const companions = sweepCompanions();
  const frames = sweepFrames();
  if (companions || frames) save();
}

function sweepCompanions(): boolean {
  const loans = Object.entries(S.tempComp ?? {});
  const running = loans.filter(([, { u }]) => u > Date.now());
  const owned = new Set(S.compsOwned);
  // Counted before running loans are added, so a borrowed companion missing from the owned ones
  // also counts as a change.
  const before = owned.size;
  for (const [id] of running) owned.add(id);
  const ended = loans.filter(loan => !running.includes(loan));
  for (const [id, { had }] of ended) {
    // A companion owned before the loan stays.
    if (had) continue;
    owned.delete(id);
    if (S.companion !== id) continue;
    S.companion = null;
    toast('⏳ Время спутника закончилось');
  }
  if (!ended.length && owned.size === before) return false;
  S.compsOwned = [...owned];
  S.tempComp = Object.fromEntries(running);
  return true;
}

function sweepFrames(): boolean {
  const left = S.frames?.filter(({ until }) => lasts(until));
  const dropped = left?.length !== S.frames?.length;
  if (dropped) S.frames = left;
  const takenOff = Boolean(S.frame) && !frameOn();
  if (takenOff) S.frame = '';
  return dropped || takenOff;
}

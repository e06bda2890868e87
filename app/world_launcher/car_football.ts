/*
 * Keeps the child's car, choices and match counts in the profile and pays for matches and the
 * driving school. cbInfo gives the record with its gaps filled, without storing it; the handlers
 * lay their changes over that, store the result and save.
 */
import type { WorldHandlers, WorldMessage } from '../../common/messages/messages';
import type { CarFootball } from '../../common/messages/sports';
import { clamp } from '../../common/numbers';
import { medalsW } from '../../common/plural';
import { S, save } from '../core/profile';
import { pay } from './rewards';

const WIN_MEDALS = [20, 30, 45] as const;
const GOALS_PAID = 5;

/** All that is known of the child's car and matches. It changes nothing. */
export function cbInfo(): CarFootball {
  const { car, col, trail, lvl, mode, wins, goals, tut } = S.cb ?? {};
  return {
    car: car ?? 'buggy',
    col: col ?? '#E0503C',
    trail: trail ?? 'fire',
    lvl: lvl ?? 2,
    mode: mode ?? 2,
    wins: wins ?? 0,
    goals: goals ?? 0,
    tut: tut ?? 0,
  };
}

/** The driving school pays once in a life. */
function cbTut(): void {
  const record = cbInfo();
  if (record.tut) return;
  // Marked as done together with the payment, so a second report returns above.
  S.cb = { ...S.cb, ...record, tut: 1 };
  pay('drivingSchool');
  save();
}

function cbResult({ win, goals: told, me, op, lvl }: WorldMessage<'cbResult'>): void {
  const record = cbInfo();
  // A negative count is taken as none. All goals go into the record, though only the first five
  // are paid.
  const goals = Math.max(0, told);
  const isWon = win === 1;
  S.cb = { ...S.cb, ...record, goals: record.goals + goals, wins: record.wins + Number(isWon) };
  // An unknown strength of 0 counts as 2 and pays 30; 7 is held at 3 and pays 45.
  const won = WIN_MEDALS[clamp(lvl || 2, 1, 3) - 1]!;
  const n = (isWon ? won : win === 0.5 ? 8 : 5) + 3 * Math.min(GOALS_PAID, goals);
  pay('carball', { n, text: medals => `⚽ Матч ${me}:${op} — +${medalsW(medals)}` });
  save();
}

/** What the pitch and its garage report. */
export const CAR_FOOTBALL_NEWS = {
  cbSave({ cb }) {
    // The order matters: starting values fill gaps, and what the garage sends comes last and wins.
    // Fields it leaves out stay as they were.
    S.cb = { ...S.cb, ...cbInfo(), ...cb };
    save();
  },
  cbResult,
  cbTut,
} satisfies Partial<WorldHandlers>;

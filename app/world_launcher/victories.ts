import type { WorldMessage } from '../../common/messages/messages';
import { medalsW } from '../../common/plural';
import { giveTrophy } from '../core/artifacts';
import { S, save } from '../core/profile';
import { toast } from '../core/toast';
import { chaseWinLevel } from './chase_skills';
import { paidToday } from './day_records';
import { recordWin } from './online_wins';
import { pay } from './rewards';
import { tourSend } from './tournament';

/** What is won in the world's fights and games. */

const CHASE_DAY_MAX = 5;

export function winBoss({ n, id }: WorldMessage<'bossWin'>): void {
  const paid = pay('boss', { n, of: id, text: medals => `👹 Босс побеждён! +${medalsW(medals)}` });
  if (paid > 0 && Math.random() < 0.5) giveTrophy('boss');
}

export function winCamp({ n }: WorldMessage<'campWin'>): void {
  pay('camp', { n: n === 150 ? n : 30, text: medals => `Победа у костра! +${medalsW(medals)}` });
}

export function endGame({ g, n, text, time, lvl, win, real, online }: WorldMessage<'mgWin'>): void {
  if (win && lvl > 0) unlockNext(g, lvl);
  if (win && online && (g !== 'chase' || real >= 2)) {
    recordWin(g);
    if (g === 'chase') chaseWinLevel();
  }
  if (n > 0 && (g !== 'chase' || chasePrize()))
    pay(g === 'chase' || g === 'school' ? g : 'game', {
      n,
      of: g,
      text: medals => text ?? `+${medalsW(medals)}`,
    });
  if (time > 0) {
    keepBest(lvl > 0 ? `${g}-${lvl}` : g, time);
    tourSend(g, lvl, time);
  }
  save();
}

/** The day's prizes of the chase are counted even when the same win is reported twice. */
function chasePrize(): boolean {
  const day = paidToday('chaseDay');
  if (day.n >= CHASE_DAY_MAX) {
    toast(`На сегодня призы Погони закончились (${CHASE_DAY_MAX} побед в день) — приходи завтра!`);
    return false;
  }
  day.n += 1;
  return true;
}

const LEVELS = 5;

function unlockNext(game: string, level: number): void {
  const next = (current: number, won: number) => Math.max(current, Math.min(LEVELS, won + 1));
  if (game === 'school') S.school = { max: next(S.school?.max ?? 1, level) };
  if (game !== 'color') return;
  const { a, r } = S.color ?? { a: 1, r: 1 };
  // Levels 6 to 10 are the second track.
  S.color = level <= LEVELS ? { a: next(a, level), r } : { a, r: next(r, level - LEVELS) };
}

export function keepBest(game: string, time: number): void {
  const best = new Map(Object.entries(S.mgBest ?? {}));
  if (time < (best.get(game) ?? Number.POSITIVE_INFINITY))
    S.mgBest = Object.fromEntries(best.set(game, time));
}

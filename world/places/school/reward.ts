/*
 * Lists the levels for the menu and turns a finished round into medals and a line of news. Both
 * parts share unlockedLevel: the list locks whatever lies above it, and a won round raises it.
 */
import { medalsW, pl } from '../../../common/plural';
import type { LevelRow, Reward } from '../../minigames/game';
import { SCHOOL_LEVELS, schoolLevel } from './levels';
import type { SchoolState } from './state';

/** The highest level that this child may choose. It only grows. */
export let unlockedLevel = 1;

export function unlock(level: number): void {
  // A level past the last counts as the last, and a lower one changes nothing: after 3, unlock(2)
  // leaves 3.
  unlockedLevel = Math.max(unlockedLevel, Math.min(SCHOOL_LEVELS.length, level));
}

export const keysW = (n: number): string => `${n} ${pl(n, 'ключ', 'ключа', 'ключей')}`;

export function schoolLevels({ lvl }: Pick<SchoolState, 'lvl'>): LevelRow[] {
  const levels = SCHOOL_LEVELS.map(({ ic, name, keys, medals }, i) => ({
    lvl: i + 1,
    label: `${ic} ${name} · ${keysW(keys)} · ${medals[2]} 🏅`,
    on: lvl === i + 1,
    locked: i + 1 > unlockedLevel,
  }));
  return [{ levels }];
}

/** Opens the next level too, so it is asked once for each round. */
export function schoolReward(state: SchoolState): Reward {
  const { won, nk, lvl, stars } = state;
  if (!won) return nk > 0 ? { n: 2, text: `Ключей найдено: ${nk}. +${medalsW(2)}` } : { n: 0 };
  const n = schoolLevel(state).medals[stars - 1]!;
  // Must be worked out before unlock raises the limit. On level 1 with 1 unlocked it is true;
  // after unlock(2) the test 1 >= 2 would fail, and the news would be lost.
  const isNext = lvl < SCHOOL_LEVELS.length && lvl >= unlockedLevel;
  unlock(lvl + 1);
  const news = isNext ? ` · открыт уровень ${lvl + 1}!` : '';
  const text = `Побег из школы, уровень ${lvl}! ${'⭐'.repeat(stars)} +${medalsW(n)}${news}`;
  return { n, text, win: true, lvl };
}

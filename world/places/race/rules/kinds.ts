import type { RaceKind } from '../../../../common/goods/race_cars';

interface KindFacts {
  title: string;
  /** Top speed without a car's own, acceleration and turning: metres, seconds and radians. */
  v: number;
  acc: number;
  turn: number;
  set: 'land' | 'wake';
}

export const RACE_KINDS: Record<RaceKind, KindFacts> = {
  scoot: { title: '🛴 Гонки на самокатах', v: 11, acc: 8, turn: 2.7, set: 'land' },
  kart: { title: '🏎️ Картинг', v: 15, acc: 10, turn: 2.3, set: 'land' },
  wake: { title: '🏄 Вейкборд', v: 13, acc: 8, turn: 2.1, set: 'wake' },
};

export const LAPS = 3;
/** Places on a grid; bots take those that no child has. */
export const RACE_GRID = 6;

/** How far behind the line place `i` of the grid is, and how far to the right. */
export function gridPlace(i: number): { behind: number; off: number } {
  return { behind: 3 + 3.6 * Math.floor(i / 2), off: i % 2 === 1 ? 3.4 : -3.4 };
}

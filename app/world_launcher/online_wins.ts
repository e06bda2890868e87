import { S } from '../core/profile';

/** Places whose online wins the ratings count. */
export const WIN_LOC = ['chase', 'race', 'snowball', 'hide', 'color', 'td'] as const;

export function recordWin(place: string): void {
  if (WIN_LOC.some(each => each === place)) S.wins = { ...S.wins, [place]: (S.wins?.[place] ?? 0) + 1 };
}

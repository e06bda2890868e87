import { S } from '../core/profile';

/** Places whose online wins the ratings count. */
const WIN_LOC: readonly string[] = ['chase', 'race', 'snowball', 'hide', 'color', 'td'];

export function recordWin(place: string): void {
  if (WIN_LOC.includes(place)) S.wins = { ...S.wins, [place]: (S.wins?.[place] ?? 0) + 1 };
}

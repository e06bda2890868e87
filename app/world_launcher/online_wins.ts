/*
 * Adds one to the profile's wins at a place listed in `WIN_LOC`.
 */
import { WIN_LOC } from '../../common/zones';
import { S } from '../core/profile';

export function recordWin(place: string): void {
  if (WIN_LOC.some(each => each === place)) S.wins = { ...S.wins, [place]: (S.wins?.[place] ?? 0) + 1 };
}

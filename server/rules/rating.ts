import { WIN_LOC } from '../../common/zones';
import type { Game } from '../game';
import { ALWAYS, type Board, ranking } from './scores';
import { weekOf } from './week';

const ALL_TIME = ['total', 'speed', 'spent', 'wins', ...WIN_LOC.map(place => `w_${place}` as const)] as const;
export const RATING_TABS = ['week', ...ALL_TIME] as const;
type RatingTab = (typeof RATING_TABS)[number];

export function rating(game: Game, tab: RatingTab, key: string) {
  const board: Board =
    tab === 'week' ? { week: weekOf(game.now()), board: 'stars' } : { week: ALWAYS, board: tab };
  const { top, mine, total } = ranking(
    game,
    { ...board, lowestFirst: tab === 'speed', listedOnly: true },
    100,
    key,
  );
  return {
    my: mine && { rank: mine.rank, v: mine.value },
    total,
    top: top.map(({ player, name, hero, frame, value }) => ({
      n: name,
      h: hero,
      f: frame,
      v: value,
      ...(player === key && { me: true }),
    })),
  };
}

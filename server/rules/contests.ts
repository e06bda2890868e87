import type { Game } from '../game';
import { findPlayer } from './players';
import { type Board, ranking, scoreOf, setScore } from './scores';
import { weekEnd, weekOf } from './week';

/** What it takes to be ranked. */
export const LEAST = { stars: 30, boss: 10 } as const;
/** Medals of the first three by stars. */
export const STAR_PRIZES = [10_000, 5000, 2500] as const;
/** Days with a flying dragon for the first three of the boss hunt. */
export const BOSS_PRIZES = [3, 2, 1] as const;

export type Contest = keyof typeof LEAST;
export const contestBoard = (week: string, contest: Contest): Board => ({
  week,
  board: contest,
  least: LEAST[contest],
});

/** Gives the hits that were counted on the shared island to their players, as far as these are known by now. */
export function countHits(game: Game, week: string): void {
  const { database } = game;
  const waiting = database.query('select device, net_id, name, hits from boss_hits where week = ?').all(week);
  if (waiting.length === 0) return;
  database.whole(() => {
    for (const { device, net_id, name, hits } of waiting) {
      const player = findPlayer(database, device as string, net_id as string, name as string);
      if (!player) continue;
      const board = contestBoard(week, 'boss');
      setScore(game, board, player, scoreOf(game, board, player) + (hits as number));
      database
        .query('delete from boss_hits where week = ? and device = ? and net_id = ?')
        .run(week, device as string, net_id as string);
    }
  });
}

/** The week's contests as the events screen shows them. */
export function events(game: Game, key: string) {
  const week = weekOf(game.now());
  countHits(game, week);
  const contest = (name: Contest) => {
    const board = contestBoard(week, name);
    const { top, mine } = ranking(game, board, 10, key);
    return {
      mine: scoreOf(game, board, key),
      my: mine && { rank: mine.rank },
      top: top.map(({ player, name, hero, frame, value }) => ({
        name,
        h: hero,
        f: frame,
        v: value,
        ...(player === key && { me: true }),
      })),
    };
  };
  return {
    prizes: STAR_PRIZES,
    bossDays: BOSS_PRIZES,
    min: LEAST,
    ends: weekEnd(week),
    stars: contest('stars'),
    boss: contest('boss'),
    hall: pastWeeks(game),
  };
}

/** The winners of the last weeks that had any, newest first. */
function pastWeeks({ database }: Game) {
  const contests = `board in ('stars', 'boss')`;
  const rows = database
    .query(`
      select week, board, name from winners
      where ${contests} and week in (select distinct week from winners where ${contests} order by week desc limit 10)
      order by week desc, place`)
    .all();
  const named = (week: unknown, contest: Contest) =>
    rows.filter(row => row.week === week && row.board === contest).map(({ name }) => ({ name }));
  return [...new Set(rows.map(row => row.week))].map(week => ({
    week,
    stars: named(week, 'stars'),
    boss: named(week, 'boss'),
  }));
}

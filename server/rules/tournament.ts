import type { Game } from '../game';
import { type Board, ranking, scoreOf, setScore } from './scores';
import { weekBefore, weekEnd, weekOf } from './week';

interface Course {
  /** An icon, one blank and the name. */
  title: string;
  /** Seconds that the course can be done in, even on wings. */
  from: number;
  below: number;
}

export const COURSES = {
  rope3: { title: '🧗 Верёвочный парк', from: 3, below: 86_400 },
  tower: { title: '🗼 Башня героев', from: 3, below: 86_400 },
  bridge: { title: '🌉 Стеклянный мост', from: 2, below: 86_400 },
  reef: { title: '🐬 Заплыв по рифу', from: 15, below: 200 },
  rings: { title: '☁️ Кольца ветра', from: 20, below: 200 },
} as const satisfies Record<string, Course>;
export type CourseId = keyof typeof COURSES;
export const COURSE_IDS = Object.keys(COURSES) as CourseId[];

const TITLES = { ...COURSES, stars: { title: '⭐ Больше всех заданий' } };
export type TournamentBoard = keyof typeof TITLES;
export const TOURNAMENT_BOARDS = Object.keys(TITLES) as TournamentBoard[];
/** Medals of the first three of each board. */
export const TOURNAMENT_PRIZES = [500, 300, 200] as const;

export const boardTitle = (board: TournamentBoard): string => TITLES[board].title;

/** The contest counts the same stars, but here the first is enough. */
export const tournamentBoard = (week: string, board: TournamentBoard): Board => ({
  week,
  board,
  lowestFirst: board !== 'stars',
});

/** Where the winners by stars are kept who had too few for the contest: they are in no hall of fame. */
export const FEW_STARS = 'few stars';

/** Keeps the player's best time of the week. It may come before the player's first sync. */
export function addTime(game: Game, player: string, course: CourseId, seconds: number): void {
  const board = tournamentBoard(weekOf(game.now()), course);
  const time = Math.max(0.01, Math.round(seconds * 100) / 100);
  const best = scoreOf(game, board, player);
  if (!best || time < best) setScore(game, board, player, time);
}

/** The tournament as the games hub shows it. */
export function tournament(game: Game, key: string) {
  const week = weekOf(game.now());
  const boards = TOURNAMENT_BOARDS.map(board => {
    const { top, mine, total } = ranking(game, tournamentBoard(week, board), 10, key);
    const rows = top.map(({ player, name, value }) => ({
      name,
      v: value,
      ...(player === key && { me: true }),
    }));
    return [board, { title: boardTitle(board), top: rows, my: mine?.rank, n: total }] as const;
  });
  const winners = game.database
    .query(
      `select place, name, replace(board, ?, 'stars') as d from winners
      where week = ? and board <> 'boss' order by d, place`,
    )
    .all(FEW_STARS, weekBefore(week))
    .map(({ place, name, d }) => ({ place, name, d }));
  return { ends: weekEnd(week), boards: Object.fromEntries(boards), last: { winners } };
}

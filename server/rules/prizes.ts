import { critterKind } from '../../common/goods/critters';
import { pl } from '../../common/plural';
import type { Game } from '../game';
import { BOSS_PRIZES, contestBoard, countHits, LEAST, STAR_PRIZES } from './contests';
import { giveFrame, giveGift } from './gifts';
import { type Board, type Place, ranking } from './scores';
import { boardTitle, FEW_STARS, TOURNAMENT_BOARDS, TOURNAMENT_PRIZES, tournamentBoard } from './tournament';
import { weekOf } from './week';

/** So many places among the first three of a contest make a legend. */
const LEGEND = 3;

/**
 * Gives the prizes of every week that is over and not yet closed: also of those that ended while the server was off.
 * A week is closed whole, prizes and all, or not at all.
 */
export function closeWeeks(game: Game): void {
  const now = weekOf(game.now());
  const over = game.database
    .query(`
      select week from scores where week > '' and week < ?
      union select week from boss_hits where week < ?
      order by week`)
    .all(now, now);
  for (const { week } of over) game.database.whole(() => closeWeek(game, week as string));
}

function closeWeek(game: Game, week: string): void {
  const { database } = game;
  const isNew = database.query('insert or ignore into closed_weeks (week) values (?)').run(week).changes > 0;
  if (isNew) {
    countHits(game, week);
    rewardStars(game, week);
    rewardBossHunters(game, week);
    for (const board of TOURNAMENT_BOARDS) rewardTournament(game, week, board);
  }
  database.query('delete from scores where week = ?').run(week);
  database.query('delete from boss_hits where week = ?').run(week);
}

const firstThree = (game: Game, board: Board) => ranking(game, board, 3).top;

function rewardStars(game: Game, week: string): void {
  for (const winner of firstThree(game, contestBoard(week, 'stars'))) {
    const { rank, player } = winner;
    const champion = critterKind(`champ${rank}`);
    giveGift(game, player, {
      medals: STAR_PRIZES[rank - 1],
      items: [['creature', champion.id, champion.n]],
      note: `${rank} место в «Неделе умников»!`,
    });
    giveFrame(game, player, 'champ', 7);
    if (rank === 1) giveFrame(game, player, 'hall', 'ever');
    enterHall(game, week, 'stars', winner);
  }
}

function rewardBossHunters(game: Game, week: string): void {
  for (const winner of firstThree(game, contestBoard(week, 'boss'))) {
    const { rank, player } = winner;
    const days = BOSS_PRIZES[rank - 1]!;
    const label = `Небесный дракончик на ${days} ${pl(days, 'день', 'дня', 'дней')}`;
    giveGift(game, player, {
      items: [['temppet', `skydragon:${days}`, label]],
      note: `${rank} место в «Охоте на боссов»!`,
    });
    giveFrame(game, player, 'boss', 7);
    enterHall(game, week, 'boss', winner);
  }
}

function rewardTournament(game: Game, week: string, board: (typeof TOURNAMENT_BOARDS)[number]): void {
  for (const winner of firstThree(game, tournamentBoard(week, board))) {
    const { rank, player } = winner;
    giveGift(game, player, {
      medals: TOURNAMENT_PRIZES[rank - 1],
      note: `${rank} место в турнире: ${boardTitle(board)}`,
    });
    if (board !== 'stars') remember(game, week, board, winner);
    // The others are in the hall already, as winners of the contest.
    else if (winner.value < LEAST.stars) remember(game, week, FEW_STARS, winner);
  }
}

function enterHall(game: Game, week: string, contest: 'stars' | 'boss', winner: Place): void {
  remember(game, week, contest, winner);
  const wins = game.database
    .query(`select count(*) as n from winners where player = ? and board in ('stars', 'boss')`)
    .get(winner.player);
  if ((wins?.n as number) >= LEGEND) giveFrame(game, winner.player, 'legend', 'ever');
}

function remember({ database }: Game, week: string, board: string, { rank, player, name }: Place): void {
  database
    .query('insert into winners (week, board, place, player, name) values (?, ?, ?, ?, ?)')
    .run(week, board, rank, player, name);
}

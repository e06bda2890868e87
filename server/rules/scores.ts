import type { Game } from '../game';

/** The week of boards that never begin anew. */
export const ALWAYS = '';

export interface Board {
  week: string;
  board: string;
  /** Times: the lowest comes first. */
  lowestFirst?: boolean;
  /** Who has less is not ranked. */
  least?: number;
  /** Leaves out who doesn't want to be in the rating. */
  listedOnly?: boolean;
}

export interface Place {
  rank: number;
  player: string;
  name: string;
  hero: string;
  frame: string;
  value: number;
}

/** Nothing is the same as zero. */
export function scoreOf({ database }: Game, { week, board }: Board, player: string): number {
  const row = database
    .query('select value from scores where week = ? and board = ? and player = ?')
    .get(week, board, player);
  return (row?.value as number | undefined) ?? 0;
}

export function setScore(
  { database, now }: Game,
  { week, board }: Board,
  player: string,
  value: number,
): void {
  if (!value) {
    database.query('delete from scores where week = ? and board = ? and player = ?').run(week, board, player);
    return;
  }
  // Of equals the one who got there first stays in front, so the time changes only with the value.
  database
    .query(`
      insert into scores (week, board, player, value, at) values (?, ?, ?, ?, ?)
      on conflict do update set value = excluded.value, at = excluded.at where value <> excluded.value`)
    .run(week, board, player, value, now());
}

/** The first places, how many are ranked, and where one player stands. Who never synced has no name and no place. */
export function ranking(
  { database }: Game,
  { week, board, lowestFirst = false, least = 0, listedOnly = false }: Board,
  most: number,
  player = '',
): { top: Place[]; mine?: Place; total: number } {
  const places = database
    .query(`
      with ranked as (
        select
          row_number() over (order by value * ?, scores.at, player) as rank,
          count(*) over () as total,
          player, value
        from scores join players on key = player
        where week = ? and board = ? and value >= ? and not hidden and listed >= ?
      )
      select ranked.*, listed, public_name, card ->> 'hero' as hero, card ->> 'fr' as frame
      from ranked join players on key = player
      where rank <= ? or player = ?
      order by rank`)
    .all(lowestFirst ? 1 : -1, week, board, least, listedOnly ? 1 : 0, most, player)
    .map(row => ({ ...(row as unknown as Place & { total: number }), name: shownName(row) }));
  return {
    top: places.filter(place => place.rank <= most),
    mine: places.find(place => place.player === player),
    total: places[0]?.total ?? 0,
  };
}

/** Who is not in the rating may win all the same, without a name. */
const shownName = (row: Readonly<Record<string, unknown>>) =>
  row.listed ? (row.public_name as string) : 'Игрок';

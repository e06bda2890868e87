import { WIN_LOC } from '../../common/zones';
import type { Game } from '../game';
import type { Card } from './card';
import { dropGifts, framesOf, waitingGifts } from './gifts';
import { takeName } from './names';
import { deviceOf } from './players';
import { canHaveStars, reachable } from './reachable';
import { ALWAYS, scoreOf, setScore } from './scores';
import { weekOf } from './week';

/** Takes in a player's card and hands back what waits for the player. */
export function syncPlayer(game: Game, key: string, { ack, ...card }: Card & { ack: readonly string[] }) {
  return game.database.whole(() => {
    const known = game.database.query('select public_name, card, seen from players where key = ?').get(key);
    const before = known && (JSON.parse(known.card as string) as Partial<Card>);
    const publicName =
      before?.name === card.name ? (known?.public_name as string) : rename(game, key, card.name);
    game.database
      .query('update players set card = ?, listed = ?, seen = ?, hidden = 0 where key = ?')
      .run(JSON.stringify(card), card.pubr, game.now(), key);
    const since = known ? (game.now() - (known.seen as number)) / 1000 : 0;
    countStars(game, key, card, since, before);
    rank(game, key, card);
    dropGifts(game, key, ack);
    return { pn: publicName, frames: framesOf(game, key), gifts: waitingGifts(game, key) };
  });
}

function rename(game: Game, key: string, wanted: string): string {
  const { name, nameKey } = takeName(game, key, wanted);
  game.database
    .query(`
      insert into players (key, device, public_name, name_key, card, listed, seen) values (?, ?, ?, ?, '{}', 0, 0)
      on conflict (key) do update set public_name = excluded.public_name, name_key = excluded.name_key`)
    .run(key, deviceOf(key), name, nameKey);
  return name;
}

/**
 * The week's stars are what the total has grown by. A restored profile brings years of stars at once: they are never
 * more than those of the last seven days. Of a new player only these are known.
 */
function countStars(
  game: Game,
  key: string,
  { ts, ws }: Card,
  secondsSince: number,
  before?: Partial<Card>,
): void {
  const board = { week: weekOf(game.now()), board: 'stars' };
  const grown = before?.ts === undefined ? ws : Math.max(0, ts - before.ts);
  const score = scoreOf(game, board, key);
  const stars = Math.min(ws, score + grown);
  if (canHaveStars(stars, score, secondsSince)) setScore(game, board, key, stars);
}

function rank(game: Game, key: string, { ts, sp, sm, wn }: Card): void {
  const set = (board: string, value: number) => setScore(game, { week: ALWAYS, board }, key, value);
  set('total', reachable('total', ts));
  set('speed', reachable('speed', sp));
  set('spent', reachable('spent', sm));
  const wins = WIN_LOC.map(place => reachable('wins', wn[place] ?? 0));
  set('wins', sum(wins));
  for (const [i, place] of WIN_LOC.entries()) set(`w_${place}`, wins[i]!);
}

const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0);

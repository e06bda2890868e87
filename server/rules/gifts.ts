import type { Game } from '../game';
import { randomId } from './codes';
import { DAY } from './week';

/** Category, id and the name that the child reads. */
export type GiftItem = [category: string, id: string, label: string];

export interface Gift {
  medals?: number;
  items?: readonly GiftItem[];
  note: string;
}

/** The page remembers the gifts it has had by their ids, so an id never comes again, not even after a lost database. */
export function giveGift(
  { database, now }: Game,
  player: string,
  { medals = 0, items = [], note }: Gift,
): void {
  database
    .query('insert into gifts (id, player, at, medals, items, note) values (?, ?, ?, ?, ?, ?)')
    .run(randomId(), player, now(), medals, JSON.stringify(items), note);
}

/** Gifts wait until the player's page has told that they arrived. */
export function waitingGifts({ database }: Game, player: string) {
  return database
    .query('select id, medals, items, note from gifts where player = ? order by at, rowid limit 50')
    .all(player)
    .map(({ id, medals, items, note }) => ({ id, medals, items: JSON.parse(items as string), note }));
}

export function dropGifts({ database }: Game, player: string, ids: readonly string[]): void {
  const drop = database.query('delete from gifts where id = ? and player = ?');
  for (const id of ids) drop.run(id, player);
}

/** A portrait frame for some days from now, or for ever. It never shortens what the player has. */
export function giveFrame(
  { database, now }: Game,
  player: string,
  frame: string,
  days: number | 'ever',
): void {
  database
    .query(`
      insert into frames (player, id, until) values (?, ?, ?)
      on conflict do update set until = iif(until = 0 or excluded.until = 0, 0, max(until, excluded.until))`)
    .run(player, frame, days === 'ever' ? 0 : now() + days * DAY);
}

export function framesOf({ database, now }: Game, player: string) {
  return database
    .query('select id, until from frames where player = ? and (until = 0 or until > ?)')
    .all(player, now())
    .map(({ id, until }) => ({ id, until }));
}

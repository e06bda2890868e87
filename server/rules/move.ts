import type { Game } from '../game';
import { deviceOf } from './players';

/**
 * Notes that a player saves into an account. Who does so for the first time has restored the progress on a new device
 * and goes on as the player that the account had before: under its name, with its places, frames and waiting gifts.
 * The old device may go on playing as a new player.
 */
export function moveIn(game: Game, account: string, player: string, netId: string): void {
  const { database } = game;
  const isAtHome = database.query('select 1 from savers where player = ? and account = ?');
  if (!isAtHome.get(player, account)) {
    const before = database.query('select player from accounts where id = ?').get(account)?.player as string;
    // The old device may hold another child's progress by now.
    if (before !== player && isAtHome.get(before, account)) move(game, before, player);
    database.query('update accounts set player = ? where id = ?').run(player, account);
  }
  database
    .query(`
      insert into savers (player, account, net_id) values (?, ?, ?)
      on conflict do update set account = excluded.account, net_id = excluded.net_id
      where account <> excluded.account or net_id <> excluded.net_id`)
    .run(player, account, netId);
}

function move({ database }: Game, from: string, to: string): void {
  // What the new device has itself is a moment old, or another child's.
  for (const table of ['scores', 'frames', 'gifts', 'winners'])
    database.query(`update or replace ${table} set player = ? where player = ?`).run(to, from);

  const player = database.query('select public_name, name_key, card from players where key = ?');
  const old = player.get(from);
  const own = player.get(to);
  if (!old) return;
  if (!own) {
    database.query('update players set key = ?, device = ? where key = ?').run(to, deviceOf(to), from);
    return;
  }
  database.query('delete from players where key = ?').run(from);
  if (nameOn(old.card) === nameOn(own.card))
    database
      .query('update players set public_name = ?, name_key = ? where key = ?')
      .run(old.public_name as string, old.name_key as string, to);
}

const nameOn = (card: unknown) => (JSON.parse(card as string) as { name?: string }).name;

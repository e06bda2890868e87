import type { Game, LiveWorlds } from '../game';
import type { Card } from './card';
import { grouped } from './codes';
import { type Gift, giveGift } from './gifts';
import { deviceOf, findPlayer, isPlayer } from './players';
import { Refusal } from './refusal';
import { addCode } from './saves';

// What the owner sees and does on the administration's pages.

export function allPlayers({ database }: Game) {
  return database
    .query(`
      select key, card, seen, (select count(*) from gifts where player = key) as pending
      from players where not hidden order by seen desc`)
    .all()
    .map(({ key, card, seen, pending }) => {
      const { name, hero, age, carrots, lv, plat } = JSON.parse(card as string) as Card;
      return { key, name, hero, age, carrots, lv, plat, last: seen, pending };
    });
}

/** Their codes are known to nobody, not even here. */
export function allSaves({ database }: Game) {
  return database
    .query('select id, name, player, medals, at, version, further_codes from accounts order by at desc')
    .all()
    .map(({ id, name, player, medals, at, version, further_codes }) => ({
      name,
      owner: deviceOf(player as string),
      medals,
      at,
      ver: version,
      extra: further_codes,
      acct: id,
    }));
}

/** For a parent who lost the first one. */
export function giveFurtherCode({ database }: Game, account: string) {
  return database.whole(() => {
    const found = database.query('select name from accounts where id = ?').get(account);
    if (!found) throw new Refusal(404, 'Такого сохранения нет');
    return { name: found.name, code: grouped(addCode(database, account)) };
  });
}

/** Tells how many players get the gift. */
export function giveToAll(game: Game, players: readonly string[], gift: Gift): number {
  return game.database.whole(() => {
    const known = [...new Set(players)].filter(player => isPlayer(game.database, player));
    for (const player of known) giveGift(game, player, gift);
    return known.length;
  });
}

/** Until the player's next sync. What belongs to the player stays. */
export function hidePlayer({ database }: Game, player: string): void {
  if (!database.query('update players set hidden = 1 where key = ?').run(player).changes)
    throw new Refusal(404, 'Такого игрока нет');
}

export function whoIsOnline({ database }: Game, live: LiveWorlds) {
  return {
    online: live.visitors().map(({ shard, device, netId, name, hero, since }) => ({
      // "Остров-2" is the second one.
      shard: Number(/\d+$/.exec(shard)?.[0] ?? 1),
      name,
      hero,
      dev: device,
      key: findPlayer(database, device, netId, name) ?? undefined,
      since,
    })),
    bans: database.query('select name, device as dev, at as t from bans order by at desc').all().map(bare),
  };
}

const bare = ({ name, dev, t }: Readonly<Record<string, unknown>>) => ({ name, dev, t });

/** Bars a device from the shared worlds. All else goes on for it. */
export function ban({ database, now }: Game, live: LiveWorlds, device: string, name: string): void {
  database.query('insert or replace into bans (device, name, at) values (?, ?, ?)').run(device, name, now());
  live.expel(device);
}

export function liftBan({ database }: Game, device: string): void {
  database.query('delete from bans where device = ?').run(device);
}

export function clearPlot({ database }: Game, live: LiveWorlds, player: string): void {
  const device = deviceOf(player);
  const own = database
    .query('select id, net_id, name from plots where device = ?')
    .all(device)
    .filter(plot => findPlayer(database, device, plot.net_id as string, plot.name as string) === player);
  if (!own.length) throw new Refusal(404, 'У этого игрока нет участка');
  for (const { id, net_id } of own) {
    database.whole(() => {
      database.query('delete from plot_edits where plot = ?').run(id as number);
      database.query('update plots set cleared = cleared + 1 where id = ?').run(id as number);
    });
    live.plotCleared(device, net_id as string);
  }
}

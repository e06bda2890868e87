import { promisify } from 'node:util';
import { gunzip, gzip } from 'node:zlib';
import type { Game } from '../game';
import { digest, randomId } from './codes';
import { moveIn } from './move';
import { Refusal } from './refusal';
import { DAY, dayOf } from './week';

/** How long the daily copies are kept. */
const KEPT_DAYS = 7;

export interface Progress {
  code: string;
  name: string;
  version: string;
  player: string;
  data: Record<string, unknown> & { carrots: number };
}

/** The account that a recovery code leads to. */
export function accountOf({ database }: Game, code: string): string | undefined {
  return database.query('select account from codes where hash = ?').get(digest(code))?.account as
    | string
    | undefined;
}

/** Keeps a child's progress under its code, in place of the one before. */
export async function keepProgress(game: Game, progress: Progress): Promise<void> {
  const { code, name, version, player } = progress;
  // The profile holds its code in the clear. Whoever restores it knows the code.
  const { cloud: _, ...data } = progress.data;
  // Packing happens beside the main thread, so that nobody's game stops for it.
  const packed = await promisify(gzip)(asText(data));
  const { database } = game;
  database.whole(() => {
    const now = game.now();
    const medals = Math.trunc(Math.max(0, Math.min(data.carrots, Number.MAX_SAFE_INTEGER)));
    const known = accountOf(game, code);
    const account = known ?? randomId();
    if (known) keepDay(game, account);
    database
      .query(`
        insert into accounts (id, name, player, medals, version, at, data) values (?, ?, ?, ?, ?, ?, ?)
        on conflict (id) do update set name = excluded.name, medals = excluded.medals,
          version = excluded.version, at = excluded.at, data = excluded.data`)
      .run(account, name, player, medals, version, now, packed);
    if (!known) database.query('insert into codes (hash, account) values (?, ?)').run(digest(code), account);
    moveIn(game, account, player, typeof data.netId === 'string' ? data.netId.slice(0, 40) : '');
  });
}

function asText(data: object): string {
  try {
    return JSON.stringify(data);
  } catch {
    throw new Refusal(400, 'Такой прогресс не сохранить');
  }
}

/** Before the first save of a day the last one of an earlier day is put aside. */
function keepDay({ database, now }: Game, account: string): void {
  const at = database.query('select at from accounts where id = ?').get(account)?.at as number;
  if (dayOf(at) === dayOf(now())) return;
  database
    .query(
      'insert or replace into daily_saves (account, day, data) select id, ?, data from accounts where id = ?',
    )
    .run(dayOf(at), account);
  database
    .query('delete from daily_saves where account = ? and day < ?')
    .run(account, dayOf(now() - KEPT_DAYS * DAY));
}

export async function findProgress(game: Game, code: string): Promise<unknown> {
  const row = game.database
    .query('select data from codes join accounts on accounts.id = account where hash = ?')
    .get(digest(code));
  return row && JSON.parse((await promisify(gunzip)(row.data as Buffer)).toString());
}

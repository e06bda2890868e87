import { gunzipSync } from 'node:zlib';
import type { Database } from '../store/database';
import { addCode } from './saves';

/**
 * The copies that were kept of a child's past days, by file name: files that the pages for parents can load. Several
 * children may have the name. Wherever a copy is loaded, the child goes on saving where it did: a new code leads there.
 */
export function copiesOf(database: Database, name: string): Map<string, string> {
  return database.whole(() => {
    const accounts = database
      .query(
        'select distinct id, at from daily_saves join accounts on id = account where name = ? order by id',
      )
      .all(name);
    return new Map(accounts.flatMap(({ id, at }) => daysOf(database, id as string, at as number)));
  });
}

function daysOf(database: Database, account: string, at: number): [file: string, text: string][] {
  const cloud = { code: addCode(database, account), at };
  return database
    .query('select day, data from daily_saves where account = ? order by day')
    .all(account)
    .map(({ day, data }) => {
      const profile = { ...JSON.parse(gunzipSync(data as Buffer).toString()), cloud };
      return [
        `${day}-${account.slice(0, 4)}.json`,
        JSON.stringify({ app: 'tilimora', saved: day, data: profile }),
      ];
    });
}

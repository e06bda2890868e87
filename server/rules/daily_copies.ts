import { gunzipSync } from 'node:zlib';
import type { Database } from '../store/database';

/**
 * The copies that were kept of a child's past days, by file name: files that the pages for parents can load. Several
 * children may have the name.
 */
export function copiesOf(database: Database, name: string): Map<string, string> {
  const copies = database
    .query(`
      select id, day, daily_saves.data from daily_saves join accounts on id = account
      where name = ? order by id, day`)
    .all(name);
  return new Map(
    copies.map(({ id, day, data }) => [
      `${day}-${(id as string).slice(0, 4)}.json`,
      `{"app":"tilimora","saved":"${day}","data":${gunzipSync(data as Buffer)}}`,
    ]),
  );
}

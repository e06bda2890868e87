/*
 * Loads the TypeScript files in `models/` and merges their `CREATURES` into one record, in sorted
 * order, so that a name used twice goes to the later file.
 */
import { readdirSync } from 'node:fs';
import type { Creature } from './creature';

const FOLDER = new URL('models/', import.meta.url);

/** All creatures of the files in `models/`, by name. */
export async function allCreatures(): Promise<Record<string, Creature>> {
  const files = readdirSync(FOLDER)
    .filter(file => file.endsWith('.ts'))
    .sort();
  const families = await Promise.all(files.map(file => import(new URL(file, FOLDER).href)));
  return Object.assign({}, ...families.map(family => family.CREATURES));
}

// npm run copies -- NAME: takes the copies of a child's past days out of the server's data.
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { installPackages, ROOT } from './packages.mjs';

process.chdir(fileURLToPath(ROOT));
installPackages();

/**
 * Loaded at run time, because static imports would be resolved before `installPackages` runs;
 * after `register()` Node can import the TypeScript modules below.
 */
const { register } = await import('tsx/esm/api');
register();
const { readSettings } = await import('../server/settings.ts');
const { openDatabase } = await import('../server/store/database.ts');
const { copiesOf } = await import('../server/rules/daily_copies.ts');
const database = openDatabase(readSettings(process.env).dataFolder);
/**
 * The words are joined again, so a name of two words needs no quotes.
 */
const copies = copiesOf(database, process.argv.slice(2).join(' '));
database.close();

const FOLDER = '.cache/copies';
mkdirSync(FOLDER, { recursive: true });
// Only the owner may read a newly created file; one that already exists keeps its mode.
for (const [file, text] of copies) writeFileSync(`${FOLDER}/${file}`, text, { mode: 0o600 });
console.log(
  copies.size > 0 ? `${copies.size} files are in ${FOLDER}` : 'There are no copies under this name.',
);

import { accessSync, chmodSync, constants, existsSync, mkdirSync, readdirSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';

/**
 * Makes the folder if it is missing, and shuts it to others: children's names and birth dates are in it. What cannot be
 * written there is better known before the children play.
 */
export function openDataFolder(folder: string, ...within: string[]): void {
  try {
    makeFolder(folder);
    shut(folder);
    accessSync(`${folder}/.`, constants.W_OK);
    for (const path of within.map(name => join(folder, name)))
      if (existsSync(path)) accessSync(path, constants.W_OK);
  } catch (error) {
    const { message } = error as Error;
    throw new Error(`The data folder ${folder} cannot be written: ${message}`, { cause: error });
  }
}

/** One by one: asked for all at once, Node never comes back from file systems that have no folders of ours. */
function makeFolder(folder: string): void {
  if (existsSync(folder)) return;
  makeFolder(dirname(folder));
  mkdirSync(folder);
}

/** What the server keeps in its folder, and what disks do. */
const OWN = /^(game\.db|owner\.json|updates\.json|lost\+found)/;

/**
 * A folder that holds other things too, such as a home or all of /srv, stays open to those who need them. So does one to
 * a group that may write there: the server may run as another user than the folder's.
 */
function shut(folder: string): void {
  try {
    if (!readdirSync(folder).every(name => OWN.test(name))) return;
    const { mode } = statSync(folder);
    chmodSync(folder, mode & 0o020 ? mode & 0o7770 : 0o700);
  } catch {
    // It is another user's, or on a disk that knows no such rights.
  }
}

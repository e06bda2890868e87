import { randomBytes, timingSafeEqual } from 'node:crypto';
import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { recordOf, textLike } from '../../common/readers';
import { parseRecord } from '../../common/records';
import { openDataFolder } from '../store/data_folder';
import { digest, grouped, newCode } from './codes';

/** All that is kept of the owner's password: enough to know it again, too little to find it. */
export interface OwnerLock {
  salt: string;
  /** Of the salt and the password behind it. */
  digest: string;
}

const readLock = recordOf({ salt: textLike(/^[\w-]{19}$/), digest: textLike(/^[0-9a-f]{64}$/) });

const fileIn = (dataFolder: string) => join(dataFolder, 'owner.json');

export function lockFor(password: string): OwnerLock {
  const salt = randomBytes(14).toString('base64url');
  return { salt, digest: digest(salt + password) };
}

export const opens = (lock: OwnerLock, password: string): boolean =>
  timingSafeEqual(Buffer.from(digest(lock.salt + password)), Buffer.from(lock.digest));

/** Makes a password that nobody can guess and hands it back. Only its lock is kept; an older password ends. */
export function setNewPassword(dataFolder: string): string {
  const password = grouped(newCode() + newCode());
  openDataFolder(dataFolder);
  const fresh = `${fileIn(dataFolder)}.new`;
  writeFileSync(fresh, JSON.stringify(lockFor(password)), { mode: 0o600 });
  renameSync(fresh, fileIn(dataFolder));
  return password;
}

/** Null while no password was made: then nobody is let in. */
export function storedLock(dataFolder: string): OwnerLock | null {
  let text: string;
  try {
    text = readFileSync(fileIn(dataFolder), 'utf8');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
    throw error;
  }
  const lock = readLock(parseRecord(text));
  if (!lock) throw new Error(`${fileIn(dataFolder)} is damaged. Make a new owner password: npm run owner`);
  return lock;
}

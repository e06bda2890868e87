import { recordOf, text } from '../../common/readers';
import { API } from '../core/host';
import { adminApi } from './admin_api';
import { attempt } from './attempt';
import { openSession } from './session';
import { sha256 } from './sha256';

const readLock = recordOf({ salt: text(), digest: text() });

/** False, and a word about it, when the password is not the owner's. */
export async function signIn(password: string): Promise<boolean> {
  const right = await attempt(() => check(password));
  if (right) openSession(password);
  return right;
}

/**
 * The desktop program knows the password by its digest, also without a network. The visitors of a site must not see
 * the digest, so there the game server compares.
 */
async function check(password: string): Promise<void> {
  if (!API) return void (await adminApi('login', { pw: password }));
  const lock = readLock(API.ownerLock?.());
  if (!lock || sha256(lock.salt + password) !== lock.digest) throw new Error('Неверный пароль');
}

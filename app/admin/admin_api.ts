import { textOf } from '../../common/readers';
import { request } from '../services/ask_server';
import { ADMIN_PW, ADMIN_TOK, holdToken } from './session';

/** Asks the game server as its owner, signed in there first. What it throws tells the owner what went wrong. */
export async function adminApi(path: string, body?: object): Promise<Record<string, unknown>> {
  if (!ADMIN_TOK && path !== 'login') await adminLogin();
  const token = ADMIN_TOK;
  const { status, ok, reply } = await request(
    `admin/${path}`,
    body,
    token ? { Authorization: `Bearer ${token}` } : {},
  );
  if (status === 401 && token === ADMIN_TOK) holdToken('');
  if (!reply) throw new Error('Сервер не ответил');
  if (!ok) throw new Error(textOf(reply['error']) || `Ошибка ${status}`);
  return reply;
}

async function adminLogin(): Promise<void> {
  const password = ADMIN_PW;
  const { token } = await adminApi('login', { pw: password });
  // The owner may have signed out meanwhile.
  if (password === ADMIN_PW) holdToken(textOf(token));
}

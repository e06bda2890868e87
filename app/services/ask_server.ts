import { parseRecord } from '../../common/records';
import { onlineBase } from '../core/server_link';

/** A request that hangs would hold back all later ones. */
const LONGEST_WAIT = 60_000;

interface Answer {
  status: number;
  /** The server did what it was asked. */
  ok: boolean;
  /** Null when it was no record. */
  reply: Record<string, unknown> | null;
}

/** Asks the game server; with a body the request is a POST. Null when the server could not be reached. */
export const askServer = (path: string, body?: object): Promise<Answer | null> =>
  request(path, body).catch(() => null);

/** The same, but throws when the server could not be reached. */
export async function request(
  path: string,
  body?: object,
  headers?: Record<string, string>,
): Promise<Answer> {
  // Aborting what has come long ago changes nothing.
  const late = new AbortController();
  setTimeout(() => late.abort(), LONGEST_WAIT);
  const response = await fetch(`${onlineBase()}/api/${path}`, {
    cache: 'no-store',
    signal: late.signal,
    headers: { ...(body && { 'Content-Type': 'application/json' }), ...headers },
    ...(body && { method: 'POST', body: JSON.stringify(body) }),
  });
  const reply = parseRecord(await response.text());
  return { status: response.status, ok: response.ok && reply?.['ok'] === true, reply };
}

import { isRecord } from '../../common/records';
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
export async function askServer(path: string, body?: object): Promise<Answer | null> {
  let status: number;
  let text: string;
  try {
    const response = await fetch(`${onlineBase()}/api/${path}`, {
      cache: 'no-store',
      signal: AbortSignal.timeout(LONGEST_WAIT),
      ...(body && {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body),
      }),
    });
    status = response.status;
    text = await response.text();
  } catch {
    return null;
  }
  const reply = readRecord(text);
  return { status, ok: reply?.['ok'] === true, reply };
}

function readRecord(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return isRecord(value) ? value : null;
  } catch {
    return null;
  }
}

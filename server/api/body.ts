import type { IncomingMessage } from 'node:http';
import { Refusal } from '../rules/refusal';

/** Bytes of unfinished requests that all visitors together may hold: reading them takes several times as much. */
const MOST_AT_ONCE = 256 * 2 ** 20;
/** So much of a body that is too long is still taken, and thrown away: the sender hears only then what was wrong. */
const PATIENCE = 64 * 2 ** 20;

/** Nearly all requests are: they go on while somebody holds back long ones. */
const SMALL = 256 * 1024;

let held = 0;

/** Gives what `use` makes of the body. */
export async function withBody<T>(
  request: IncomingMessage,
  longest: number,
  use: (body: Buffer) => Promise<T>,
): Promise<T> {
  const chunks: Buffer[] = [];
  let size = 0;
  let kept = 0;
  try {
    for await (const chunk of request) {
      size += (chunk as Buffer).length;
      if (size > PATIENCE) break;
      if (size > longest || (held > MOST_AT_ONCE && size > SMALL)) continue;
      chunks.push(chunk as Buffer);
      kept += (chunk as Buffer).length;
      held += (chunk as Buffer).length;
    }
    if (size > longest) throw new Refusal(413, 'Слишком много данных');
    if (size > kept) throw new Refusal(429, 'Сервер занят. Попробуй через минуту');
    // Without holding on to the pieces.
    return await use(Buffer.concat(chunks.splice(0)));
  } finally {
    held -= kept;
  }
}

export function parseJson(body: Buffer): unknown {
  try {
    return JSON.parse(body.toString());
  } catch {
    // What the parser says quotes the text, with its secrets.
    throw new Refusal(400, 'Запрос не читается');
  }
}

import type { IncomingMessage } from 'node:http';
import { Refusal } from '../rules/refusal';

/** Bytes of unfinished requests that all visitors together may hold. */
const MOST_AT_ONCE = 512 * 2 ** 20;
/** So much of a body that is too long is still taken, and thrown away: the sender hears only then what was wrong. */
const PATIENCE = 64 * 2 ** 20;

let held = 0;

export async function readBody(request: IncomingMessage, longest: number): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  let kept = 0;
  try {
    for await (const chunk of request) {
      size += (chunk as Buffer).length;
      if (size > PATIENCE) break;
      if (size > longest || held > MOST_AT_ONCE) continue;
      chunks.push(chunk as Buffer);
      kept += (chunk as Buffer).length;
      held += (chunk as Buffer).length;
    }
    if (size > longest) throw new Refusal(413, 'Слишком много данных');
    if (size > kept) throw new Refusal(429, 'Сервер занят. Попробуй через минуту');
    return Buffer.concat(chunks);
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

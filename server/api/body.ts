import type { IncomingMessage } from 'node:http';
import { Refusal } from '../rules/refusal';

/** Bytes of bodies that all visitors together may hold: reading them takes several times as much. */
const MOST_AT_ONCE = 256 * 2 ** 20;
/** So much of a body that is too long is still taken, and thrown away: the sender hears only then what was wrong. */
const PATIENCE = 64 * 2 ** 20;
/** Nearly all bodies are: they come through while long ones are being read. */
const SMALL = 256 * 1024;

interface Arrival {
  request: IncomingMessage;
  chunks: Buffer[];
  size: number;
}

/** Bodies that are still being sent. Who has sent nothing for longest comes first. */
const arriving = new Set<Arrival>();
let held = 0;

/** When there is no room, whoever has stopped sending makes way for those who go on; small bodies only in a crowd. */
function keep(arrival: Arrival, chunk: Buffer): void {
  arriving.delete(arrival);
  arriving.add(arrival);
  arrival.chunks.push(chunk);
  arrival.size += chunk.length;
  held += chunk.length;
  if (held <= MOST_AT_ONCE) return;
  const isCrowd = arriving.size * SMALL > MOST_AT_ONCE;
  for (const idle of [...arriving].filter(({ size }) => isCrowd || size > SMALL)) {
    if (held <= MOST_AT_ONCE) return;
    forget(idle);
    idle.request.destroy(new Refusal(429, 'Сервер занят. Попробуй через минуту'));
  }
}

function forget(arrival: Arrival): void {
  arriving.delete(arrival);
  arrival.chunks = [];
  held -= arrival.size;
  arrival.size = 0;
}

/** Gives what `use` makes of the body. */
export async function withBody<T>(
  request: IncomingMessage,
  longest: number,
  use: (body: Buffer) => Promise<T>,
): Promise<T> {
  const arrival: Arrival = { request, chunks: [], size: 0 };
  let size = 0;
  try {
    for await (const chunk of request) {
      size += (chunk as Buffer).length;
      if (size > PATIENCE) break;
      if (size > longest) forget(arrival);
      else keep(arrival, chunk as Buffer);
    }
    if (size > longest) throw new Refusal(413, 'Слишком много данных');
    arriving.delete(arrival);
    // Without holding on to the pieces.
    return await use(Buffer.concat(arrival.chunks.splice(0)));
  } finally {
    forget(arrival);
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

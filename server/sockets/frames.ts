import { parseRecord } from '../../common/records';
import type { SocketType } from '../../common/socket_messages';

/** One message: a record whose type is in `t`. It is passed on as the bytes that came. */
export interface Frame {
  type: string;
  record: Readonly<Record<string, unknown>>;
  bytes: Buffer;
}

/** What the server says itself. */
export type Message = { t: SocketType; [field: string]: unknown };

/** Null when it is no message of the game. */
export function readFrame(bytes: Buffer): Frame | null {
  const record = parseRecord(bytes.toString());
  return typeof record?.t === 'string' ? { type: record.t, record, bytes } : null;
}

/** Written once, however many read it. */
export const written = (said: Message): Buffer => Buffer.from(JSON.stringify(said));

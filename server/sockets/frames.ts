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

/** A whole text frame as it goes over the network. */
export type Packet = Buffer & { readonly __packet: true };

/** Packed once, however many read it. */
export function pack(said: Message | Frame['bytes']): Packet {
  const body = said instanceof Buffer ? said : Buffer.from(JSON.stringify(said));
  const { length } = body;
  const start = length < 126 ? 2 : length < 2 ** 16 ? 4 : 10;
  const packet = Buffer.allocUnsafe(start + length);
  packet[0] = 0x81;
  packet[1] = start === 2 ? length : start === 4 ? 126 : 127;
  if (start === 4) packet.writeUInt16BE(length, 2);
  if (start === 10) packet.writeBigUInt64BE(BigInt(length), 2);
  body.copy(packet, start);
  return packet as Packet;
}

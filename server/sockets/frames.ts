import { isRecord } from '../../common/records';

/** One message: a record whose type is in `t`. It is passed on as the bytes that came. */
export interface Frame {
  type: string;
  record: Readonly<Record<string, unknown>>;
  bytes: Buffer;
}

/** Null when it is no message of the game. */
export function readFrame(bytes: Buffer): Frame | null {
  try {
    const record: unknown = JSON.parse(bytes.toString());
    return isRecord(record) && typeof record.t === 'string' ? { type: record.t, record, bytes } : null;
  } catch {
    return null;
  }
}

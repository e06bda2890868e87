import type { Frame, Message } from '../server/sockets/frames';
import type { Line } from '../server/sockets/line';

/** For tests: a connection that remembers what was sent to it. */
export class FakeLine implements Line {
  silence = 0;
  ended = false;
  readonly heard: Message[] = [];

  send(bytes: Buffer): void {
    this.heard.push(JSON.parse(bytes.toString()));
  }

  end(): void {
    this.ended = true;
  }

  /** The last one of a type. */
  last(type: string): Message | undefined {
    return this.heard.findLast(record => record.t === type);
  }
}

export const frame = (record: { t: string; [field: string]: unknown }): Frame => ({
  type: record.t,
  record,
  bytes: Buffer.from(JSON.stringify(record)),
});

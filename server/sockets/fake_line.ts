import type { Frame, Message, Packet } from './frames';
import type { Line } from './line';

/** For tests: a connection that remembers what was sent to it. */
export class FakeLine implements Line {
  silence = 0;
  ended = false;
  readonly heard: Message[] = [];

  send(packet: Packet): void {
    const start = packet[1] === 126 ? 4 : 2;
    this.heard.push(JSON.parse(packet.toString('utf8', start)));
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

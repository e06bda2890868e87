import type { Frame } from './frames';
import type { Line, Message } from './lines';

/** For tests: a connection that remembers what was sent to it. */
export class FakeLine implements Line {
  silence = 0;
  ended = false;
  readonly heard: Message[] = [];

  send(frame: Buffer | string): void {
    this.heard.push(JSON.parse(String(frame)));
  }

  end(): void {
    this.ended = true;
  }

  /** The last one of a type. */
  last(type: string): Message | undefined {
    return this.heard.findLast(record => record.t === type);
  }
}

export const frame = (record: Message): Frame => ({
  type: record.t,
  record,
  bytes: Buffer.from(JSON.stringify(record)),
});

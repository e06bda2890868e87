import { type Frame, type Message, type Packet, pack } from './frames';

/** The connection to one page. */
export interface Line {
  send(packet: Packet): void;
  /** What was sent before still arrives. */
  end(): void;
  /** Seconds since anything was heard from there. */
  readonly silence: number;
}

/** What a page is connected to. */
export interface Company {
  hear(frame: Frame): void;
  leave(): void;
}

export const send = (line: Line, record: Message) => line.send(pack(record));

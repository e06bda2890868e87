import { type Frame, type Message, written } from './frames';

/** The connection to one page. */
export interface Line {
  send(bytes: Buffer): void;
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

export const send = (line: Line, record: Message) => line.send(written(record));

/** Seconds. Twice the server has asked in vain whether somebody is there. */
const GONE_AFTER = 8;

export const isGone = ({ silence }: Line): boolean => silence > GONE_AFTER;

import { type Fields, type Reader, type ReadFields, recordOf, textLike } from '../../common/readers';
import type { SocketType } from '../../common/socket_messages';
import { WNET } from './net';

export type Hear = (message: Readonly<Record<string, unknown>>) => void;

/** What a feature does with messages of other players and of the server, by their type. */
export type PeerHandlers = Readonly<Partial<Record<SocketType, Hear>>>;

/** Reads a message at the door. One that doesn't fit is dropped: anybody may have sent it. */
export function heard<F extends Fields>(fields: F, work: (message: ReadFields<F>) => void): Hear {
  const read = recordOf(fields);
  return message => {
    const fitting = read(message);
    if (fitting) work(fitting);
  };
}

/** Records have rows by player, so an id is none of the names that every record knows ("constructor"). */
export function idLike(pattern: RegExp): Reader<string> {
  const read = textLike(pattern);
  return value => {
    const id = read(value);
    return id !== undefined && id in {} ? undefined : id;
  };
}

export const playerId = idLike(/^[a-z0-9]{1,40}$/i);

/** For the field that names who speaks. This child's own page in another window is not heard. */
export const speaker: Reader<string> = value => (value === WNET.id ? undefined : playerId(value));

import type { SocketType } from '../../common/socket_messages';
import { receiveBlock, receiveBuilt, receiveSync } from '../building/received_edits';
import { attempt } from '../core/faults';
import type { PeerHandlers } from '../core/heard';
import { place } from '../core/place';
import { TOOL_NEWS } from '../tools/peers';
import { MAGIC } from './magic_hat';
import { PHRASES } from './phrases';
import { PRESENCE } from './presence';
import { ROOM } from './rooms';
import { QUEUE_NEWS } from './team_queue';
import { VILLAGE } from './village';

/** What the world does with each message of the server and of other players, in every place. */
const HANDLERS: PeerHandlers = {
  ...ROOM,
  ...VILLAGE,
  ...QUEUE_NEWS,
  ...PRESENCE,
  ...PHRASES,
  ...MAGIC,
  ...TOOL_NEWS,
  block: receiveBlock,
  built: receiveBuilt,
  sync: receiveSync,
};

/** The place hears after all others, and also what they have heard. */
export function hear(message: Readonly<Record<string, unknown>>): void {
  const type = String(message['t']) as SocketType;
  for (const handlers of [HANDLERS, place.hearsPeers])
    if (handlers && Object.hasOwn(handlers, type)) attempt(() => handlers[type]!(message), 0);
}

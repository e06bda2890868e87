import type { PageSays } from '../../common/socket_messages';
import { myNetId } from '../core/net_id';
import type { FireState } from './state';

interface Connection {
  readonly id: string;
  readonly ws: WebSocket;
  /** None before the host has sent the first. */
  state: FireState | null;
}

/** The room of the campfire game, while the child is there. */
export let NET: Connection | null = null;

export function netOpen(ws: WebSocket): void {
  netClose();
  NET = { id: myNetId(), ws, state: null };
}

/** Tells the host what the child did; without a connection nobody hears it. */
export function netSend(action: { t: PageSays; [field: string]: unknown }): void {
  if (NET?.ws.readyState === WebSocket.OPEN) NET.ws.send(JSON.stringify({ ...action, id: NET.id }));
}

export function netClose(): void {
  const socket = NET?.ws;
  NET = null;
  if (!socket) return;
  socket.onclose = null;
  socket.close();
}

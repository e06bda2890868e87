import type { PageSays } from '../../common/socket_messages';
import type { Peer } from './peer';

/** The one connection to other players. */
export const WNET = {
  /** None while there is no connection. */
  ws: null as WebSocket | null,
  /** The name this page has among the others. */
  id: '',
  /** This page decides for its whole room. */
  host: false,
  /** The shared world of everybody online. */
  pub: false,
  /** How many were matched as a team; 0 for any other room. */
  match: 0,
  /** Where it connects. */
  url: '',
  /** It has been open once: a room that was lost differs from one that never answered. */
  everOpen: false,
  /** No more tries to connect. */
  stop: false,
  /** The server has said why it ends the connection: the child needs time to read that. */
  refused: false,
  /** Tries to come back since the connection was lost; 0 once the page has given up. */
  rc: 0,
  /** When the own position was told last, in ms of the page's clock. */
  lastSend: 0,
  /** Everybody else in the room, also in its other zones. */
  peers: new Map<string, Peer>(),
};

export const isConnected = (): boolean => WNET.ws?.readyState === WebSocket.OPEN;

/** Tells the others. Without an open connection the message is dropped. `shorten` is told each value by its name. */
export function wsSend(
  message: { t: PageSays; [field: string]: unknown },
  shorten?: (name: string, value: unknown) => unknown,
): void {
  if (isConnected()) WNET.ws?.send(JSON.stringify(message, shorten));
}

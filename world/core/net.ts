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
};

/** Tells the others. Without an open connection the message is dropped. */
export function wsSend(message: { t: string; [field: string]: unknown }): void {
  if (WNET.ws?.readyState === WebSocket.OPEN) WNET.ws.send(JSON.stringify(message));
}

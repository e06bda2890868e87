/**
 * Everything the pages load comes from their own server. `connect-src` names the sockets for browsers whose 'self' has
 * none. In the desktop program they also speak to the game server, and to other players' computers at home.
 */
export function contentPolicy(host: string, gameServer?: string): string {
  const sockets = /^[\w.:[\]-]+$/.test(host) ? ` ws://${host} wss://${host}` : '';
  const server = gameServer ? ` ${gameServer}` : '';
  const others = gameServer ? `${server} ${gameServer.replace('http', 'ws')} ws:` : '';
  return [
    "default-src 'self'",
    "script-src 'self'",
    "style-src 'self' 'unsafe-inline'",
    `img-src 'self' data: blob:${server}`,
    "media-src 'self' data: blob:",
    `connect-src 'self' data: blob:${sockets}${others}`,
    "worker-src 'self' blob:",
    "frame-src 'self'",
    "frame-ancestors 'self'",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
  ].join('; ');
}

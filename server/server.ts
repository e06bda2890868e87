import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { answerApi } from './api/api';
import type { Game } from './game';
import { findFile, sendFile } from './pages/files';
import { LEGAL_PAGES } from './pages/legal';
import { readSettings, type Settings } from './settings';
import { openSockets } from './sockets/sockets';
import { openDatabase } from './store/database';

/** Plays the desktop program to the pages: it answers under `/host/` and puts its bridge into the main page. */
export interface HostStandIn {
  answer(request: IncomingMessage, response: ServerResponse, path: string): Promise<void>;
  /** The main page's text with the bridge in front of everything else. */
  withBridge(pageFile: string): Promise<string>;
}

export interface GameServerOptions {
  /** The folder with the built pages. */
  site: string;
  /** 0 takes any free port. */
  port: number;
  /** Without it the pages run as in a browser. */
  host?: HostStandIn;
  /** Where progress is kept, and its clock. Without it everything is forgotten when the server ends. */
  game?: Partial<Game>;
}

export interface GameServer {
  /** Ends with a slash; the game is at this address. */
  url: string;
  http: Server;
  close(): Promise<void>;
}

/** Everything the pages load comes from here. `connect-src` names the sockets for browsers whose 'self' has none. */
function contentPolicy(host: string): string {
  const sockets = /^[\w.:[\]-]+$/.test(host) ? ` ws://${host} wss://${host}` : '';
  return [
    "default-src 'self'",
    "script-src 'self'",
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob:",
    "media-src 'self' data: blob:",
    `connect-src 'self' data: blob:${sockets}`,
    "worker-src 'self' blob:",
    "frame-src 'self'",
    "frame-ancestors 'self'",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
  ].join('; ');
}

function sendText(response: ServerResponse, status: number, text: string, type = 'text/plain'): void {
  response.writeHead(status, { 'Content-Type': `${type}; charset=utf-8`, 'Cache-Control': 'no-cache' });
  response.end(text);
}

/** What a server of tests and tools stands on, unless they bring their own. */
function openGame(given: Partial<Game> = {}): Game {
  const settings: Settings = given.settings ?? readSettings({});
  return {
    settings,
    database: given.database ?? openDatabase(null),
    now: given.now ?? Date.now,
    chance: given.chance ?? Math.random,
  };
}

async function answerPage(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  site: string,
  host?: HostStandIn,
): Promise<void> {
  response.setHeader('Content-Security-Policy', contentPolicy(request.headers.host ?? ''));
  response.setHeader('X-Content-Type-Options', 'nosniff');
  response.setHeader('Referrer-Policy', 'same-origin');

  if (host && path.startsWith('/host/')) return host.answer(request, response, path);
  if (request.method !== 'GET' && request.method !== 'HEAD') return sendText(response, 405, 'Так нельзя.');
  if (path === '/' || path === '/play') {
    response.writeHead(302, { Location: '/play/' }).end();
    return;
  }
  // Browsers ask for it on their own; the game's pages name their icon themselves.
  if (path === '/favicon.ico') {
    response.writeHead(204).end();
    return;
  }
  const legal = LEGAL_PAGES.get(path);
  if (legal) return sendText(response, 200, legal.text, 'text/html');
  if (path.startsWith('/play/')) {
    const inside = path.slice('/play'.length);
    const file = await findFile(site, inside);
    if (file && host && (inside === '/' || inside === '/index.html')) {
      return sendText(response, 200, await host.withBridge(file.path), 'text/html');
    }
    if (file) return sendFile(request, response, file, inside.startsWith('/assets/'));
  }
  sendText(response, 404, 'Такой страницы нет.');
}

export async function startServer(options: GameServerOptions): Promise<GameServer> {
  const game = openGame(options.game);
  const http = createServer((request, response) => {
    const path = (request.url ?? '/').split('?', 1)[0] as string;
    const answered = path.startsWith('/api/')
      ? answerApi(request, response, game, sockets)
      : answerPage(request, response, path, options.site, options.host);
    answered.catch(error => {
      console.error(error);
      if (response.headersSent) response.destroy();
      else sendText(response, 500, 'На сервере что-то сломалось.');
    });
  });
  const sockets = openSockets(http, game);
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject);
    http.listen(options.port, resolve);
  });
  return {
    url: `http://localhost:${(http.address() as AddressInfo).port}/play/`,
    http,
    close: () =>
      new Promise(resolve => {
        sockets.close();
        http.close(() => {
          game.database.close();
          resolve();
        });
        http.closeAllConnections();
      }),
  };
}

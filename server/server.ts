import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { openApi } from './api/api';
import type { Game } from './game';
import { findFile, sendFile } from './pages/files';
import { LEGAL_PAGES } from './pages/legal';
import { contentPolicy } from './pages/policy';
import { qrPicture } from './pages/qr';
import { closeWeeks } from './rules/prizes';
import { readSettings, type Settings } from './settings';
import { openSockets } from './sockets/sockets';
import { openDatabase } from './store/database';

/** Plays the desktop program to the pages: it answers under `/host/` and puts its bridge into the main page. */
export interface HostStandIn {
  answer(request: IncomingMessage, response: ServerResponse, path: string): Promise<void>;
  /** The main page's text with the game server's address and the bridge in front of everything else. */
  withBridge(pageFile: string, gameServer: string): Promise<string>;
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

/** Tells the desktop program of a newer installer, once somebody has put one up and described it in this file. */
async function sendUpdates(response: ServerResponse, dataFolder: string): Promise<void> {
  const feed = await readFile(join(dataFolder, 'updates.json'), 'utf8').catch(() => null);
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (feed) sendText(response, 200, feed, 'application/json');
  else sendText(response, 404, '{"ok":false,"error":"Обновлений нет"}', 'application/json');
}

async function answerPage(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  settings: Settings,
  { site, host }: GameServerOptions,
): Promise<void> {
  const ownHost = request.headers.host ?? '';
  const gameServer = host && (settings.gameServer ?? `http://${ownHost}`);
  response.setHeader('Content-Security-Policy', contentPolicy(ownHost, gameServer));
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
  if (path === '/qr.svg') {
    const picture = await qrPicture(settings.publicAddress, request.socket.localPort ?? settings.port);
    return sendText(response, 200, picture, 'image/svg+xml');
  }
  if (path === '/updates') return sendUpdates(response, settings.dataFolder);
  const legal = LEGAL_PAGES.get(path);
  if (legal) return sendText(response, 200, legal.text, 'text/html');
  if (path.startsWith('/play/')) {
    const inside = path.slice('/play'.length);
    const file = await findFile(site, inside);
    if (file && host && gameServer && (inside === '/' || inside === '/index.html')) {
      return sendText(response, 200, await host.withBridge(file.path, gameServer), 'text/html');
    }
    if (file) return sendFile(request, response, file, inside.startsWith('/assets/'));
  }
  sendText(response, 404, 'Такой страницы нет.');
}

export async function startServer(options: GameServerOptions): Promise<GameServer> {
  const game = openGame(options.game);
  const http = createServer();
  const sockets = openSockets(http, game);
  const answerApi = openApi(game, sockets);
  http.on('request', (request, response) => {
    const path = (request.url ?? '/').split('?', 1)[0] as string;
    const answered = path.startsWith('/api/')
      ? answerApi(request, response)
      : answerPage(request, response, path, game.settings, options);
    answered.catch(error => {
      console.error(error);
      if (response.headersSent) response.destroy();
      else sendText(response, 500, 'На сервере что-то сломалось.');
    });
  });

  closeWeeks(game);
  const everyMinute = setInterval(() => {
    try {
      closeWeeks(game);
    } catch (error) {
      console.error(error);
    }
  }, 60_000);

  const close = async () => {
    clearInterval(everyMinute);
    sockets.close();
    await finish(http);
    game.database.close();
  };
  try {
    await new Promise<void>((resolve, reject) => {
      http.once('error', reject);
      http.listen(options.port, resolve);
    });
  } catch (error) {
    await close();
    throw error;
  }
  return { url: `http://localhost:${(http.address() as AddressInfo).port}/play/`, http, close };
}

/** Takes no more requests and lets those that run come to their end, for a few seconds at most. */
function finish(http: Server): Promise<void> {
  return new Promise(resolve => {
    const free = setInterval(() => http.closeIdleConnections(), 50);
    const enough = setTimeout(() => http.closeAllConnections(), 3000);
    http.close(() => {
      clearInterval(free);
      clearTimeout(enough);
      resolve();
    });
  });
}

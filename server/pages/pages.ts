import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { Settings } from '../settings';
import { findFile, sendFile } from './files';
import { LEGAL_PAGES } from './legal';
import { contentPolicy } from './policy';
import { qrPicture } from './qr';

/** Plays the desktop program to the pages: it answers under `/host/` and puts its bridge into the main page. */
export interface HostStandIn {
  answer(request: IncomingMessage, response: ServerResponse, path: string): Promise<void>;
  /** The main page's text with the game server's address and the bridge in front of everything else. */
  withBridge(pageFile: string, gameServer: string): Promise<string>;
  close(): void;
}

export interface Pages {
  /** The folder with the built pages. */
  site: string;
  /** Without it the pages run as in a browser. */
  host?: HostStandIn;
}

export function sendText(response: ServerResponse, status: number, text: string, type = 'text/plain'): void {
  response.writeHead(status, { 'Content-Type': `${type}; charset=utf-8`, 'Cache-Control': 'no-cache' });
  response.end(text);
}

/** Tells the desktop program of a newer installer, once somebody has put one up and described it in this file. */
async function sendUpdates(response: ServerResponse, dataFolder: string): Promise<void> {
  const feed = await readFile(join(dataFolder, 'updates.json'), 'utf8').catch(() => null);
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (feed) sendText(response, 200, feed, 'application/json');
  else sendText(response, 404, '{"ok":false,"error":"Обновлений нет"}', 'application/json');
}

/** Answers everything that is not under `/api/`. */
export async function answerPage(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  settings: Settings,
  { site, host }: Pages,
): Promise<void> {
  const port = request.socket.localPort ?? settings.port;
  const gameServer = host && (settings.gameServer ?? `http://localhost:${port}`);
  response.setHeader('Content-Security-Policy', contentPolicy(request.headers.host ?? '', gameServer));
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
    return sendText(response, 200, await qrPicture(settings.publicAddress, port), 'image/svg+xml');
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

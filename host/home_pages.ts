/*
 * Serves the game's files over plain HTTP to browsers of the home network, on the first free port
 * of a fixed range. Each request asks for the game server's address anew, so a later room can name
 * another one while the pages stay open. The main page is read as text and given that address in a
 * tag; other files go out as they are.
 */
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { html } from '../common/html';
import { findFile, sendFile } from '../server/pages/files';
import { sendText } from '../server/pages/pages';
import { contentPolicy } from '../server/pages/policy';

const FIRST_PORT = 47_800;
const LAST_PORT = 47_899;

export interface HomePages {
  readonly http: Server;
  readonly port: number;
  close(): void;
}

/** Shows the game to browsers of the home network. `gameServer` is asked for with each page. */
export async function openHomePages(site: string, gameServer: () => string): Promise<HomePages> {
  const http = createServer((request, response) => {
    sendGame(request, response, site, gameServer()).catch(error => {
      console.error(error);
      response.destroy();
    });
  });
  const port = await listen(http);
  return {
    http,
    port,
    close() {
      http.close();
      // Closing the server only stops new connections, so those kept open by browsers are ended
      // here.
      http.closeAllConnections();
    },
  };
}

async function listen(http: Server): Promise<number> {
  for (let port = FIRST_PORT; port <= LAST_PORT; port++) {
    const opened = await new Promise<boolean>((resolve, reject) => {
      // A taken port lets the loop try the next one; another error ends the search at once.
      const failed = (error: NodeJS.ErrnoException) =>
        error.code === 'EADDRINUSE' ? resolve(false) : reject(error);
      http.once('error', failed).listen(port, () => {
        // Left in place, this listener would swallow the first later error of the running server.
        http.off('error', failed);
        resolve(true);
      });
    });
    if (opened) return port;
  }
  throw new Error('все места для игр по Wi-Fi заняты');
}

/** The pages as a browser without the desktop program gets them, with the same game server behind them. */
async function sendGame(
  request: IncomingMessage,
  response: ServerResponse,
  site: string,
  gameServer: string,
): Promise<void> {
  const { host = '' } = request.headers;
  // From another device this computer has another name.
  const server = new URL(gameServer);
  // With a game server at localhost:8080 and a page asked for from pc:47800, the page is sent to
  // pc:8080.
  if (server.hostname === 'localhost') server.hostname = host.replace(/:\d+$/, '');
  response.setHeader('Content-Security-Policy', contentPolicy(host, server.origin));
  response.setHeader('X-Content-Type-Options', 'nosniff');
  const path = (request.url ?? '/').split('?', 1)[0]!;
  // Methods other than GET get the same 404 as a file that is not there.
  const file = request.method === 'GET' ? await findFile(site, path) : null;
  if (!file) return sendText(response, 404, 'Такой страницы нет.');
  if (path !== '/' && path !== '/index.html')
    return sendFile(request, response, file, path.startsWith('/assets/'));
  const page = await readFile(file.path, 'utf8');
  sendText(response, 200, withGameServer(page, server.origin), 'text/html');
}

/** Tells the main page where its game server is. */
export const withGameServer = (page: string, address: string): string =>
  page.replace('<head>', () => html`<head>\n    <meta name="game-server" content="${address}">`.text);

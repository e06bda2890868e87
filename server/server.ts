import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { openApi } from './api/api';
import { carryOn } from './carry_on';
import type { Game } from './game';
import { answerPage, type Pages, sendText } from './pages/pages';
import { closeWeeks } from './rules/prizes';
import { readSettings, type Settings } from './settings';
import { openSockets } from './sockets/sockets';
import { openDatabase } from './store/database';

export interface GameServerOptions extends Pages {
  /** 0 takes any free port. */
  port: number;
  /** Where progress is kept, and its clock. Without it everything is forgotten when the server ends. */
  game?: Partial<Game>;
}

export interface GameServer {
  /** Ends with a slash; the game is at this address. */
  url: string;
  http: Server;
  close(): Promise<void>;
}

/** What a server of tests and tools stands on, unless they bring their own. */
function openGame(given: Partial<Game> = {}): Game {
  const settings: Settings = given.settings ?? readSettings({});
  return {
    settings,
    owner: given.owner ?? null,
    database: given.database ?? openDatabase(null),
    now: given.now ?? Date.now,
    chance: given.chance ?? Math.random,
  };
}

export async function startServer(options: GameServerOptions): Promise<GameServer> {
  const game = openGame(options.game);
  // Longer than a proxy keeps its connections: else it may send a request on one that is just being closed.
  const http = createServer({ keepAliveTimeout: 75_000 });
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
  const everyMinute = setInterval(() => carryOn(() => closeWeeks(game)), 60_000);

  const close = async () => {
    clearInterval(everyMinute);
    sockets.close();
    options.host?.close();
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

import type { IncomingMessage, ServerResponse } from 'node:http';
import { isRecord } from '../../common/records';
import { visitorAddress } from '../address';
import type { Game, LiveWorlds } from '../game';
import { Refusal } from '../rules/refusal';
import { parseJson, withBody } from './body';
import { openLimits } from './limits';
import { ownerRoutes } from './owner_routes';
import { playerRoutes } from './player_routes';
import { ownerSignIns } from './sign_in';

/** The game may also be opened from elsewhere, as the desktop program does. Nothing here relies on cookies. */
const HEADERS = {
  'Access-Control-Allow-Origin': '*',
  'Cache-Control': 'no-store',
  'X-Content-Type-Options': 'nosniff',
};
const FOR_OTHER_SITES = {
  ...HEADERS,
  'Access-Control-Allow-Methods': 'GET, POST',
  'Access-Control-Allow-Headers': 'Content-Type, Authorization',
  'Access-Control-Max-Age': '86400',
};

/** Gives the function that answers every request under `/api/`. Addresses hold keys and codes: they are never logged. */
export function openApi(game: Game, live: LiveWorlds) {
  const limits = openLimits(game.now);
  const signIns = ownerSignIns(game);
  const routes = new Map([...playerRoutes(game, limits), ...ownerRoutes(game, live, limits, signIns)]);

  async function answer(request: IncomingMessage): Promise<unknown> {
    const address = visitorAddress(request, game.settings.proxies);
    limits.requests.pass(address);
    const [path, query] = (request.url ?? '').split('?', 2);
    const route = routes.get(`${request.method} ${path}`);
    if (!route) throw new Refusal(404, 'Такого запроса нет');
    if (route.ownerOnly) signIns.check(request.headers.authorization);
    if (request.method === 'GET')
      return route.answer(Object.fromEntries(new URLSearchParams(query)), address);
    return withBody(request, route.longest, async body =>
      route.answer(route.read ? await route.read(body) : parseJson(body), address),
    );
  }

  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    if (request.method === 'OPTIONS') {
      response.writeHead(204, FOR_OTHER_SITES).end();
      return;
    }
    let status = 200;
    let reply: string | Buffer;
    try {
      const more = await answer(request);
      reply = more instanceof Buffer ? more : JSON.stringify({ ok: true, ...(isRecord(more) && more) });
    } catch (error) {
      // The visitor went away in the middle.
      if (response.destroyed) return;
      if (!(error instanceof Refusal)) console.error(error);
      status = error instanceof Refusal ? error.status : 500;
      const reason = error instanceof Refusal ? error.message : 'На сервере что-то сломалось';
      reply = JSON.stringify({ ok: false, error: reason });
    }
    response.writeHead(status, { ...HEADERS, 'Content-Type': 'application/json; charset=utf-8' });
    response.end(reply);
  };
}

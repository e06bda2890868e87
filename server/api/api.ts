import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Game, LiveWorlds } from '../game';

/** Answers a request under `/api/`. */
export async function answerApi(
  _request: IncomingMessage,
  response: ServerResponse,
  _game: Game,
  _live: LiveWorlds,
): Promise<void> {
  response.writeHead(404).end();
}

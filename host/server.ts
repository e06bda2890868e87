/*
 * Gives the game's page in a browser the operations it would otherwise ask of the desktop program.
 * A page gets the bridge script through its head, and its calls arrive as POST requests whose path
 * names an operation and whose body lists the arguments. Each request is first checked to be from
 * this machine and this server's own page, then goes to the family's store, the updates or the
 * home network. One instance of each is shared by all requests, so offers and the open room last
 * from call to call.
 */
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { HostStandIn } from '../server/pages/pages';
import type { OwnerLock } from '../server/rules/owner_lock';
import { HomeNetwork } from './home_network';
import { withGameServer } from './home_pages';
import { openFolder } from './open_folder';
import { FamilyStore } from './store';
import { isThisComputer } from './this_computer';
import { Updates } from './updates';

/**
 * 64 MiB. Drawings arrive inside the arguments as base64 text, so a body can be much larger than a
 * player's record.
 */
const LONGEST_BODY = 64 * 1024 * 1024;

/** Only pages of this server, opened on this machine, may read or change the family's players. */
function isOwnPage(request: IncomingMessage): boolean {
  const { host = '', origin } = request.headers;
  const here = isThisComputer(request);
  // A local connection is not enough: a page opened under some other name that leads to this
  // machine would carry that name here.
  const ownName = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host);
  // A browser names the origin with everything that changes something, but not with every look.
  const ownOrigin = origin === `http://${host}` || (request.method === 'GET' && !origin);
  // A client that leaves this header out is judged by the other checks alone. When it is there,
  // even the value "none" of a typed address is refused.
  const site = request.headers['sec-fetch-site'];
  return here && ownName && ownOrigin && (!site || site === 'same-origin');
}

async function readArguments(request: IncomingMessage): Promise<unknown[]> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += (chunk as Buffer).length;
    // Counted before the piece is kept, so no more than the limit is ever gathered in memory.
    if (size > LONGEST_BODY) throw new Error('Too much at once');
    chunks.push(chunk as Buffer);
  }
  const args: unknown = JSON.parse(Buffer.concat(chunks).toString('utf8'));
  if (!Array.isArray(args)) throw new Error('Arguments come as a list');
  return args;
}

/** The stand-in for the desktop program: its bridge in the page and its files behind it. */
export function openHost(folder: string, site: string, owner: OwnerLock | null = null): HostStandIn {
  const store = new FamilyStore(folder);
  const updates = new Updates(join(folder, 'updates'));
  // The store has to come first, since making it prepares the folders that copies are made from
  // and kept in.
  store.copies.makeDaily();
  const network = new HomeNetwork(site);
  // A map finds only the names entered here, unlike a plain object, which would also answer to
  // "constructor". Arguments that the page leaves out are undefined, so defaults such as the known
  // mark of saveProfile apply; a null from the page stays null.
  const operations = new Map<string, (args: unknown[]) => unknown>([
    ['listProfiles', () => store.listProfiles()],
    ['loadProfile', ([id]) => store.loadProfile(id)],
    ['saveProfile', ([id, record, known]) => store.saveProfile(id, record, known)],
    ['mark', ([id]) => store.mark(id)],
    ['createProfile', () => store.createProfile()],
    ['removeProfile', ([id]) => store.removeProfile(id)],
    ['saveDrawing', ([id, picture]) => store.saveDrawing(id, picture)],
    ['deleteDrawing', ([reference]) => store.deleteDrawing(reference)],
    ['backupTo', () => store.copies.make('all')],
    ['listCopies', () => store.copies.list()],
    ['restoreFrom', ([name]) => store.copies.restore(name)],
    ['ownerLock', () => owner],
    ['openDataFolder', () => openFolder(folder)],
    ['updCheckWeb', ([address, installed]) => updates.check(address, installed)],
    ['updDownload', ([offer]) => updates.download(offer)],
    ['updProgress', () => updates.percent],
    ['updPickFile', ([name, installed]) => updates.choose(name, installed)],
    ['updRun', ([file]) => updates.run(file)],
    ['netHost', ([game, gameServer]) => network.host(game, gameServer)],
    ['netStop', ([room]) => network.stop(room)],
    ['netDiscover', () => network.discover()],
  ]);

  const sendJson = (response: ServerResponse, status: number, value: unknown) => {
    response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
    response.end(JSON.stringify(value));
  };

  return {
    async answer(request, response, path) {
      if (!isOwnPage(request))
        return sendJson(response, 403, { error: 'Only for the game on this computer' });
      if (request.method === 'GET' && path === '/host/bridge.js') {
        // Loaded only when the bridge is asked for, since nothing else here needs it.
        const { transformWithOxc } = await import('vite');
        const source = await readFile(new URL('./bridge.ts', import.meta.url), 'utf8');
        const { code } = await transformWithOxc(source, 'bridge.ts', { sourcemap: false });
        response.writeHead(200, {
          'Content-Type': 'text/javascript; charset=utf-8',
          'Cache-Control': 'no-cache',
        });
        response.end(code);
        return;
      }
      if (request.method === 'GET' && path.startsWith('/host/drawings/')) {
        // The address is turned back into a reference, so the store's pattern decides which files
        // can be reached.
        const file = store.drawingFile(`lorvi:${path.slice('/host/drawings/'.length)}`);
        // A reference of the wrong form and a file that cannot be read both end as null, and so as
        // the 404 below.
        const picture = file && (await readFile(file).catch(() => null));
        if (!picture) return sendJson(response, 404, { error: 'No such drawing' });
        response.writeHead(200, { 'Content-Type': 'image/jpeg', 'Cache-Control': 'no-cache' }).end(picture);
        return;
      }
      const operation = operations.get(path.slice('/host/'.length));
      if (request.method !== 'POST' || !operation)
        return sendJson(response, 404, { error: 'No such operation' });
      try {
        // Operations such as removeProfile return nothing, and JSON would drop an undefined
        // result, so null takes its place. Arguments are read inside the same try, so a body that
        // is too long or no list gives a 500 with its message.
        sendJson(response, 200, { result: (await operation(await readArguments(request))) ?? null });
      } catch (error) {
        sendJson(response, 500, { error: error instanceof Error ? error.message : String(error) });
      }
    },

    async withBridge(pageFile, gameServer) {
      const page = await readFile(pageFile, 'utf8');
      const bridge = '<head>\n    <script src="/host/bridge.js"></script>';
      // The address tag goes in second, right after the same head tag, so it ends up above the
      // script and is there when the script runs.
      return withGameServer(page.replace('<head>', bridge), gameServer);
    },

    close: () => network.close(),
  };
}

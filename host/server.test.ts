/*
 * Starts a real server on an empty folder for each test and speaks to it as the game's page does,
 * by posting a list of arguments to a named operation. Answers come back as a status with a result
 * or an error. The tests follow players and drawings through saving, removal and restoring, then
 * try requests that must be turned away.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type GameServer, startServer } from '../server/server';
import { openHost } from './server';

let folder: string;
let server: GameServer;

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'tilimora-host-'));
  // Port 0 lets the system pick a free one, so the address has to be read from the server
  // afterwards.
  server = await startServer({ site: folder, port: 0, host: openHost(folder, folder) });
});

afterEach(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

async function call(operation: string, args: unknown[], headers: Record<string, string> = {}) {
  const address = new URL(`/host/${operation}`, server.url);
  return new Promise<{ status?: number; result?: unknown; error?: string }>((resolve, reject) => {
    // A test's own headers come last, so they can replace the matching Origin that is sent
    // otherwise.
    const asked = request(
      address,
      { method: 'POST', headers: { Origin: address.origin, ...headers } },
      response => {
        let text = '';
        response.on('data', part => {
          text += part;
        });
        response.on('end', () => resolve({ status: response.statusCode, ...JSON.parse(text) }));
      },
    );
    asked.on('error', reject).end(JSON.stringify(args));
  });
}

test('a player is kept, listed and, when removed, copied first', async () => {
  const id = (await call('createProfile', [])).result;
  // A new player's file exists but holds null, which is what loading gives.
  expect((await call('loadProfile', [id])).result).toBeNull();
  const record = { name: 'Маша', hero: 'gym', carrots: 7, days: ['2026-09-01', '2026-09-02'] };
  // Without a third argument the store takes the current mark as the known one, so this save goes
  // through.
  await call('saveProfile', [id, record]);
  expect((await call('loadProfile', [id])).result).toEqual(record);
  // The list holds a summary: two days become the number 2, and the missing outfit and skin get
  // their defaults.
  expect((await call('listProfiles', [])).result).toEqual([
    { id, name: 'Маша', hero: 'gym', outfit: {}, skin: null, carrots: 7, days: 2 },
  ]);
  await call('removeProfile', [id]);
  expect((await call('listProfiles', [])).result).toEqual([]);
  const [copy] = (await call('listCopies', [])).result as { name: string; players: string }[];
  expect(copy!.players).toContain('Маша');
  await call('restoreFrom', [copy!.name]);
  expect((await call('loadProfile', [id])).result).toEqual(record);
});

test('a forgotten window neither undoes what a child does in another one nor brings back who was removed', async () => {
  const id = (await call('createProfile', [])).result;
  const save = async (carrots: number, known: unknown) =>
    (await call('saveProfile', [id, { carrots }, known])).result;
  const fresh = (await call('mark', [id])).result;
  // Each save gives the mark that the next one must show: the fresh mark allows 1 carrot, and the
  // mark from that save allows 2.
  const second = await save(2, await save(1, fresh));
  // The fresh mark is out of date by now. A null is not replaced by the current mark as a left-out
  // argument is, so it is refused too.
  expect([await save(3, fresh), await save(3, null)]).toEqual([null, null]);
  expect((await call('loadProfile', [id])).result).toEqual({ carrots: 2 });
  await call('removeProfile', [id]);
  // This was the latest mark, but a removed player has none, so the save cannot create the file
  // again.
  expect(await save(2, second)).toBeNull();
  expect((await call('listProfiles', [])).result).toEqual([]);
});

test('a copy brings players and drawings back', async () => {
  const id = (await call('createProfile', [])).result;
  await call('saveProfile', [id, { name: 'Маша' }]);
  const drawing = String((await call('saveDrawing', [id, 'data:image/jpeg;base64,/9j/4A==']))['result']);
  expect(drawing).toMatch(/^lorvi:/);
  // A name that is no copy gives an answer with ok false, not a failed request.
  expect((await call('restoreFrom', ['../profiles'])).result).toMatchObject({ ok: false });
  await call('backupTo', []);
  await call('removeProfile', [id]);
  // Removing the player made a copy as well. Both were taken while the drawing was still there, so
  // either one can bring it back.
  const { name } = ((await call('listCopies', [])).result as { name: string }[])[0]!;
  expect((await call('restoreFrom', [name])).result).toEqual({ ok: true });
  expect((await call('loadProfile', [id])).result).toEqual({ name: 'Маша' });
  const shown = await fetch(new URL(drawing.replace('lorvi:', '/host/drawings/'), server.url));
  expect(new Uint8Array(await shown.arrayBuffer())).toEqual(new Uint8Array([0xff, 0xd8, 0xff, 0xe0]));
});

test('a damaged player fails to load but stays in the list', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const id = (await call('createProfile', [])).result;
  // The text breaks off, so parsing throws: loading passes the error on, while the list catches it
  // and shows a fixed name.
  writeFileSync(join(folder, 'profiles', `${id}.json`), '{"name":');
  expect((await call('loadProfile', [id])).status).toBe(500);
  expect((await call('listProfiles', [])).result).toMatchObject([{ id, name: 'Игрок' }]);
});

// The 403 rows fail before the operation is looked up. In the second row Origin agrees with Host,
// so only the foreign name is wrong. The 404 row shows that names built into every object are not
// operations, and the 500 rows are turned down by the store's own checks.
test.each<[string, unknown[], Record<string, string>, number]>([
  ['listProfiles', [], { Origin: 'http://other.example' }, 403],
  ['listProfiles', [], { Host: 'other.example', Origin: 'http://other.example' }, 403],
  ['listProfiles', [], { 'Sec-Fetch-Site': 'cross-site' }, 403],
  ['constructor', [], {}, 404],
  ['saveProfile', ['../escape', {}], {}, 500],
  ['loadProfile', ['../../package'], {}, 500],
  ['saveDrawing', ['a1', 'data:text/html;base64,AAAA'], {}, 500],
])('%s(%j) with %j is refused', async (operation, args, headers, status) => {
  expect((await call(operation, args, headers)).status).toBe(status);
});

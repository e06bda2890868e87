import {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readlinkSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { request } from 'node:http';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { qrPicture } from './pages/qr';
import { type GameServer, startServer } from './server';
import { readSettings } from './settings';

let folder: string;
let server: GameServer;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'tilimora-server-'));
  const site = join(folder, 'site');
  mkdirSync(join(site, 'assets'), { recursive: true });
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  writeFileSync(join(site, 'index.html'), '<head></head>');
  writeFileSync(join(site, 'models.data'), 'models = 1');
  writeFileSync(join(site, 'song.ogg'), '0123456789');
  writeFileSync(join(site, 'assets/main-1a2b.js'), 'export {}');
  symlinkSync(join(folder, 'secret.txt'), join(site, 'link.txt'));
  const settings = readSettings({ DATA: folder, PUBLIC_ADDRESS: 'https://play.example/' });
  server = await startServer({ site, port: 0, game: { settings } });
});

afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

/** Unlike `fetch`, this sends the path as it is written. */
function get(path: string, headers: Record<string, string> = {}) {
  return new Promise<{ status?: number; headers: NodeJS.Dict<string | string[]>; text: string }>(
    (resolve, reject) => {
      request(new URL(server.url), { path, headers }, response => {
        let text = '';
        response.on('data', part => {
          text += part;
        });
        response.on('end', () => resolve({ status: response.statusCode, headers: response.headers, text }));
      })
        .on('error', reject)
        .end();
    },
  );
}

test.each([
  '/play/../secret.txt',
  '/play/..%2fsecret.txt',
  '/play/%2e%2e/secret.txt',
  '/play/assets/../../secret.txt',
  '/play/link.txt',
  '/play//etc/passwd',
  '/play/%00',
  '/play/%zz',
  '/play/assets',
  '/secret.txt',
])('%s shows nothing', async path => {
  expect(await get(path)).toMatchObject({ status: 404, text: 'Такой страницы нет.' });
});

test.each([
  ['/play/', 'text/html; charset=utf-8', 'no-cache'],
  ['/play/models.data', 'text/javascript; charset=utf-8', 'no-cache'],
  ['/play/song.ogg', 'audio/ogg', 'no-cache'],
  ['/play/assets/main-1a2b.js', 'text/javascript; charset=utf-8', 'public, max-age=31536000, immutable'],
  ['/legal/privacy', 'text/html; charset=utf-8', 'no-cache'],
  ['/qr.svg', 'image/svg+xml; charset=utf-8', 'no-cache'],
])('%s is served as %s', async (path, type, caching) => {
  const answer = await get(path);
  expect(answer.status).toBe(200);
  expect(answer.headers).toMatchObject({ 'content-type': type, 'cache-control': caching });
});

test('a page that did not change is not sent again', async () => {
  const first = await get('/play/');
  const again = await get('/play/', { 'If-None-Match': String(first.headers.etag) });
  expect(again).toMatchObject({ status: 304, text: '' });
});

test('an installer is offered once it is described in the data folder', async () => {
  expect((await get('/updates')).status).toBe(404);
  writeFileSync(join(folder, 'updates.json'), '{"version":"2"}');
  expect(await get('/updates')).toMatchObject({ status: 200, text: '{"version":"2"}' });
});

test('the QR picture leads to the public address, whatever the request calls the server', async () => {
  const picture = (await get('/qr.svg')).text;
  expect((await get('/qr.svg', { Host: 'elsewhere.example' })).text).toBe(picture);
  expect(picture).toBe(await qrPicture('https://play.example', 1));
});

describe('a part of a sound', () => {
  test.each([
    ['bytes=2-4', 206, '234'],
    ['bytes=7-', 206, '789'],
    ['bytes=-2', 206, '89'],
    ['bytes=8-99', 206, '89'],
    ['bytes=10-', 416, ''],
    ['bytes=-', 200, '0123456789'],
  ])('%s', async (range, status, text) => {
    expect(await get('/play/song.ogg', { Range: range })).toMatchObject({ status, text });
  });
});

// Only there can be seen which files are open.
test.runIf(process.platform === 'linux')('no file stays open for visitors who leave at once', async () => {
  const { hostname, port } = new URL(server.url);
  for (let visit = 0; visit < 20; visit++) {
    await new Promise(left => {
      const line = connect(Number(port), hostname).on('close', left);
      line.write(`GET /play/song.ogg HTTP/1.1\r\nHost: ${hostname}\r\n\r\n`, () =>
        setImmediate(() => line.resetAndDestroy()),
      );
    });
  }
  const openSongs = () => readdirSync('/proc/self/fd').filter(file => pathOf(file).endsWith('song.ogg'));
  await expect.poll(openSongs).toEqual([]);
});

function pathOf(file: string): string {
  try {
    return readlinkSync(`/proc/self/fd/${file}`);
  } catch {
    // Closed meanwhile.
    return '';
  }
}

/*
 * Checks how versions are ordered and which installers end up on the disk. A replaced fetch serves
 * the update's description at one address and the installer's content at any other, so nothing
 * leaves the machine. Each download case first makes a successful check, because a download needs
 * the offer that the check has stored.
 */
import { createHash } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isNewer, Updates } from './updates';

const INSTALLED = '3 (27.09.2026)';

// The number goes before the date, so 2.9 loses in spite of its later year. With equal numbers the
// year counts first, so October 2025 is older than September 2026.
test.each([
  ['4', true],
  ['3.1', true],
  ['10 (01.01.2026)', true],
  ['3 (28.09.2026)', true],
  [INSTALLED, false],
  ['3 (01.10.2025)', false],
  ['2.9 (01.01.2030)', false],
  ['', false],
])('version "%s" is newer than the installed one: %s', (version, newer) => {
  expect(isNewer(version, INSTALLED)).toBe(newer);
});

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tilimora-updates-'));
});
afterEach(() => {
  vi.unstubAllGlobals();
  rmSync(folder, { recursive: true });
});

const sha256 = createHash('sha256').update('program').digest('hex');

async function fetchFrom(address: string, installer: string, feed: object = {}): Promise<object> {
  vi.stubGlobal('fetch', async (asked: string | URL) => {
    // A case's own fields come last. An undefined sha256 is left out of the JSON, which makes a
    // description without a sum.
    const described = JSON.stringify({ version: '4', file: 'setup.exe', sha256, ...feed });
    const response = new Response(String(asked) === address ? described : installer);
    // A response made by hand has no address of its own, and the check needs one to resolve the
    // installer's.
    return Object.defineProperty(response, 'url', { value: String(asked) });
  });
  const updates = new Updates(folder);
  const found = await updates.check(address, INSTALLED);
  expect(found).toMatchObject({ ok: true, newer: true });
  // The page's word counts for nothing but which offer it means.
  return updates.download({ ...found, sha256: 'x', file: 'https://evil.example/x.exe' });
}

test('an installer is kept when it is what a safe address described', async () => {
  const got = (await fetchFrom('https://play.example/updates', 'program')) as { file: string };
  expect(readFileSync(got.file, 'utf8')).toBe('program');
});

test.each<[string, string, string, object?]>([
  ['was changed on the way', 'https://play.example/updates', 'other program'],
  ['is described by an address that anybody could have changed', 'http://play.example/updates', 'program'],
  ['has no check sum', 'https://play.example/updates', 'program', { sha256: undefined }],
])('an installer that %s is refused', async (_what, address, installer, feed) => {
  expect(await fetchFrom(address, installer, feed)).toMatchObject({ ok: false });
  // The folder must be empty, so the partly written file has to be gone as well.
  expect(readdirSync(folder)).toEqual([]);
});

test('what was never checked is not run', () => {
  expect(new Updates(folder).run('/bin/sh')).toMatchObject({ ok: false });
});

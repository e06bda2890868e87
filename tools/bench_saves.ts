/*
 * Puts the saving of profiles under load in two ways. One bench sends many large profiles at once
 * to a server process with a temporary folder and times each answer; the other counts acknowledged
 * saves that are lost when the server is killed again and again.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { seededRandom } from '../common/random';
import { killServer } from './kill_server';
import { type BenchResult, median } from './measure';
import { startServerProcess } from './server_process';

const SAVES = 200;
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** A profile of 1 MB whose bulk is, as in real ones, what the child has built. */
function bigProfile(): string {
  const random = seededRandom(1);
  const place = () => Math.floor(random() * 200);
  const blocks: Record<string, string> = {};
  // A place drawn twice keeps only its last block, so there can be slightly fewer blocks than
  // rounds.
  for (let n = 0; n < 51_000; n++)
    blocks[`${place()},${place()},${place()}`] = ['stone', 'wood', 'glass', 'gold'][place() % 4]!;
  return JSON.stringify({ carrots: 5, worldEdits: { island: blocks } });
}

/** All children of a school save at the same moment. What limits it is reading and packing them, on up to four cores. */
export async function benchSaves(): Promise<BenchResult[]> {
  const folder = mkdtempSync(join(tmpdir(), 'tilimora-saves-'));
  const profile = bigProfile();
  const bodies = Array.from({ length: SAVES }, (_, n) => {
    // Two base-32 digits give each save its own code: n = 37 ends in LETTERS[1] and LETTERS[5],
    // "BF".
    const code = `SAVEDPRGRS${LETTERS[n >> 5]}${LETTERS[n & 31]}`;
    return `{"device":"${`child${n}`.padEnd(16, '0')}","code":"${code}","data":${profile}}`;
  });
  const server = await startServerProcess(folder);
  try {
    // All saves share this start, so a time includes the wait behind the others.
    const start = performance.now();
    const seconds = await Promise.all(
      bodies.map(async body => {
        const answer = await fetch(new URL('/api/save', server.url), { method: 'POST', body });
        // One refused save rejects the whole bench instead of passing as a quick answer.
        if (!answer.ok) throw new Error(await answer.text());
        return (performance.now() - start) / 1000;
      }),
    );
    return [
      { name: `${SAVES} saves of 1 MB at once: middle`, value: median(seconds), unit: 's', limit: 15 },
      { name: `${SAVES} saves of 1 MB at once: last`, value: Math.max(...seconds), unit: 's', limit: 25 },
    ];
  } finally {
    // The server has to end before the folder it was given is removed.
    await server.end('SIGTERM');
    rmSync(folder, { recursive: true });
  }
}

export async function benchKills(): Promise<BenchResult[]> {
  const { acknowledged, lost } = await killServer(100);
  for (const loss of lost) console.log(loss);
  return [{ name: `lost of ${acknowledged} saves in 100 kills`, value: lost.length, unit: '', limit: 0 }];
}

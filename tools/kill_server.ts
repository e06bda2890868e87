import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { openDatabase } from '../server/store/database';
import { startServerProcess } from './server_process';

const CHILDREN = 16;
const code = (child: number) => `SAVEDPRGRS${String.fromCharCode(65 + (child >> 3), 65 + (child & 7))}`;
/** Some 200 KB that tell which save they are from. */
const content = (turn: number) => `${turn} `.repeat(200_000 / `${turn} `.length);

export interface KillReport {
  acknowledged: number;
  /** What is missing or damaged. */
  lost: string[];
}

/** Ends the server in the middle of its writes, again and again, and looks for every save that it had confirmed. */
export async function killServer(times: number): Promise<KillReport> {
  const folder = mkdtempSync(join(tmpdir(), 'tilimora-kill-'));
  const confirmed = new Array<number>(CHILDREN).fill(0);
  const report: KillReport = { acknowledged: 0, lost: [] };
  let turn = 0;

  async function keepSaving(url: string, child: number): Promise<void> {
    while (true) {
      const carrots = ++turn;
      const data = { carrots, content: content(carrots) };
      const body = { device: `child${child}`.padEnd(16, '0'), code: code(child), name: 'Маша', data };
      const answer = await fetch(new URL('/api/save', url), { method: 'POST', body: JSON.stringify(body) });
      if (!((await answer.json()) as { ok: boolean }).ok) return;
      confirmed[child] = carrots;
      report.acknowledged++;
    }
  }

  async function look(url: string): Promise<void> {
    for (const [child, last] of confirmed.entries()) {
      if (!last) continue;
      const answer = await fetch(new URL(`/api/restore?code=${code(child)}`, url));
      const { data } = (await answer.json()) as { data?: { carrots: number; content: string } };
      // One that was still unconfirmed may have been kept as well.
      if (!data || data.carrots < last || data.content !== content(data.carrots))
        report.lost.push(`child ${child}: ${data?.carrots} instead of ${last}`);
    }
  }

  try {
    for (let kill = 0; kill < times; kill++) {
      const server = await startServerProcess(folder);
      await look(server.url);
      const saving = confirmed.map((_, child) => keepSaving(server.url, child).catch(() => {}));
      // On a busy machine it takes a while until the first are through.
      const before = report.acknowledged;
      for (let waits = 0; report.acknowledged === before && waits < 1000; waits++) await sleep(10);
      await sleep(Math.random() * 200);
      await server.end('SIGKILL');
      await Promise.all(saving);
    }
    const server = await startServerProcess(folder);
    await look(server.url);
    await server.end('SIGTERM');

    const database = openDatabase(folder);
    const { integrity_check: state } = database.query('pragma integrity_check').get() ?? {};
    database.close();
    if (state !== 'ok') report.lost.push(String(state));
    return report;
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { startServer } from '../server/server';
import type { Crowd, CrowdReport } from './bench_rooms_crowd';
import type { BenchResult } from './measure';

const ROOMS = 40;
const CHILDREN = 1000;
const PROCESSES = 4;

const crowd: Omit<Crowd, 'url'> = {
  rooms: ROOMS / PROCESSES,
  childrenInRoom: CHILDREN / ROOMS,
  warmUp: 3000,
  duration: 10_000,
};

/** Pages that play together, in a process of their own. */
function sendCrowd(url: string): Promise<CrowdReport> {
  const child = fork(fileURLToPath(new URL('./bench_rooms_crowd.ts', import.meta.url)));
  child.send({ ...crowd, url } satisfies Crowd);
  return new Promise((resolve, reject) => {
    child.once('message', report => {
      resolve(report as CrowdReport);
      child.kill();
    });
    child.once('exit', code => reject(new Error(`The children left early: ${code}`)));
  });
}

/**
 * A thousand children in forty rooms tell their positions as often as the game does: 11,000 records a second come in
 * and 267,000 go out. What limits it is the server's one thread, which mostly writes to the network; once it is busy all
 * the time, the delay grows without end.
 */
export async function benchRooms(): Promise<BenchResult[]> {
  const server = await startServer({ site: '.', port: 0 });
  try {
    const url = server.url.replace('http', 'ws').replace('play/', 'ws');
    const crowds = Array.from({ length: PROCESSES }, () => sendCrowd(url));
    await new Promise(resolve => setTimeout(resolve, crowd.warmUp + crowd.duration / 4));
    const start = process.cpuUsage();
    await new Promise(resolve => setTimeout(resolve, crowd.duration / 2));
    const { user, system } = process.cpuUsage(start);
    const reports = await Promise.all(crowds);

    const delays = reports.flatMap(report => report.delays).sort((a, b) => a - b);
    const delay = (part: number) => delays[Math.floor(delays.length * part)] as number;
    const heard = reports.reduce((sum, report) => sum + report.heard, 0);
    const said = reports.reduce((sum, report) => sum + report.said, 0);
    const lost = 100 * (1 - heard / (said * (crowd.childrenInRoom - 1)));
    const busy = (user + system) / 10 / (crowd.duration / 2);
    return [
      { name: 'a position reaches the others: median', value: delay(0.5), unit: 'ms', limit: 20 },
      { name: 'a position reaches the others: 99 of 100', value: delay(0.99), unit: 'ms', limit: 90 },
      { name: 'positions lost', value: Math.max(0, lost), unit: '%', limit: 1 },
      { name: 'the server is busy', value: busy, unit: '%', limit: 100 },
    ];
  } finally {
    await server.close();
  }
}

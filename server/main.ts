import { resolve } from 'node:path';
import type { HostStandIn } from './pages/pages';
import { type OwnerLock, storedLock } from './rules/owner_lock';
import { startServer } from './server';
import { readSettings } from './settings';
import { openDatabase } from './store/database';

const SITE = resolve('dist');

/** `HOST_DATA`: where the desktop program's stand-in keeps its players. The other settings are in settings.ts. */
export async function main(args: readonly string[]): Promise<void> {
  try {
    const settings = readSettings(process.env);
    const database = openDatabase(settings.dataFolder);
    const owner = storedLock(settings.dataFolder);
    const host = args.includes('--host') ? await openStandIn(owner) : undefined;
    const game = { settings, owner, database };
    const server = await startServer({ site: SITE, port: settings.port, host, game });
    console.log(`\nТилимора: ${server.url}`);
    for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, server.close);
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    const taken = 'This port is taken. Choose another: PORT=8081 npm start';
    console.error(code === 'EADDRINUSE' ? taken : message);
    process.exitCode = 1;
  }
}

/** Loaded only when it is asked for: it needs more than the server. */
async function openStandIn(owner: OwnerLock | null): Promise<HostStandIn> {
  const { openHost } = await import('../host/server');
  return openHost(resolve(process.env.HOST_DATA || '.cache/host'), SITE, owner);
}

import { resolve } from 'node:path';
import { type HostStandIn, startServer } from './server';

/** `PORT`: where to listen. `HOST_DATA`: where the desktop program's stand-in keeps its players. */
export async function main(args: readonly string[]): Promise<void> {
  const port = Number(process.env.PORT || 8080);
  try {
    const host = args.includes('--host') ? await openStandIn() : undefined;
    const server = await startServer({ site: resolve('dist'), port, host });
    console.log(`\nТилимора: ${server.url}`);
  } catch (error) {
    const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
    console.error(taken ? `Port ${port} is taken. Choose another: PORT=8081 npm start` : error);
    process.exitCode = 1;
  }
}

/** Loaded only when it is asked for: it needs more than the server. */
async function openStandIn(): Promise<HostStandIn> {
  const { openHost } = await import('../host/server');
  return openHost(resolve(process.env.HOST_DATA || '.cache/host'));
}

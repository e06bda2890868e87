import { resolve } from 'node:path';
import { startServer } from './server';

/** `PORT`: where to listen. `HOST_DATA`: where the desktop program's stand-in keeps its players. */
export async function main(args: readonly string[]): Promise<void> {
  const port = Number(process.env.PORT || 8080);
  const hostData = args.includes('--host') ? resolve(process.env.HOST_DATA || '.cache/host') : undefined;
  try {
    const server = await startServer({ site: resolve('dist'), port, hostData });
    console.log(`\nТилимора: ${server.url}`);
  } catch (error) {
    const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
    console.error(taken ? `Port ${port} is taken. Choose another: PORT=8081 npm start` : error);
    process.exitCode = 1;
  }
}

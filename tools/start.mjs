// npm start: installs what is missing, builds what is stale, serves the game. --host adds the desktop program's stand-in.
import { fileURLToPath } from 'node:url';
import { installPackages, ROOT } from './packages.mjs';

process.chdir(fileURLToPath(ROOT));
installPackages();

const { register } = await import('tsx/esm/api');
register();
const { buildIfStale } = await import('./build.ts');
await buildIfStale();
const { main } = await import('../server/main.ts');
await main(process.argv.slice(2));

// npm test: installs what is missing, then runs every check and every test.
import { fileURLToPath } from 'node:url';
import { installPackages, ROOT } from './packages.mjs';

process.chdir(fileURLToPath(ROOT));
installPackages();

const { register } = await import('tsx/esm/api');
register();
const { runAll } = await import('./checks.ts');
process.exitCode = (await runAll()) ? 0 : 1;

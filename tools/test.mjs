// npm test: installs what is missing, then runs every check and every test.
import { installPackages, ROOT } from './packages.mjs';

process.chdir(new URL('.', ROOT).pathname);
installPackages();

const { register } = await import('tsx/esm/api');
register();
const { runAll } = await import('./checks.ts');
process.exitCode = (await runAll()) ? 0 : 1;

// Plain Node: it runs before any package is there.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

export const ROOT = new URL('..', import.meta.url);

const packagesOf = lock => JSON.parse(readFileSync(new URL(lock, ROOT), 'utf8')).packages;

/** Whether what is installed is what package-lock.json asks for. */
function isInstalled() {
  try {
    const there = packagesOf('node_modules/.package-lock.json');
    return Object.entries(packagesOf('package-lock.json')).every(
      ([path, wanted]) => !path || (there[path] ? there[path].version === wanted.version : wanted.optional),
    );
  } catch {
    return false;
  }
}

/** Installs the packages that are missing or of another version. Ends the program when that fails. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`Node 20.19 or newer is needed; this is ${process.versions.node}.`);
    process.exit(1);
  }
  if (isInstalled()) return;
  console.log('Installing packages…');
  const command = existsSync(new URL('node_modules', ROOT)) ? 'install' : 'ci';
  const { status } = spawnSync('npm', [command, '--include=dev', '--no-audit', '--no-fund'], {
    cwd: ROOT,
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error('The packages could not be installed. Is the network there?');
    process.exit(1);
  }
}

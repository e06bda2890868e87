import { spawn } from 'node:child_process';

const OPENERS: Partial<Record<NodeJS.Platform, string>> = { win32: 'explorer', darwin: 'open' };

/** Shows a folder in the system's own file browser, where there is one. */
export function openFolder(path: string): void {
  const browser = spawn(OPENERS[process.platform] ?? 'xdg-open', [path], { detached: true, stdio: 'ignore' });
  browser.on('error', () => console.log(`The players are kept in ${path}`));
  browser.unref();
}

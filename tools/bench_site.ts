import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { startServer } from '../server/server';
import { buildPages } from './build';
import { launchChromium } from './chromium';

/** Milliseconds, for one sign in a page: without a graphics card 3D comes slowly. */
const LONGEST_WAIT = 180_000;

/** Builds and serves the game as children get it, opens a browser, and clears all of it away after the work. */
export async function visitBuiltGame<T>(
  browserArgs: string[],
  work: (browser: Browser, url: string) => Promise<T>,
): Promise<T> {
  const browser = await launchChromium(...browserArgs);
  browser.on('context', context => context.setDefaultTimeout(LONGEST_WAIT));
  const site = mkdtempSync(join(tmpdir(), 'tilimora-bench-'));
  try {
    await buildPages(site);
    const server = await startServer({ site, port: 0 });
    try {
      return await work(browser, server.url);
    } finally {
      await server.close();
    }
  } finally {
    await browser.close();
    rmSync(site, { recursive: true });
  }
}

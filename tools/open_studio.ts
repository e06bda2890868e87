/*
 * Runs a piece of work on the studio page, served by a Vite server and opened in Chromium for just
 * that long, and decodes the data URLs that such work brings back.
 */
import type { Browser, Page } from 'playwright-core';
import { createServer } from 'vite';
import { launchChromium } from './chromium';

/** Opens the photographers' page in the browser and closes everything when the work is done. */
export async function openStudio(work: (page: Page) => Promise<void>): Promise<void> {
  const server = await createServer({ logLevel: 'error', server: { port: 0, watch: null, hmr: false } });
  await server.listen();
  // Stays null when the launch fails, and the server is still closed then.
  let browser: Browser | null = null;
  try {
    browser = await launchChromium(
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
    );
    const page = await browser.newPage();
    page.on('pageerror', error => console.error(error));
    page.on('console', message => message.type() === 'error' && console.error(message.text()));
    await page.goto(`${server.resolvedUrls!.local[0]}tools/studio/index.html`);
    // The page's scripts set window.studio some time after loading, and work relies on it.
    await page.waitForFunction(() => window.studio);
    await work(page);
  } finally {
    await browser?.close();
    await server.close();
  }
}

export function pictureBytes(dataUrl: string): Buffer {
  return Buffer.from(dataUrl.slice(dataUrl.indexOf(',') + 1), 'base64');
}

import { mkdirSync, writeFileSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from './chromium';

// npx tsx tools/photograph.ts clips [FOLDER]   sheets of the clips, to judge the motion by

const CLIPS = ['idle', 'run', 'sprint', 'jump', 'sit', 'drive', 'dance', 'interact'];

function save(path: string, dataUrl: string): void {
  writeFileSync(path, Buffer.from(dataUrl.slice(dataUrl.indexOf(',') + 1), 'base64'));
  console.log(path);
}

async function photographClips(page: Page, folder: string): Promise<void> {
  for (const clip of CLIPS) {
    save(
      `${folder}/clip-${clip}.png`,
      await page.evaluate(name => window.studio!.clipSheet(name, 'soccer'), clip),
    );
  }
}

const [what = 'clips', folder = 'dist/photos'] = process.argv.slice(2);
const server = await createServer({ logLevel: 'error', server: { port: 0, watch: null, hmr: false } });
await server.listen();
let browser: Browser | null = null;
try {
  browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
      '--no-sandbox',
    ],
  });
  const page = await browser.newPage();
  page.on('pageerror', error => console.error(error));
  page.on('console', message => message.type() === 'error' && console.error(message.text()));
  await page.goto(`${server.resolvedUrls!.local[0]}tools/studio/index.html`);
  await page.waitForFunction(() => window.studio);
  mkdirSync(folder, { recursive: true });
  if (what === 'clips') await photographClips(page, folder);
} finally {
  await browser?.close();
  await server.close();
}

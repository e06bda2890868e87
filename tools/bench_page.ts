import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { startServer } from '../server/server';
import { buildPages } from './build';
import { findChromium } from './chromium';
import { type BenchResult, median } from './measure';

const VISITS = 5;

interface Visit {
  script: number;
  looks: number;
  ready: number;
}

/** One first visit with an empty cache, until the home screen has been drawn and takes taps. */
async function visit(browser: Browser, url: string): Promise<Visit> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const profile = { name: 'Маша', age: 9, gender: 'f', hero: 'bunny', onboarded: true };
  await page.addInitScript(text => {
    if (location.protocol === 'http:') localStorage.setItem('lorvinal-v1', text);
  }, JSON.stringify(profile));
  await page.goto(url, { waitUntil: 'commit' });
  const ready = await page.waitForFunction(() => {
    const app = document.getElementById('app');
    return app?.firstElementChild && !app.inert && performance.now();
  });
  await page.waitForLoadState('networkidle');
  const files = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(entry => [entry.name, (entry as PerformanceResourceTiming).encodedBodySize] as const),
  );
  const kilobytes = (kind: RegExp) =>
    files.reduce((sum, [name, size]) => sum + (kind.test(name) ? size / 1024 : 0), 0);
  const found = {
    script: kilobytes(/\.js$/),
    looks: kilobytes(/\.(css|woff2?)$/),
    ready: Number(await ready.jsonValue()),
  };
  await page.close();
  return found;
}

/** What the first screen weighs as it is sent, and how soon a child can use it. */
export async function benchPage(): Promise<BenchResult[]> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('Chromium is not installed; its program can be named in CHROMIUM');
  const site = mkdtempSync(join(tmpdir(), 'tilimora-bench-'));
  await buildPages(site);
  const server = await startServer({ site, port: 0 });
  const browser = await chromium.launch({ executablePath });
  try {
    const visits: Visit[] = [];
    for (let i = 0; i < VISITS; i++) visits.push(await visit(browser, server.url));
    const { script, looks } = visits[0] as Visit;
    return [
      { name: 'script of the first screen', value: script, unit: 'KB', limit: 150 },
      { name: 'styles and fonts of the first screen', value: looks, unit: 'KB', limit: 100 },
      {
        name: 'time to a home screen',
        value: median(visits.map(({ ready }) => ready)),
        unit: 'ms',
        limit: 1000,
      },
    ];
  } finally {
    await browser.close();
    await server.close();
    rmSync(site, { recursive: true });
  }
}

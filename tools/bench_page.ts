/*
 * Measures how heavy and how slow the home screen is for a newcomer. Each visit opens the built
 * site with a stored profile, notes when the screen is usable, then adds up the files the browser
 * has recorded. The visits run one after another, so they don't compete for the machine.
 */
import type { Browser } from 'playwright-core';
import { visitBuiltGame } from './bench_site';
import { type BenchResult, median } from './measure';

const VISITS = 5;

interface Visit {
  script: number;
  looks: number;
  ready: number;
}

/** One first visit with an empty cache, until the home screen has been drawn and takes taps. */
async function visit(browser: Browser, url: string): Promise<Visit> {
  // A page opened straight from the browser gets a context of its own, so no visit finds the cache
  // or storage of an earlier one.
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const profile = { name: 'Маша', age: 9, gender: 'f', hero: 'bunny', onboarded: true };
  await page.addInitScript(text => {
    // Init scripts run in every document, and localStorage throws in one without a real origin,
    // such as about:blank.
    if (location.protocol === 'http:') localStorage.setItem('lorvinal-v1', text);
  }, JSON.stringify(profile));
  await page.goto(url, { waitUntil: 'commit' });
  const ready = await page.waitForFunction(() => {
    const app = document.getElementById('app');
    // The time is the truthy value that ends the wait, in milliseconds since the navigation began.
    return app?.firstElementChild && !app.inert && performance.now();
  });
  await page.waitForLoadState('networkidle');
  const files = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(
        entry => [entry.name, (entry as PerformanceResourceTiming).encodedBodySize, entry.startTime] as const,
      ),
  );
  const readyAt = Number(await ready.jsonValue());
  // Sizes are those of the compressed bodies. With the screen ready at 400 ms, a script requested
  // at 300 counts and one at 450 doesn't.
  const kilobytes = (kind: RegExp, until = Number.POSITIVE_INFINITY) =>
    files.reduce((sum, [name, size, start]) => sum + (kind.test(name) && start < until ? size / 1024 : 0), 0);
  const found = {
    // What comes in the quiet afterwards keeps nobody waiting.
    script: kilobytes(/\.js$/, readyAt),
    looks: kilobytes(/\.(css|woff2?)$/),
    ready: readyAt,
  };
  await page.close();
  return found;
}

/** What the first screen weighs as it is sent, and how soon a child can use it. */
export async function benchPage(): Promise<BenchResult[]> {
  const visits = await visitBuiltGame([], async (browser, url) => {
    const done: Visit[] = [];
    for (let i = 0; i < VISITS; i++) done.push(await visit(browser, url));
    return done;
  });
  const { script, looks } = visits[0] as Visit;
  const ready = median(visits.map(each => each.ready));
  return [
    { name: 'script of the first screen', value: script, unit: 'KB', limit: 40 },
    { name: 'styles and fonts of the first screen', value: looks, unit: 'KB', limit: 100 },
    { name: 'time to a home screen', value: ready, unit: 'ms', limit: 1000 },
  ];
}

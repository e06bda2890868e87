import type { Browser } from 'playwright-core';
import { ZONE_IDS, type ZoneId, zoneFacts } from '../common/zones';
import { visitBuiltGame } from './bench_site';
import { type BenchResult, median } from './measure';

const VISITS = 3;
const LIMIT = 1000;
/** The largest places may take longer. */
const LIMITS: { readonly [zone in ZoneId]?: number } = {
  school: 1500,
  race: 1500,
  egg1: 1500,
  egg2: 1500,
  egg3: 1500,
  egg4: 1500,
};

/** What each place asks of the page's main thread until its first picture, at the highest graphics level. */
export function benchPlaces(): Promise<BenchResult[]> {
  return visitBuiltGame(['--enable-unsafe-swiftshader'], async (browser, url) => {
    const results: BenchResult[] = [];
    for (const zone of ZONE_IDS) {
      const times: number[] = [];
      for (let i = 0; i < VISITS; i++)
        times.push(await visit(browser, `${url}world.html?zone=${zone}&gfx=2`));
      const limit = LIMITS[zone] ?? LIMIT;
      results.push({
        name: `first picture: ${zoneFacts(zone).title}`,
        value: median(times),
        unit: 'ms',
        limit,
      });
    }
    return results;
  });
}

async function visit(browser: Browser, address: string): Promise<number> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  const session = await page.context().newCDPSession(page);
  // Counts only while the thread works, not while it waits for shaders and for the renderer.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  // The first picture is drawn at once, and no other follows.
  await page.addInitScript('window.requestAnimationFrame = () => 0');
  await page.goto(address);
  await page.waitForFunction(() => window.__world, undefined, { polling: 50 });
  const { metrics } = await session.send('Performance.getMetrics');
  await page.close();
  return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
}

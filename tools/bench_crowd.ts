import type { Browser } from 'playwright-core';
import { visitBuiltGame } from './bench_site';
import type { BenchResult } from './measure';

const FRAMES = 240;

/** What thirty children on the island add to the script of a frame, once all are there. */
export function benchCrowd(): Promise<BenchResult[]> {
  return visitBuiltGame(['--use-angle=swiftshader', '--enable-unsafe-swiftshader'], meetCrowd);
}

async function meetCrowd(browser: Browser, url: string): Promise<BenchResult[]> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  const session = await page.context().newCDPSession(page);
  // Counts only while the thread works: other programs of the machine cost nothing.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  await page.goto(`${url}world.html?zone=island&gfx=2`);
  await page.waitForFunction(() => window.__world);
  const frame = () =>
    page.evaluate(() => (window.__world as unknown as Seen).getRenderer().info.render.frame);
  const script = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;
  };
  /** Mean milliseconds of script in so many frames. */
  const measure = async (frames: number) => {
    const [first, before] = [await frame(), await script()];
    await page.waitForFunction(
      last => (window.__world as unknown as Seen).getRenderer().info.render.frame >= last,
      first + frames,
      { timeout: 180_000, polling: 200 },
    );
    const after = await script();
    return (after - before) / ((await frame()) - first);
  };
  await measure(FRAMES);
  const alone = await measure(FRAMES);
  await page.evaluate(comeTogether);
  await measure(FRAMES);
  const together = await measure(FRAMES);
  console.log(alone, together);
  return [{ name: 'thirty children on the island', value: together - alone, unit: 'ms', limit: 3 }];
}

interface Seen {
  getRenderer(): { info: { render: { frame: number } } };
}

/** Runs in the page: children run in circles all over the island and tell it as their pages do. */
export function comeTogether(): void {
  const { hear, P } = window.__world as unknown as {
    hear(message: object): void;
    P: { pos: { x: number; y: number; z: number } };
  };
  const heroes = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'];
  const hats = ['crown', 'wizard', 'knight', undefined];
  const { x, y, z } = P.pos;
  for (let i = 0; i < 30; i++) {
    const id = `child${i}`;
    const outfit = { hat: hats[i % 4], look: { topC: `#${(0x123456 * (i + 1)).toString(16).slice(-6)}` } };
    hear({ t: 'hello', id, name: `Игрок ${i}`, hero: heroes[i % 6], outfit, zone: 'island', base: i % 4 });
  }
  setInterval(() => {
    const time = performance.now() / 1000;
    for (let i = 0; i < 30; i++) {
      const middle = 4 + 2 * i;
      const turn = time / 2 + i;
      const at = {
        x: x + middle * Math.cos(i * 2.4) + 3 * Math.cos(turn),
        y,
        z: z + middle * Math.sin(i * 2.4) + 3 * Math.sin(turn),
      };
      hear({ t: 'pos', id: `child${i}`, zone: 'island', ...at, yaw: -turn, mv: 1, air: 0 });
    }
  }, 90);
}

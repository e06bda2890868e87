import type { Browser } from 'playwright-core';
import { visitBuiltGame } from './bench_site';
import type { BenchResult } from './measure';

const FRAMES = 150;

/** What thirty children all over the island add to the script of a frame, once their heroes are built. */
export function benchCrowd(): Promise<BenchResult[]> {
  return visitBuiltGame(['--enable-unsafe-swiftshader'], meetCrowd);
}

async function meetCrowd(browser: Browser, url: string): Promise<BenchResult[]> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  const session = await page.context().newCDPSession(page);
  // Counts only while the thread works: other programs of the machine cost nothing.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  await page.addInitScript(leaveUnpainted);
  await page.goto(`${url}world.html?zone=island&gfx=2`);
  await page.waitForFunction(() => window.__world);

  const frame = () => page.evaluate(() => window.__world.getRenderer().info.render.frame);
  const script = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;
  };
  /** Mean milliseconds of script in the next frames. */
  const measure = async () => {
    const [first, before] = [await frame(), await script()];
    await page.waitForFunction(
      last => window.__world.getRenderer().info.render.frame >= last,
      first + FRAMES,
      { polling: 100 },
    );
    return ((await script()) - before) / ((await frame()) - first);
  };
  await measure();
  const alone = await measure();
  await page.evaluate(comeTogether);
  await measure();
  const together = await measure();
  return [{ name: 'thirty children on the island', value: together - alone, unit: 'ms', limit: 3 }];
}

/** Runs in the page: the drawing itself is not script. */
function leaveUnpainted(): void {
  for (const draw of ['clear', 'drawArrays', 'drawElements', 'drawArraysInstanced', 'drawElementsInstanced'])
    Object.defineProperty(WebGL2RenderingContext.prototype, draw, { value: () => undefined });
}

/** Runs in the page: children run in circles and tell it as their pages do. */
function comeTogether(): void {
  const { hear, W } = window.__world;
  const heroes = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'];
  const hats = ['crown', 'wizard', 'knight', undefined];
  for (let i = 0; i < 30; i++) {
    const outfit = { hat: hats[i % 4], look: { topC: `#${(0x123456 * (i + 1)).toString(16).slice(-6)}` } };
    hear({ t: 'hello', id: `child${i}`, name: `Игрок ${i}`, hero: heroes[i % 6], outfit, zone: 'island' });
  }
  setInterval(() => {
    for (let i = 0; i < 30; i++) {
      const turn = performance.now() / 2000 + i;
      const away = 4 + 2 * i;
      const x = W.spawn.x + away * Math.cos(i * 2.4) + 3 * Math.cos(turn);
      const z = W.spawn.z + away * Math.sin(i * 2.4) + 3 * Math.sin(turn);
      hear({ t: 'pos', id: `child${i}`, zone: 'island', x, y: W.spawn.y, z, yaw: -turn, mv: 1, air: 0 });
    }
  }, 90);
}

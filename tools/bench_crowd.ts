import type { Browser } from 'playwright-core';
import { visitBuiltGame } from './bench_site';
import { LEAVE_UNPAINTED } from './chromium';
import { type BenchResult, median } from './measure';

const FRAMES = 60;
const ROUNDS = 15;
const CHILDREN = 30;

/** What thirty children all over the island add to the script of a frame, once their heroes are built. */
export function benchCrowd(): Promise<BenchResult[]> {
  return visitBuiltGame(['--enable-unsafe-swiftshader'], meetCrowd);
}

async function meetCrowd(browser: Browser, url: string): Promise<BenchResult[]> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  const session = await page.context().newCDPSession(page);
  // Counts only while the thread works: other programs of the machine cost nothing.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  // The drawing itself is not script.
  await page.addInitScript(LEAVE_UNPAINTED);
  await page.goto(`${url}world.html?zone=island&gfx=2`);
  await page.waitForFunction(() => window.__world);

  const script = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  /** Mean milliseconds of script in the next frames. */
  const measure = async (children: number) => {
    const before = await script();
    await page.evaluate(runAbout, [children, FRAMES] as const);
    return ((await script()) - before) / FRAMES;
  };
  /** The first rounds still build and load. */
  const usual = async (children: number) => {
    const rounds: number[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push(await measure(children));
    return median(rounds);
  };
  const alone = await usual(0);
  await page.evaluate(comeTogether, CHILDREN);
  const together = await usual(CHILDREN);
  return [{ name: 'thirty children on the island', value: together - alone, unit: 'ms', limit: 3 }];
}

/** Runs in the page. */
function comeTogether(children: number): void {
  const heroes = ['bunny', 'gym', 'cosmo', 'soccer', 'fire', 'police'];
  const hats = ['crown', 'wizard', 'knight', undefined];
  for (let i = 0; i < children; i++) {
    const outfit = { hat: hats[i % 4], look: { topC: `#${(0x123456 * (i + 1)).toString(16).slice(-6)}` } };
    const hero = heroes[i % 6];
    window.__world.hear({ t: 'hello', id: `child${i}`, name: `Игрок ${i}`, hero, outfit, zone: 'island' });
  }
}

/** Runs in the page: children run in circles and tell it as their pages do, eleven times a second. */
function runAbout([children, frames]: readonly [number, number]): void {
  const { hear, W, run, getRenderer, getCamera, scene } = window.__world;
  for (let frame = 0; frame < frames; frame++) {
    for (let i = 0; i < children && frame % 5 === 0; i++) {
      const turn = frame / 120 + i;
      const away = 4 + 2 * i;
      const x = W.spawn.x + away * Math.cos(i * 2.4) + 3 * Math.cos(turn);
      const z = W.spawn.z + away * Math.sin(i * 2.4) + 3 * Math.sin(turn);
      hear({ t: 'pos', id: `child${i}`, zone: 'island', x, y: W.spawn.y, z, yaw: -turn, mv: 1, air: 0 });
    }
    run(1 / 60);
    getRenderer().render(scene, getCamera());
  }
}

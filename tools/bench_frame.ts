import type { Browser, Page } from 'playwright-core';
import type { World } from '../world/automation';
import { visitBuiltGame } from './bench_site';
import { type BenchResult, median } from './measure';

const FRAMES = 240;

/** Walks over the island at the highest level and times the script of each frame; the drawing itself is not script. */
export function benchFrame(): Promise<BenchResult[]> {
  return visitBuiltGame(
    ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--enable-precise-memory-info'],
    async (browser, url) => [...(await walkOverIsland(browser, url)), await countRaceDraws(browser, url)],
  );
}

declare const __world: World<'race'>;

/** The city with all drivers on the grid is the fullest view of the widest place. */
async function countRaceDraws(browser: Browser, url: string): Promise<BenchResult> {
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  await page.goto(`${url}world.html?zone=race&gfx=2`);
  await page.waitForFunction(() => window.__world);
  const value = await page.evaluate(() => {
    const { raceStart, run, bench, getRenderer } = __world;
    // What lies in the mist takes some hundred frames.
    run(15);
    raceStart('kart', { lv: 3 });
    run(3);
    bench(1);
    return getRenderer().info.render.calls;
  });
  return { name: 'draws of a race with all drivers', value, unit: '', limit: 300 };
}

async function walkOverIsland(browser: Browser, url: string): Promise<BenchResult[]> {
  // A small picture keeps the software renderer out of the way.
  const page = await browser.newPage({ viewport: { width: 160, height: 90 } });
  await page.addInitScript(timeFrames);
  await page.goto(`${url}world.html?zone=island&gfx=2`);
  await page.waitForFunction(() => window.__world);
  await page.keyboard.down('KeyW');
  await waitForFrames(page, FRAMES / 4);
  const times = await waitForFrames(page, FRAMES);
  const garbage = await measureGarbage(page);
  return [
    { name: 'script of a frame on the island', value: median(times), unit: 'ms', limit: 4 },
    { name: 'garbage of a frame', value: garbage, unit: 'KB', limit: 64 },
  ];
}

declare global {
  interface Window {
    frameTimes: number[];
  }
}

/** Runs in the page before its own scripts. */
function timeFrames(): void {
  window.frameTimes = [];
  const ask = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = work =>
    ask(now => {
      const start = performance.now();
      work(now);
      window.frameTimes.push(performance.now() - start);
    });
}

async function waitForFrames(page: Page, count: number): Promise<number[]> {
  await page.evaluate(() => {
    window.frameTimes = [];
  });
  await page.waitForFunction(wanted => window.frameTimes.length >= wanted, count);
  return page.evaluate(() => window.frameTimes);
}

interface SamplingNode {
  selfSize: number;
  children: SamplingNode[];
}

/** Kilobytes a frame leaves to be collected. */
async function measureGarbage(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.startSampling', {
    samplingInterval: 4096,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  const frames = await waitForFrames(page, FRAMES);
  const { profile } = await session.send('HeapProfiler.stopSampling');
  return sizeOf(profile.head) / 1024 / frames.length;
}

function sizeOf({ selfSize, children }: SamplingNode): number {
  return children.reduce((sum, child) => sum + sizeOf(child), selfSize);
}

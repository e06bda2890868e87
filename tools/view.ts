import type { Browser, Frame } from 'playwright-core';
import { createServer } from 'vite';
import { ZONE_IDS, type ZoneId } from '../common/zones';
import { LEAVE_UNPAINTED, launchChromium } from './chromium';
import type { Report } from './walks/walk';

// npm run view [part of a name]   walks through all places and rounds, and tells where a child doesn't see its way, or half a friend

interface Visit {
  name: string;
  zone: ZoneId;
  /** Begins a round at this level. */
  level?: number;
  /** Begins there instead of at the start. */
  at?: readonly [x: number, z: number];
  /** A ride by its place among those of the park. */
  ride?: number;
  query?: string;
}

const ROUNDS: readonly [zone: ZoneId, levels: readonly number[]][] = [
  ['hide', [1, 2, 3, 4, 5]],
  ['school', [1]],
  ['snowball', [1]],
  ['td', [1]],
  ['bridge', [1]],
  ['rope', [1]],
  ['tower', [1]],
  ['color', [1]],
  ['camp', [1]],
];
const RIDES = ['carousel', 'wheel', 'coaster', 'bumper', 'swing', 'pirate', 'drop', 'slide'];

const VISITS: readonly Visit[] = [
  ...ZONE_IDS.map(zone => ({ name: zone, zone })),
  ...ROUNDS.flatMap(([zone, levels]) =>
    levels.map(level => ({ name: `${zone}, round ${level}`, zone, level })),
  ),
  ...[0, 1, 2, 3, 4].map(arena => ({
    name: `chase, round in arena ${arena}`,
    zone: 'chase' as const,
    level: 1,
    query: `&arena=${arena}`,
  })),
  { name: 'park, maze', zone: 'park', at: [37, 57] },
  ...RIDES.map((name, ride) => ({ name: `park, ${name}`, zone: 'park' as const, ride })),
];

/** Seconds of walking in each, towards so many sides. */
const TIME = 30;
const SIDES = 5;
/** A tree or the frame of a door may hide the way no longer. */
const LIMIT = 1;

const only = process.argv[2] ?? '';
const server = await createServer({ logLevel: 'error', server: { port: 0, watch: null, hmr: false } });
await server.listen();
const browser = await launchChromium('--enable-unsafe-swiftshader');
const reports: [name: string, report: Report][] = [];
try {
  const visits = VISITS.filter(({ name }) => name.includes(only));
  const next = visits.values();
  const walkOn = async () => {
    for (const visit of next) {
      reports.push([visit.name, await walk(browser, visit)]);
      process.stderr.write('.');
    }
  };
  await Promise.all([walkOn(), walkOn(), walkOn()]);
} finally {
  await browser.close();
  await server.close();
}

reports.sort(([, a], [, b]) => b.cut - a.cut || b.wayless - a.wayless);
console.log('seconds without the way ahead       with half a friend');
for (const [name, { wayless, wayAt, cut, cutAt }] of reports) {
  const cells = [
    [wayless, wayAt],
    [cut, cutAt],
  ] as const;
  const row = cells.map(([value, where]) => `${value.toFixed(1).padStart(5)}  ${where.padEnd(22)}`);
  const isGood = wayless <= LIMIT && cut === 0;
  console.log(`${isGood ? '✓' : '✗'} ${row.join(' ')} ${name}`);
  if (!isGood) process.exitCode = 1;
}

async function walk(browser: Browser, visit: Visit): Promise<Report> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(LEAVE_UNPAINTED);
  page.on('pageerror', error => console.error(visit.name, error.message));
  await page.goto(`${server.resolvedUrls!.local[0]}tools/walks/index.html`);
  const world = await openWorld(visit, page.mainFrame());
  const report = await world.evaluate(
    async ([{ level, at, ride }, path, seconds, sides]) => {
      const walks: typeof import('./walks/walk') = await import(path);
      walks.begin(level, at, ride);
      return ride === undefined ? walks.walkAround(sides, seconds) : walks.watchFor(20);
    },
    [visit, '/tools/walks/walk.ts', TIME, SIDES] as const,
  );
  await page.close();
  return report;
}

/** Shows the place in a frame, as the main page does, and tells it who plays. */
async function openWorld({ zone, query = '' }: Visit, page: Frame): Promise<Frame> {
  await page.evaluate(address => {
    const frame = document.createElement('iframe');
    frame.src = address;
    frame.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;border:0';
    addEventListener('message', ({ data }) => {
      const init = { from: 'game', t: 'init', name: 'Маша', hero: 'bunny', look: { medals: 0 } };
      if (data.t === 'ready') frame.contentWindow?.postMessage(init, '*');
    });
    document.body.append(frame);
  }, `/world.html?zone=${zone}&gfx=0${query}`);
  const world = page.childFrames()[0]!;
  await world.waitForFunction(() => window.__world?.paused === false, undefined, { timeout: 180_000 });
  return world;
}

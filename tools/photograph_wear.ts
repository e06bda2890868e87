import { mkdirSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import type { Look } from '../common/look';
import { findChromium } from './chromium';
import type { View } from './studio/paper';

// npx tsx tools/photograph_wear.ts [FOLDER]   sheets of everything heroes wear, each thing from front and back

const HAIR = 'short spiky tousled dreads sweep bob pony pigtails bun long curly mohawk bunnyEars none'.split(
  ' ',
);
const HATS =
  'cap capBack beanie cowboy police fire bow headband party space pandaEars tiara antenna horns'.split(' ');
const TOPS =
  'tshirt longsleeve hoodie tank sweater polo raincoat vest jersey leotard coat uniform jacket suit stripes'.split(
    ' ',
  );
const DRESSES = 'dress sundress gown tutu fairy flamedress stardress'.split(' ');
const BOTTOMS = 'cargo joggers jeans pants shorts skirt leggings none'.split(' ');
const SHOES = 'sneakers boots cleats ballet heavy rainboots sandals rollers'.split(' ');

type Sheet = { looks: [string, Look][]; view?: View };
const each = (ids: string[], look: (id: string) => Look): [string, Look][] => ids.map(id => [id, look(id)]);
const SHEETS: Record<string, Sheet> = {
  hair: { looks: each(HAIR, hair => ({ hair, hairC: '#C58B4A' })), view: 'head' },
  hats: { looks: [...each(HATS, hat => ({ hat })), ['goatee', { beard: 'goatee' }]], view: 'head' },
  tops: { looks: each(TOPS, top => ({ top })) },
  dresses: { looks: each(DRESSES, top => ({ top, topC: '#F25C9A', hair: 'long' })) },
  trims: { looks: each(TOPS, top => ({ top })), view: 'torso' },
  legs: {
    looks: [...each(BOTTOMS, bottom => ({ bottom })), ...each(SHOES, shoes => ({ shoes, bottom: 'shorts' }))],
  },
  shoes: { looks: each(SHOES, shoes => ({ shoes, bottom: 'shorts' })), view: 'feet' },
};

const [folder = 'dist/photos', only = ''] = process.argv.slice(2);
const server = await createServer({ logLevel: 'error', server: { port: 0, watch: null, hmr: false } });
await server.listen();
const browser = await chromium.launch({
  executablePath: findChromium() ?? undefined,
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist', '--no-sandbox'],
});
try {
  const page = await browser.newPage();
  page.on('pageerror', error => console.error(error));
  page.on('console', message => message.type() === 'error' && console.error(message.text()));
  await page.goto(`${server.resolvedUrls!.local[0]}tools/studio/index.html`);
  await page.waitForFunction(() => window.studio);
  mkdirSync(folder, { recursive: true });
  for (const [name, { looks, view = 'whole' }] of Object.entries(SHEETS)) {
    if (only && only !== name) continue;
    const picture = await page.evaluate(([looks, view]) => window.studio!.lookSheet(looks, 8, view), [
      looks,
      view,
    ] as const);
    writeFileSync(`${folder}/${name}.png`, Buffer.from(picture.slice(picture.indexOf(',') + 1), 'base64'));
  }
} finally {
  await browser.close();
  await server.close();
}

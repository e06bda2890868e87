import { mkdirSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import type { AccessorySlot, Look, Outfit } from '../common/look';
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

const GEAR: Record<AccessorySlot, string[]> = {
  hat: 'crown diamondcrown phoenixcrown cloudcrown wizard magichat knight wreath neptune phones cap bow'.split(
    ' ',
  ),
  glasses: 'round sun hearts cyber divemask starvision'.split(' '),
  neck: 'scarf bowtie beads goldchain goldmedal heroamulet'.split(' '),
  back: 'backpack cape jetpack wings cloudwings dragonwings goldwings rainbowwings'.split(' '),
  feet: 'rocketboots fins hoverboard turboskates'.split(' '),
  aura: 'stars rainbow flame skyhalo rainbowtrail galaxy aurora'.split(' '),
};
const HEROES = 'bunny gym rubi cosmo soccer fire police director'.split(' ');
const SKINS = 'redsuit panda ninja princess gold robot dragon'.split(' ');

type LookSheet = { looks: [string, Look][]; view?: View };
const each = (ids: string[], look: (id: string) => Look): [string, Look][] => ids.map(id => [id, look(id)]);
const LOOKS: Record<string, LookSheet> = {
  hair: { looks: each(HAIR, hair => ({ hair, hairC: '#C58B4A' })), view: 'head' },
  hats: { looks: [...each(HATS, hat => ({ hat })), ['goatee', { beard: 'goatee' }]], view: 'head' },
  tops: { looks: each(TOPS, top => ({ top })) },
  trims: { looks: each(TOPS, top => ({ top })), view: 'torso' },
  dresses: { looks: each(DRESSES, top => ({ top, topC: '#F25C9A', hair: 'long' })) },
  legs: {
    looks: [...each(BOTTOMS, bottom => ({ bottom })), ...each(SHOES, shoes => ({ shoes, bottom: 'shorts' }))],
  },
  shoes: { looks: each(SHOES, shoes => ({ shoes, bottom: 'shorts' })), view: 'feet' },
};

type HeroSheet = { heroes: { title: string; hero?: string; outfit?: Outfit; skin?: string }[]; view?: View };
const inSlot = (slot: AccessorySlot) => GEAR[slot].map(id => ({ title: id, outfit: { [slot]: id } }));
const WORLD: Record<string, HeroSheet> = {
  heroes: {
    heroes: [
      ...HEROES.map(hero => ({ title: hero, hero })),
      ...SKINS.map(skin => ({ title: skin, hero: 'bunny', skin })),
    ],
  },
  headwear: { heroes: [...inSlot('hat'), ...inSlot('glasses')], view: 'head' },
  chest: {
    heroes: [...inSlot('neck'), ...inSlot('back').slice(0, 3)].map(hero => ({ ...hero, hero: 'police' })),
    view: 'torso',
  },
  footwear: { heroes: inSlot('feet'), view: 'feet' },
  gear: { heroes: [...inSlot('neck'), ...inSlot('back'), ...inSlot('feet'), ...inSlot('aura')] },
};

function save(path: string, dataUrl: string): void {
  writeFileSync(path, Buffer.from(dataUrl.slice(dataUrl.indexOf(',') + 1), 'base64'));
}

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
  for (const [name, { looks, view = 'whole' }] of Object.entries(LOOKS)) {
    if (only && only !== name) continue;
    const picture = await page.evaluate(([looks, view]) => window.studio!.lookSheet(looks, 8, view), [
      looks,
      view,
    ] as const);
    save(`${folder}/${name}.png`, picture);
  }
  for (const [name, { heroes, view = 'whole' }] of Object.entries(WORLD)) {
    for (const level of [2, 0] as const) {
      if (only && only !== name && only !== `${name}-${level}`) continue;
      const picture = await page.evaluate(
        ([heroes, view, level]) => window.studio!.heroSheet(heroes, 8, view, level),
        [heroes, view, level] as const,
      );
      save(`${folder}/${name}-${level}.png`, picture);
    }
  }
} finally {
  await browser.close();
  await server.close();
}

import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { ACCESSORY_SLOTS, type AccessorySlot, type Look, type Outfit } from '../common/look';
import { openStudio, pictureBytes } from './open_studio';
import type { View } from './studio/paper';

// npx tsx tools/photograph_wear.ts sheets [FOLDER] [SHEET]   all that heroes wear, from the front and from behind
// npx tsx tools/photograph_wear.ts accessories [FOLDER]      the pictures of the accessories in the shop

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
/** Only older profiles still have them. */
const OLD_HATS = ['cap', 'bow'];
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

const HATTED = 'spiky tousled dreads bun pigtails curly mohawk bunnyEars'.split(' ');
LOOKS['hatted'] = {
  looks: ['cap', 'police', 'cowboy', 'beanie', 'fire'].flatMap(hat => each(HATTED, hair => ({ hair, hat }))),
  view: 'head',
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

/** Shown at up to 230 pixels, on screens with twice as many. */
const ACCESSORY_PICTURE = 460;

/** Light glows, and shows best before a dark sky. */
async function beforeNight(picture: Buffer): Promise<Buffer> {
  const side = ACCESSORY_PICTURE;
  const sky = `<svg width="${side}" height="${side}"><circle cx="50%" cy="50%" r="50%" fill="#3A357F"/></svg>`;
  const glow = await sharp(picture).blur(14).png().toBuffer();
  return sharp(Buffer.from(sky))
    .composite([{ input: glow, blend: 'screen' }, { input: glow, blend: 'screen' }, { input: picture }])
    .png()
    .toBuffer();
}

async function photographAccessories(page: Page, folder: string): Promise<void> {
  for (const slot of ACCESSORY_SLOTS) {
    for (const id of GEAR[slot]) {
      if (OLD_HATS.includes(id)) continue;
      // Taken at twice the size: shrinking smooths the edges.
      const photo = await page.evaluate(([slot, id, side]) => window.studio!.stillLife(slot, id, side), [
        slot,
        id,
        ACCESSORY_PICTURE * 2,
      ] as const);
      const picture = await sharp(pictureBytes(photo)).resize(ACCESSORY_PICTURE).png().toBuffer();
      await sharp(slot === 'aura' ? await beforeNight(picture) : picture)
        .webp({ quality: 84 })
        .toFile(`${folder}/${id}.webp`);
    }
  }
}

async function photographSheets(page: Page, folder: string, only: string): Promise<void> {
  for (const [name, { looks, view = 'whole' }] of Object.entries(LOOKS)) {
    if (only && only !== name) continue;
    const sheet = await page.evaluate(([looks, view]) => window.studio!.lookSheet(looks, 8, view), [
      looks,
      view,
    ] as const);
    writeFileSync(`${folder}/${name}.png`, pictureBytes(sheet));
  }
  for (const [name, { heroes, view = 'whole' }] of Object.entries(WORLD)) {
    for (const level of [2, 0] as const) {
      if (only && only !== name && only !== `${name}-${level}`) continue;
      const sheet = await page.evaluate(
        ([heroes, view, level]) => window.studio!.heroSheet(heroes, 8, view, level),
        [heroes, view, level] as const,
      );
      writeFileSync(`${folder}/${name}-${level}.png`, pictureBytes(sheet));
    }
  }
}

const [what = 'sheets', folder = what === 'accessories' ? 'public/img/acc' : 'dist/photos', only = ''] =
  process.argv.slice(2);
mkdirSync(folder, { recursive: true });
await openStudio(page =>
  what === 'accessories' ? photographAccessories(page, folder) : photographSheets(page, folder, only),
);
console.log(folder);

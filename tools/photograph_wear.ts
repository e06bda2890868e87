/*
 * Photographs what heroes wear and hold: PNG sheets to look through, and small WebP pictures of
 * single accessories and garments. The first argument picks a function from WORK, the second the
 * folder, and the third narrows the work to one name. The tables are filled from the style and
 * gear maps themselves, so a new style there joins its sheets without a change here. The chosen
 * function runs inside openStudio, asks window.studio for each picture and gets a data URL back,
 * which pictureBytes turns into the bytes to write.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { GARMENT_CATEGORIES, WR } from '../common/goods/garments';
import { HERO_IDS } from '../common/heroes';
import { ACCESSORY_SLOTS, type AccessorySlot, type Look } from '../common/look';
import { BLOCK_HERO_SKINS } from '../world/characters/hero_skins';
import { BOTTOM_STYLES, TOP_STYLES } from '../world/characters/wear/clothes';
import { RING_COLORS } from '../world/characters/wear/gear_aura';
import { GEAR_BACK } from '../world/characters/wear/gear_back';
import { GEAR_FEET } from '../world/characters/wear/gear_feet';
import { GEAR_GLASSES } from '../world/characters/wear/gear_glasses';
import { GEAR_HATS } from '../world/characters/wear/gear_hats';
import { GEAR_NECK } from '../world/characters/wear/gear_neck';
import { HAIR_STYLES } from '../world/characters/wear/hair';
import { HAT_STYLES } from '../world/characters/wear/hats';
import { SHOE_COLORS } from '../world/characters/wear/legwear';
import { SWING_TIME } from '../world/tools/gear';
import { TOOL_IDS } from '../world/tools/tool_table';
import { openStudio, pictureBytes } from './open_studio';
import type { View } from './studio/paper';
import type { WorldHero } from './studio/studio';

// npx tsx tools/photograph_wear.ts sheets [FOLDER] [SHEET]   all that heroes wear, from the front and from behind
// npx tsx tools/photograph_wear.ts moves [FOLDER] [GROUP]    clothes in every movement, from three sides
// npx tsx tools/photograph_wear.ts tools [FOLDER] [HERO]     tools in the hand, at rest and in a swing
// npx tsx tools/photograph_wear.ts accessories [FOLDER] [ID] the pictures of the accessories in the shop
// npx tsx tools/photograph_wear.ts garments [FOLDER] [ID]    the pictures of the clothes in the wardrobe

const HAIR = [...HAIR_STYLES.keys(), 'none'];
/**
 * Tops and dresses share one map, and the dress mark parts them, so a style lands in exactly one
 * of the two lists.
 */
const TOPS = [...TOP_STYLES.keys()].filter(top => !TOP_STYLES.get(top)!.dress);
const DRESSES = [...TOP_STYLES.keys()].filter(top => TOP_STYLES.get(top)!.dress);
const SHOES = [...SHOE_COLORS.keys()];

/**
 * The record's type demands a list for every slot, so a new accessory slot does not compile until
 * it has one here.
 */
const GEAR: Record<AccessorySlot, string[]> = {
  hat: Object.keys(GEAR_HATS),
  glasses: [...GEAR_GLASSES.keys()],
  neck: [...GEAR_NECK.keys()],
  back: [...GEAR_BACK.keys()],
  feet: [...GEAR_FEET.keys()],
  aura: [...RING_COLORS.keys()],
};
/** Only older profiles still have them. */
const OLD_HATS = ['cap', 'bow'];

/** Hair that sticks out, and hats that must cover it. */
const WILD_HAIR = ['spiky', 'tousled', 'dreads', 'bun', 'pigtails', 'curly', 'mohawk', 'bunnyEars'];
const CLOSED_HATS = ['cap', 'police', 'cowboy', 'beanie', 'fire'];

interface Sheet<Wear> {
  heroes: [title: string, wear: Wear][];
  view?: View;
}
/**
 * Pairs each id, as the title, with what wear makes of it: 'cap' with hat => ({ hat }) gives
 * ['cap', { hat: 'cap' }].
 */
const each = <Wear>(ids: Iterable<string>, wear: (id: string) => Wear): [string, Wear][] =>
  Array.from(ids, id => [id, wear(id)]);
/**
 * A key is both the file's name and what the third argument is compared with. The hatted sheet
 * shows 5 hats on 8 kinds of hair, 40 heroes, titled by hair alone, so their order tells the hat.
 */
const LOOKS: Record<string, Sheet<Look>> = {
  hair: { heroes: each(HAIR, hair => ({ hair, hairC: '#C58B4A' })), view: 'head' },
  hats: {
    heroes: [...each(HAT_STYLES.keys(), hat => ({ hat })), ['goatee', { beard: 'goatee' }]],
    view: 'head',
  },
  hatted: { heroes: CLOSED_HATS.flatMap(hat => each(WILD_HAIR, hair => ({ hair, hat }))), view: 'head' },
  tops: { heroes: each(TOPS, top => ({ top })) },
  trims: { heroes: each(TOPS, top => ({ top })), view: 'torso' },
  dresses: { heroes: each(DRESSES, top => ({ top, topC: '#F25C9A', hair: 'long' })) },
  legs: {
    heroes: [
      ...each(BOTTOM_STYLES.keys(), bottom => ({ bottom })),
      ...each(SHOES, shoes => ({ shoes, bottom: 'shorts' })),
    ],
  },
  shoes: { heroes: each(SHOES, shoes => ({ shoes, bottom: 'shorts' })), view: 'feet' },
};

/**
 * The slot becomes the key of the outfit: inSlot('hat') puts each id under hat. Without a hero the
 * field stays undefined.
 */
const inSlot = (slot: AccessorySlot, hero?: string) =>
  each<WorldHero>(GEAR[slot], id => ({ hero, outfit: { [slot]: id } }));
/**
 * Names here should differ from those in LOOKS, since one third argument is held against both
 * tables.
 */
const WORLD: Record<string, Sheet<WorldHero>> = {
  heroes: {
    heroes: [
      ...each([...HERO_IDS, 'director'], hero => ({ hero })),
      ...each(BLOCK_HERO_SKINS.keys(), skin => ({ hero: 'bunny', skin })),
    ],
  },
  headwear: { heroes: [...inSlot('hat'), ...inSlot('glasses')], view: 'head' },
  chest: { heroes: [...inSlot('neck', 'police'), ...inSlot('back', 'police').slice(0, 3)], view: 'torso' },
  footwear: { heroes: inSlot('feet'), view: 'feet' },
  gear: { heroes: [...inSlot('neck'), ...inSlot('back'), ...inSlot('feet'), ...inSlot('aura')] },
};

/** Clothes below the neck, a few to a picture, as they move. */
const MOVING: Record<string, [title: string, wear: WorldHero][]> = {
  tops: each(TOPS, top => ({ outfit: { look: { top } } })),
  dresses: each(DRESSES, top => ({ outfit: { look: { top, topC: '#F25C9A', hair: 'long' } } })),
  bottoms: each(BOTTOM_STYLES.keys(), bottom => ({ outfit: { look: { bottom, bottomC: '#8A5CD1' } } })),
  shoes: each(SHOES, shoes => ({ outfit: { look: { shoes } } })),
  back: inSlot('back', 'police'),
  feet: inSlot('feet', 'police'),
  heroes: each([...HERO_IDS, 'director'], hero => ({ hero })),
};
/**
 * A group of five would give three pictures, the last with a single hero.
 */
const MOVING_TOGETHER = 2;

/** Shown at up to 230 pixels, on screens with twice as many. */
const ACCESSORY_PICTURE = 460;

/** Light glows, and shows best before a dark sky. */
async function beforeNight(picture: Buffer): Promise<Buffer> {
  // The circle serves twice, as the sky behind and as the mask at the end. It has the size of the
  // picture, because sharp refuses a layer that is larger than its base.
  const side = ACCESSORY_PICTURE;
  const sky = Buffer.from(
    `<svg width="${side}" height="${side}"><circle cx="50%" cy="50%" r="50%" fill="#3A357F"/></svg>`,
  );
  const glow = await sharp(picture).blur(14).png().toBuffer();
  // The order matters. Two screened layers of the blurred copy brighten the sky, the sharp picture
  // goes over them, and dest-in last keeps only what lies within the circle, which also trims glow
  // that spills over its edge.
  return sharp(sky)
    .composite([
      { input: glow, blend: 'screen' },
      { input: glow, blend: 'screen' },
      { input: picture },
      { input: sky, blend: 'dest-in' },
    ])
    .png()
    .toBuffer();
}

async function photographAccessories(page: Page, folder: string, only: string): Promise<void> {
  for (const slot of ACCESSORY_SLOTS) {
    for (const id of GEAR[slot]) {
      // Old hats are passed over even when the third argument names one.
      if (OLD_HATS.includes(id) || (only && only !== id)) continue;
      // Taken at twice the size: shrinking smooths the edges.
      const photo = await page.evaluate(([slot, id, side]) => window.studio!.stillLife(slot, id, side), [
        slot,
        id,
        ACCESSORY_PICTURE * 2,
      ] as const);
      // Made small before beforeNight, which counts on a picture of ACCESSORY_PICTURE pixels a
      // side.
      const picture = await sharp(pictureBytes(photo)).resize(ACCESSORY_PICTURE).png().toBuffer();
      // The file is named by id alone, so ids have to differ between slots, or the later picture
      // replaces the earlier.
      await sharp(slot === 'aura' ? await beforeNight(picture) : picture)
        .webp({ quality: 84 })
        .toFile(`${folder}/${id}.webp`);
    }
  }
}

const GARMENT_PICTURE = 192;

async function photographGarments(page: Page, folder: string, only: string): Promise<void> {
  for (const category of GARMENT_CATEGORIES) {
    for (const { id } of WR[category].items) {
      // An item with an empty id gets no picture. A given id is looked for in every category.
      if (!id || (only && only !== id)) continue;
      const photo = await page.evaluate(
        ([category, id, side]) => window.studio!.garmentPicture(category, id, side),
        [category, id, GARMENT_PICTURE * 2] as const,
      );
      // With the category in its name, an id found in two categories yields two files.
      await sharp(pictureBytes(photo))
        .resize(GARMENT_PICTURE)
        .webp({ quality: 84 })
        .toFile(`${folder}/${category}-${id}.webp`);
    }
  }
}

async function photographSheets(page: Page, folder: string, only: string): Promise<void> {
  for (const [name, { heroes, view = 'whole' }] of Object.entries(LOOKS)) {
    if (only && only !== name) continue;
    // The function runs in the page and sees none of this file's variables, so all it needs
    // travels as one serializable argument.
    const sheet = await page.evaluate(([heroes, view]) => window.studio!.lookSheet(heroes, view), [
      heroes,
      view,
    ] as const);
    writeFileSync(`${folder}/${name}.png`, pictureBytes(sheet));
  }
  for (const [name, { heroes, view = 'whole' }] of Object.entries(WORLD)) {
    for (const level of [2, 0] as const) {
      // For example, gear makes both gear-2.png and gear-0.png, and gear-0 only the latter.
      if (only && only !== name && only !== `${name}-${level}`) continue;
      const sheet = await page.evaluate(
        ([heroes, view, level]) => window.studio!.heroSheet(heroes, view, level),
        [heroes, view, level] as const,
      );
      writeFileSync(`${folder}/${name}-${level}.png`, pictureBytes(sheet));
    }
  }
}

async function photographMoves(page: Page, folder: string, only: string): Promise<void> {
  for (const [name, heroes] of Object.entries(MOVING)) {
    if (only && only !== name) continue;
    for (let i = 0; i < heroes.length; i += MOVING_TOGETHER) {
      const some = heroes.slice(i, i + MOVING_TOGETHER);
      const sheet = await page.evaluate(heroes => window.studio!.moveSheet(heroes), some);
      // Titles go into the file's name, so a changed order or MOVING_TOGETHER gives other names
      // and leaves earlier files lying in the folder.
      writeFileSync(`${folder}/${name}-${some.map(([title]) => title).join('-')}.png`, pictureBytes(sheet));
    }
  }
}

async function photographTools(page: Page, folder: string, only: string): Promise<void> {
  const tools = TOOL_IDS.filter(id => id !== 'hand');
  // Here the third argument is a hero's id and takes the place of the whole list.
  for (const hero of only ? [only] : HERO_IDS) {
    for (const level of [2, 0] as const) {
      // Zero is the tool at rest. With two levels each hero gets four files, such as bunny-2.png
      // and bunny-2-swing.png.
      for (const swing of [0, SWING_TIME]) {
        const sheet = await page.evaluate(
          ([hero, tools, level, swing]) => window.studio!.toolSheet(hero, tools, level, swing),
          [hero, tools, level, swing] as const,
        );
        writeFileSync(`${folder}/${hero}-${level}${swing ? '-swing' : ''}.png`, pictureBytes(sheet));
      }
    }
  }
}

const PICTURES = { accessories: 'public/img/acc', garments: 'public/img/wear' } as const;

/**
 * Defaults are worked out from left to right, so the folder can depend on what: garments go to
 * public/img/wear, sheets to dist/photos. To give the third argument, the folder must be given
 * too.
 */
const [what = 'sheets', folder = PICTURES[what as keyof typeof PICTURES] ?? 'dist/photos', only = ''] =
  process.argv.slice(2);
mkdirSync(folder, { recursive: true });
/**
 * All five take page, folder and only, so the call below need not know which one it runs.
 */
const WORK: Readonly<Record<string, typeof photographSheets>> = {
  sheets: photographSheets,
  moves: photographMoves,
  tools: photographTools,
  accessories: photographAccessories,
  garments: photographGarments,
};
await openStudio(page => WORK[what]!(page, folder, only));
console.log(folder);

import { mkdirSync } from 'node:fs';
import sharp from 'sharp';
import { PET_IMGS } from '../app/shop/companion_svg';
import { type CreatureDef, PET_MODELS } from '../world/characters/creatures/looks';
import { openStudio, pictureBytes } from './open_studio';

// npx tsx tools/photograph_pets.ts [NAME…]   the companions' pictures of the shop and the pets' of the nursery, or only
// the named ones

/** Shown at up to 230 pixels, on screens with twice as many. */
const SIDE = 460;

/** The nursery names the pictures of its ordinary pets by their models, one for the young and one for the grown. */
const NURSERY_MODELS = [
  'B_Mushnub',
  'B_Mushnub_Evolved',
  'F_Armabee',
  'F_Armabee_Evolved',
  'F_Alpaking',
  'F_Alpaking_Evolved',
  'F_Goleling',
  'F_Goleling_Evolved',
  'F_Dragon',
  'F_Dragon_Evolved',
  'F_Glub',
  'F_Glub_Evolved',
  'B_Cactoro',
  'G_Cactoro',
  'F_Ghost',
  'F_Ghost_Skull',
];
const RARE_PETS: Record<string, CreatureDef> = {
  unicorn: PET_MODELS.unicorn,
  skydragon: PET_MODELS.skydragon,
  nu_icephx: { m: 'F_Pigeon', role: 'phoenix', h: 1.7, hue: 0.55 },
  nu_goldalp: { m: 'F_Alpaking_Evolved', role: 'fire', h: 1.8, fire: true },
  nu_moonghost: { m: 'F_Ghost_Skull', h: 1.8, hue: 0.6 },
};

const pictures: [folder: string, name: string, def: CreatureDef][] = [
  ...PET_IMGS.map(id => ['pets', id, PET_MODELS[id]] as [string, string, CreatureDef]),
  ...NURSERY_MODELS.map(m => ['nursery', m, { m, h: 1.5 }] as [string, string, CreatureDef]),
  ...Object.entries(RARE_PETS).map(([name, def]) => ['nursery', name, def] as [string, string, CreatureDef]),
];

const wanted = process.argv.slice(2);
await openStudio(async page => {
  await page.addScriptTag({ path: 'public/pets.data' });
  for (const [folder, name, def] of pictures) {
    if (wanted.length > 0 && !wanted.includes(name)) continue;
    mkdirSync(`public/img/${folder}`, { recursive: true });
    // Taken at twice the size: shrinking smooths the edges.
    const photo = await page.evaluate(([def, side]) => window.studio!.petPicture(def, side), [
      def,
      SIDE * 2,
    ] as const);
    await sharp(pictureBytes(photo))
      .resize(SIDE)
      .webp({ quality: 84 })
      .toFile(`public/img/${folder}/${name}.webp`);
  }
});

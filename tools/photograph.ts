import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { HERO_IDS } from '../common/heroes';
import { openStudio, pictureBytes } from './open_studio';

// npx tsx tools/photograph.ts clips [FOLDER]    sheets of the clips, to judge the motion by
// npx tsx tools/photograph.ts heroes [FOLDER]   the heroes' portraits and full pictures of the main page

const CLIPS = ['idle', 'run', 'sprint', 'jump', 'sit', 'drive', 'dance', 'interact'];
const PORTRAIT = 320;
const FULL = 720;

async function photographClips(page: Page, folder: string): Promise<void> {
  for (const clip of CLIPS) {
    const sheet = await page.evaluate(name => window.studio!.clipSheet(name, 'soccer'), clip);
    writeFileSync(`${folder}/clip-${clip}.png`, pictureBytes(sheet));
  }
}

async function photographHeroes(page: Page, folder: string): Promise<void> {
  for (const hero of HERO_IDS) {
    for (const [name, size, full] of [
      [hero, PORTRAIT, false],
      [`${hero}-full`, FULL, true],
    ] as const) {
      // Taken at twice the size: shrinking smooths the edges.
      const photo = await page.evaluate(([id, full, side]) => window.studio!.portrait(id, full, side), [
        hero,
        full,
        size * 2,
      ] as const);
      await sharp(pictureBytes(photo)).resize(size).webp({ quality: 86 }).toFile(`${folder}/${name}.webp`);
    }
  }
}

const [what = 'clips', folder = what === 'heroes' ? 'public/img/heroes' : 'dist/photos'] =
  process.argv.slice(2);
mkdirSync(folder, { recursive: true });
await openStudio(page =>
  what === 'heroes' ? photographHeroes(page, folder) : photographClips(page, folder),
);
console.log(folder);

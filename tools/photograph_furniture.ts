import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { FURN_CAT } from '../common/goods/furniture';
import { openStudio, pictureBytes } from './open_studio';

// npx tsx tools/photograph_furniture.ts [ID…]     dist/photos/furniture.png: the named pieces, or all, by themselves,
// as small as a phone shows them, and beside a hero
// npx tsx tools/photograph_furniture.ts pictures  the pictures of the furniture menu

const FOLDER = 'public/img/furniture';
const SIDE = 128;

async function takePictures(page: Page): Promise<void> {
  mkdirSync(FOLDER, { recursive: true });
  for (const [id] of FURN_CAT) {
    // Taken at three times the size: shrinking smooths the edges.
    const photo = await page.evaluate(([id, side]) => window.studio!.furniturePicture(id, side), [
      id,
      SIDE * 3,
    ] as const);
    await sharp(pictureBytes(photo)).resize(SIDE).webp({ quality: 84 }).toFile(`${FOLDER}/${id}.webp`);
  }
}

async function takeSheet(page: Page, ids: string[]): Promise<void> {
  mkdirSync('dist/photos', { recursive: true });
  const sheet = await page.evaluate(ids => window.studio!.furnitureSheet(ids), ids);
  writeFileSync('dist/photos/furniture.png', pictureBytes(sheet));
}

const names = process.argv.slice(2);
await openStudio(page =>
  names[0] === 'pictures'
    ? takePictures(page)
    : takeSheet(page, names.length ? names : FURN_CAT.map(([id]) => id)),
);

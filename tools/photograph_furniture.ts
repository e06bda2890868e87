import { mkdirSync, writeFileSync } from 'node:fs';
import { openStudio, pictureBytes } from './open_studio';

// npx tsx tools/photograph_furniture.ts [ID…]   dist/photos/furniture.png: the named pieces, or all, by themselves,
// beside a hero, and as small as a phone shows them
// FILE=… takes another file for the picture.

const ids = process.argv.length > 2 ? process.argv.slice(2) : undefined;
const file = process.env.FILE ?? 'dist/photos/furniture.png';
mkdirSync('dist/photos', { recursive: true });
await openStudio(async page => {
  writeFileSync(file, pictureBytes(await page.evaluate(ids => window.studio!.furnitureSheet(ids), ids)));
});
console.log(file);

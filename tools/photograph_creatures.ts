import { mkdirSync, writeFileSync } from 'node:fs';
import { allCreatures } from './creatures/all_creatures';
import { buildCreature } from './creatures/creature';
import { openStudio, pictureBytes } from './open_studio';

// npx tsx tools/photograph_creatures.ts [NAME…]   dist/photos/creatures.png: the named creatures, or all, as the
// world draws them, from three sides, beside a hero, at 40 pixels and in the middle of each movement
// FILE=… takes another file for the picture.

const creatures = await allCreatures();
const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(creatures);
const models = names.map(name => {
  const creature = creatures[name];
  if (!creature) throw new Error(`No creature ${name}: there are ${Object.keys(creatures).join(', ')}`);
  const text = JSON.stringify(buildCreature(name, creature));
  console.log(name, `${(text.length / 1024).toFixed(1)} KB`);
  return { name, text, height: creature.height };
});
const file = process.env.FILE ?? 'dist/photos/creatures.png';
mkdirSync('dist/photos', { recursive: true });
await openStudio(async page => {
  writeFileSync(
    file,
    pictureBytes(await page.evaluate(models => window.studio!.creatureSheet(models), models)),
  );
});
console.log(file);

import { writeFileSync } from 'node:fs';
import { buildCreature } from './creatures/creature';
import { allCreatures } from './creatures/all_creatures';

// npx tsx tools/make_creatures.ts   writes the animated creatures of the world: public/pets.data, which is loaded
// when the first of them is needed, and data/builtin_creatures.json, which is there at once.

const BUILT_IN = [
  'B_Chicken',
  'B_Ninja',
  'B_Wizard',
  'G_Cactoro',
  'G_Demon',
  'G_Dino',
  'G_Frog',
  'G_MushroomKing',
  'G_Yeti',
];

const lines = (names: string[], creatures: Awaited<ReturnType<typeof allCreatures>>) =>
  `{\n${names.map(name => `"${name}":${JSON.stringify(buildCreature(name, creatures[name]!))}`).join(',\n')}\n}`;

const creatures = await allCreatures();
const names = Object.keys(creatures).sort();
const loaded = lines(
  names.filter(name => !BUILT_IN.includes(name)),
  creatures,
);
const builtIn = lines(
  names.filter(name => BUILT_IN.includes(name)),
  creatures,
);
writeFileSync('public/pets.data', `window.__PETS3D=${loaded};\n`);
writeFileSync('data/builtin_creatures.json', `${builtIn}\n`);
console.log(`${names.length} creatures: ${loaded.length >> 10} and ${builtIn.length >> 10} KB`);

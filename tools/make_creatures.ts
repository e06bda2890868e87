import { writeFileSync } from 'node:fs';
import { BUILTIN_MODEL_NAMES, MODEL_NAMES, PET_MODEL_NAMES } from '../common/creature_models';
import { allCreatures } from './creatures/all_creatures';
import { buildCreature } from './creatures/creature';

// Writes the animated creatures of the world: public/pets.data, a script that the world loads when the first of them
// is needed, and data/builtin_creatures.json. `tools/creatures/creature.ts` tells how to add one.

const creatures = await allCreatures();
const unknown = Object.keys(creatures).filter(name => !MODEL_NAMES.includes(name));
if (unknown.length) throw new Error(`The world knows no ${unknown.join(', ')}`);

/** A line for each model, in JSON. */
const write = (names: readonly string[]) => {
  const models = names
    .filter(name => creatures[name])
    .map(name => `"${name}":${JSON.stringify(buildCreature(name, creatures[name]!))}`);
  return `{\n${models.join(',\n')}\n}`;
};
const loaded = write(PET_MODEL_NAMES);
const builtIn = write(BUILTIN_MODEL_NAMES);
writeFileSync('public/pets.data', `window.__PETS3D=${loaded};\n`);
writeFileSync('data/builtin_creatures.json', `${builtIn}\n`);

console.log(
  `public/pets.data: ${loaded.length >> 10} KB, data/builtin_creatures.json: ${builtIn.length >> 10} KB`,
);
const missing = MODEL_NAMES.filter(name => !creatures[name]);
if (missing.length) console.log(`Nothing is written for ${missing.join(', ')}`);

/*
 * Builds each model once, packs its triangles into lists of whole numbers and writes them all into
 * one JSON file. `MODELS` ties the name in the file to the function that makes the shape, and
 * `pack` lets corners and colours that occur repeatedly be stored once. At the end it prints how
 * many triangles each model has kept.
 */
import { writeFileSync } from 'node:fs';
import type { PackedModel } from '../world/scenery/nature_kit';
import * as floor from './nature/forest_floor';
import * as meadow from './nature/meadow';
import { onGrass, type Shape } from './nature/shapes';
import * as trees from './nature/trees';

// Writes data/nature_kit.json: the small plants, stones and trees that are strewn over the places.

const MODELS: Record<string, () => Shape> = {
  flower_purpleA: meadow.purpleFlower,
  flower_redA: meadow.redFlower,
  flower_yellowA: meadow.sunFlower,
  flower_yellowB: meadow.dandelions,
  grass: meadow.grass,
  grass_large: meadow.tallGrass,
  // `onGrass` takes a finished shape, so the call is wrapped in a function; nothing is built until
  // `make()` runs below.
  plant_bush: () => onGrass(meadow.roundBush()),
  plant_bushLarge: () => onGrass(meadow.largeBush()),
  plant_bushSmall: () => onGrass(meadow.smallBush()),
  crop_pumpkin: () => onGrass(meadow.pumpkin()),
  mushroom_red: () => onGrass(floor.toadstool()),
  mushroom_redGroup: () => onGrass(floor.toadstools()),
  mushroom_tanGroup: () => onGrass(floor.boletes()),
  rock_smallA: () => onGrass(floor.pebble()),
  rock_smallC: () => onGrass(floor.flatStones()),
  rock_largeA: () => onGrass(floor.boulder()),
  rock_largeC: () => onGrass(floor.crag()),
  stump_round: () => onGrass(floor.stump()),
  log: () => onGrass(floor.log()),
  log_stack: () => onGrass(floor.logPile()),
  lily_large: floor.waterLily,
  lily_small: floor.lilyPads,
  tree_palmTall: trees.tallPalm,
  tree_palmBend: trees.bentPalm,
  tree_pineRoundA: trees.roundPine,
  tree_pineRoundC: trees.youngPine,
  tree_pineTallA: trees.tallPine,
  tree_oak: trees.oak,
  tree_detailed: trees.appleTree,
  tree_default: trees.roundTree,
  tree_fat: trees.fatTree,
  tree_cone: trees.coneTree,
};

/**
 * A face is four numbers: three corners and a colour, each a place in its list. Points lie flat in
 * thousandths, so point 2 starts at index 6 of `points`.
 */
function pack(shape: Shape): PackedModel {
  const points = new Map<string, number>();
  const colors = new Map<string, number>();
  // A new key gets the map's size as its number. Maps keep the order of insertion, so that number
  // is also the key's place when the keys are listed below.
  const number = (known: Map<string, number>, key: string) => {
    if (!known.has(key)) known.set(key, known.size);
    return known.get(key)!;
  };
  // Corners that round to the same thousandths become one point: (0.5, 0, -0.25) has the key
  // `500,0,-250`. A triangle with two equal corners has no area left and is dropped.
  const faces = shape.flatMap(({ corners, color }) => {
    const names = corners.map(point => point.toArray().map(value => Math.round(value * 1000) + 0));
    const three = names.map(name => number(points, name.join()));
    return new Set(three).size < 3 ? [] : [...three, number(colors, color)];
  });
  return {
    points: [...points.keys()].flatMap(key => key.split(',').map(Number)),
    colors: [...colors.keys()],
    faces,
  };
}

const models = Object.fromEntries(Object.entries(MODELS).map(([name, make]) => [name, pack(make())]));
const text = JSON.stringify({ src: 'Own work: models written by tools/make_nature.ts', models });
writeFileSync('data/nature_kit.json', `${text}\n`);
for (const [name, { faces }] of Object.entries(models)) console.log(`${name}: ${faces.length / 4} triangles`);

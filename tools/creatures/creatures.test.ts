/*
 * Holds the finished model files to what the world counts on: size, footing, closed movements,
 * feet that do not slide, and roles. The models are read from `public/pets.data` and
 * `data/builtin_creatures.json` and not built here, so a changed creature is tested only once its
 * data are written again. `rows` decodes the binary numbers, `standing` turns them into points,
 * and `shownTo` picks what one role shows. The creature records serve only for their height and
 * for roles with a body of their own.
 */
import { readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { NU_PREM } from '../../app/nursery/lines';
import { BUILTIN_MODEL_NAMES, PET_MODEL_NAMES } from '../../common/creature_models';
import { type CreatureDef, PET_MODELS } from '../../world/characters/creatures/looks';
import { EGG_WORLDS } from '../../world/farm/egg_worlds';
import { allCreatures } from './all_creatures';
import type { GltfDocument } from './gltf';
import { CLIP_NAMES, RUN_SPEED, WALK_SPEED } from './motion';

const script = readFileSync('public/pets.data', 'utf8');
/**
 * The JSON lies inside a script: the cut runs from the first brace up to the last semicolon, which
 * is left out.
 */
const loaded: Record<string, GltfDocument> = JSON.parse(
  script.slice(script.indexOf('{'), script.lastIndexOf(';')),
);
const builtIn: Record<string, GltfDocument> = JSON.parse(readFileSync('data/builtin_creatures.json', 'utf8'));
const creatures = await allCreatures();

/**
 * glTF's codes for number types. A normalized integer is divided by `most`, so 255 in an unsigned
 * byte stands for 1. A code not listed here makes `rows` throw.
 */
const KINDS = {
  5120: { bytes: 1, read: 'readInt8', most: 127 },
  5121: { bytes: 1, read: 'readUInt8', most: 255 },
  5122: { bytes: 2, read: 'readInt16LE', most: 32767 },
  5123: { bytes: 2, read: 'readUInt16LE', most: 65535 },
  5126: { bytes: 4, read: 'readFloatLE', most: 1 },
} as const;
const WIDTHS: Record<string, number> = { SCALAR: 1, VEC2: 2, VEC3: 3, VEC4: 4, MAT4: 16 };

/**
 * Keeps each model's decoded buffer, since `rows` runs many times on the same one.
 */
const bytesOf = new Map<GltfDocument, Buffer>();

/** The rows of numbers that an accessor stands for. */
function rows(model: GltfDocument, accessor: number): number[][] {
  const { bufferView, byteOffset = 0, componentType, normalized, count, type } = model.accessors[accessor]!;
  const view = model.bufferViews[bufferView]!;
  const { bytes, read, most } = KINDS[componentType as keyof typeof KINDS];
  const width = WIDTHS[type]!;
  let data = bytesOf.get(model);
  if (!data) {
    data = Buffer.from(model.buffers[0]!.uri.split(',')[1]!, 'base64');
    bytesOf.set(model, data);
  }
  return Array.from({ length: count }, (_, i) =>
    Array.from({ length: width }, (_, k) => {
      // Without a stride the rows lie packed: for three shorts a row takes 6 bytes, so the y of
      // row 2 begins 2 * 6 + 2 = 14 bytes in.
      const at = view.byteOffset + byteOffset + i * (view.byteStride ?? bytes * width) + k * bytes;
      return data[read](at) / (normalized ? most : 1);
    }),
  );
}

/** The points of the standing creature. All bones bring the skin to the same size and place. */
function standing(model: GltfDocument): number[][] {
  // glTF matrices run column by column: entry 0 is a scale and 12 to 14 are the shift. Entry 0
  // serves all three axes here, so the matrix must scale evenly and not turn.
  const matrix = rows(model, model.skins[0]!.inverseBindMatrices)[0]!;
  return rows(model, model.meshes[0]!.primitives[0]!.attributes['POSITION']!).map(p =>
    p.map((value, a) => value * matrix[0]! + matrix[12 + a]!),
  );
}

const rolesOf = (model: GltfDocument) => [
  ...new Set(['usual', ...model.materials.flatMap(({ extras }) => extras?.roles ?? [])]),
];

/**
 * A primitive whose material lists no roles is seen in every role, hence `?? true`.
 */
const shownTo = (model: GltfDocument, role: string) =>
  model.meshes[0]!.primitives.filter(
    ({ material }) => model.materials[material]!.extras?.roles.includes(role) ?? true,
  );

const heightOf = (points: number[][]) =>
  Math.max(...points.map(p => p[1]!)) - Math.min(...points.map(p => p[1]!));

describe.each(Object.entries({ ...loaded, ...builtIn }))('%s', (name, model) => {
  const points = standing(model);
  const tall = heightOf(points);

  it('holds all it needs, in little room', () => {
    const uris = [...model.buffers, ...(model.images ?? [])].map(({ uri }) => uri);
    expect(uris.filter(uri => !uri.startsWith('data:'))).toEqual([]);
    const nodes = model.nodes.map(node => node.name);
    expect(new Set(nodes).size).toBe(nodes.length);
    const roles = rolesOf(model);
    const bodies = Object.values(creatures[name]!.roles ?? {}).filter(({ body }) => body);
    // The limit is 84,000 characters for `usual` alone, 20,000 more for each further role, and
    // another 40,000 for each body of a role's own.
    expect(JSON.stringify(model).length).toBeLessThan(
      64_000 + 20_000 * roles.length + 40_000 * bodies.length,
    );
    for (const role of roles) {
      // Three indices make one triangle.
      const corners = shownTo(model, role).reduce((sum, p) => sum + model.accessors[p.indices]!.count, 0);
      expect(corners / 3).toBeGreaterThan(700);
      expect(corners / 3).toBeLessThan(2500);
    }
    const texture = model.materials.every(material => material.pbrMetallicRoughness.baseColorTexture);
    expect(texture).toBe(!name.startsWith('A_'));
  });

  it('stands on the ground, as tall in every role', () => {
    for (const role of rolesOf(model)) {
      // The primitives index one shared list of points, so a role is measured only by the points
      // its own triangles use.
      const seen = new Set(shownTo(model, role).flatMap(({ indices }) => rows(model, indices).flat()));
      const heights = [...seen].map(i => points[i]![1]!);
      expect(Math.abs(Math.min(...heights)), role).toBeLessThan(tall * 0.03);
      expect(Math.max(...heights), role).toBeGreaterThan(tall * 0.95);
    }
  });

  it('moves in six ways, each closed and unlike the others', () => {
    expect(model.animations.map(clip => clip.name)).toEqual([...CLIP_NAMES]);
    const clips = model.animations.map(clip => clip.samplers.map(sampler => rows(model, sampler.output)));
    for (const [i, clip] of clips.entries()) {
      expect(clip.length, CLIP_NAMES[i]).toBeGreaterThan(2);
      // The last key must match the first to within 0.005, or the clip would jump when it repeats.
      for (const values of clip)
        values.at(-1)!.forEach((value, k) => {
          expect(value, CLIP_NAMES[i]).toBeCloseTo(values[0]![k]!, 2);
        });
    }
    // Only the keyed values are compared: two clips that differ in timing alone count as the same.
    expect(new Set(clips.map(clip => JSON.stringify(clip))).size).toBe(CLIP_NAMES.length);
  });

  // Creatures without a Foot bone skip this test.
  it.runIf(model.nodes.some(node => node.name.includes('Foot'))).each([
    ['walk', WALK_SPEED],
    ['run', RUN_SPEED],
  ])('does not slide in its %s', (movement, speed) => {
    const clip = model.animations.find(clip => clip.name === movement)!;
    // The speed holds for the creature's height in the world; a model twice as tall must step
    // twice as fast.
    const pace = (speed * tall) / creatures[name]!.height;
    for (const { sampler, target } of clip.channels) {
      const node = model.nodes[target.node]!;
      if (!node.name.includes('Foot') || target.path !== 'translation') continue;
      const { input, output } = clip.samplers[sampler]!;
      const times = rows(model, input).flat();
      const places = rows(model, output);
      // A foot counts as standing up to a thousandth of the creature's height above its resting
      // place.
      const ground = node.translation![1]! + tall * 1e-3;
      const speeds = places.slice(1).flatMap((place, k) => {
        const before = places[k]!;
        const stands = place[1]! < ground && before[1]! < ground;
        // The creature looks along z, so a standing foot must move back under it: from z 0.2 to
        // 0.1 in 0.05 seconds is a speed of 2.
        return stands ? [(before[2]! - place[2]!) / (times[k + 1]! - times[k]!)] : [];
      });
      // Without this, a foot that never stands would pass the loop below unchecked. There, each
      // speed may differ from the pace by about 5 percent.
      expect(speeds.length, node.name).toBeGreaterThan(2);
      for (const found of speeds) expect(found / pace, node.name).toBeCloseTo(1, 1);
    }
  });
});

it('fits the models into 3 MB', () => {
  expect(script.length).toBeLessThan(3 * 1024 * 1024);
});

it('gives the white horse what horn, wings and rider need', () => {
  const model = loaded['A_Horse_White']!;
  const points = standing(model);
  const near = (x: number, y: number, z: number) =>
    Math.min(...points.map(p => Math.hypot(p[0]! - x, p[1]! - y, p[2]! - z)));
  expect(heightOf(points)).toBeCloseTo(4.8, 0);
  expect(near(0, 4.55, 3)).toBeLessThan(0.3);
  expect(near(0.5, 3.6, 0.2)).toBeLessThan(0.4);
  expect(model.nodes.map(node => node.name)).toContain('Head');
  expect(model.materials.map(material => material.name).sort()).toEqual(['Coat', 'Hair', 'Hooves', 'Muzzle']);
  // The rider sits over the middle of the whole length.
  const ends = points.map(p => p[2]!);
  // Halfway between the foremost and the hindmost point, which need not be z 0.
  const middle = (Math.min(...ends) + Math.max(...ends)) / 2;
  const back = points.filter(p => Math.abs(p[2]! - middle) < 0.35 && Math.abs(p[0]!) < 0.3);
  expect(Math.max(...back.map(p => p[1]!)) / heightOf(points)).toBeCloseTo(0.62, 1);
});

it('has every role that a look of the world plays', () => {
  const guards = EGG_WORLDS.flatMap(({ guard }) => (guard.kind === 'model' ? guard.def : []));
  const looks: CreatureDef[] = [...Object.values(PET_MODELS), ...guards, ...NU_PREM.map(({ def }) => def)];
  const played = looks.flatMap(({ m, role }) => (role ? [[m, role] as const] : []));
  // Keeps the loop below from passing on an empty list.
  expect(played.length).toBeGreaterThan(3);
  for (const [m, role] of played) expect(rolesOf(loaded[m]!), m).toContain(role);
});

// Becomes a plain `it` with the last model.
it('has every model that the world asks for', () => {
  // The order of the names counts, too.
  expect(Object.keys(loaded)).toEqual(PET_MODEL_NAMES);
  expect(Object.keys(builtIn)).toEqual(BUILTIN_MODEL_NAMES);
});

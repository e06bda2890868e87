/*
 * Checks where nature models are placed, how they are drawn and whether the kit's shapes are
 * sound. The world, the scene and the kit live in module state, so every test starts with fresh
 * modules, calls open for an empty world and, where it needs real ground, build after it. The
 * imports are made inside the functions so that they all meet in the same fresh set.
 */
import { type InstancedMesh, Vector3 } from 'three';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { ZoneId } from '../../common/zones';

/** As on a page of its own: an empty world, on which a test or a place builds. */
async function open(gfx: '0' | '2' = '2') {
  const graphics = await import('../core/graphics');
  graphics.chooseGraphicsLevel(gfx);
  graphics.createScene();
  const blocks = await import('../core/blocks');
  const { W } = await import('../core/world_record');
  const { scatterNature } = await import('./nature_scatter');
  const { NATURE_KIT } = await import('./nature_kit');
  const meshes = () => graphics.scene.children.filter(child => 'isInstancedMesh' in child) as InstancedMesh[];
  return { ...blocks, W, scatterNature, NATURE_KIT, meshes };
}

async function build(zone: ZoneId) {
  const { buildGround, loadPlace } = await import('../places/places');
  const place = await loadPlace(zone);
  buildGround(place);
  return place;
}

beforeEach(() => {
  vi.resetModules();
});

test('on the island all stands on free ground, and lilies float off the shore', async () => {
  const { W, scatterNature, topBlockAt, noBuildColumns } = await open();
  await build('island');
  const placements = scatterNature('island');
  // A second run over the same ground must give the same list, as each Sower starts its draws from
  // the zone's seed.
  expect(placements).toEqual(scatterNature('island'));
  expect(placements.filter(([model]) => model.startsWith('flower'))).toHaveLength(170);
  for (const [model, x, y, z] of placements) {
    // A model stands at most 0.3 off the middle on each axis, so rounding finds its column again.
    const [column, row] = [Math.round(x), Math.round(z)];
    const top = topBlockAt(column, row)!;
    const name = `${model} at ${column}, ${row}`;
    if (model.startsWith('lily')) {
      expect(y, name).toBe(W.water + 0.37);
      expect(top.y, name).toBeLessThan(W.water);
      continue;
    }
    expect(y, name).toBe(top.y + 0.5);
    expect(top.t, name).toBe(model.startsWith('tree_palm') ? 'sand' : 'grass');
    expect(noBuildColumns.has(`${column},${row}`), name).toBe(false);
    // Columns within 6 of the start are refused, and the shift takes at most about 0.42 from that,
    // which leaves 5.58.
    expect(Math.hypot(x - W.spawn.x, z - W.spawn.z), name).toBeGreaterThan(5.5);
  }
});

test('pines grow on the ground and hide no crystal', async () => {
  const { W, scatterNature, solid } = await open();
  await build('winter');
  const pines = scatterNature('winter');
  expect(pines).toHaveLength(30);
  for (const [, x, y, z] of pines) {
    // y is half a block above the top block, so y - 1.5 is the block below that one.
    expect(solid.kindAt(Math.round(x), y - 1.5, Math.round(z))).toBe('dirt');
    // The sowing asks for more than 2.5 from the column's middle; the shift may bring that down to
    // about 2.08.
    expect(W.crystalSpots.some(spot => Math.hypot(spot.x - x, spot.z - z) < 2)).toBe(false);
  }
});

test.each(['camp', 'park', 'race', 'nursery'] as const)(
  'a meadow is dressed as %s from models of the kit, off the columns in use',
  async zone => {
    const { scatterNature, setBlock, NATURE_KIT } = await open();
    // As large as the race park, the biggest of the four, so every column drawn has grass.
    for (let x = 0; x < 126; x++) for (let z = 0; z < 106; z++) setBlock(x, 0, z, 'grass');
    const isSmall = (model: string) => !model.startsWith('tree');
    const strewn = (isTaken?: (x: number) => boolean) => scatterNature(zone, isTaken);
    expect(strewn().length).toBeGreaterThan(150);
    expect(strewn().filter(([model]) => !NATURE_KIT.models.has(model))).toEqual([]);
    if (zone !== 'park' && zone !== 'race') return;
    // A model from column 60 may lean to 59.7, so anything below 59.5 comes from a taken column.
    // Trees are left out because the park's border is planted without asking isTaken.
    const beside = strewn(x => x < 60).filter(([model, x]) => isSmall(model) && x < 59.5);
    expect(beside).toEqual([]);
  },
);

describe('in the scene', () => {
  const grow = async (gfx: '0' | '2', lacking: string[] = []) => {
    const world = await open(gfx);
    const place = await build('island');
    for (const name of lacking) world.NATURE_KIT.models.delete(name);
    const { loadNature } = await import('../runtime/scene');
    (await loadNature(place, 'island'))();
    return world.meshes();
  };

  test('each model is one mesh, and only tall ones cast shadows', async () => {
    const meshes = await grow('2');
    expect(meshes.length).toBeGreaterThan(20);
    expect(meshes.filter(mesh => mesh.castShadow)).toHaveLength(2);
  });

  test('a model that the kit lacks is left out', async () => {
    const all = (await grow('2')).length;
    // The first run filled its scene and world; the second needs new ones, or the counts would
    // mix.
    vi.resetModules();
    expect(await grow('2', ['grass', 'lily_small'])).toHaveLength(all - 2);
  });

  test('simple graphics show none', async () => {
    expect(await grow('0')).toEqual([]);
  });
});

test('colours reach the renderer in linear light', async () => {
  const { NATURE_KIT } = await open();
  const { decorGeometry } = await import('./nature');
  NATURE_KIT.models.set('grey', { p: [0, 0, 0], n: [0, 1, 0], c: [0.5, 0.5, 0.5], h: 0, w: 0 });
  expect(decorGeometry('grey').getAttribute('color').getX(0)).toBeCloseTo(0.218, 3);
});

test('the faces of every model look outwards', async () => {
  const { NATURE_KIT } = await open();
  // The dressings name 32 different models between them.
  expect(NATURE_KIT.models.size).toBe(32);
  for (const [name, { p, n }] of NATURE_KIT.models) {
    // Each face adds its share of the volume, which is negative where a shape is inside out.
    let volume = 0;
    for (let i = 0; i < p.length; i += 9) {
      const [a, b, c] = [0, 3, 6].map(corner => new Vector3().fromArray(p, i + corner)) as [
        Vector3,
        Vector3,
        Vector3,
      ];
      // Read before the check below, where sub changes b and c in place; the clone keeps cross
      // from overwriting b here.
      volume += a.dot(b.clone().cross(c));
      const normal = new Vector3().fromArray(n, i);
      expect(normal.dot(b.sub(a).cross(c.sub(a))), name).toBeGreaterThan(0);
    }
    expect(volume, name).toBeGreaterThan(0);
  }
});

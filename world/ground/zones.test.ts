import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ZONE_IDS, type ZoneId } from '../../common/zones';
import { FROZEN_ZONES } from '../../tests/frozen_zones';

/** Each zone is generated as on a page of its own: with a fresh block store and world record. */
async function load(zone: ZoneId, arena = 0) {
  const { readPageParameters } = await import('../core/params');
  readPageParameters(`zone=${zone}&arena=${arena}`);
  const { buildGround, loadPlace } = await import('../places/places');
  buildGround(await loadPlace(zone));
  const { solid, generatedBlocks, noBuildColumns } = await import('../core/blocks');
  const { W } = await import('../core/world_record');
  const { zoneFingerprint } = await import('../../tests/fingerprint');
  const top = (x: number, z: number, from = 40) => {
    let y = from;
    while (y > -1 && !solid.hasAt(x, y, z)) y--;
    return y;
  };
  return { solid, generatedBlocks, noBuildColumns, W, zoneFingerprint, top };
}

beforeEach(() => {
  vi.resetModules();
});

test.each(Object.entries(FROZEN_ZONES))('%s is built as saved games know it', async (zone, fingerprint) => {
  const { zoneFingerprint } = await load(zone as ZoneId);
  expect(zoneFingerprint()).toBe(fingerprint);
});

test.each([...ZONE_IDS.map(zone => [zone, 0] as const), ['chase', 1], ['chase', 2]] as const)(
  '%s (%i) is built of blocks that have a picture',
  async (zone, arena) => {
    await load(zone, arena);
    const { unknownBlocks } = await import('../../tests/unknown_blocks');
    expect(unknownBlocks()).toEqual([]);
  },
);

describe('the island', () => {
  test('its fixed places stand on right ground', async () => {
    const { solid, W, top } = await load('island');
    const lowest = (x: number, z: number, reach: number) => {
      let y = 99;
      for (let a = -reach; a <= reach; a++) {
        for (let b = -reach; b <= reach; b++) y = Math.min(y, top(x + a, z + b));
      }
      return y;
    };
    expect(top(9, 56), 'the diver comes back onto the beach').toBe(2);
    expect(top(3, 56), 'the dive swirl lies in the water').toBe(0);
    expect(lowest(50, 90, 5), 'the meadow is dry').toBeGreaterThan(2);
    expect(lowest(68, 86, 4)).toBeGreaterThan(2);
    expect(lowest(22, 64, 4)).toBeGreaterThan(2);
    const ship = W.secrets?.find(place => place.id === 'ship');
    expect(ship?.z, 'the ship lies at the shore').toBeLessThan(123);

    // The field is levelled up to height 18 only; nothing of the mountain may hang above it.
    for (let x = 31; x <= 79; x++) {
      for (let z = 14; z <= 47; z++) {
        for (let y = 19; y <= 30; y++) expect(solid.hasAt(x, y, z), `${x},${y},${z}`).toBe(false);
      }
    }
    expect(W.spawn).toEqual({ x: 56, y: top(56, 56) + 0.5, z: 56 });
  });

  test('holds every find under its saved id', async () => {
    const { W } = await load('island');
    expect(W.containers?.map(container => container.id)).toEqual([
      'i-cave',
      'i-tree',
      'i-bunker',
      'i-bunker2',
      'i-sky',
      'i-ship',
      ...['i-cab0a', 'i-cab0b', 'i-cab0c', 'i-cab1a', 'i-cab1b', 'i-cab1c'],
    ]);
    expect(W.secrets?.map(place => place.id)).toEqual(['cave', 'tree', 'bunker', 'sky', 'ship']);
    expect(W.crystalSpots).toHaveLength(23);
    expect(W.portals).toHaveLength(19);
  });

  test('trees and bushes hold what the child gathers', async () => {
    const { solid, W } = await load('island');
    for (const [x, z, y] of W.bushes ?? []) expect(solid.kindAt(x, y, z)).toBe('berryB');
    for (const [x, z, y] of W.apples ?? []) expect(solid.kindAt(x, y, z)).toBe('wood');
  });

  test('the copy of the generated blocks stays when the world is built on', async () => {
    const { solid, generatedBlocks } = await load('island');
    const kind = solid.get('56,6,56');
    expect(generatedBlocks.size).toBe(solid.size);
    solid.delete('56,6,56');
    expect(generatedBlocks.get('56,6,56')).toBe(kind);
  });
});

test('a portal with a raised sign gets a pole, and its columns are kept free', async () => {
  const { placePortal } = await import('./portal_frame');
  const { solid, noBuildColumns } = await import('../core/blocks');
  const { W } = await import('../core/world_record');
  placePortal('gym', 0, 4, 0);
  expect(solid.size).toBe(9);
  placePortal('gym', 20, 4, 0, 6.4);
  expect(solid.size).toBe(21);
  expect(solid.hasAt(20, 11, 0)).toBe(true);
  expect(solid.hasAt(20, 12, 0)).toBe(false);
  expect(noBuildColumns.size).toBe(50);
  expect(W.portals.map(portal => [portal.pos.y, portal.ly])).toEqual([
    [6, 3.65],
    [6, 6.4],
  ]);
});

test('scattering takes the same draws whatever the ground accepts', async () => {
  const { scatterCrystals, scatterFlowers } = await import('./scatter');
  const { W } = await import('../core/world_record');
  const random = vi.fn(() => 0.5);
  scatterCrystals(
    random,
    64,
    10,
    () => false,
    () => 3,
  );
  expect(random).toHaveBeenCalledTimes(1800);
  scatterFlowers(
    random,
    64,
    () => false,
    () => 3,
  );
  expect(random).toHaveBeenCalledTimes(1980);
  expect([W.crystalSpots, W.decor]).toEqual([[], []]);
});

test('the camp keeps its trees away from the fire, and its finds can be reached', async () => {
  const { solid, W } = await load('camp');
  const away = ([x, z]: readonly number[]) => Math.hypot(x! - 48, z! - 48);
  const trunks = [...solid].flatMap(([key, kind]) => {
    const [x, y, z] = key.split(',').map(Number) as [number, number, number];
    return kind === 'wood' && y === 2 ? [[x, z]] : [];
  });
  expect(trunks).toHaveLength(538);
  expect(Math.min(...trunks.map(away))).toBeGreaterThan(13);
  expect([W.bushes?.length, W.mush?.length, W.containers?.length]).toEqual([23, 23, 12]);
  for (const [x, z, y] of W.bushes ?? []) expect(solid.kindAt(x, y, z)).toBe('berryB');
  for (const { x, z } of W.containers ?? []) expect(solid.hasAt(x, 2, z)).toBe(false);
});

test('the pitch has an open goal at both ends, and the hall lists its machines', async () => {
  const { solid } = await load('carball');
  const open = (x: number) =>
    Array.from({ length: 15 }, (_, i) => i - 7).filter(b => [2, 7].every(y => !solid.hasAt(x, y, 52 + b)));
  for (const x of [48 - 39, 48 + 39]) {
    expect(open(x)).toHaveLength(13);
    expect(solid.kindAt(x, 8, 52)).toBe('snow');
  }
  vi.resetModules();
  const { W } = await load('train');
  expect(W.gymSt?.map(({ z }) => z)).toEqual([14, 19, 24, 29]);
});

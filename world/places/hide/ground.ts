/*
 * Builds all the hiding maps into one world and fills `hideMaps` in level order. The generator has
 * a fixed seed, so the mazes come out the same each time.
 */
import { seededRandom } from '../../../common/random';
import { W } from '../../core/world_record';
import { atNight, buildHouse, buildNightHouse } from './house';
import { hideMaps, type Spot, standAt, VIEW } from './maps';
import { buildMaze } from './maze';
import { buildWarehouse } from './warehouse';

const DOOR: Spot = [21.5, 25];

/** Five maps far from each other: a house, a garden maze, the house at night, a warehouse and a dark maze. */
export function genHide(): void {
  Object.assign(W, { sky: '#BFE3FF', fog: [40, 110], hasWater: false, killY: -10, spawn: standAt(DOOR) });
  const random = seededRandom(4242);
  // Must run before `buildNightHouse`, which copies the blocks that stand here.
  const spots = buildHouse();
  const garden = buildMaze(
    { corner: [4, 60], size: [11, 8], wall: 'leaf', floor: ['grass', 'grass'], crate: 'leaf' },
    random,
  );
  buildNightHouse();
  // Garden, warehouse and cellar draw from one generator in turn: another order would change the
  // later maps.
  const warehouse = buildWarehouse(random);
  const cellar = buildMaze(
    { corner: [4, 270], size: [13, 9], wall: 'brick', floor: ['plank', 'plank2'], crate: 'wood' },
    random,
  );
  const house = { spawn: DOOR, yaw: VIEW.x, spots };
  const night = { ...house, spawn: atNight(DOOR), spots: spots.map(atNight) };
  // Replaced in place, as other modules hold this very array, and a second run doesn't double it.
  hideMaps.splice(0, hideMaps.length, house, garden, night, warehouse, cellar);
}

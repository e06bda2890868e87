/*
 * Prepares the world of a chase: genChase sets sky and fog, builds the arena that ARENA picks and
 * then looks for places to begin. The search reads the solid blocks, so it must follow the
 * building. SPOTS is emptied and refilled in place, since the rules and the placing of heroes read
 * that same array.
 */
import { seededRandom } from '../../../common/random';
import { solid } from '../../core/blocks';
import { W } from '../../core/world_record';
import { nearest, point } from '../../ground/builder';
import { buildLandmarks } from './arenas/landmarks';
import { buildPark } from './arenas/park';
import { Site } from './arenas/site';
import { buildStadium } from './arenas/stadium';
import { ARENA, MIDDLE, SIDE, SPOTS } from './layout';
import { TOTAL } from './state';

const BUILD = [buildStadium, buildPark, buildLandmarks] as const;
const SKIES = ['#8FD3FF', '#B8E6FF', '#FFE3B5'] as const;

const AROUND = [
  [0, 0],
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

function isClear(x: number, z: number): boolean {
  const isInside = (at: number) => at > 1 && at < SIDE - 2;
  if (!isInside(x) || !isInside(z)) return false;
  // Solid floor at height 0 and two free blocks above it.
  return solid.hasAt(x, 0, z) && !solid.hasAt(x, 1, z) && !solid.hasAt(x, 2, z);
}

/** One in each direction, as far out as there is room. */
function findSpots(): void {
  SPOTS.length = 0;
  for (let i = 0; i < TOTAL; i++) {
    const angle = (2 * Math.PI * i) / TOTAL + 0.3;
    // From the outside inward, the first cross of five clear blocks wins.
    for (let radius = 31; radius >= 3; radius--) {
      const x = nearest(MIDDLE + radius * Math.cos(angle));
      const z = nearest(MIDDLE + radius * Math.sin(angle));
      if (!AROUND.every(([a, b]) => isClear(x + a, z + b))) continue;
      SPOTS.push({ x, z });
      break;
    }
  }
  // Directions without room are made up for at the end, so that SPOTS[0] exists and the length is
  // TOTAL.
  while (SPOTS.length < TOTAL) SPOTS.push({ x: 42, z: 42 });
}

/** The field of the chase: one of three arenas, full of cover. */
export function genChase(): void {
  Object.assign(W, { sky: SKIES[ARENA], fog: [90, 220], killY: -10, hasWater: false });
  BUILD[ARENA]!(new Site(seededRandom(4242 + 977 * ARENA)));
  findSpots();
  W.spawn = point(SPOTS[0]!.x, 0.5, SPOTS[0]!.z);
}

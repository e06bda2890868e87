/*
 * Builds an island of 64 by 64 columns: first a height map, then pines, snowmen, the tower, the
 * portal and the crystals on it. `shapeGround` returns a lookup of heights, which the later steps
 * ask where their things stand. One random source, seeded with 777, runs through the steps in
 * order, so one draw more or less in an early step moves whatever is drawn after it.
 */
import { clamp } from '../../../common/numbers';
import { seededRandom } from '../../../common/random';
import { setBlock, solid } from '../../core/blocks';
import { W } from '../../core/world_record';
import {
  around,
  column,
  flatDistance,
  type Ground,
  groundColumn,
  nearest,
  point,
} from '../../ground/builder';
import { chosenHills, type HillChoice } from '../../ground/hills';
import { placePortal } from '../../ground/portal_frame';
import { scatterCrystals } from '../../ground/scatter';
import { buildSpiralTower } from '../../ground/spiral_tower';

const SIZE = 64;
const MIDDLE = 32;
const TOWER = 46;

/** Hills around the clearing, with open ground behind the portal and under the tower. */
const HILLS: HillChoice = { skippedDraws: 2767, lowest: -0.5, highest: 0.8 };

function shapeGround(random: () => number): Ground {
  const hills = chosenHills(random, SIZE, 8, HILLS);
  const heights = new Int8Array(SIZE * SIZE);
  for (let x = 0; x < SIZE; x++) {
    for (let z = 0; z < SIZE; z++) {
      const away = flatDistance(x, z, MIDDLE, MIDDLE);
      const rim = away / MIDDLE;
      // A dome sinks towards the rim and the hills ripple it: halfway out, with a hill value of 0,
      // it is 0.75 * 7 - 2 = 3.25, so 3.
      let top = nearest((1 - rim * rim) * 7 + 6 * hills(x, z) - 2);
      if (away < 7) top = 5;
      // Must come before the clamp, which lifts this 0 to 1, the height that gets ice.
      if (rim > 0.98) top = 0;
      top = clamp(top, 1, 15);
      heights[x * SIZE + z] = top;
      groundColumn(x, z, top, top <= 1 ? 'ice' : 'snow', 2);
    }
  }
  return (x, z) => heights[x * SIZE + z] as number;
}

function plantPines(random: () => number, ground: Ground): void {
  for (let attempt = 0; attempt < 60; attempt++) {
    // From 3 to 60: the lowest branches reach 3 further and so end at 0 or 63, still on the map.
    const x = 3 + Math.floor(random() * (SIZE - 6));
    const z = 3 + Math.floor(random() * (SIZE - 6));
    const y = ground(x, z);
    if (y <= 2 || flatDistance(x, z, MIDDLE, MIDDLE) < 8 || flatDistance(x, z, TOWER, TOWER) < 6) continue;
    column(x, y + 1, y + 2, z, 'wood');
    for (const [layer, reach] of [3, 2, 1, 0].entries()) {
      around(reach, (a, b) => {
        if (Math.abs(a) + Math.abs(b) <= reach) setBlock(x + a, y + 3 + layer, z + b, 'pine');
      });
    }
    setBlock(x, y + 7, z, 'snow');
  }
}

function buildSnowmen(random: () => number, ground: Ground): void {
  for (let attempt = 0; attempt < 8; attempt++) {
    const x = 4 + Math.floor(random() * (SIZE - 8));
    const z = 4 + Math.floor(random() * (SIZE - 8));
    const y = ground(x, z);
    if (y <= 2 || solid.hasAt(x, y + 1, z)) continue;
    column(x, y + 1, y + 2, z, 'snow');
    W.decor.push({ t: 'snowman', x, y: y + 2, z });
  }
}

/** A snowy forest island in an icy plain. */
export function genWinter(): void {
  const random = seededRandom(777);
  W.sky = '#CFE3F2';
  W.fog = [30, 80];
  W.snow = true;
  W.hasWater = false;
  const ground = shapeGround(random);
  W.spawn = point(MIDDLE, ground(MIDDLE, MIDDLE) + 0.5, MIDDLE);
  plantPines(random, ground);
  buildSnowmen(random, ground);
  buildSpiralTower(TOWER, TOWER, ground(TOWER, TOWER), 'ice', 'gold', 'ice');
  // Six from the middle is still within the level clearing, so the portal stands at height 5.
  placePortal('island', MIDDLE, ground(MIDDLE, 38), 38);
  const accept = (x: number, z: number) => ground(x, z) > 2 && flatDistance(x, z, MIDDLE, MIDDLE) > 6;
  scatterCrystals(random, SIZE, 10, accept, ground);
}

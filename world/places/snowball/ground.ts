/*
 * Builds the snowball field out of blocks: a snow floor with firs around it, an ice fence, two
 * mirrored forts and cover in between. Everything is laid relative to `FIELD`, `FORTS` and `GAPS`,
 * with the floor at y 0 and the rest from y 1 upwards.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, column } from '../../ground/builder';
import { FIELD, FORTS, GAPS, TEAM_SPAWNS } from './field';

const FOREST = 6;
/** So many cells around the field stay free of trunks. */
const CLEARING = 2;

const isWithin = (x: number, z: number, margin: number) =>
  x >= -margin && z >= -margin && x < FIELD.x + margin && z < FIELD.z + margin;

function plantFir(x: number, z: number): void {
  column(x, 1, 2, z, 'wood');
  // The crown narrows by one cell a layer: `reach` 0 fills y 3 to 5, `reach` 1 fills 3 and 4,
  // `reach` 2 only 3, and the corners beyond stay empty.
  around(2, (a, b) => {
    const reach = Math.abs(a) + Math.abs(b);
    for (let y = 3; y <= 5 - reach; y++) setBlock(x + a, y, z + b, 'pine');
  });
}

function buildFence(): void {
  for (let x = -1; x <= FIELD.x; x++) for (const z of [-1, FIELD.z]) setBlock(x, 1, z, 'ice');
  for (let z = -1; z <= FIELD.z; z++) for (const x of [-1, FIELD.x]) setBlock(x, 1, z, 'ice');
}

/** `ahead` is the way to the other team. */
function buildFort(front: number, ahead: 1 | -1, flag: string): void {
  // Odd rows are 3 high and even ones 2, which gives the wall its teeth; rows in `GAPS` stay open.
  for (let z = 5; z <= 24; z++) if (!GAPS.includes(z)) column(front, 1, z % 2 === 1 ? 3 : 2, z, 'snow');
  for (const z of [5, 24])
    for (let back = 1; back <= 3; back++) column(front - back * ahead, 1, 2, z, 'snow');
  for (const z of [5, 9, 13, 17, 21]) setBlock(front, 4, z, flag);
}

const COVER = [
  [18, 8],
  [18, 21],
  [27, 8],
  [27, 21],
  [22, 10],
  [23, 19],
] as const;

/** Two snow forts on a field in a forest. */
export function genSnowball(): void {
  Object.assign(W, { sky: '#CFE3F2', fog: [50, 120], hasWater: false, killY: -10, snow: true });
  W.spawn = TEAM_SPAWNS.red;
  for (let x = -FOREST; x < FIELD.x + FOREST; x++)
    for (let z = -FOREST; z < FIELD.z + FOREST; z++) {
      setBlock(x, 0, z, 'snow');
      // With a clearing of 2 the nearest trunk stands at -3, so its crown, two cells wide to each
      // side, ends at -1, over the fence and not over the field.
      if (!isWithin(x, z, CLEARING) && (x + z) % 3 === 0) plantFir(x, z);
    }
  buildFence();
  buildFort(FORTS.red, 1, 'baseR');
  buildFort(FORTS.blue, -1, 'baseB');
  for (const [x, z] of COVER) {
    column(x, 1, 2, z, 'snow');
    setBlock(x, 1, z + 1, 'snow');
  }
  for (const [x, z] of [
    [16, 14],
    [30, 15],
  ] as const) {
    column(x, 1, 3, z, 'snow');
    W.decor.push({ t: 'snowman', x, y: 3, z });
  }
}

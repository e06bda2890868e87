import type { ReadonlyBlockMap } from '../core/block_map';
import { blockKey, generatedBlocks, parseBlockKey, solid } from '../core/blocks';
import { P } from '../core/player';

/** A trunk and the leaves around its top. */
export interface Tree {
  x: number;
  z: number;
  /** The lowest and the highest cell of the trunk. */
  base: number;
  top: number;
  /** Key and kind: the trunk from bottom to top, then the crown. */
  cells: [key: string, kind: string][];
}

const CROWN_WIDTH = 3;
const FOLIAGE: readonly (string | undefined)[] = ['leaf', 'pine', 'appleL'];

const isTrunk = (x: number, y: number, z: number) => solid.kindAt(x, y, z) === 'wood';

/** The height where the trunk of a trunk cell begins. Every tree is known by this cell. */
export function trunkBase(x: number, y: number, z: number): number {
  while (isTrunk(x, y - 1, z)) y--;
  return y;
}

function trunkTop(x: number, y: number, z: number): number {
  while (isTrunk(x, y + 1, z)) y++;
  return y;
}

/** Key and kind of the leaves around the top of a trunk. */
function* crownAround(
  x: number,
  top: number,
  z: number,
  blocks: ReadonlyBlockMap = solid,
): Generator<Tree['cells'][number]> {
  for (let cx = x - CROWN_WIDTH; cx <= x + CROWN_WIDTH; cx++) {
    for (let cz = z - CROWN_WIDTH; cz <= z + CROWN_WIDTH; cz++) {
      for (let cy = top - 2; cy <= top + 5; cy++) {
        const kind = blocks.kindAt(cx, cy, cz);
        if (kind && (FOLIAGE.includes(kind) || (kind === 'snow' && cy > top)))
          yield [blockKey(cx, cy, cz), kind];
      }
    }
  }
}

/** Without leaves a trunk is no tree, but a mast, a post or a beam. Asked in every frame near one: the first leaf will do. */
export const isTree = (x: number, y: number, z: number): boolean => hasCrown(x, trunkTop(x, y, z), z);

/** Also one that has grown here and lost its leaves to a neighbour that was felled. */
const hasCrown = (x: number, top: number, z: number) =>
  [solid, generatedBlocks].some(
    blocks => blocks.kindAt(x, top, z) === 'wood' && !crownAround(x, top, z, blocks).next().done,
  );

/** The tree that a trunk cell belongs to. */
export function treeCells(key: string): Tree | null {
  const [x, y, z] = parseBlockKey(key);
  if (!isTrunk(x, y, z)) return null;
  const [base, top] = [trunkBase(x, y, z), trunkTop(x, y, z)];
  if (!hasCrown(x, top, z)) return null;
  const cells: Tree['cells'] = [];
  for (let height = base; height <= top; height++) cells.push([blockKey(x, height, z), 'wood']);
  return { x, z, base, top, cells: [...cells, ...crownAround(x, top, z)] };
}

interface TrunkNear {
  x: number;
  y: number;
  z: number;
  /** From the hero, over the ground. */
  distance: number;
  /** How far it lies ahead of the hero. */
  ahead: number;
}

/** The trunk cells at the height of the hero's arms, so many cells around. */
export function* trunksAround(reach: number): Generator<TrunkNear> {
  const { pos, yaw } = P;
  const middleX = Math.round(pos.x);
  const middleZ = Math.round(pos.z);
  const highest = Math.round(pos.y + 1.4);
  for (let x = middleX - reach; x <= middleX + reach; x++) {
    for (let z = middleZ - reach; z <= middleZ + reach; z++) {
      for (let y = Math.round(pos.y + 0.5); y <= highest; y++) {
        if (!isTrunk(x, y, z)) continue;
        const dx = x - pos.x;
        const dz = z - pos.z;
        yield { x, y, z, distance: Math.hypot(dx, dz), ahead: dx * Math.sin(yaw) + dz * Math.cos(yaw) };
      }
    }
  }
}

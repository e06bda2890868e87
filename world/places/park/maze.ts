import { pick, seededRandom } from '../../../common/random';

const STEPS = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const;

/**
 * The walls of a maze as "column,row". The middle of a cell lies on odd columns and rows, so `width` cells take
 * 2 * width + 1 columns. One way leads from each cell to each other; the same seed gives the same maze everywhere.
 */
export function mazeWalls(width: number, depth: number, seed: number): Set<string> {
  const random = seededRandom(seed);
  const walls = new Set<string>();
  for (let x = 0; x <= 2 * width; x++)
    for (let z = 0; z <= 2 * depth; z++) if (x % 2 === 0 || z % 2 === 0) walls.add(`${x},${z}`);

  const visited = new Set(['0,0']);
  const way: [x: number, z: number][] = [[0, 0]];
  while (way.length > 0) {
    const [x, z] = way.at(-1)!;
    const open = STEPS.filter(([dx, dz]) => {
      const [toX, toZ] = [x + dx, z + dz];
      return toX >= 0 && toX < width && toZ >= 0 && toZ < depth && !visited.has(`${toX},${toZ}`);
    });
    if (open.length === 0) {
      way.pop();
      continue;
    }
    const [dx, dz] = pick(open, random);
    walls.delete(`${2 * x + 1 + dx},${2 * z + 1 + dz}`);
    visited.add(`${x + dx},${z + dz}`);
    way.push([x + dx, z + dz]);
  }
  return walls;
}

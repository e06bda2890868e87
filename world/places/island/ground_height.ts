import { topBlockAt } from '../../core/blocks';

/** What flies over the island is no ground. */
const HIGHEST = 40;

/** Where feet stand on a column of the island; over nothing at all it is the sea. */
export function groundHeight(x: number, z: number): number {
  const top = topBlockAt(Math.round(x), Math.round(z), HIGHEST);
  return top && top.y >= 0 ? top.y + 0.5 : 1;
}

/** Height of the glass and of the platforms at its ends. */
export const GLASS_Y = 8;
export const ROWS = 16;
/** Where the first row begins. Rows are two blocks long, with a gap of one between them. */
export const FIRST_Z = 8;
const STEP = 3;
/** Whoever stands beyond it has crossed. */
export const FINISH_Z = 55.6;

const GLASS_COLORS = ['glassR', 'glassO', 'glassY', 'glassG', 'glassB', 'glassP'] as const;

export type Lane = 0 | 1;
/** A tile of glass is two by two blocks. */
export interface Tile {
  r: number;
  s: Lane;
}

export const TILES: readonly Tile[] = Array.from({ length: 2 * ROWS }, (_, i) => ({
  r: i >> 1,
  s: (i & 1) as Lane,
}));

export const glassLaneX = (lane: Lane): number => (lane === 0 ? 10 : 13);

export const glassTileKind = ({ r, s }: Tile): string => GLASS_COLORS[(r + 3 * s) % GLASS_COLORS.length]!;

/** The blocks of a tile, as x and z. */
export function glassPairCells({ r, s }: Tile): [x: number, z: number][] {
  const x = glassLaneX(s);
  const z = FIRST_Z + STEP * r;
  return [
    [x, z],
    [x + 1, z],
    [x, z + 1],
    [x + 1, z + 1],
  ];
}

const tileOfCell = new Map(
  TILES.flatMap(tile => glassPairCells(tile).map(([x, z]) => [`${x},${z}`, tile] as const)),
);

/** The tile over a point of the map. */
export const tileAt = (x: number, z: number): Tile | undefined =>
  tileOfCell.get(`${Math.round(x)},${Math.round(z)}`);

/** The row ahead of somebody there. It may lie behind the last one. */
export function bridgeRow(z: number): number {
  const before = FIRST_Z - 0.5;
  return z < before ? 0 : Math.floor((z - before) / STEP) + 1;
}

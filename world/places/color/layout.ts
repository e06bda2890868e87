/** Height of the tiles; the mats of the halls lie at 0. */
export const FLOOR_Y = 6;
/** The dance floor: its first corner, and how many tiles a side has. */
export const ARENA = { x0: 16, z0: 16, n: 12 } as const;
/** The run, across and ahead. `end` is where its rails end. */
export const TRACK = { x0: 68, x1: 87, z0: 14, end: 150 } as const;
/** Tiles in a row of the run, rows in a section of it. */
export const ROW = 10;
export const ROWS = 3;
/** So many blocks of solid ground lie behind the last section. */
export const FINISH_DEPTH = 6;

export interface Hall {
  x0: number;
  x1: number;
  z0: number;
  z1: number;
}

export const HALLS: readonly Hall[] = [
  { x0: 0, x1: 55, z0: 0, z1: 55 },
  { x0: 60, x1: 96, z0: 0, z1: 166 },
];

/** A tile is two by two blocks; x and z are those of its first one, `c` is its colour. */
export interface Tile {
  x: number;
  z: number;
  c: number;
}

/** The tile in a column and row of the dance floor. */
export const arenaTile = (column: number, row: number, c: number): Tile => ({
  x: ARENA.x0 + 2 * column,
  z: ARENA.z0 + 2 * row,
  c,
});

const SECTION_DEPTH = 2 * ROWS;

/** The tile in a section of the run, counted from 1. */
export const trackTile = (section: number, row: number, column: number, c: number): Tile => ({
  x: TRACK.x0 + 2 * column,
  z: TRACK.z0 + SECTION_DEPTH * (section - 1) + 2 * row,
  c,
});

export const sectionAt = (z: number): number => Math.floor((z - TRACK.z0) / SECTION_DEPTH) + 1;

/** Whoever has crossed it has the cup. */
export const runFinishZ = ({ rounds }: { rounds: number }): number => TRACK.z0 + SECTION_DEPTH * rounds;

/** Where coins lie and bots stand. */
export const middleOf = ({ x, z }: Tile): { x: number; z: number } => ({ x: x + 1, z: z + 1 });

export const cellsOf = ({ x, z }: Tile): readonly [x: number, z: number][] => [
  [x, z],
  [x + 1, z],
  [x, z + 1],
  [x + 1, z + 1],
];

/** How the dance floor looks before the first round. */
export const stripes = (): Tile[] =>
  Array.from({ length: ARENA.n ** 2 }, (_, i) => {
    const [column, row] = [Math.floor(i / ARENA.n), i % ARENA.n];
    return arenaTile(column, row, (column + row) % 6);
  });

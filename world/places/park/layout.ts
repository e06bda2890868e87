import { PARK_COLORS } from '../../core/colors';

/** Lengths in metres; a block is one metre. */
export const SIDE = 96;
/** The top of the lawn, on which everything stands. */
export const LAWN = 0.5;

/** The counter of the ticket office. */
export const TICKETS = { x: 52, z: 3 } as const;

export const MAZE = {
  cells: [10, 8],
  corner: { x: 36, z: 58 },
  enter: { x: 37, z: 57 },
  exit: { x: 55, z: 76 },
} as const;

/** Its walls and ways; each cell is two metres wide, with its wall. */
export const isInMaze = ({ x, z }: { x: number; z: number }): boolean =>
  x > MAZE.corner.x - 0.5 &&
  z > MAZE.corner.z - 0.5 &&
  x < MAZE.corner.x + 2 * MAZE.cells[0] + 0.5 &&
  z < MAZE.corner.z + 2 * MAZE.cells[1] + 0.5;

export const TRAMPOLINES = { x0: 76, z0: 56, x1: 90, z1: 70 } as const;

export const ARCADE_HALL = { x0: 6, z0: 12, x1: 34, z1: 30 };

/** Horses, gondolas, cars and chairs take their colours from here in turn. */
export const parkColor = (i: number): string => PARK_COLORS[i % PARK_COLORS.length]!;

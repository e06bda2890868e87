import type { Point } from '../../core/world_record';

/**
 * All storeys lie at one height, one after another along z, each 80 cells wide and deep. Nobody walks from one to the
 * next: the stairs take a player there.
 */
export const SCHOOL_GRID = { width: 80, depth: 480 } as const;

/** Ground floor with the yard, first floor, basement, attic. */
export type Floor = 0 | 1 | 2 | 3;
export const FLOORS: readonly Floor[] = [0, 1, 2, 3];

const FLOOR_NAMES = ['1 этаж', '2 этаж', 'Подвал', 'Чердак'] as const;

/** The rows of each floor where somebody can walk, both ends included. */
export const FLOOR_ROWS: readonly (readonly [from: number, to: number])[] = [
  [1, 178],
  [201, 278],
  [301, 378],
  [401, 478],
];

export function schoolFloorOf(z: number): Floor {
  if (z < 190) return 0;
  if (z < 290) return 1;
  return z < 390 ? 2 : 3;
}

export const isYard = (z: number): boolean => z >= 80 && z < 190;

export const schoolAreaName = (z: number): string => (isYard(z) ? 'Двор' : FLOOR_NAMES[schoolFloorOf(z)]);

/** The rooms of a storey, from its own corner, both ends included, and the side where the board hangs. */
export const SCHOOL_ROOM_RECTS: readonly (readonly [
  x0: number,
  x1: number,
  z0: number,
  z1: number,
  board: 'N' | 'S',
])[] = [
  [1, 34, 1, 16, 'N'],
  [1, 34, 18, 34, 'N'],
  [45, 78, 1, 16, 'N'],
  [45, 78, 18, 34, 'N'],
  [1, 34, 45, 60, 'S'],
  [1, 34, 62, 78, 'S'],
  [45, 78, 45, 60, 'S'],
  [45, 78, 62, 78, 'S'],
];

export type SchoolSubject =
  'math' | 'rus' | 'chem' | 'geo' | 'eng' | 'bio' | 'hist' | 'phys' | 'art' | 'world';

/** A place on the map, whatever the height. */
export interface Spot {
  x: number;
  z: number;
}

/** Solving a task there gives a digit of the safe's code. */
export interface SchoolClue extends Spot {
  name: string;
  ic: string;
}

export interface SchoolRoom {
  /** Its place in the list of rooms. */
  id: number;
  g: Floor;
  name: string;
  ic: string;
  subj: SchoolSubject | null;
  /** How it is furnished. */
  style: string;
  /** Where the board hangs: the side of small z, or that of large z. */
  wall: 'N' | 'S';
  x0: number;
  x1: number;
  z0: number;
  z1: number;
  cx: number;
  cz: number;
  board: Spot;
  /** The board and two things; only rooms with a subject have clues and a safe. */
  clues?: SchoolClue[];
  /** `dz` is 1 or -1: the side it faces. */
  safe?: Spot & { dz: number };
  yard?: true;
}

export interface SchoolDoor extends Spot {
  /** Along which axis its opening runs. */
  ax: 'x' | 'z';
  rooms: number[];
}

/** Somebody can hide in it. It opens towards (nx, nz). */
export interface SchoolLocker extends Spot {
  nx: number;
  nz: number;
  g: Floor;
  /** A stall of the toilets. */
  wc?: boolean;
  /** A bush of the yard. */
  bush?: true;
}

/** Where director and guards walk to. */
export interface SchoolWaypoint extends Spot {
  g: Floor;
  /** The room whose centre it is. */
  room?: number;
  yard?: true;
}

export interface SchoolStairs extends Spot {
  /** Its place in the list of stairs. */
  id: number;
  g: Floor;
  /** Where somebody comes out who arrives here. */
  lx: number;
  lz: number;
  label: string;
  minLvl: number;
  /** The stairs at their other end. */
  dest: number;
}

export type SchoolProp = Point & ({ t: 'label'; text: string; color: string } | { t: 'globe' });

export interface SchoolAttic {
  start: Spot;
  key: Spot;
  /** The zipline: where it is taken, and its ends. */
  zipAt: Spot;
  zipFrom: Point;
  zipTo: Point;
  /** The slide down to the first floor. */
  chute: Spot;
  /** Where the attic begins along z. */
  oz: number;
}

type Cell = [x: number, y: number, z: number];

export interface SchoolLayout {
  rooms: SchoolRoom[];
  doors: SchoolDoor[];
  lockers: SchoolLocker[];
  /** The door to freedom, and the one between ground floor and yard. */
  exitCells: Cell[];
  entryCells: Cell[];
  wps: SchoolWaypoint[];
  props: SchoolProp[];
  stairs: SchoolStairs[];
  attic: SchoolAttic;
  /** The edge of a storey. */
  N: number;
  start: Spot;
  exit: Spot;
}

/** The school of this page: its generator fills the lists once, and all devices build the same. */
export const SCHOOL: SchoolLayout = {
  rooms: [],
  doors: [],
  lockers: [],
  exitCells: [],
  entryCells: [],
  wps: [],
  props: [],
  stairs: [],
  attic: {
    start: { x: 8, z: 440 },
    key: { x: 6, z: 466 },
    zipAt: { x: 74, z: 464 },
    zipFrom: { x: 74, y: 0.5, z: 464 },
    zipTo: { x: 10, y: 0.5, z: 466 },
    chute: { x: 13, z: 472 },
    oz: 400,
  },
  N: 80,
  start: { x: 39.5, z: 76 },
  exit: { x: 39.5, z: 0 },
};

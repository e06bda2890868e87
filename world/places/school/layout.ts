import type { Point } from '../../core/world_record';

/** Edge of a storey, and the whole school as the pursuers' map: its storeys lie one after another along z. */
export const N = 80;
export const SCHOOL_GRID = { w: N, h: 480 } as const;

export type Floor = 0 | 1 | 2 | 3;
const FLOOR_NAMES = ['1 этаж', '2 этаж', 'Подвал', 'Чердак'] as const;

/** The yard belongs to the ground floor. */
export function schoolFloorOf(z: number): Floor {
  return z < 190 ? 0 : z < 290 ? 1 : z < 390 ? 2 : 3;
}

export const isYard = (z: number): boolean => z >= N && z < 190;

export function schoolAreaName(z: number): string {
  return isYard(z) ? 'Двор' : FLOOR_NAMES[schoolFloorOf(z)];
}

export type Subject = 'math' | 'rus' | 'chem' | 'geo' | 'eng' | 'bio' | 'hist' | 'phys' | 'art' | 'world';

/** The wall with the board: N has the smaller z. */
export type BoardWall = 'N' | 'S';

/** The rooms of every storey, bounds included, counted from the storey's corner. */
export const SCHOOL_ROOM_RECTS: readonly (readonly [
  x0: number,
  x1: number,
  z0: number,
  z1: number,
  wall: BoardWall,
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

export type Spot = Pick<Point, 'x' | 'z'>;
export type Cell = readonly [x: number, y: number, z: number];

/** Whoever solves its task gets a digit of the safe's code. */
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
  subj: Subject | null;
  style: string;
  wall: BoardWall;
  x0: number;
  x1: number;
  z0: number;
  z1: number;
  cx: number;
  cz: number;
  board: Spot;
  /** Of rooms with a subject. The first is the board. */
  clues?: SchoolClue[];
  /** Its door looks towards `dz`. */
  safe?: Spot & { dz: 1 | -1 };
  yard?: true;
}

export interface SchoolDoor extends Spot {
  /** The opening runs along this axis. */
  ax: 'x' | 'z';
  rooms: number[];
}

/** A hiding place: a locker, a stall of the toilets or a bush. It opens towards (nx, nz). */
export interface SchoolLocker extends Spot {
  nx: number;
  nz: number;
  g: Floor;
  wc?: boolean;
  bush?: true;
}

/** Where the pursuers walk to. */
export interface SchoolWaypoint extends Spot {
  g: Floor;
  /** The middle of this room. */
  room?: number;
  yard?: true;
}

export interface SchoolStairs extends Spot {
  /** Its place in the list of stairs. */
  id: number;
  g: Floor;
  /** Whoever comes up or down here stands there. */
  lx: number;
  lz: number;
  label: string;
  minLvl: number;
  /** The stairs at the other end. */
  dest: number;
}

export type SchoolProp = Point & ({ t: 'label'; text: string; color: string } | { t: 'globe' });

export interface SchoolAttic {
  oz: number;
  start: Spot;
  key: Spot;
  zipFrom: Point;
  zipTo: Point;
  zipAt: Spot;
  chute: Spot;
}

export interface SchoolLayout {
  rooms: SchoolRoom[];
  doors: SchoolDoor[];
  lockers: SchoolLocker[];
  /** The locked way out, and the door between the ground floor and the yard. */
  exitCells: Cell[];
  entryCells: Cell[];
  wps: SchoolWaypoint[];
  props: SchoolProp[];
  stairs: SchoolStairs[];
  attic: SchoolAttic;
  N: typeof N;
  start: Spot;
  exit: Spot;
}

const ATTIC_Z = 400;

/** The school as its builder leaves it; the game reads it and changes nothing. */
export const school: SchoolLayout = {
  ...{ rooms: [], doors: [], lockers: [], exitCells: [], entryCells: [], wps: [], props: [], stairs: [] },
  attic: {
    oz: ATTIC_Z,
    start: { x: 8, z: ATTIC_Z + 40 },
    key: { x: 6, z: ATTIC_Z + 66 },
    zipFrom: { x: 74, y: 0.5, z: ATTIC_Z + 64 },
    zipTo: { x: 10, y: 0.5, z: ATTIC_Z + 66 },
    zipAt: { x: 74, z: ATTIC_Z + 64 },
    chute: { x: 13, z: ATTIC_Z + 72 },
  },
  N,
  start: { x: 39.5, z: 76 },
  exit: { x: 39.5, z: 0 },
};

export function addLabel(text: string, x: number, y: number, z: number, color: string): void {
  school.props.push({ t: 'label', text, x, y, z, color });
}

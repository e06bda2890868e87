/*
 * Builds one storey of the school out of blocks and records in SCHOOL what the game needs of it:
 * rooms, doors, lockers, waypoints and the cells of the outer doors. Inside, x and z count from
 * the storey's corner, and oz is added to z when a block is set or a record made. The steps run in
 * a fixed order, since doors are dug out of finished walls and the local door list must be full
 * before signs and furniture use it. Stairs are a separate call that adds one flight and its
 * record.
 */
import { seededRandom } from '../../../../common/random';
import { setBlock } from '../../../core/blocks';
import { column, dig } from '../../../ground/builder';
import { SCHOOL, SCHOOL_ROOM_RECTS, type SchoolDoor, type SchoolRoom, schoolFloorOf } from '../layout';
import { furnishSchoolRoom } from './furnishing';
import { SCHOOL_PLANS, type StoreyPlan } from './plans';
import { addSign } from './signs';

interface StoreyOptions {
  /**
   * Picks the room list; 'b' also switches to stone walls, a narrower rim of floor and no windows.
   */
  fl: StoreyPlan;
  /** Where it begins along z. */
  oz: number;
  /** The id of its first room. */
  idBase: number;
  /**
   * Walls off the east end of the corridor, x from 70 and z 36 to 43, as toilets with three more
   * hiding places.
   */
  wc?: true;
  /**
   * Puts a metal door in the wall at z = oz. setExitCells recolours the lamps above it at z 0, so
   * this fits the storey that begins there.
   */
  exit?: true;
  entry?: true;
}

/**
 * The same test serves x and z because the two corridors cross at the same range. The walls beside
 * them stand at 35 and 44.
 */
const isCorridor = (i: number) => i >= 36 && i <= 43;

/** Doors as the axis they open along, their place, and the rooms they lead into. */
const DOORS: readonly (readonly ['x' | 'z', number, number, ...number[]])[] = [
  ['z', 35, 8, 0],
  ['z', 35, 26, 1],
  ['z', 44, 8, 2],
  ['z', 44, 26, 3],
  ['z', 35, 52, 4],
  ['z', 35, 70, 5],
  ['z', 44, 52, 6],
  ['z', 44, 70, 7],
  ['x', 17, 35, 1],
  ['x', 62, 35, 3],
  ['x', 17, 44, 4],
  ['x', 62, 44, 6],
  ['x', 6, 17, 0, 1],
  ['x', 72, 17, 2, 3],
  ['x', 6, 61, 4, 5],
  ['x', 72, 61, 6, 7],
];

/** Where doors of the corridors leave no room for lockers, both ends included. */
const NO_LOCKERS = {
  northSouth: [
    [5, 12],
    [23, 30],
    [34, 45],
    [49, 56],
    [67, 74],
  ],
  eastWest: [
    [13, 22],
    [34, 45],
    [58, 67],
  ],
} as const;

const CORRIDOR_POINTS = [
  [39.5, 10],
  [39.5, 24],
  [39.5, 39.5],
  [39.5, 54],
  [39.5, 68],
  [8, 39.5],
  [24, 39.5],
  [55, 39.5],
  [64, 39.5],
] as const;

/** A storey: a cross of corridors between eight rooms. */
export function buildSchoolFloor({ fl, oz, idBase, wc, exit, entry }: StoreyOptions): void {
  const isBasement = fl === 'b';
  const g = schoolFloorOf(oz);
  const outer = isBasement ? 'stone' : 'brick';
  const inner = isBasement ? 'stone' : 'wallG';
  const plan = SCHOOL_PLANS[fl];
  const doors: SchoolDoor[] = [];

  const wall = (x: number, z: number, kind: string) => column(x, 1, 3, oz + z, kind);

  const floorKind = (x: number, z: number) => {
    // Settled first, so the parity test below meets no negative sum: -1 % 2 gives -1, not 1.
    if (x < 0 || x >= SCHOOL.N || z < 0 || z >= SCHOOL.N) return isBasement ? 'stone' : 'grass';
    const isOdd = (x + z) % 2 === 1;
    // Has to come before the corridor test, which would claim these cells too.
    if (wc && x >= 70 && isCorridor(z)) return isOdd ? 'snow' : 'mat';
    if (isCorridor(x) || isCorridor(z)) return isOdd ? 'stone' : isBasement ? 'metal' : 'wallG';
    const room = SCHOOL_ROOM_RECTS.findIndex(([x0, x1, z0, z1]) => x >= x0 && x <= x1 && z >= z0 && z <= z1);
    // A cell in no rectangle gives index -1, so the lookup is undefined and the floor becomes
    // plank.
    return plan[room]?.[4] ?? 'plank';
  };

  function layFloor(): void {
    const edge = isBasement ? 1 : 10;
    for (let x = -edge; x < SCHOOL.N + edge; x++)
      for (let z = -edge; z < SCHOOL.N + edge; z++) setBlock(x, 0, oz + z, floorKind(x, z));
  }

  function raiseWalls(): void {
    for (let i = 0; i < SCHOOL.N; i++) {
      for (const end of [0, SCHOOL.N - 1]) {
        wall(i, end, outer);
        wall(end, i, outer);
      }
    }
    for (let i = 1; i < SCHOOL.N - 1; i++) {
      // Leaves the cross of corridors open. The walls at z 17 and 61 then halve the four corners,
      // which makes eight rooms.
      if (isCorridor(i)) continue;
      for (const x of [35, 44]) wall(x, i, inner);
      for (const z of [35, 44, 17, 61]) wall(i, z, inner);
    }
  }

  function addDoor(ax: 'x' | 'z', x: number, z: number, rooms: readonly number[]): void {
    const [dx, dz] = ax === 'x' ? [1, 0] : [0, 1];
    // Opens two neighbouring cells at heights 1 and 2 and leaves the block at 3 as a lintel. For
    // ['z', 35, 8, 0] that is x 35 with z 8 and 9, and the door's centre lies at oz + 8.5.
    dig(x, 1, 2, oz + z);
    dig(x + dx, 1, 2, oz + z + dz);
    doors.push({ x: x + dx / 2, z: oz + z + dz / 2, ax, rooms: rooms.map(row => idBase + row) });
  }

  function addDoors(): void {
    for (const [ax, x, z, ...rooms] of DOORS) addDoor(ax, x, z, rooms);
    if (!wc) return;
    // Partition first, then its door, or the wall would fill the opening again. With an empty room
    // list nameDoors finds nothing to write; addToilets adds the sign.
    for (let z = 36; z <= 43; z++) wall(69, z, inner);
    addDoor('z', 69, 39, []);
  }

  function addWindows(): void {
    for (let k = 3; k <= 73; k += 7)
      for (const i of [k, k + 1])
        for (const end of [0, SCHOOL.N - 1]) {
          // The pair at 38 and 39 would cut into the outer doors, which stand at 39 and 40 in
          // these two walls.
          if (k !== 38) column(i, 2, 3, oz + end, 'glass');
          column(end, 2, 3, oz + i, 'glass');
        }
  }

  function addOuterDoors(): void {
    for (const x of [39, 40]) {
      if (exit) {
        column(x, 1, 2, oz, 'metal');
        SCHOOL.exitCells.push([x, 1, oz], [x, 2, oz]);
        setBlock(x, 3, oz, 'lamp');
      }
      if (entry) {
        column(x, 1, 2, oz + SCHOOL.N - 1, 'plank2');
        SCHOOL.entryCells.push([x, 1, oz + SCHOOL.N - 1], [x, 2, oz + SCHOOL.N - 1]);
      }
    }
  }

  function addLocker(x: number, z: number, nx: number, nz: number, isStall = false): void {
    const kind = isStall ? 'wallG' : isBasement ? 'metal' : 'mat';
    // The side posts go on the axis the locker does not face: (1, 0) puts them at z - 1 and z + 1.
    for (const side of [-1, 1]) column(x + side * Math.abs(nz), 1, 2, oz + z + side * Math.abs(nx), kind);
    // The position in this list is the locker's number, by which the director finds who hides in
    // it.
    SCHOOL.lockers.push({ x, z: oz + z, nx, nz, wc: isStall, g });
  }

  function addLockers(): void {
    const isFree = (corridor: keyof typeof NO_LOCKERS, at: number) =>
      !NO_LOCKERS[corridor].some(([from, to]) => at >= from && at <= to);
    // The far side is shifted by 4, so lockers of one step do not face each other. For k = 18 the
    // north-south corridor gets (36, 18) and (43, 22); the other gets none, as 18 and 22 both fall
    // in [13, 22].
    for (let k = 6; k <= 72; k += 6) {
      if (isFree('northSouth', k)) addLocker(36, k, 1, 0);
      if (isFree('northSouth', k + 4)) addLocker(43, k + 4, -1, 0);
      if (k <= 66 && isFree('eastWest', k)) addLocker(k, 36, 0, 1);
      if (k + 4 <= 66 && isFree('eastWest', k + 4)) addLocker(k + 4, 43, 0, -1);
    }
  }

  function addToilets(): void {
    for (const x of [71, 74, 77]) {
      for (const side of [x - 1, x + 1]) column(side, 1, 2, oz + 36, 'wallG');
      column(x, 1, 2, oz + 36, 'snow');
      addLocker(x, 37, 0, 1, true);
    }
    for (const x of [71, 73, 75, 77]) {
      setBlock(x, 1, oz + 43, 'snow');
      column(x, 2, 3, oz + 43, 'glass');
    }
    addSign('🚻 Туалет', 67.6, 3.9, oz + 40, '#BFE9FF');
  }

  const rooms = plan.map(([name, ic, subj, style], i): SchoolRoom => {
    const [x0, x1, from, to, side] = SCHOOL_ROOM_RECTS[i]!;
    const [z0, z1] = [oz + from, oz + to];
    const [cx, cz] = [(x0 + x1) / 2, (z0 + z1) / 2];
    return {
      id: idBase + i,
      g,
      name,
      ic,
      subj,
      style,
      wall: side,
      x0,
      x1,
      z0,
      z1,
      cx,
      cz,
      board: { x: cx, z: cz },
    };
  });

  function nameDoors(): void {
    for (const { ax, x, z, rooms: into } of doors) {
      const room = rooms.find(({ id }) => id === into[0]);
      // Doors along z open onto the north-south corridor, one for each room, so a room is named
      // once.
      if (ax === 'z' && room) addSign(`${room.ic} ${room.name}`, x === 35 ? 38.2 : 41.2, 3.9, z, '#FFE9A8');
    }
  }

  function addWaypoints(): void {
    // Of a storey's points these alone carry a room, which is what directorUnstick looks for.
    for (const { id, cx, cz } of rooms) SCHOOL.wps.push({ x: cx, z: cz, g, room: id });
    for (const [x, z] of CORRIDOR_POINTS) SCHOOL.wps.push({ x, z: oz + z, g });
    if (wc) SCHOOL.wps.push({ x: 73, z: oz + 40, g });
  }

  layFloor();
  raiseWalls();
  addDoors();
  if (!isBasement) addWindows();
  addOuterDoors();
  addLockers();
  if (wc) addToilets();
  nameDoors();
  // The seed depends on the floor number alone: 2058 for g = 1. The rooms draw from one sequence
  // in turn, so an extra draw in one changes those after it.
  const random = seededRandom(2027 + 31 * g);
  rooms.forEach((room, i) => {
    furnishSchoolRoom(room, plan[i]![3], { doors, random, isBasement });
  });
  SCHOOL.rooms.push(...rooms);
  SCHOOL.doors.push(...doors);
  addWaypoints();
}

interface StairsOptions {
  oz: number;
  side: 'W' | 'E';
  /** The first of its two rows, counted from the storey's corner. */
  zc: number;
  id: number;
  label: string;
  minLvl: number;
  /**
   * An index into SCHOOL.stairs, so the order in which flights are built matters. The director
   * looks up there which floor the other end is on.
   */
  dest: number;
  basement?: true;
}

/** Four steps towards the outer wall. They lead nowhere: the game puts whoever takes them to the landing of the others. */
export function buildSchoolStairs(options: StairsOptions): void {
  const { oz, side, zc, id, label, minLvl, dest, basement } = options;
  const isWest = side === 'W';
  // In the west the columns stand at x 5, 4, 3 and 2 with heights 1 to 4, in the east at 74 to 77.
  // A step is two cells wide, hence the middle at zc + 0.5 below.
  for (let height = 1; height <= 4; height++)
    for (const z of [oz + zc, oz + zc + 1])
      column(
        isWest ? 6 - height : 73 + height,
        1,
        height,
        z,
        height === 4 ? 'wood' : basement ? 'stone' : 'plank',
      );
  const z = oz + zc + 0.5;
  // The landing lx is one cell further in than x; the director appears there when he takes the
  // stairs.
  SCHOOL.stairs.push({
    id,
    g: schoolFloorOf(oz),
    x: isWest ? 7 : 72,
    z,
    lx: isWest ? 8 : 71,
    lz: z,
    label,
    minLvl,
    dest,
  });
  addSign(label, isWest ? 3.5 : 75.5, 5.2, z, '#BFE9FF');
}

/*
 * Fills a school room with blocks according to its style and records where its board, clues and
 * safe are. Styles place things by x and by depth from the board's wall, so one plan serves rooms
 * facing either way. Most blocks pass through one method that drops those outside the room or too
 * near a door, which lets the plans run over their limits. Rooms with a subject get the board
 * before the furniture and the tasks after it. The random source comes with the storey, so the
 * order of draws affects what is furnished later.
 */
import { setBlock, solid } from '../../../core/blocks';
import { column } from '../../../ground/builder';
import { SCHOOL, type SchoolDoor, type SchoolRoom, type SchoolSubject } from '../layout';
import {
  type RoomStyle,
  SCHOOL_BOARD_PATTERNS,
  SCHOOL_BOARD_TEXT,
  SCHOOL_CLUES,
  SCHOOL_PATTERN_BLOCKS,
} from './plans';
import { addSign } from './signs';

/** Furniture keeps so far from doors, along both axes. */
const DOOR_ROOM = 3.6;
const BOOKS = ['mat', 'brick', 'gold', 'leaf', 'lamp'] as const;

/** The numbers from one to another in steps. */
function* every(step: number, from: number, to: number): Generator<number> {
  // Includes both ends where the steps meet them: a step of 3 from 5 to 12 gives 5, 8, 11. A start
  // beyond the end gives nothing, so a small room simply gets no rows.
  for (let i = from; i <= to; i += step) yield i;
}

/** A room as its furniture sees it: a place is given by its x and its depth, counted from the board's wall. */
class RoomPlaces {
  readonly x0: number;
  readonly x1: number;
  /** The middle column. */
  readonly c: number;
  /** The depth of the wall behind the desks. */
  readonly R: number;

  constructor(
    readonly room: SchoolRoom,
    readonly doors: readonly SchoolDoor[],
    readonly random: () => number,
  ) {
    this.x0 = room.x0;
    this.x1 = room.x1;
    this.c = Math.floor((room.x0 + room.x1) / 2);
    this.R = room.z1 - room.z0;
  }

  z(depth: number): number {
    // In a room from z 10 to 30, depth 2 is z 12 with the board's wall in the north, and z 28
    // otherwise.
    return this.room.wall === 'N' ? this.room.z0 + depth : this.room.z1 - depth;
  }

  /** Leaves out what would be outside or in the way of a door. */
  put(x: number, depth: number, kind: string, from = 1, to = from): void {
    if (x < this.x0 || x > this.x1 || depth < 0 || depth > this.R) return;
    const z = this.z(depth);
    // Only closeness on both axes counts: a column 3 away on each is left out, one 4 away on
    // either stays.
    const isInWay = this.doors.some(
      door => Math.abs(door.x - x) < DOOR_ROOM && Math.abs(door.z - z) < DOOR_ROOM,
    );
    if (!isInWay) column(x, from, to, z, kind);
  }

  pick(kinds: readonly string[]): string {
    return kinds[Math.floor(this.random() * kinds.length)] as string;
  }

  row(x0: number, x1: number, depth: number, kind: string, from = 1, to = from): void {
    for (let x = x0; x <= x1; x++) this.put(x, depth, kind, from, to);
  }

  /** Three by three. */
  block(x: number, depth: number, kind: string, height: number): void {
    for (let i = 0; i < 3; i++) this.row(x, x + 2, depth + i, kind, 1, height);
  }

  sign(text: string, color: string): void {
    addSign(text, this.c, 4.3, this.z(0.4), color);
  }

  picture(subject: SchoolSubject): void {
    // The first row of a pattern goes to height 3 and the following ones below it, starting six
    // columns past the middle. A subject without a pattern gets no picture.
    SCHOOL_BOARD_PATTERNS[subject]?.forEach((row, down) => {
      [...row].forEach((letter, i) => {
        this.put(this.c + 6 + i, 0, SCHOOL_PATTERN_BLOCKS[letter] as string, 3 - down);
      });
    });
  }
}

function addBoard(room: RoomPlaces, subject: SchoolSubject): void {
  const { c } = room;
  for (let x = c - 4; x <= c + 4; x++) {
    room.put(x, 0, 'pine', 2, 3);
    room.put(x, 0, 'wood');
  }
  // The teacher's desk, five wide, with a chair between it and the wall.
  room.row(c - 2, c + 2, 2, 'wood');
  room.put(c, 3, 'plank2');
  room.sign(SCHOOL_BOARD_TEXT[subject], '#E8FFE0');
  room.picture(subject);
}

function addDesks(room: RoomPlaces, to = room.R): void {
  // Desks fill two rows and the third stays free to walk: with a depth of 14 they start at 5, 8
  // and 11. A smaller `to` keeps the back clear for something else.
  for (const d of every(3, 5, Math.min(to, room.R - 2)))
    for (const x of every(6, room.x0 + 3, room.x1 - 4)) {
      room.row(x, x + 1, d, 'plank');
      room.row(x, x + 1, d + 1, 'wood');
    }
}

function addShelf(room: RoomPlaces, x: number, depth: number, books: readonly string[] = BOOKS): void {
  room.put(x, depth, 'wood');
  // The book is drawn even when a door makes `put` drop it, so doors do not shift the later draws.
  room.put(x, depth, room.pick(books), 2);
  room.put(x, depth, 'wood', 3);
}

function addBackBookcase(room: RoomPlaces): void {
  for (let x = room.x0 + 2; x <= room.x1 - 2; x++) addShelf(room, x, room.R);
}

const FURNITURE: Record<RoomStyle, (room: RoomPlaces) => void> = {
  class: room => addDesks(room),
  eng: room => addDesks(room),

  geo(room) {
    addDesks(room);
    // Sits above the middle of the desk that addBoard lays at the same depth.
    SCHOOL.props.push({ t: 'globe', x: room.c, y: 2.15, z: room.z(2) });
  },

  rus(room) {
    addDesks(room, room.R - 4);
    addBackBookcase(room);
  },

  bio(room) {
    addDesks(room);
    for (const x of [room.x0 + 2, room.x1 - 2])
      for (const d of [3, 6]) {
        room.put(x, d, 'plank2');
        room.put(x, d, 'leaf', 2, 3);
      }
  },

  hist(room) {
    addDesks(room);
    for (const x of [room.c - 12, room.c + 12]) room.put(x, 1, 'sand', 1, 4);
  },

  lab(room) {
    // Tables take two rows and stools the third, which leaves two of every five to walk through.
    for (const d of every(4, 5, room.R - 3))
      for (const x of every(10, room.x0 + 3, room.x1 - 8)) {
        for (const depth of [d, d + 1]) room.row(x, x + 4, depth, 'metal');
        room.put(x + 1, d, 'glass', 2);
        room.put(x + 3, d + 1, 'glass', 2);
        room.put(x + 2, d, 'lamp', 2);
        for (const stool of [x + 1, x + 3]) room.put(stool, d + 2, 'wood');
      }
  },

  art(room) {
    for (const d of every(3, 5, room.R - 3))
      for (const x of every(5, room.x0 + 3, room.x1 - 4)) {
        room.put(x, d, 'wood', 1, 2);
        room.put(x + 1, d, 'snow', 2);
        room.put(x + 1, d + 1, 'wood');
      }
    room.picture('art');
  },

  lib(room) {
    // Shelves stop for three columns out of twelve, at 9 to 11, 21 to 23 and so on from `x0`, so
    // one can cross between the rows.
    for (const d of every(4, 4, room.R - 3))
      for (let x = room.x0 + 3; x <= room.x1 - 3; x++) if ((x - room.x0) % 12 <= 8) addShelf(room, x, d);
    addBackBookcase(room);
  },

  gym(room) {
    for (const x of [room.c - 12, room.c + 12]) {
      room.put(x, 0, 'metal', 1, 3);
      for (const side of [x - 1, x + 1]) room.put(side, 0, 'snow', 3);
      room.put(x, 1, 'brick', 3);
    }
    for (const x of every(10, room.x0 + 4, room.x1 - 4)) room.row(x, x + 2, room.R, 'plank');
    // Boxes to run around, counted from `x0`; in a smaller room `put` cuts off what falls outside.
    for (const [along, depth] of [
      [6, 6],
      [20, 10],
      [12, 12],
      [26, 7],
      [30, 11],
    ] as const)
      room.block(room.x0 + along, depth, 'plank2', 2);
  },

  canteen(room) {
    for (let x = room.x0 + 4; x <= room.x1 - 4; x++) {
      room.put(x, 0, 'metal', 1, 2);
      if (x % 4 === 0) room.put(x, 0, 'lamp', 3);
    }
    // A bench on either side of a table fills three rows, so a step of 4 leaves one free between
    // neighbours.
    for (const d of every(4, 4, room.R - 2))
      for (const x of every(12, room.x0 + 3, room.x1 - 10)) {
        room.row(x, x + 7, d, 'plank');
        for (const depth of [d - 1, d + 1]) room.row(x, x + 7, depth, 'wood');
      }
    room.sign('Меню дня', '#FFE9A8');
  },

  office(room) {
    const { c } = room;
    // Even columns always hold gold, odd ones a random book.
    for (let x = room.x0 + 3; x <= room.x1 - 3; x++)
      addShelf(room, x, 0, x % 2 ? ['mat', 'brick', 'leaf'] : ['gold']);
    room.row(c - 3, c + 3, 5, 'wood');
    room.put(c, 7, 'plank2');
    for (const x of [c - 4, c + 4]) room.put(x, 9, 'mat');
    // The carpet replaces floor blocks at height 0 and skips places with none, so an opening in
    // the floor is not covered over.
    for (let depth = 11; depth <= 13; depth++)
      for (let x = c - 5; x <= c + 5; x++)
        if (solid.hasAt(x, 0, room.z(depth))) setBlock(x, 0, room.z(depth), 'mat');
    room.sign('Директор школы', '#FFB4B4');
  },

  hall(room) {
    const { c } = room;
    for (let depth = 0; depth <= 2; depth++) room.row(c - 8, c + 8, depth, 'plank2');
    for (const x of [c - 8, c + 8]) room.put(x, 0, 'mat', 2, 3);
    // Seats begin at depth 6, clear of the stage at 0 to 2, with a free row after each. Every
    // eighth column from `x0` is left out as an aisle.
    for (const d of every(2, 6, room.R - 2))
      for (let x = room.x0 + 3; x <= room.x1 - 3; x++) if ((x - room.x0) % 8 !== 0) room.put(x, d, 'mat');
    room.sign('Актовый зал', '#FFE9A8');
  },

  clinic(room) {
    for (const x of every(8, room.x0 + 3, room.x1 - 4))
      for (const d of [4, 9]) {
        room.row(x, x + 1, d, 'snow');
        room.put(x, d + 1, 'snow');
        room.put(x + 1, d + 1, 'mat');
      }
    for (let x = room.x0 + 3; x <= room.x1 - 3; x++) {
      room.put(x, 0, 'snow', 1, 2);
      // Has to follow the snow, since it goes into the same place at height 2.
      if (x % 2 === 0) room.put(x, 0, 'glass', 2);
    }
    room.sign('Медпункт', '#FFFFFF');
  },

  music(room) {
    const { c } = room;
    for (let x = c - 3; x <= c + 3; x++) {
      room.put(x, 3, 'metal');
      // The white row in front of the instrument has blocks at odd x only, which leaves gaps like
      // those between keys.
      if (x % 2 !== 0) room.put(x, 4, 'snow');
    }
    for (const d of every(3, 8, room.R - 2))
      for (const x of every(3, room.x0 + 3, room.x1 - 3)) room.put(x, d, 'wood');
    room.sign('Музыка', '#FFE9A8');
  },

  boiler(room) {
    const { x0, x1 } = room;
    for (const [x, depth] of [
      [x0 + 6, 5],
      [x0 + 14, 9],
      [x1 - 10, 5],
      [x1 - 18, 10],
    ] as const)
      room.block(x, depth, 'metal', 3);
    room.row(x0 + 2, x1 - 2, 0, 'brick', 3);
    for (const depth of [3, 7, 12])
      for (let x = x0 + 4; x <= x1 - 4; x++) if (x % 7 !== 0) room.put(x, depth, 'lamp');
    room.sign('Котельная', '#FFB36B');
  },

  storage(room) {
    for (let i = 0; i < 28; i++) {
      // Leaves a margin for the second column of the heap: in a room 20 wide x runs from `x0 + 2`
      // to `x0 + 17`, and the heap ends at most at `x0 + 18`. Heaps may overlap.
      const x = room.x0 + 2 + Math.floor(room.random() * (room.x1 - room.x0 - 4));
      const depth = 2 + Math.floor(room.random() * (room.R - 3));
      for (const [a, b] of [
        [0, 0],
        [0, 1],
        [1, 0],
        [1, 1],
      ] as const)
        room.put(x + a, depth + b, 'plank2', 1, room.random() < 0.5 ? 2 : 1);
    }
  },

  workshop(room) {
    for (const d of every(4, 4, room.R - 3))
      for (const x of every(9, room.x0 + 3, room.x1 - 8)) {
        room.row(x, x + 4, d, 'wood');
        room.row(x, x + 4, d + 1, 'plank2');
        room.put(x + 1, d, 'metal', 2);
        room.put(x + 3, d + 1, 'gold', 2);
      }
  },
};

/** These stand in every room with a subject, beside a door or not. */
function addTasks(room: RoomPlaces, subject: SchoolSubject, wall: string): void {
  const record = room.room;
  // The board is the first clue, copied from `record.board`, which must therefore be set already.
  record.clues = [{ ...record.board, name: 'Доска', ic: '📋' }];
  SCHOOL_CLUES[subject].forEach(([name, ic], i) => {
    // The first extra clue goes eight columns to one side of the middle, any other eight to the
    // other, so a third would land on the second.
    const x = room.c + (i === 0 ? -8 : 8);
    setBlock(x, 1, room.z(2), 'gold');
    record.clues?.push({ x, z: room.z(2), name, ic });
  });
  const safe = { x: room.x1 - 1, z: room.z(1) };
  column(safe.x, 1, 2, safe.z, wall);
  // `dz` points from the safe into the room: z grows with depth when the wall is in the north and
  // shrinks otherwise.
  record.safe = { ...safe, dz: record.wall === 'N' ? 1 : -1 };
}

interface Storey {
  doors: readonly SchoolDoor[];
  random: () => number;
  isBasement: boolean;
}

export function furnishSchoolRoom(record: SchoolRoom, style: RoomStyle, storey: Storey): void {
  const room = new RoomPlaces(record, storey.doors, storey.random);
  // Recorded for rooms without a subject as well, though only addBoard draws one.
  record.board = { x: room.c, z: room.z(0) };
  if (record.subj) addBoard(room, record.subj);
  FURNITURE[style](room);
  // Comes last, so that clues and safe win over furniture standing in the same place.
  if (record.subj) addTasks(room, record.subj, storey.isBasement ? 'stone' : 'metal');
}

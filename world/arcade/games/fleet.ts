import { rnd } from '../../../common/random';
import type { Cell } from '../ways';

export const SIZE = 8;
const SHIPS = [3, 3, 2, 2, 1, 1];
const TRIES = 500;

/** One side's sea: its ships and the shots at them, by the number of the cell. */
export interface Sea {
  ships: boolean[];
  shots: boolean[];
}

const isInside = ([column, row]: Cell) => column >= 0 && row >= 0 && column < SIZE && row < SIZE;
/** The number of a cell, or -1 beyond the sea. */
export const cellNumber = (cell: Cell): number => (isInside(cell) ? SIZE * cell[1] + cell[0] : -1);
export const cellAt = (i: number): Cell => [i % SIZE, Math.floor(i / SIZE)];

/** Ships lie apart, also at their corners. One that finds no place stays at home. */
export function newSea(random: () => number): Sea {
  const ships: boolean[] = Array(SIZE * SIZE).fill(false);
  for (const length of SHIPS) {
    for (let tries = 0; tries < TRIES; tries++) {
      const ship = newShip(length, random);
      if (ship.some(cell => isTouched(ships, cell))) continue;
      for (const cell of ship) ships[cellNumber(cell)] = true;
      break;
    }
  }
  return { ships, shots: Array(SIZE * SIZE).fill(false) };
}

function newShip(length: number, random: () => number): Cell[] {
  const isFlat = random() < 0.5;
  const column = rnd(0, isFlat ? SIZE - length : SIZE - 1, random);
  const row = rnd(0, isFlat ? SIZE - 1 : SIZE - length, random);
  return Array.from({ length }, (_, i) => (isFlat ? [column + i, row] : [column, row + i]));
}

const AROUND = [-1, 0, 1].flatMap(x => [-1, 0, 1].map(y => [x, y] as const));

const isTouched = (ships: readonly boolean[], [column, row]: Cell) =>
  AROUND.some(([x, y]) => ships[cellNumber([column + x, row + y])]);

/** Cells of ships that were not hit yet. */
export const afloat = ({ ships, shots }: Sea): number[] =>
  ships.flatMap((ship, i) => (ship && !shots[i] ? [i] : []));

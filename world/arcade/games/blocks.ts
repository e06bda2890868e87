import { pick } from '../../../common/random';
import { reached } from '../best';
import { HEIGHT, type Play, type Rules } from '../game';

export const COLUMNS = 10;
export const ROWS = 17;
/** Where the well stands on the canvas. */
export const LEFT = 140;
export const RIGHT = 340;
const GOAL = 6;
/** Seconds from row to row. */
const PACE = 0.55;

/** Rows of 0 and 1. */
type Shape = readonly (readonly number[])[];

const rows = (...lines: string[]): Shape => lines.map(line => [...line].map(Number));

/** The colour of a piece is its place in this list, and 1. */
const PIECES: readonly Shape[] = [
  rows('1111'),
  rows('11', '11'),
  rows('010', '111'),
  rows('100', '111'),
  rows('001', '111'),
  rows('110', '011'),
  rows('011', '110'),
];

interface Piece {
  shape: Shape;
  color: number;
  column: number;
  row: number;
}

export interface Blocks {
  /** Rows from the top; 0 is empty, all else a colour. */
  well: number[][];
  piece: Piece;
  lines: number;
  wait: number;
}

const emptyRow = (): number[] => Array(COLUMNS).fill(0);

function newPiece(random: () => number): Piece {
  const shape = pick(PIECES, random);
  return { shape, color: PIECES.indexOf(shape) + 1, column: 3, row: 0 };
}

/** The cells of the well that the piece covers. */
export const cellsOf = ({ shape, column, row }: Piece): (readonly [column: number, row: number])[] =>
  shape.flatMap((line, y) => line.flatMap((filled, x) => (filled ? [[column + x, row + y] as const] : [])));

const fits = (well: number[][], piece: Piece): boolean =>
  cellsOf(piece).every(([column, row]) => well[row]?.[column] === 0);

/** Where it would land if it fell now. */
export function landing({ well, piece }: Blocks): Piece {
  let low = piece;
  while (fits(well, { ...low, row: low.row + 1 })) low = { ...low, row: low.row + 1 };
  return low;
}

/** Moves the piece if it fits there. */
function move(blocks: Blocks, change: Partial<Piece>): boolean {
  const moved = { ...blocks.piece, ...change };
  if (!fits(blocks.well, moved)) return false;
  blocks.piece = moved;
  return true;
}

const aside = (blocks: Blocks, by: 1 | -1) => move(blocks, { column: blocks.piece.column + by });

function fall(blocks: Blocks, play: Play): void {
  if (!move(blocks, { row: blocks.piece.row + 1 })) land(blocks, play);
}

function drop(blocks: Blocks, play: Play): void {
  blocks.piece = landing(blocks);
  land(blocks, play);
}

/** A quarter to the right. At the right wall it may have to make room. */
function turn(blocks: Blocks, play: Play): void {
  const { shape, column } = blocks.piece;
  const turned = shape[0]!.map((_, x) => shape.map(line => line[x]!).reverse());
  if (move(blocks, { shape: turned }) || move(blocks, { shape: turned, column: column - 1 }))
    play.sound('click');
}

function land(blocks: Blocks, play: Play): void {
  for (const [column, row] of cellsOf(blocks.piece)) blocks.well[row]![column] = blocks.piece.color;
  const left = blocks.well.filter(line => line.includes(0));
  const cleared = ROWS - left.length;
  if (cleared) play.burst((LEFT + RIGHT) / 2, 20 * blocks.piece.row + 20, '#FFE14D', `+${cleared}`);
  blocks.well = [...Array.from({ length: cleared }, emptyRow), ...left];
  blocks.lines += cleared;
  play.sound(cleared ? 'good' : 'place');
  if (blocks.lines >= GOAL) return play.finish(true, 'Собрано 6 линий!');
  blocks.piece = newPiece(play.random);
  if (!fits(blocks.well, blocks.piece)) play.finish(false, `Стакан заполнен. Линий: ${blocks.lines}`);
}

const KEYS = new Map<string, (blocks: Blocks, play: Play) => void>([
  ['ArrowLeft', blocks => aside(blocks, -1)],
  ['ArrowRight', blocks => aside(blocks, 1)],
  ['ArrowDown', fall],
  ['ArrowUp', turn],
  ['Space', drop],
]);

/** Falling pieces fill rows, and full rows vanish. */
export const blocksRules: Rules<Blocks> = {
  fresh: ({ random }) => ({
    well: Array.from({ length: ROWS }, emptyRow),
    piece: newPiece(random),
    lines: 0,
    wait: 0,
  }),
  status: ({ lines }) => `Линий: ${lines} из ${GOAL} · ▲ — повернуть, ● — уронить`,
  best: ({ lines }, seconds) => reached(lines, GOAL, seconds),
  key: (blocks, code, play) => KEYS.get(code)?.(blocks, play),
  click(blocks, x, y, play) {
    if (x < LEFT) aside(blocks, -1);
    else if (x > RIGHT) aside(blocks, 1);
    else if (y > 0.7 * HEIGHT) drop(blocks, play);
    else turn(blocks, play);
  },
  step(blocks, dt, play) {
    blocks.wait += dt;
    if (blocks.wait <= PACE) return;
    blocks.wait = 0;
    fall(blocks, play);
  },
};

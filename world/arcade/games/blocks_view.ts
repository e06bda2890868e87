/*
 * Draws the well, the grid, the fixed cells, the landing place, the falling piece and a short
 * help, in that order. It reads the state and changes nothing; where the piece would land is
 * worked out anew for each picture.
 */
import type { Draw } from '../game';
import { panel, raised, write } from '../pen';
import { type Blocks, COLUMNS, cellsOf, LEFT, landing, ROWS } from './blocks';

const COLORS = ['#3B9BE0', '#FFC93C', '#8A5CD1', '#2F5FA8', '#FF8A1F', '#3FA66B', '#E0503C'];
const CELL = 20;
const TOP = 10;

export const drawBlocks: Draw<Blocks> = (g, blocks) => {
  const { well, piece, lines } = blocks;
  panel(g, '#16193A', LEFT, TOP, COLUMNS * CELL, ROWS * CELL, 0);
  g.fillStyle = 'rgba(255,255,255,.05)';
  for (let column = 1; column < COLUMNS; column++) g.fillRect(LEFT + column * CELL, TOP, 1, ROWS * CELL);
  // Colours count from 1 because 0 is an empty cell, hence the `- 1`. A cell is 18 wide within its
  // 20, which leaves a line of one pixel on each side.
  const cell = (column: number, row: number, color: number) =>
    raised(g, COLORS[color - 1]!, LEFT + column * CELL + 1, TOP + row * CELL + 1, 18, 18);
  for (const [row, line] of well.entries())
    for (const [column, color] of line.entries()) if (color) cell(column, row, color);
  // Drawn before the piece, so that the piece covers its own shadow where the two overlap near the
  // ground.
  for (const [column, row] of cellsOf(landing(blocks)))
    panel(g, 'rgba(255,255,255,.14)', LEFT + column * CELL + 1, TOP + row * CELL + 1, 18, 18);
  for (const [column, row] of cellsOf(piece)) cell(column, row, piece.color);
  const help: [text: string, y: number][] = [
    [`Линии: ${lines}/6`, 60],
    // The sign after each arrow asks for a letter, not a picture.
    ['◀\uFE0E ▶\uFE0E двигать', 120],
    ['▲ повернуть', 150],
    ['● уронить', 180],
  ];
  for (const [text, y] of help) write(g, text, 70, y, 16, '#FFE9A8');
};

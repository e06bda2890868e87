/*
 * Paints the snake's field below the line with the sum. The order matters: tiles come first, then
 * the body over them, then the numbers, so that the snake does not hide a number, and the eyes
 * last.
 */
import { clamp } from '../../../common/numbers';
import { type Draw, WIDTH } from '../game';
import { disc, panel, raised, write } from '../pen';
import { CELL, COLUMNS, ROWS, type Snake, TOP } from './snake';

export const drawSnake: Draw<Snake> = (g, { body, way, sum, apple, tiles }) => {
  write(g, `${sum.q} = ?`, 240, 28, 20, '#FFE14D');
  g.fillStyle = '#0F2A1A';
  g.fillRect(0, TOP, COLUMNS * CELL, ROWS * CELL);
  g.fillStyle = 'rgba(127,211,90,.06)';
  for (let i = 0; i < COLUMNS * ROWS; i++) {
    const column = i % COLUMNS;
    const row = Math.floor(i / COLUMNS);
    // Tints the cells whose column and row add up to an odd number, which gives a chequered field.
    if ((column + row) % 2) g.fillRect(column * CELL, TOP + row * CELL, CELL, CELL);
  }
  drawApple(g, (apple[0] + 0.5) * CELL, TOP + (apple[1] + 0.5) * CELL);
  for (const { at } of tiles) raised(g, '#3B9BE0', at[0] * CELL, TOP + at[1] * CELL, CELL, CELL, 5);
  // Goes from tail to head, so the head, with index 0, is painted last.
  for (const [i, [column, row]] of [...body.entries()].reverse())
    panel(g, i ? '#3FA66B' : '#7FD35A', column * CELL + 1, TOP + row * CELL + 1, 18, 18, i ? 5 : 7);
  // A number that fits its tile would be too small to read.
  for (const { value, at } of tiles) {
    const text = String(value);
    const half = 9 * text.length;
    // Moves the number in from the side edges: two digits take 18 to each side, so in column 0 the
    // middle shifts from 10 to 18.
    const x = clamp((at[0] + 0.5) * CELL, half, WIDTH - half);
    write(g, text, x, TOP + at[1] * CELL + 17, 19, '#FFFFFF', { edged: true, room: 50 });
  }
  drawEyes(g, (body[0]![0] + 0.5) * CELL, TOP + (body[0]![1] + 0.5) * CELL, way);
};

function drawApple(g: CanvasRenderingContext2D, x: number, y: number): void {
  disc(g, '#E0503C', x, y, 8);
  disc(g, 'rgba(255,255,255,.5)', x - 3, y - 3, 2);
  panel(g, '#7FD35A', x, y - 11, 6, 4, 2);
}

/** They look where it goes. */
function drawEyes(g: CanvasRenderingContext2D, x: number, y: number, [ahead, down]: Snake['way']): void {
  for (const side of [-4, 4]) {
    // The pair stands across the direction: going right, both eyes are 3 ahead, one 4 above the
    // middle and one 4 below.
    const eyeX = x + 3 * ahead + side * Math.abs(down);
    const eyeY = y + 3 * down + side * Math.abs(ahead);
    disc(g, '#FFFFFF', eyeX, eyeY, 3);
    disc(g, '#14301E', eyeX + ahead, eyeY + down, 1.6);
  }
}

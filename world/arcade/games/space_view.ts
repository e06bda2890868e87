/*
 * Paints the stars, shots, rocks, ship and sum. The stars and the flame move by the clock and not
 * by the state, so they are mere decoration.
 */
import type { Draw } from '../game';
import { disc, panel, write } from '../pen';
import type { Space } from './space';

export const drawSpace: Draw<Space> = (g, { ship, shots, rocks, sum }) => {
  g.fillStyle = 'rgba(255,255,255,.333)';
  // Each star has a fixed column and falls about 33 pixels a second: star 5 stays at x 5, since
  // 485 wraps at 480.
  for (let i = 0; i < 40; i++) g.fillRect((97 * i) % 480, (53 * i + performance.now() / 30) % 360, 2, 2);
  for (const { x, y } of shots) panel(g, '#FFC93C', x - 2, y - 6, 4, 12, 2);
  for (const { x, y, value } of rocks) if (value === null) drawRock(g, x, y);
  // A second pass puts the numbers over the plain rocks, which could otherwise cover them.
  for (const { x, y, value } of rocks) {
    if (value === null) continue;
    disc(g, '#9D8DF5', x, y, 22);
    disc(g, '#5B4BC4', x, y, 20);
    write(g, String(value), x, y + 6, 16, '#FFFFFF', { room: 36 });
  }
  drawShip(g, ship);
  write(g, `${sum.q} = ?`, 240, 26, 20, '#FFE14D');
};

function drawRock(g: CanvasRenderingContext2D, x: number, y: number): void {
  disc(g, '#8B6B4A', x, y, 15);
  disc(g, 'rgba(0,0,0,.18)', x - 5, y - 3, 4);
  disc(g, 'rgba(0,0,0,.18)', x + 6, y + 5, 3);
  disc(g, 'rgba(255,255,255,.2)', x + 4, y - 8, 3);
}

function drawShip(g: CanvasRenderingContext2D, x: number): void {
  // The length swings between 3 and 9 pixels.
  const flame = 6 + 3 * Math.sin(performance.now() / 50);
  // Painted before the hull, which covers its upper end.
  triangle(g, '#FF8A1F', x, 342 + flame, x - 6, x + 6, 338);
  triangle(g, '#7FD0FF', x, 300, x - 18, x + 18, 340);
  disc(g, '#26324A', x, 325, 5);
  disc(g, '#FFFFFF', x - 1.5, 323.5, 1.5);
}

function triangle(
  g: CanvasRenderingContext2D,
  color: string,
  tipX: number,
  tipY: number,
  left: number,
  right: number,
  baseY: number,
): void {
  g.fillStyle = color;
  g.beginPath();
  g.moveTo(tipX, tipY);
  g.lineTo(left, baseY);
  g.lineTo(right, baseY);
  g.fill();
}

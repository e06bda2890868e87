/*
 * Paints the shooting range in layers: striped wall, balloons, the board with the sum, and the
 * sight on top. A balloon that rises behind the board stays faintly visible, because the board
 * lets a little through.
 */
import type { Draw } from '../game';
import { panel, write } from '../pen';
import type { Tir } from './tir';

export const drawTir: Draw<Tir> = (g, { sum, balloons, sight, flash }) => {
  panel(g, '#2B1A3A', 0, 0, 480, 360, 0);
  g.fillStyle = 'rgba(255,255,255,.04)';
  for (let x = 0; x < 480; x += 80) g.fillRect(x, 0, 40, 360);
  for (const balloon of balloons) drawBalloon(g, balloon);
  // Balloons fly behind it.
  panel(g, 'rgba(27,16,40,.88)', 120, 2, 240, 42, 14);
  write(g, `${sum.q} = ?`, 240, 30, 24, '#FFE14D', { room: 220 });
  // The sight is yellow while flash is above zero, 0.12 seconds after a shot.
  drawSight(g, sight.x, sight.y, flash > 0 ? '#FFE14D' : '#FFFFFF');
};

function drawBalloon(g: CanvasRenderingContext2D, { x, y, value, color }: Tir['balloons'][number]): void {
  g.strokeStyle = 'rgba(255,255,255,.6)';
  g.lineWidth = 1.5;
  g.beginPath();
  // The string begins at the lower edge of the body, 30 below the middle, and bends to the right.
  g.moveTo(x, y + 30);
  g.quadraticCurveTo(x + 8, y + 45, x, y + 62);
  g.stroke();
  ellipse(g, color, x, y, 26, 30);
  ellipse(g, 'rgba(255,255,255,.35)', x - 9, y - 15, 5, 7);
  write(g, String(value), x, y + 6, 18, '#FFFFFF', { edged: true, room: 50 });
}

function ellipse(
  g: CanvasRenderingContext2D,
  color: string,
  x: number,
  y: number,
  wide: number,
  high: number,
): void {
  g.fillStyle = color;
  g.beginPath();
  g.ellipse(x, y, wide, high, 0, 0, 2 * Math.PI);
  g.fill();
}

function drawSight(g: CanvasRenderingContext2D, x: number, y: number, color: string): void {
  g.strokeStyle = color;
  g.lineWidth = 2.5;
  g.beginPath();
  g.arc(x, y, 14, 0, 2 * Math.PI);
  // Without this move a line would join the circle to the cross.
  g.moveTo(x - 22, y);
  g.lineTo(x + 22, y);
  g.moveTo(x, y - 22);
  g.lineTo(x, y + 22);
  g.stroke();
}

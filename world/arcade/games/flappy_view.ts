/*
 * Paints sky, clouds, pipes and bird from the state, later things over earlier ones. The clouds
 * take their places from `t`, so they stand still until the first flap and need no state of their
 * own.
 */
import { type Draw, HEIGHT } from '../game';
import { disc, panel, write } from '../pen';
import { BIRD_X, type Flappy, GAP } from './flappy';

const PIPE = 50;

export const drawFlappy: Draw<Flappy> = (g, { y, speed, t, flies, pipes }) => {
  panel(g, '#7FD0FF', 0, 0, 480, HEIGHT, 0);
  // Each cloud runs from 540 down to -100 and begins again, so the jump back happens off the
  // canvas.
  for (let i = 0; i < 4; i++) drawCloud(g, 540 - ((t * 25 + 170 * i) % 640), 50 + 45 * ((i * 2) % 3));
  for (const { x, gap } of pipes) {
    // For a gap at 160 the upper pipe ends at 98, and its rim fills 84 to 98. The lower pipe is
    // simply longer than the canvas, which cuts it off.
    drawPipe(g, x, -10, gap - GAP + 10, gap - GAP - 14);
    drawPipe(g, x, gap + GAP, HEIGHT, gap + GAP);
  }
  drawBird(g, y, speed);
  if (!flies) write(g, 'Нажми ●, ▲ или коснись — птичка взлетит', 240, 200, 18, '#241B5E');
};

function drawCloud(g: CanvasRenderingContext2D, x: number, y: number): void {
  for (const [dx, dy, radius] of [
    [0, 0, 16],
    [18, -6, 20],
    [38, 0, 15],
  ] as const)
    disc(g, 'rgba(255,255,255,.55)', x + dx, y + dy, radius);
}

/** `rim` is the upper edge of its thick end. */
function drawPipe(g: CanvasRenderingContext2D, x: number, top: number, length: number, rim: number): void {
  panel(g, '#3FA66B', x - PIPE / 2, top, PIPE, length, 0);
  panel(g, 'rgba(255,255,255,.25)', x - PIPE / 2 + 6, top, 7, length, 0);
  panel(g, '#2B8553', x - PIPE / 2, rim, PIPE, 14, 3);
}

function drawBird(g: CanvasRenderingContext2D, y: number, speed: number): void {
  // Moving and turning the canvas lets the bird be drawn around 0, 0; `restore` undoes both for
  // what is drawn next.
  g.save();
  g.translate(BIRD_X, y);
  // A fresh flap gives -260 / 500 = -0.52, held at -0.4; a fall tilts the beak down to 0.7 at
  // most.
  g.rotate(Math.max(-0.4, Math.min(0.7, speed / 500)));
  g.fillStyle = '#FF8A1F';
  g.beginPath();
  g.moveTo(10, -4);
  g.lineTo(21, 1);
  g.lineTo(10, 6);
  g.fill();
  disc(g, '#FFC93C', 0, 0, 13);
  disc(g, '#FFFFFF', 5, -4, 4);
  disc(g, '#111111', 6, -4, 2);
  panel(g, '#F0A91C', -11, speed < 0 ? 0 : -5, 12, 7, 3.5);
  g.restore();
}

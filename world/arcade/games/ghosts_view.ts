/*
 * Draws the maze cell by cell with the crystals that are left, then the hero, then the ghosts over
 * him. Eyes are moved a little along each one's way, so the child sees where it is heading.
 */
import type { Draw } from '../game';
import { disc, isBlinkedOut, panel } from '../pen';
import { CELL, CELLS, cellName, type Ghosts, isWall, LEFT, middle, TOP } from './ghosts';

export const drawGhosts: Draw<Ghosts> = (g, { crystals, hero, way, safe, ghosts }) => {
  for (const cell of CELLS) {
    const [x, y] = middle(cell);
    if (isWall(cell)) drawWall(g, LEFT + cell[0] * CELL, TOP + cell[1] * CELL);
    else if (crystals.has(cellName(cell))) {
      panel(g, 'rgba(127,240,255,.2)', x - 5, y - 5, 10, 10, 5);
      panel(g, '#7FF0FF', x - 3, y - 3, 6, 6, 1);
    }
  }
  // A hero who was just caught blinks: in some pictures he is left out.
  if (!isBlinkedOut(safe)) drawHero(g, ...middle(hero), way);
  for (const { at, way, color } of ghosts) drawGhost(g, ...middle(at), color, way);
};

function drawWall(g: CanvasRenderingContext2D, x: number, y: number): void {
  panel(g, '#2E3FA8', x, y, CELL, CELL, 0);
  panel(g, 'rgba(255,255,255,.09)', x + 3, y + 3, CELL - 6, CELL - 6, 5);
}

function drawHero(g: CanvasRenderingContext2D, x: number, y: number, way: Ghosts['way']): void {
  disc(g, '#FFE14D', x, y, 10);
  // Without a way the face looks straight ahead.
  const [ahead, down] = way ?? [0, 0];
  for (const side of [-3.5, 3.5]) disc(g, '#241B5E', x + side + 2 * ahead, y - 2 + 2 * down, 1.8);
  g.strokeStyle = '#241B5E';
  g.lineWidth = 1.5;
  g.beginPath();
  // On a canvas y grows downwards, so this arc is the lower part of the circle, a smile.
  g.arc(x + 2 * ahead, y + 1 + 2 * down, 4, 0.4, Math.PI - 0.4);
  g.stroke();
}

function drawGhost(
  g: CanvasRenderingContext2D,
  x: number,
  y: number,
  color: string,
  [ahead, down]: readonly [number, number],
): void {
  g.fillStyle = color;
  g.beginPath();
  // From the left over the top to the right: a round head, to which the rectangle adds a body with
  // straight sides.
  g.arc(x, y, 10, Math.PI, 0);
  g.rect(x - 10, y, 20, 10);
  g.fill();
  for (const side of [-4, 4]) {
    panel(g, '#FFFFFF', x + side - 2, y - 4, 4, 4, 1);
    panel(g, '#241B5E', x + side - 1 + ahead, y - 3 + down, 2, 2, 0);
  }
}

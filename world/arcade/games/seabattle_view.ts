/*
 * Paints both fields, the radar button and the message, with an open quiz on top of them. The two
 * fields share drawCell but not their colours: the player's ships are visible from the start, the
 * enemy's only once they are shot or found.
 */
import type { Draw } from '../game';
import { disc, panel, raised, write } from '../pen';
import { arcQuizDraw } from '../quiz';
import { cellAt } from './fleet';
import { ENEMY, OWN, RADAR, type SeaBattle } from './seabattle';

const HIT = '#E0503C';
const MISSED = '#5B6B8C';
const WATER = '#1E3A6E';

export const drawSeaBattle: Draw<SeaBattle> = (g, { own, enemy, found, cursor, quiz, message }) => {
  write(g, message, 20, 30, 14, '#FFE9A8', { align: 'left' });
  const heading = { align: 'left', room: 180 } as const;
  write(g, 'Твой флот', OWN.x, OWN.y - 8, 14, '#BDE6FF', heading);
  write(g, 'Поле противника', ENEMY.x, ENEMY.y - 8, 14, '#BDE6FF', heading);

  for (const [i, ship] of own.ships.entries()) {
    // Despite its name this is a colour, the one for a cell that nobody has shot at.
    const afloat = ship ? '#9CA3AF' : WATER;
    const color = own.shots[i] ? (ship ? HIT : MISSED) : afloat;
    drawCell(g, OWN, i, color, ship);
  }
  for (const [i, ship] of enemy.ships.entries()) {
    const isShot = enemy.shots[i]!;
    const unknown = found.has(i) ? '#FFC93C' : WATER;
    // An enemy ship is raised only after a hit. Passing ship alone would give away the hidden ones
    // by their edges.
    drawCell(g, ENEMY, i, isShot ? (ship ? HIT : MISSED) : unknown, isShot && ship);
    const [column, row] = cellAt(i);
    // The dot marks a miss in the middle of the painted 28 pixels.
    if (isShot && !ship)
      disc(g, '#DCE6F7', ENEMY.x + column * ENEMY.cell + 14, ENEMY.y + row * ENEMY.cell + 14, 2);
  }
  g.strokeStyle = '#FFE14D';
  g.lineWidth = 2;
  g.strokeRect(ENEMY.x + cursor[0] * ENEMY.cell, ENEMY.y + cursor[1] * ENEMY.cell, 28, 28);

  raised(g, '#2B8553', RADAR.x, RADAR.y, RADAR.width, RADAR.height, 10);
  write(g, '📡 Радар — задание', RADAR.x + RADAR.width / 2, RADAR.y + 25, 15, '#FFFFFF', {
    room: RADAR.width - 8,
  });
  if (quiz) arcQuizDraw(g, quiz);
};

function drawCell(
  g: CanvasRenderingContext2D,
  { x, y, cell }: typeof OWN,
  i: number,
  color: string,
  stands: boolean,
): void {
  const [column, row] = cellAt(i);
  const draw = stands ? raised : panel;
  // Two pixels less than the cell leave a thin gap between neighbours.
  draw(g, color, x + column * cell, y + row * cell, cell - 2, cell - 2, 3);
}

/*
 * Paints the race from back to front: grass, road, coins, other cars and then the player's car.
 * Movement comes from the state alone, with way shifting the stripes and the lane marks.
 */
import type { Draw } from '../game';
import { disc, isBlinkedOut, panel, raised } from '../pen';
import { laneX, type Race } from './race';

export const drawRace: Draw<Race> = (g, { lane, way, cars, coins, safe }) => {
  panel(g, '#3FA66B', 0, 0, 480, 360, 0);
  // Mown stripes roll by with the road.
  g.fillStyle = 'rgba(255,255,255,.07)';
  // Starts up to one period above the field so that no gap opens there: with way at 100 the
  // stripes begin at -60, 20, 100 and so on.
  for (let y = (way % 80) - 80; y < 360; y += 80) g.fillRect(0, y, 480, 40);
  panel(g, '#E8ECF2', 101, 0, 278, 360, 0);
  panel(g, '#4A4F5C', 105, 0, 270, 360, 0);
  g.fillStyle = '#FFFFFF';
  for (const x of [195, 285]) for (let y = (way % 40) - 40; y < 360; y += 40) g.fillRect(x - 2, y, 4, 22);
  for (const coin of coins) {
    disc(g, '#C98E0B', laneX(coin.lane), coin.y + 1.5, 10);
    disc(g, '#FFC93C', laneX(coin.lane), coin.y, 10);
    disc(g, '#FFE9A8', laneX(coin.lane) - 2, coin.y - 2, 4);
  }
  // A car's y is its middle, so the upper edge lies 30 higher.
  for (const car of cars) drawCar(g, laneX(car.lane), car.y - 30, car.color, '#26324A');
  if (!isBlinkedOut(safe)) drawCar(g, laneX(lane), 280, '#F25C9A', '#BDE6FF');
};

/** From its upper edge down. */
function drawCar(g: CanvasRenderingContext2D, x: number, top: number, color: string, glass: string): void {
  for (const side of [-19, 13])
    for (const down of [8, 40]) panel(g, '#1B1F2A', x + side, top + down, 6, 13, 2);
  raised(g, color, x - 18, top, 36, 60, 9);
  panel(g, glass, x - 13, top + 15, 26, 13, 4);
  panel(g, glass, x - 12, top + 43, 24, 7, 3);
}

import { seededRandom } from '../../../common/random';
import { ARENA, arenaTile, ROW, ROWS, type Tile, trackTile } from './layout';
import { colorLevel } from './levels';

/** What a floor is made from. It never travels: every page lays the same tiles from the same seed. */
export interface FloorPlan {
  seed: number;
  /** The colour that is asked for. */
  target: number;
  lvl: number;
}

/** At least so many tiles of the right colour lie on the dance floor and in each row of the run. */
const LEAST = { arena: 4, row: 2 };

/** The tiles of the dance floor, or those of one section of the run. */
export function cfTiles(plan: FloorPlan, section: number): Tile[] {
  return colorLevel(plan).mode === 'arena' ? arenaTiles(plan) : sectionTiles(plan, section);
}

function arenaTiles(plan: FloorPlan): Tile[] {
  const { n } = ARENA;
  const draw = seededRandom(plan.seed || 1);
  const colors = drawColors(n * n, plan, draw);
  addTarget(colors, 0, colors.length, LEAST.arena, plan, draw);
  return colors.map((c, i) => arenaTile(Math.floor(i / n), i % n, c));
}

function sectionTiles(plan: FloorPlan, section: number): Tile[] {
  const draw = seededRandom((plan.seed || 1) * 131 + section * 7919);
  const colors = drawColors(ROWS * ROW, plan, draw);
  for (let row = 0; row < ROWS; row++) addTarget(colors, row * ROW, ROW, LEAST.row, plan, draw);
  return colors.map((c, i) => trackTile(section, Math.floor(i / ROW), i % ROW, c));
}

function drawColors(count: number, plan: FloorPlan, draw: () => number): number[] {
  const { cols } = colorLevel(plan);
  return Array.from({ length: count }, () => Math.floor(draw() * cols));
}

/** Recolours tiles of a stretch until enough are right. A draw that hits a right one is lost. */
function addTarget(
  colors: number[],
  from: number,
  length: number,
  least: number,
  { target }: FloorPlan,
  draw: () => number,
): void {
  let found = colors.slice(from, from + length).filter(c => c === target).length;
  while (found < least) {
    const i = from + Math.floor(draw() * length);
    if (colors[i] === target) continue;
    colors[i] = target;
    found++;
  }
}

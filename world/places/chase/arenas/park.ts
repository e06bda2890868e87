import { setBlock, solid } from '../../../core/blocks';
import { around, box, column, onCircle } from '../../../ground/builder';
import { MIDDLE } from '../layout';
import { buildBorder, layGround, plantTree, type Site } from './site';

/** Round flower beds: offsets from the middle, and their radius. */
const BEDS = [
  [-17, -17, 5],
  [17, 17, 5],
  [-20, 18, 4],
  [19, -17, 4],
  [0, -30, 4],
  [0, 30, 4],
] as const;

/** Cells of a hedge maze in a row, and the length of one. */
const MAZE = 6;
const CELL = 4;

function layPaths(site: Site): void {
  for (let aside = -1; aside <= 1; aside++) {
    for (let along = 2; along <= 77; along++) {
      for (const [x, z] of [
        [MIDDLE + aside, along],
        [along, MIDDLE + aside],
      ] as const) {
        setBlock(x, 0, z, 'path');
        site.keepFree(x, z, 2);
      }
    }
  }
  for (const radius of [24, 25, 10, 11])
    onCircle(300, radius, (a, b) => setBlock(MIDDLE + a, 0, MIDDLE + b, 'sand'));
}

function layBeds(site: Site): void {
  for (const [a, b, radius] of BEDS) {
    around(radius, (x, z) => {
      if (Math.hypot(x, z) <= radius) setBlock(MIDDLE + a + x, 0, MIDDLE + b + z, 'c1');
    });
    site.keepFree(MIDDLE + a, MIDDLE + b, radius + 1);
  }
}

/** One hedge of the maze, or none; some have a gap. Those on the outside are denser. */
function growHedge({ random }: Site, x: number, z: number, isAlongX: boolean, isOutside: boolean): void {
  if (random() >= (isOutside ? 0.9 : 0.6)) return;
  const hasGap = random() < (isOutside ? 0.3 : 0.5);
  for (let step = 0; step <= CELL; step++) {
    if (hasGap && (step === 1 || step === 2)) continue;
    column(x + (isAlongX ? step : 0), 1, 2, z + (isAlongX ? 0 : step), 'leaf');
  }
}

function buildHedgeMaze(site: Site, x0: number, z0: number): void {
  for (let i = 0; i <= MAZE; i++) {
    for (let j = 0; j <= MAZE; j++) {
      const [x, z] = [x0 + CELL * i, z0 + CELL * j];
      if (i < MAZE) growHedge(site, x, z, true, j === 0 || j === MAZE);
      if (j < MAZE) growHedge(site, x, z, false, i === 0 || i === MAZE);
    }
  }
  site.keepFree(x0 + 9, z0 + 9, 12);
}

function buildGazebo(x: number, z: number): void {
  for (const a of [0, 4]) for (const b of [0, 4]) column(x + a, 1, 4, z + b, 'wood');
  box([x - 1, 5, z - 1], [x + 5, 5, z + 5], 'plank');
  setBlock(x + 2, 6, z + 2, 'lamp');
}

function buildPavilion(): void {
  for (const x of [37, 43]) for (const z of [37, 43]) column(x, 1, 5, z, 'wood');
  box([35, 6, 35], [45, 6, 45], 'plank');
  setBlock(MIDDLE, 7, MIDDLE, 'lamp');
}

export function buildPark(site: Site): void {
  layGround(() => 'grass');
  buildBorder(3, 'leaf');
  layPaths(site);
  layBeds(site);
  site.keepFree(MIDDLE, MIDDLE, 8);
  buildHedgeMaze(site, 10, 10);
  buildHedgeMaze(site, 50, 50);

  /** Plants grow on grass alone. */
  const grow = (count: number, radius: number, plant: (x: number, z: number) => void) =>
    site.scatter(count, radius, (x, z) => {
      if (solid.kindAt(x, 0, z) === 'grass') plant(x, z);
    });
  grow(80, 2, (x, z) => plantTree(x, z, 3 + site.draw(2)));
  grow(40, 2, (x, z) => box([x, 1, z], [x + (site.random() < 0.3 ? 2 : 1), 2, z + 1], 'leaf'));
  grow(10, 4, (x, z) => site.wall(x, z, 7, 'leaf'));
  site.scatter(6, 5, (x, z) => site.hut(x, z, 'wood', 'plank2'));
  site.scatter(4, 6, buildGazebo);
  site.scatter(14, 3, (x, z) => box([x, 1, z], [x + 2, 1, z], 'plank'));
  buildPavilion();
}

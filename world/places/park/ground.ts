/*
 * Builds the blocks of the park that stay in place. genPark first sets the world's own values and
 * then calls the builders, and their order matters: the lawn comes first, and paths, halls and the
 * maze put their floors over its grass. The measures of the halls, the maze and the trampolines
 * come from the shared layout, so that coins and exit checks agree with the blocks.
 */
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, box, column, dig, onChequer, point } from '../../ground/builder';
import { placePortal } from '../../ground/portal_frame';
import { ARCADE_HALL, MAZE, SIDE, TRAMPOLINES } from './layout';
import { mazeWalls } from './maze';

const TREES = [
  [4, 4],
  [12, 6],
  [26, 6],
  [64, 6],
  [80, 6],
  [90, 12],
  [4, 44],
  [90, 46],
  [60, 30],
  [30, 44],
  [4, 88],
  [90, 88],
  [62, 72],
] as const;

const isEven = (value: number) => value % 2 === 0;

function layLawn(): void {
  // The lawn reaches one block further than the fence on all four sides.
  const [from, to] = [-4, SIDE + 3];
  box([from, -1, from], [to, -1, to], 'dirt');
  box([from, 0, from], [to, 0, to], 'grass');
  layPath(43, 47, 0, 90);
  layPath(4, 92, 34, 37);
  layPath(4, 92, 50, 53);
  layPath(4, 92, 76, 78);
}

function layPath(fromX: number, toX: number, fromZ: number, toZ: number): void {
  // Planks make diagonal stripes where x + z divides by 7, as at 43 and 6, whose sum is 49.
  for (let x = fromX; x <= toX; x++)
    for (let z = fromZ; z <= toZ; z++) setBlock(x, 0, z, (x + z) % 7 === 0 ? 'plank2' : 'path');
}

/** A rail with lamps, open at the entrance. */
function buildFence(): void {
  const [from, to] = [-3, SIDE + 2];
  const post = (x: number, z: number, along: number) => {
    setBlock(x, 1, z, 'wood');
    // Each sixth post is raised by one block and carries a lamp; the others are a single block
    // high.
    if (along % 6 !== 0) return;
    setBlock(x, 2, z, 'wood');
    setBlock(x, 3, z, 'lamp');
  };
  for (let along = from; along <= to; along++) {
    // The opening from 41 to 49 is left on this side alone, and the pillars of the gate at 40 and
    // 50 frame it.
    if (along < 41 || along > 49) post(along, from, along);
    post(along, to, along);
    post(from, along, along);
    post(to, along, along);
  }
}

function buildGate(): void {
  for (const x of [40, 50]) {
    column(x, 1, 5, -2, 'brick');
    setBlock(x, 6, -2, 'gold');
  }
  for (let x = 40; x <= 50; x++) setBlock(x, 7, -2, isEven(x) ? 'gold' : 'rainbowB');
}

function buildTicketOffice(): void {
  for (let x = 50; x <= 54; x++)
    for (let z = 4; z <= 7; z++)
      for (let y = 1; y <= 3; y++) {
        // The side at z 4 gets blocks just in its top row, which leaves an open counter below; the
        // inside stays empty.
        const isWall = x === 50 || x === 54 || z === 7 || (z === 4 && y === 3);
        if (isWall) setBlock(x, y, z, isEven(x + y) ? 'plank2' : 'wallG');
      }
  for (let x = 49; x <= 55; x++)
    for (let z = 3; z <= 8; z++) setBlock(x, 4, z, isEven(x + z) ? 'roofB' : 'roofR');
}

function buildArcadeHall(): void {
  const { x0, z0, x1, z1 } = ARCADE_HALL;
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) {
      setBlock(x, 0, z, isEven(x + z) ? 'plank2' : 'plank');
      setBlock(x, 6, z, (x + z) % 3 === 0 ? 'glowB' : 'roofB');
      // Three sides get full walls. The side at z0 stays open, with a pillar at each seventh block
      // from x0.
      if (x !== x0 && x !== x1 && z !== z1) continue;
      column(x, 1, 4, z, 'wallG');
      setBlock(x, 5, z, 'lamp');
    }
  for (let x = x0; x <= x1; x += 7) column(x, 1, 5, z0, 'brick');
}

function buildMaze(): void {
  const { cells, corner, exit } = MAZE;
  // A cell takes two blocks and one more line closes the last, so 5 cells run from 0 to 10.
  const [columns, rows] = [2 * cells[0], 2 * cells[1]];
  const walls = mazeWalls(...cells, 777);
  for (let x = 0; x <= columns; x++)
    for (let z = 0; z <= rows; z++) {
      setBlock(corner.x + x, 0, corner.z + z, 'plank2');
      if (walls.has(`${x},${z}`)) column(corner.x + x, 1, 3, corner.z + z, 'mirror');
    }
  // Opens the way in at one corner and the way out at the opposite one. This has to follow the
  // loop, which would otherwise put the mirrors back.
  dig(corner.x + 1, 1, 3, corner.z);
  dig(corner.x + columns - 1, 1, 3, corner.z + rows);
  // The gold strip lies around MAZE.exit, the same point that watchMazeExit compares with the
  // hero.
  for (const side of [-1, 0, 1]) setBlock(exit.x + side, 0, exit.z, 'gold');
}

function buildTrampolines(): void {
  const { x0, z0, x1, z1 } = TRAMPOLINES;
  for (let x = x0; x <= x1; x++)
    for (let z = z0; z <= z1; z++) {
      setBlock(x, 0, z, onChequer(x, z) ? 'tramp' : 'mat');
      const isBorder = x === x0 || x === x1 || z === z0 || z === z1;
      // The border has a gap of five blocks, x 81 to 85, on the side of z0.
      const isDoor = z === z0 && x >= 81 && x <= 85;
      if (isBorder && !isDoor) setBlock(x, 1, z, 'cloudB');
    }
}

function plantTrees(): void {
  for (const [x, z] of TREES) {
    column(x, 1, 3, z, 'wood');
    around(1, (a, b) => {
      setBlock(x + a, 4, z + b, 'leaf');
      // The upper layer of leaves leaves out the corners, so the crown narrows from a square to a
      // cross.
      if (a === 0 || b === 0) setBlock(x + a, 5, z + b, 'leaf');
    });
  }
}

/** A fenced lawn with everything that doesn't move: paths, the gate, halls, the maze and the trampolines. */
export function genPark(): void {
  W.sky = '#9FD8FF';
  W.fog = [70, 190];
  W.hasWater = false;
  W.killY = -10;
  // The coins over the trampolines hang higher than a usual one throws.
  W.bounce = 20;
  layLawn();
  buildFence();
  buildGate();
  // In the middle of the entrance, inside the fence, with the portal a few blocks behind.
  W.spawn = point(45, 1.5, 3);
  placePortal('island', 45, 0, -1);
  buildTicketOffice();
  buildArcadeHall();
  buildMaze();
  buildTrampolines();
  plantTrees();
}

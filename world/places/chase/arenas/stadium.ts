import { setBlock } from '../../../core/blocks';
import { box, column, onCircle } from '../../../ground/builder';
import { MIDDLE } from '../layout';
import { buildBorder, layGround, type Site, stackCrates } from './site';

function layPitch(): void {
  layGround((x, z) => {
    const away = ((x - MIDDLE) / 37) ** 2 + ((z - MIDDLE) / 31) ** 2;
    return away < 0.55 ? 'grass' : away < 0.95 ? 'sand' : 'stone';
  });
  onCircle(140, 8, (a, b) => setBlock(MIDDLE + a, 0, MIDDLE + b, 'sand'));
  box([MIDDLE, 0, 9], [MIDDLE, 0, 70], 'sand');
}

function buildStands(): void {
  for (let row = 0; row <= 5; row++) {
    const kind = row % 2 === 0 ? 'brick' : 'plank';
    for (const z of [8 - row, 71 + row]) box([6, 1, z], [73, 1 + row, z], kind);
  }
  // Up to the border: whoever fell down behind them would be shut in.
  for (const z of [1, 77]) box([6, 1, z], [73, 6, z + 1], 'plank');
}

function buildGoal(x: number): void {
  for (const z of [35, 45]) column(x, 1, 4, z, 'metal');
  box([x, 4, 35], [x, 4, 45], 'metal');
}

function buildFloodlight(x: number, z: number): void {
  column(x, 1, 9, z, 'metal');
  box([x - 1, 10, z - 1], [x + 1, 10, z + 1], 'lamp');
}

function buildBench(x: number, z: number): void {
  box([x, 1, z], [x + 4, 1, z + 1], 'plank');
  box([x, 2, z + 1], [x + 4, 3, z + 1], 'plank2');
}

export function buildStadium(site: Site): void {
  layPitch();
  buildBorder(4, 'brick');
  buildStands();
  for (const x of [4, 75]) buildGoal(x);
  for (const x of [3, 76]) for (const z of [14, 65]) buildFloodlight(x, z);
  for (const z of [3, 76]) buildFloodlight(MIDDLE, z);
  site.keepFree(MIDDLE, MIDDLE, 11);
  for (const x of [4, 75]) site.keepFree(x, MIDDLE, 7);

  site.scatter(16, 3, (x, z) => stackCrates(x, z, site.random() < 0.4 ? 3 : 2));
  site.scatter(10, 5, (x, z) => site.wall(x, z, 7 + site.draw(4), 'brick'));
  site.scatter(7, 5, (x, z) => site.hut(x, z, 'plank', 'brick'));
  site.scatter(5, 7, (x, z) => site.passage(x, z, 8, 'brick'));
  for (const x of [26, 50]) for (const z of [10, 67]) buildBench(x, z);
}

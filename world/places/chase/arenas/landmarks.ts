import { setBlock, solid } from '../../../core/blocks';
import { around, box, column, dig, flatDistance, nearest, onChequer } from '../../../ground/builder';
import { MIDDLE } from '../layout';
import { buildBorder, layGround, plantTree, type Site, stackCrates } from './site';

function buildPyramid(site: Site, x: number, z: number, base: number): void {
  const half = (base - 1) / 2;
  for (let up = 0; up <= half; up++) {
    const reach = half - up;
    box([x - reach, 1 + up, z - reach], [x + reach, 1 + up, z + reach], 'sand');
  }
  site.keepFree(x, z, base / 2 + 2);
}

/** A ring of arches around sand. */
function buildAmphitheatre(site: Site): void {
  const at = 62;
  around(13, (a, b) => {
    const away = Math.hypot(a, b);
    if (away < 11) setBlock(at + a, 0, at + b, 'sand');
    if (away < 11 || away > 13) return;
    const [side, depth] = [Math.abs(a), Math.abs(b)];
    const isArch = side <= 1 || depth <= 1 || Math.abs(side - depth) <= 1 || (side + depth) % 7 === 0;
    column(at + a, isArch ? 4 : 1, (a + b) % 2 === 0 ? 6 : 5, at + b, 'stone');
  });
  site.keepFree(at, at, 15);
  for (const x of [57, 67]) for (const z of [57, 67]) box([x, 1, z], [x + 1, 2, z + 1], 'stone');
}

/** Four legs that lean together, with two platforms and stairs to the lower one. */
function buildLatticeTower(site: Site): void {
  const [x, z] = [17, 62];
  for (let y = 1; y <= 22; y++) {
    const spread = Math.max(1, nearest(5 * (1 - (y - 1) / 22)));
    for (const a of [spread, -spread - 1])
      for (const b of [spread, -spread - 1]) box([x + a, y, z + b], [x + a + 1, y, z + b + 1], 'metal');
  }
  box([12, 7, 57], [22, 7, 67], 'metal');
  box([14, 14, 59], [20, 14, 65], 'metal');
  for (let step = 0; step <= 6; step++) setBlock(23, 1 + step, 63 - step, 'metal');
  column(x, 15, 25, z, 'metal');
  setBlock(x, 26, z, 'lamp');
  site.keepFree(x, z, 9);
}

function buildClockTower(site: Site): void {
  const at = MIDDLE;
  box([at - 1, 1, at - 1], [at + 1, 13, at + 1], 'brick');
  for (const side of [-1, 1]) {
    setBlock(at + side, 10, at, 'lamp');
    setBlock(at, 10, at + side, 'lamp');
  }
  box([at - 1, 14, at - 1], [at + 1, 14, at + 1], 'stone');
  setBlock(at, 15, at, 'stone');
  setBlock(at, 16, at, 'gold');
  site.keepFree(at, at, 6);
  for (const along of [-4, -3, -2, 2, 3, 4]) {
    for (const side of [-4, 4]) {
      setBlock(at + along, 1, at + side, 'stone');
      setBlock(at + side, 1, at + along, 'stone');
    }
  }
}

function buildMill(site: Site): void {
  box([63, 1, 13], [65, 8, 15], 'plank');
  for (let along = -5; along <= 5; along++) {
    if (along === 0) continue;
    setBlock(64 + along, 9, 12, 'wood');
    setBlock(64, 9 + along, 12, 'wood');
  }
  site.keepFree(64, 14, 7);
}

/** A long wall with battlements and two gates. */
function buildGreatWall(site: Site): void {
  for (let x = 30; x <= 53; x++) column(x, 1, (x - 30) % 3 === 0 ? 3 : 2, 72, 'brick');
  for (const x of [34, 44]) dig(x, 1, 2, 72);
  site.keepFree(42, 72, 12);
}

function buildLeaningTower(site: Site): void {
  for (let y = 1; y <= 12; y++) {
    const lean = Math.floor((y - 1) / 3);
    box([8 + lean, y, 8], [10 + lean, y, 10], 'stone');
  }
  site.keepFree(9, 9, 5);
}

export function buildLandmarks(site: Site): void {
  layGround((x, z) => {
    const away = flatDistance(x, z, MIDDLE, MIDDLE);
    if (away >= 15) return away < 33 ? 'dirt' : 'grass';
    return onChequer(x, z) ? 'stone' : 'path';
  });
  buildBorder(3, 'brick');
  buildPyramid(site, 17, 17, 21);
  buildPyramid(site, MIDDLE, 10, 9);
  buildPyramid(site, 10, MIDDLE, 9);
  buildAmphitheatre(site);
  buildLatticeTower(site);
  buildClockTower(site);
  buildMill(site);
  buildGreatWall(site);
  buildLeaningTower(site);

  site.scatter(12, 3, (x, z) => {
    const size = site.random() < 0.5 ? 2 : 3;
    stackCrates(x, z, size, site.random() < 0.5 ? 'plank2' : 'stone');
  });
  site.scatter(8, 5, (x, z) => site.hut(x, z, 'brick', 'stone'));
  site.scatter(5, 6, (x, z) => site.passage(x, z, 7, 'stone'));
  site.scatter(34, 2, (x, z) => {
    if (['grass', 'dirt'].includes(solid.kindAt(x, 0, z)!)) plantTree(x, z, 3);
  });
}

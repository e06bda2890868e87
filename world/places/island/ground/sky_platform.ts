/*
 * Builds a cloud island out of blocks: one big disc with a floor, grass and trees, five small
 * cloud discs around it, and some furniture. Each position is an offset from SKY_CENTER and SKY_Y,
 * so the whole place moves with those two. The discs come first; trees, planks, lamps and gate
 * then stand on the layer above SKY_Y. The randomness has a fixed seed, so each run plants the
 * same trees.
 */
import { seededRandom } from '../../../../common/random';
import { setBlock } from '../../../core/blocks';
import { around, column, nearest, onChequer } from '../../../ground/builder';
import { SKY_CENTER, SKY_Y } from './side_layout';

const [CX, CZ] = SKY_CENTER;

/** A disc that thins towards its rim, like a cloud seen from below. */
function floatingDisc(
  cx: number,
  y: number,
  cz: number,
  radius: number,
  depth: number,
  topKind: (a: number, b: number, away: number) => string,
): void {
  around(radius, (a, b) => {
    const away = Math.sqrt(a * a + b * b);
    if (away > radius) return;
    // With radius 21 and depth 9 the middle is 9 blocks thick, at 14 out it is 9 * (1 - 14 / 21) =
    // 3, and the rim still keeps 1 block under its top.
    const thickness = Math.max(1, nearest(depth * (1 - away / radius)));
    column(cx + a, y - thickness, y - 1, cz + b, 'cloudB');
    setBlock(cx + a, y, cz + b, topKind(a, b, away));
  });
}

function plantTrees(random: () => number): void {
  for (let i = 0; i < 10; i++) {
    const angle = (2 * Math.PI * i) / 10 + 0.2;
    // Between 15 and 17 out, which keeps the trunks on the ring of grass that runs from 9 to 19.
    const away = 15 + 2 * random();
    const x = nearest(CX + away * Math.cos(angle));
    const z = nearest(CZ + away * Math.sin(angle));
    column(x, SKY_Y + 1, SKY_Y + 3, z, 'wood');
    around(1, (a, b) => {
      setBlock(x + a, SKY_Y + 4, z + b, 'leaf');
      if (a === 0 || b === 0) setBlock(x + a, SKY_Y + 5, z + b, 'leaf');
    });
  }
}

/** The cloud island high above the heroes' island. */
export function genSkyPlatform(): void {
  floatingDisc(CX, SKY_Y, CZ, 21, 9, (a, b, away) => {
    if (away < 9) return onChequer(a, b) ? 'stone' : 'path';
    return away > 19 ? 'cloudB' : 'grass';
  });
  for (const [x, y, z, radius] of [
    [31, 8, 0, 4],
    [-28, 14, 10, 4],
    [0, 5, -32, 5],
    [10, 16, 28, 4],
    [-18, 2, -26, 3],
  ] as const) {
    floatingDisc(CX + x, SKY_Y + y, CZ + z, radius, 4, () => 'cloudB');
  }
  plantTrees(seededRandom(9091));

  for (const [a, b] of [
    [-5, -5],
    [5, -5],
    [-5, 5],
    [5, 5],
  ] as const) {
    setBlock(CX + a, SKY_Y + 1, CZ + b, 'plank');
    setBlock(CX + a + 1, SKY_Y + 1, CZ + b, 'plank');
  }
  for (const [a, b] of [
    [-8, 0],
    [8, 0],
    [0, -8],
    [0, 8],
  ] as const) {
    column(CX + a, SKY_Y + 1, SKY_Y + 3, CZ + b, 'metal');
    setBlock(CX + a, SKY_Y + 4, CZ + b, 'lamp');
  }

  const gateZ = CZ - 14;
  for (const x of [CX - 3, CX + 3]) {
    column(x, SKY_Y + 1, SKY_Y + 5, gateZ, 'cloudB');
    setBlock(x, SKY_Y + 6, gateZ, 'gold');
  }
  for (let x = CX - 3; x <= CX + 3; x++) setBlock(x, SKY_Y + 7, gateZ, 'gold');

  column(CX, SKY_Y + 1, SKY_Y + 14, CZ + 12, 'cloudB');
  column(CX, SKY_Y + 15, SKY_Y + 16, CZ + 12, 'lamp');
}

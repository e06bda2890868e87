/*
 * Lays out the nursery block by block around the centre C. genNursery sets sky, limits and spawn,
 * then shapes the ground before it builds anything, because fountain, pads and floors replace
 * surface blocks at height 1 that shapeGround would otherwise cover with grass again.
 */
import { seededRandom } from '../../../common/random';
import { setBlock } from '../../core/blocks';
import { W } from '../../core/world_record';
import { around, box, column, flatDistance, nearest, onCircle, point } from '../../ground/builder';
import { NURSERY_CENTER as C, NURSERY_SPOTS } from './layout';

const SIZE = 72;
const PADS = ['baseR', 'baseY', 'candyB', 'crystalB', 'baseB', 'rainbowB'] as const;
const BANDS = ['baseR', 'candyB', 'baseY', 'baseG', 'baseB', 'crystalB'] as const;

/** Flat grass with hills along the rim. */
function shapeGround(): void {
  // The fixed seed gives the same hills each time. Numbers are drawn only beyond 27 blocks, so
  // another loop order would change the hills.
  const random = seededRandom(777);
  for (let x = 0; x < SIZE; x++) {
    for (let z = 0; z < SIZE; z++) {
      const away = flatDistance(x, z, C, C);
      // The rim climbs a block per 2.2 of distance, roughened by chance, and stops at 6. At 31.4
      // away the slope gives 2 and chance up to 1 more, so top is 3 or 4.
      const top = away > 27 ? 1 + Math.min(5, Math.floor((away - 27) / 2.2 + 1.3 * random())) : 1;
      column(x, 0, top - 1, z, 'dirt');
      // A ring round the fountain, and a strip three wide from z 46 to 60 that holds the spawn
      // point.
      const isPath = (away > 7.2 && away < 9.2) || (Math.abs(x - C) <= 1 && z > 45 && z < 61);
      setBlock(x, top, z, isPath ? 'path' : 'grass');
    }
  }
}

function buildFountain(): void {
  around(6, (a, b) => {
    if (Math.hypot(a, b) <= 5.6) setBlock(C + a, 1, C + b, (a + b) % 2 === 0 ? 'cloudB' : 'snow');
  });
  box([C - 1, 2, C - 1], [C + 1, 2, C + 1], 'cloudB');
  column(C, 3, 5, C, 'crystalB');
  setBlock(C, 6, C, 'glowB');
  for (const side of [-1, 1]) {
    setBlock(C + side, 3, C, 'glowB');
    setBlock(C, 3, C + side, 'glowB');
  }
}

function layPads(): void {
  // The six kinds repeat around the circle, and the middle block of a pad, where a and b are both
  // 0, is gold.
  const layPad = (x: number, z: number, r: number) =>
    around(1, (a, b) => setBlock(C + x + a, 1, C + z + b, a || b ? (PADS[r % 6] as string) : 'gold'));
  onCircle(16, 15, layPad, 0.2);
}

function buildArch(): void {
  const [x, z] = NURSERY_SPOTS.arch;
  for (const [r, kind] of BANDS.entries()) {
    // Four degrees at the outer radius of 7 are about half a block, so rounding leaves no holes.
    for (let degrees = 0; degrees <= 180; degrees += 4) {
      const angle = (degrees * Math.PI) / 180;
      const radius = 7 - r;
      setBlock(x + nearest(Math.cos(angle) * radius), 2 + nearest(Math.sin(angle) * radius), z, kind);
    }
  }
  // Placed after the bands, the feet replace both ends of the outermost one at height 2.
  for (const foot of [x - 7, x + 7]) column(foot, 1, 2, z, 'cloudB');
}

/** Open towards the arch. */
function buildFence(): void {
  // The radius stays inside the flat 27, so height 2 is just above the grass. Steps of about 0.22
  // block close the fence, and every twelfth carries a lamp post.
  onCircle(720, 25.5, (a, b, i) => {
    // The test on b keeps the gap to one side; without it the far side would open too.
    if (Math.abs(a) <= 8 && b > 12) return;
    setBlock(C + a, 2, C + b, 'wood');
    if (i % 12 > 0) return;
    setBlock(C + a, 3, C + b, 'wood2');
    setBlock(C + a, 4, C + b, 'lamp');
  });
}

function buildBoard(): void {
  const [x, z] = NURSERY_SPOTS.board;
  box([x - 3, 2, z], [x + 3, 4, z], 'plank');
  box([x - 3, 5, z], [x + 3, 5, z], 'wood2');
  for (const post of [x - 3, x + 3]) column(post, 2, 6, z + 1, 'wood');
  for (const [i, kind] of ['baseY', 'baseB', 'baseR'].entries()) setBlock(x - 2 + 2 * i, 3, z + 1, kind);
  box([x - 4, 1, z - 1], [x + 4, 1, z + 3], 'path');
}

function buildEggHouse(): void {
  const [x, z] = NURSERY_SPOTS.egg;
  box([x - 4, 1, z - 3], [x + 4, 1, z + 3], 'plank');
  for (const a of [-4, 4]) for (const b of [-3, 3]) column(x + a, 2, 5, z + b, 'wood');
  box([x - 5, 6, z - 4], [x + 5, 6, z + 4], 'brick');
  box([x - 4, 7, z - 3], [x + 4, 7, z + 3], 'candyB');
  box([x - 2, 8, z - 2], [x + 2, 8, z + 2], 'baseR');
  for (let y = 2; y <= 5; y++) {
    // The egg is narrow at both ends: 1.2 gives a cross of 5 blocks, 1.9 a square of 9. It fills
    // heights 2 to 5, between floor and roof.
    const radius = y === 2 || y === 5 ? 1.2 : 1.9;
    around(2, (a, b) => {
      if (Math.hypot(a, b) <= radius)
        setBlock(x + a, y, z + b, (y + a + b) % 3 === 0 ? 'crystalB' : 'cloudB');
    });
  }
}

/** A fenced meadow between hills: a fountain, coloured pads, the arch of days, the board and the egg house. */
export function genNursery(): void {
  Object.assign(W, { sky: '#9ED8FF', fog: [70, 170], killY: -6, hasWater: false });
  W.spawn = point(C, 1.5, 47);
  shapeGround();
  buildFountain();
  layPads();
  buildArch();
  buildFence();
  buildBoard();
  buildEggHouse();
}

/*
 * Builds a ship and its pier along x = 56. buildShip follows the ground outwards until it is no
 * higher than 1, takes that as the shore and puts the ship's middle 12 blocks beyond. The hull
 * comes first, because the cabin and masts stand on its deck at height 2, which is also the height
 * of the pier.
 */
import { setBlock } from '../../../core/blocks';
import type { Container, SecretPlace } from '../../../core/world_record';
import { column, dig, type Ground } from '../../../ground/builder';

const X = 56;

function buildPier(shore: number, end: number): void {
  // Starts 4 blocks before the shore, so the pier rests on land and leaves no gap.
  for (let z = shore - 4; z <= end; z++) {
    for (let x = X - 1; x <= X + 1; x++) {
      setBlock(x, 2, z, 'plank');
      dig(x, 3, 4, z);
    }
  }
  for (let z = shore - 2; z <= end; z += 4) {
    column(X - 1, 0, 1, z, 'wood2');
    column(X + 1, 0, 1, z, 'wood2');
  }
}

/** Half the hull's width: it narrows to the bow at +x and a little at the stern. */
function halfWidth(a: number): number {
  // Towards the bow 7, 8 and 9 give 2, 1 and 0; at the stern -8 and -9 give 2 and 1.
  if (a > 6) return 9 - a;
  return a < -7 ? 10 + a : 3;
}

function buildHull(middleZ: number): void {
  for (let a = -9; a <= 9; a++) {
    const half = halfWidth(a);
    for (let b = -half; b <= half; b++) {
      const x = X + a;
      const z = middleZ + b;
      setBlock(x, 0, z, 'wood2');
      setBlock(x, 2, z, 'plank');
      // Inner cells keep only the bottom and the deck. The edge is closed between them and gets a
      // rail at height 3.
      if (Math.abs(b) !== half && Math.abs(a) !== 9) continue;
      column(x, 1, 2, z, 'wood2');
      setBlock(x, 3, z, 'plank2');
    }
  }
  // Opens the rail where the pier ends, one block from the hull. It must follow the loop that
  // builds the rail.
  for (let x = X - 1; x <= X + 1; x++) dig(x, 3, 3, middleZ - 3);
}

function buildCabin(middleZ: number): void {
  for (let a = -8; a <= -5; a++) {
    for (let b = -2; b <= 2; b++) {
      if (Math.abs(b) === 2 || a === -8 || a === -5) column(X + a, 3, 5, middleZ + b, 'wood2');
      setBlock(X + a, 6, middleZ + b, 'plank2');
    }
  }
  // The door leads out to the deck and is cut after the walls.
  dig(X - 5, 3, 4, middleZ);
}

function raiseMast(x: number, middleZ: number): void {
  column(x, 3, 13, middleZ, 'wood2');
  for (let y = 6; y <= 12; y++) {
    const half = y > 10 ? 2 : 3;
    // The sail hangs one block in front of the mast, so it does not replace the mast's wood.
    for (let b = -half; b <= half; b++) setBlock(x + 1, y, middleZ + b, 'cloudB');
  }
  setBlock(x, 14, middleZ, 'baseR');
}

/** The pirate ship south of the island, moored at a pier from the shore. */
export function buildShip(ground: Ground, finds: { containers: Container[]; secrets: SecretPlace[] }): void {
  let shore = 86;
  // The limit is the island's last column. Beyond it the ground repeats the edge, so the search
  // would have no end if no low ground came.
  while (shore < 111 && ground(X, shore) > 1) shore++;
  const middleZ = shore + 12;
  buildPier(shore, middleZ - 4);
  buildHull(middleZ);
  buildCabin(middleZ);
  raiseMast(X - 1, middleZ);
  raiseMast(X + 4, middleZ);
  // x = 49 is 7 blocks behind the middle, between the cabin's walls at 48 and 51.
  finds.containers.push({ id: 'i-ship', k: 'gold', x: 49, y: 2.5, z: middleZ });
  finds.secrets.push({ id: 'ship', n: 'Каюта капитана', ic: '🏴‍☠️', x: 49.5, y: 3, z: middleZ, r: 2.5 });
}

import { collidesBlock } from '../../core/collisions';
import { P } from '../../core/player';
import { FIRE, fromFire } from './layout';

/** Nobody gets lost in the wood. */
const FARTHEST = 45;

/** Where the hero was in the frame before. */
const before = { x: FIRE.x, z: FIRE.z };

/** Puts a hero who has gone too far back on the edge of the wood. Called every frame. */
export function stayInClearing(): void {
  const { pos } = P;
  const share = FARTHEST / fromFire(pos.x, pos.z);
  if (share < 1) {
    const x = FIRE.x + (pos.x - FIRE.x) * share;
    const z = FIRE.z + (pos.z - FIRE.z) * share;
    // Into a trunk it would be lifted onto the tree.
    Object.assign(pos, collidesBlock(x, pos.y, z) ? before : { x, z });
  }
  before.x = pos.x;
  before.z = pos.z;
}

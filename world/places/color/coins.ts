/*
 * Draws the coins of the round as spinning discs and finds those within the hero's reach, both in
 * one pass over the state. It marks nothing as taken: a coin is returned on every call while it is
 * touched, until `state.taken` has it or its tile is gone, so the caller has to remember what it
 * has reported.
 */
import { CylinderGeometry, InstancedMesh, Object3D } from 'three';
import { solid } from '../../core/blocks';
import { worldClock } from '../../core/clock';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import { makeMaterial } from '../../drawing/materials';
import { FLOOR_Y } from './layout';
import { type Coin, type ColorState, MOST_COINS } from './state';

const HEIGHT = FLOOR_Y + 1.15;
const REACH = 1.1;

/** One draw for all of them. */
let discs: InstancedMesh | null = null;
const pose = new Object3D();

function makeDiscs(): InstancedMesh {
  // A cylinder lies flat at first; the quarter turn sets the coin on its edge.
  const disc = new CylinderGeometry(0.42, 0.42, 0.1, 14).rotateX(Math.PI / 2);
  const gold = makeMaterial('#FFC93C', { emissive: '#FFB300', emissiveIntensity: 0.7 });
  const mesh = new InstancedMesh(disc, gold, MOST_COINS);
  // The bounds used for culling would not follow the coins when a new round puts them elsewhere.
  mesh.frustumCulled = false;
  scene.add(mesh);
  return mesh;
}

/** A coin is there until somebody has it, as long as its tile is. */
const isThere = ({ taken }: ColorState, { id, x, z }: Coin) =>
  !taken[id] && solid.hasAt(Math.floor(x), FLOOR_Y, Math.floor(z));

/** Shows the coins of the round and returns those that the hero touches. */
export function showCoins(state: ColorState): Coin[] {
  discs ??= makeDiscs();
  discs.count = 0;
  const touched: Coin[] = [];
  if (state.phase === 'ready' || state.phase === 'play')
    for (const coin of state.coins) {
      if (!isThere(state, coin)) continue;
      // The id shifts the wave, so that the coins don't bob in step.
      pose.position.set(coin.x, HEIGHT + 0.12 * Math.sin(3 * worldClock + coin.id), coin.z);
      pose.rotation.y = 3 * worldClock;
      pose.updateMatrix();
      // The count grows only with coins that are shown, so skipped ones leave no gap among the
      // instances.
      discs.setMatrixAt(discs.count++, pose.matrix);
      // The distance is measured flat, so the height has to rule out a hero who has fallen below
      // the coin.
      if (Math.hypot(P.pos.x - coin.x, P.pos.z - coin.z) < REACH && P.pos.y > FLOOR_Y - 0.3)
        touched.push(coin);
    }
  discs.instanceMatrix.needsUpdate = true;
  return touched;
}

/*
 * Watches for two kinds of finds in the park: the coins over the trampolines and the exit of the
 * maze. hangCoins has to fill the list before takeCoins can compare it with the hero's position.
 * Each find pays through parkReward once, guarded by the visibility of the coins and by mazeDone.
 */
import { CylinderGeometry, type Mesh, TorusGeometry } from 'three';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isNearOnMap } from '../../core/near';
import { P } from '../../core/player';
import { sfx } from '../../core/sfx';
import { join, piece, shiningMesh } from '../../drawing/painted';
import { sparkBurst } from '../../drawing/sparks';
import { MAZE, TRAMPOLINES } from './layout';
import { parkReward } from './tokens';

/**
 * Places are counted in rows of three, so six coins make two rows; coin 4 hangs in the middle of
 * the second one, at height 8.
 */
const COINS = 6;
/** The middle of a coin from that of the body. */
const REACH = 1.4;

/** Where they hang over the trampolines, low and high in turn. */
export const COIN_PLACES = Array.from({ length: COINS }, (_, i) => ({
  x: TRAMPOLINES.x0 + 2 + (i % 3) * 5,
  y: i % 2 ? 11 : 8,
  z: TRAMPOLINES.z0 + 4 + Math.floor(i / 3) * 6,
}));

export const coins: Mesh[] = [];

export function hangCoins(): void {
  // A cylinder's axis points up by default, which would leave the coin lying flat. The quarter
  // turn sets it on its edge, in the plane where the torus already stands.
  const upright = { turn: [Math.PI / 2, 0, 0] } as const;
  const shape = join([
    piece(new CylinderGeometry(0.45, 0.45, 0.12, 24), '#FFC93C', upright),
    piece(new TorusGeometry(0.41, 0.06, 6, 24), '#FFE08A'),
    piece(new CylinderGeometry(0.2, 0.2, 0.16, 5), '#FFF3C4', upright),
  ]);
  for (const place of COIN_PLACES) {
    const coin = shiningMesh(shape);
    coin.position.copy(place);
    scene.add(coin);
    coins.push(coin);
  }
}

export function takeCoins(dt: number): void {
  for (const coin of coins) {
    coin.rotation.y += 2 * dt;
    const { x, y, z } = coin.position;
    // The hero's position is raised by 1 to measure from the body instead of the feet. Hidden
    // coins are skipped, so none is counted twice.
    if (!coin.visible || Math.hypot(P.pos.x - x, P.pos.y + 1 - y, P.pos.z - z) >= REACH) continue;
    coin.visible = false;
    sfx('coin');
    sparkBurst(coin.position, '#FFC93C');
    // The coin was hidden just above, so this count includes it: the sixth coin gives 6 and brings
    // the reward.
    const got = coins.filter(one => !one.visible).length;
    showMsg(`💰 Монета! ${got} из ${COINS}`, 1.5);
    if (got === COINS) parkReward('tramp', 3, true, '🤸 Батутный городок');
  }
}

export let mazeDone = false;

export function watchMazeExit(): void {
  // Once the exit is found this returns at once, so walking over it again gives no second reward.
  if (mazeDone || !isNearOnMap(MAZE.exit.x, MAZE.exit.z, 1.6)) return;
  mazeDone = true;
  sfx('win');
  sparkBurst({ ...P.pos, y: P.pos.y + 1 }, '#FFC93C');
  showMsg('🪞 Ты нашёл выход из лабиринта!', 3);
  parkReward('maze', 2, true, '🪞 Лабиринт кривых зеркал');
}

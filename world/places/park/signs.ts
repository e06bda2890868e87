/*
 * Puts the park's labels into the scene: one over each ride's entrance, with its name and price,
 * and one for each of the other attractions. The rides must be in the park's list before this
 * runs.
 */
import type { Sprite } from 'three';
import { scene } from '../../core/graphics';
import { makeLabelSprite, showFromAfar } from '../../drawing/labels';
import { MAZE, TICKETS, TRAMPOLINES } from './layout';
import { PARK } from './park';
import { PARK_RIDES } from './rides/table';

function parkSign(text: string, x: number, y: number, z: number, scale = 1): Sprite {
  const sign = makeLabelSprite(text, '#FFE9A8');
  sign.position.set(x, y, z);
  // Multiplies the size the label came with, so its proportions stay as they are.
  sign.scale.multiplyScalar(scale);
  scene.add(sign);
  return sign;
}

export function putUpSigns(): void {
  for (const { id, at } of PARK.rides) parkSign(`${PARK_RIDES[id].label} · 🎟️ 1`, at[0], 4.2, at[1]);
  const { x0, x1, z0 } = TRAMPOLINES;
  parkSign('🤸 Батутный городок · собери монеты в воздухе', (x0 + x1) / 2, 4, z0 - 1);
  parkSign('🪞 Лабиринт кривых зеркал · найди выход', MAZE.enter.x + 4, 4.6, MAZE.enter.z - 1);
  parkSign('🏁 Выход из лабиринта', MAZE.exit.x, 3, MAZE.exit.z, 0.8);
  showFromAfar(parkSign('🎟️ Касса · реши задание — получи 2 жетона', TICKETS.x, 5.5, TICKETS.z));
  parkSign('🕹️ Игровой зал', 20, 7.5, 11, 1.2);
  parkSign('🎡 Парк аттракционов', 45, 9, -2, 1.6);
}

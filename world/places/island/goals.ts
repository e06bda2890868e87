/*
 * Lists the places on the island that a player can be led to, read anew from W, the own base and
 * the boss at each call. A base or boss that is not there is handed to goalAt as an empty value
 * instead of a place.
 */
import { zoneFacts } from '../../../common/zones';
import { type Goal, goalAt } from '../../core/goal';
import { W } from '../../core/world_record';
import { BOSS } from './boss/raid';
import { SKY_CENTER } from './ground/side_layout';
import { middle, ownBase } from './my_base';
import { SEA_DIVE_SPOT } from './sea/layout';

export function islandGoals(): Goal[] {
  const base = ownBase();
  // The path's goal is its middle point: 25 points give index 12. A portal's id is its index in
  // W.portals, so their order there decides the ids.
  return [
    ...goalAt('pets', '🐾', 'Дорожка с чудиками', W.petPath[Math.floor(W.petPath.length / 2)]),
    ...goalAt('base', '🏠', 'Моя база', base && middle(base)),
    ...goalAt('owl', '🦉', 'Сова Ума', W.owl),
    ...goalAt('shop', '🛍️', 'Лавка героев', W.shop),
    ...goalAt('sea', '🌊', 'Вход в подводный мир', SEA_DIVE_SPOT),
    ...goalAt('sky', '☁️', 'Под небесным островом', { x: SKY_CENTER[0], z: SKY_CENTER[1] }),
    ...goalAt('boss', '👹', 'Босс!', BOSS.b && BOSS.pos),
    ...W.portals.flatMap(({ zone, pos }, i) =>
      goalAt(`p${i}`, '🌀', `Портал: ${zoneFacts(zone).title}`, pos),
    ),
  ];
}

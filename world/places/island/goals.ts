import { zoneFacts } from '../../../common/zones';
import { type Goal, goalAt } from '../../core/goal';
import { W } from '../../core/world_record';
import { SKY_CENTER } from './ground/side_layout';
import { middle, ownBase } from './my_base';

export function islandGoals(): Goal[] {
  const base = ownBase();
  return [
    ...goalAt('pets', '🐾', 'Дорожка с чудиками', W.petPath[Math.floor(W.petPath.length / 2)]),
    ...goalAt('base', '🏠', 'Моя база', base && middle(base)),
    ...goalAt('owl', '🦉', 'Сова Ума', W.owl),
    ...goalAt('shop', '🛍️', 'Лавка героев', W.shop),
    // Here: `sea` 🌊 «Вход в подводный мир», where the shore will swirl.
    ...goalAt('sky', '☁️', 'Под небесным островом', { x: SKY_CENTER[0], z: SKY_CENTER[1] }),
    // Here: `boss` 👹 «Босс!», while there is one.
    ...W.portals.flatMap(({ zone, pos }, i) =>
      goalAt(`p${i}`, '🌀', `Портал: ${zoneFacts(zone).title}`, pos),
    ),
  ];
}

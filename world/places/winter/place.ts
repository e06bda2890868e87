/*
 * Describes the winter place by its ground builder and a goal that reads `W.chest` when asked.
 */
import { goalAt } from '../../core/goal';
import type { Place } from '../../core/place';
import { W } from '../../core/world_record';
import { genWinter } from './ground';

export const place: Place = {
  ground: genWinter,
  nature: {},
  goals: () => goalAt('ch', '🧰', 'Сундук на башне', W.chest),
};

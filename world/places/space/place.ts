/*
 * Joins the space ground to its one goal, the chest in `W.chest`.
 */
import { goalAt } from '../../core/goal';
import type { Place } from '../../core/place';
import { W } from '../../core/world_record';
import { genSpace } from './ground';

export const place: Place = { ground: genSpace, goals: () => goalAt('ch', '🧰', 'Сундук', W.chest) };

/*
 * Points the goal at the chest, read on each call because `genGym` sets it.
 */
import { goalAt } from '../../core/goal';
import type { Place } from '../../core/place';
import { W } from '../../core/world_record';
import { genGym } from './ground';

export const place: Place = { ground: genGym, goals: () => goalAt('ch', '🥇', 'Золотая платформа', W.chest) };

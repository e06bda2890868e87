/*
 * Serves as the place of whichever zone is current, with generated small ground.
 */
import { zone } from '../../core/params';
import type { Place } from '../../core/place';
import { genSmallPlace } from './ground';

export const place: Place = { ground: () => genSmallPlace(zone) };

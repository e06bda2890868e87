import type { Place } from '../../core/place';
import { genArena } from './ground';

/** Only its ground stands. Here its game comes in. */
export const place: Place = { ground: genArena };

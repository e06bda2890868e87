import type { Place } from '../../core/place';
import { genRace } from './ground/ground';
import { isTaken } from './ground/keep_out';

export const place: Place = { ground: genRace, nature: { isTaken } };

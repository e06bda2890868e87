import type { Place } from '../../core/place';
import { genWinter } from './ground';

export const place: Place = { ground: genWinter, nature: {} };

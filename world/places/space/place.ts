import type { Place } from '../../core/place';
import { genSpace } from './ground';

export const place: Place = { ground: genSpace };

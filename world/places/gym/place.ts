import type { Place } from '../../core/place';
import { genGym } from './ground';

export const place: Place = { ground: genGym };

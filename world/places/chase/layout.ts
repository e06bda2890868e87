import { clamp } from '../../../common/numbers';
import { urlParams } from '../../core/params';

/** The edge of the field, which begins at 0. */
export const SIDE = 80;
export const MIDDLE = SIDE / 2;

/** Stadium, park or landmarks, as the main page names it; whoever comes to a host takes that of the host. */
export const ARENA = clamp(Math.trunc(Number(urlParams.get('arena'))) || 0, 0, 2);

export const ARENA_NAMES = ['🏟️ Стадион', '🌳 Парк', '🗼 Достопримечательности мира'] as const;

/** Twelve places around the field to begin at. The ground fills them in. */
export const SPOTS: { x: number; z: number }[] = [];

import type { ZoneId } from '../../common/zones';
import { keepOwn, loadOwn } from '../core/own_store';

/** The zones whose card has opened by itself. A page without a store greets the child each time. */
export const guideSeen = (zone: ZoneId): boolean => Object.hasOwn(loadOwn('guide'), zone);

export const guideMarkSeen = (zone: ZoneId): void => keepOwn('guide', zone, 1);

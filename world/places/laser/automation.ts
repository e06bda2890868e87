/*
 * Gathers the laser match's state and functions into one object for use from outside, with thin
 * wrappers where a value must be current.
 */
import { withMore } from '../../core/exports';
import { P } from '../../core/player';
import { hear } from '../../net/hears';
import { ltBegin, ownPace } from './battle';
import { beams } from './beams';
import { LT } from './lt';
import { ltApplySnap, ltSnap } from './online';
import { ltFire } from './shots';
import type { Fighter } from './state';

export const members = {
  LT: withMore(LT, {
    on: true,
    built: true,
    beams,
    // Worked out at each reading, since stuns and loads change it.
    get mul() {
      return ownPace();
    },
  }),
  ltBegin,
  ltSnap,
  ltApplySnap,
  ltFire(by: Fighter | null, index?: number) {
    if (!by) return;
    // The own hero shoots where the player is turned now.
    if (by.me) by.yaw = P.yaw;
    ltFire(LT, by, index);
  },
  ltNet: hear,
};

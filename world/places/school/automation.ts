/*
 * Gathers the school's state, layout and path helpers under the names that are exported, adding
 * live accessors to the own view.
 */
import { withMore } from '../../core/exports';
import { COURSE } from '../../minigames/courses/course';
import { ownPlayer } from './game';
import { scPath, scReach, scWalk } from './grid';
import { SCHOOL } from './layout';
import { SCC } from './levels';
import { unlock, unlockedLevel } from './reward';
import { scTrap } from './scene/controls';
import { SC } from './scene/own_view';

export const members = {
  SC: withMore(SC, {
    // Gives -1, as for someone not hiding, while there is no own player.
    get hid() {
      return ownPlayer()?.hid ?? -1;
    },
    get unlocked() {
      return unlockedLevel;
    },
    set unlocked(level) {
      unlock(level);
    },
  }),
  SCC,
  SCHOOL,
  COURSE,
  scWalk,
  scPath,
  scReach,
  scTrap,
};

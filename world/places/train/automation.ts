/*
 * Gathers the hall's state, its moving parts and gymMenu under the names by which they are
 * published.
 */
import { withMore } from '../../core/exports';
import { progress } from '../../fighting/progress';
import { GYM, trainingClip } from './gym';
import type { Machines } from './machines';
import { gymMenu } from './menu';
import { swing } from './training';

export const membersOf = ({ bag, rope, slats, heart }: Machines) => ({
  GYM: withMore(GYM, {
    on: true,
    built: true,
    // Getters, so that a reader sees the present value and not the one at start.
    get anim() {
      return trainingClip();
    },
    /** What moves, by station. */
    m: [bag, rope, slats, heart],
    bag: swing,
    get cycle() {
      return swing.cycle;
    },
    get hitDone() {
      return swing.landed;
    },
  }),
  AR: { cfg: progress, fx: trainingClip },
  gymMenu,
});

/*
 * Sets the shared rules of the rope game: a climber's state, a level's time limit and a new course
 * seed each round.
 */
import { orElse, whole } from '../../../common/readers';
import { CLIMBER, climbRules } from '../../minigames/courses/climb';
import { courseLevel } from '../../minigames/courses/levels';
import { gameRules } from '../../minigames/rules';

const SEEDS = 1_000_000;

export const ROPE = gameRules(
  {
    ...CLIMBER,
    /** The seed of the course. */
    state: { seed: orElse(whole(1, SEEDS), 1) },
  },
  {
    ...climbRules('на финише!'),
    time: ({ lvl }) => courseLevel(lvl).time,
    start(state, _players, chance) {
      // A `chance()` from 0 up to but not including 1 gives 1 to 1,000,000; 0.5 gives 500001.
      state.seed = 1 + Math.floor(chance() * SEEDS);
    },
  },
);

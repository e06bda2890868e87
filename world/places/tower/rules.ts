/*
 * Reuses the climbing rules with a state object of its own and a constant time of 600.
 */
import { CLIMBER, climbRules } from '../../minigames/courses/climb';
import { gameRules } from '../../minigames/rules';

export const TOWER = gameRules(
  { ...CLIMBER, state: {} },
  { ...climbRules('покорил(а) башню!'), time: () => 600 },
);

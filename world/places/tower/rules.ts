import { climbRules } from '../../minigames/courses/climb';
import { gameRules } from '../../minigames/rules';

export const TOWER = gameRules({ ...climbRules('покорил(а) башню!'), state: {}, time: () => 600 });

import { containerTarget } from '../../backpack/containers';
import { gatherTarget } from '../../backpack/gathering';
import type { Target } from '../../core/target';
import { petTarget } from './meadow';
import { tradeTarget } from './owl_trade';

/** What the island gives beside its creatures: treasures, fruit and somebody to pet. */
export const islTarget = (): Target | null =>
  containerTarget('isl') ?? tradeTarget() ?? petTarget() ?? gatherTarget();

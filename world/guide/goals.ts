import type { Goal } from '../core/goal';
import { place } from '../core/place';
import { P } from '../core/player';
import { crystals } from '../finds/crystal_model';

/** Where a child may want to run now, the nearest crystal first. */
export function currentGoals(): Goal[] {
  const crystal = place.goals && nearestCrystalGoal();
  return [...(crystal ? [crystal] : []), ...(place.goals?.() ?? [])];
}

function nearestCrystalGoal(): Goal | null {
  let nearest: Goal['pos'] | null = null;
  let distance = Number.POSITIVE_INFINITY;
  for (const { got, mesh } of crystals) {
    const away = mesh.position.distanceTo(P.pos);
    if (got || away >= distance) continue;
    distance = away;
    nearest = mesh.position;
  }
  return nearest && { id: 'cr', ic: '💎', n: 'Ближайший кристалл', pos: nearest };
}

import type { Goal } from '../core/goal';
import { place } from '../core/place';
import { P } from '../core/player';
import { crystals } from '../finds/crystal_model';

/** Where a child may want to run now, the nearest crystal first. */
export function currentGoals(): Goal[] {
  const crystal = place.goals && nearestCrystalGoal();
  return [...(crystal ? [crystal] : []), ...(place.goals?.() ?? [])];
}

/** Who walks goes around a cliff: a unit of height counts as so many on the flat. */
const CLIMB = 2;

function nearestCrystalGoal(): Goal | null {
  let nearest: Goal['pos'] | null = null;
  let distance = Number.POSITIVE_INFINITY;
  for (const { got, mesh } of crystals) {
    const { x, y, z } = mesh.position;
    const away = Math.hypot(x - P.pos.x, z - P.pos.z) + CLIMB * Math.abs(y - P.pos.y);
    if (got || away >= distance) continue;
    distance = away;
    nearest = mesh.position;
  }
  return nearest && { id: 'cr', ic: '💎', n: 'Ближайший кристалл', pos: nearest };
}

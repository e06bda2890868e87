/*
 * Chooses the one egg that the hero could take now and wraps it in a target whose act takes it. A
 * full nest in reach goes first; failing that, an egg on the ground is looked for, unless the hero
 * is stunned.
 */
import { worldClock } from '../../core/clock';
import { isBeside, isNearOnMap } from '../../core/near';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { eggTier } from '../../farm/egg_worlds';
import { eggTake, REST } from './carrying';
import { EGG, type EggDrop, type EggNest } from './state';

/**
 * The square of the distance, good for comparing but not as a length: 3 and 4 apart gives 25.
 */
const distanceTo = ({ x, z }: { x: number; z: number }) => (P.pos.x - x) ** 2 + (P.pos.z - z) ** 2;

/** What E would take, also told by its record. */
type EggTarget = Target & ({ id: 'steal'; n: EggNest } | { id: 'pick'; d: EggDrop });

/** Takes the egg of the nearest nest, or one that lies on the ground. */
export function trailTarget(): EggTarget | null {
  if (paused || EGG.carry) return null;
  // The filter makes a new list, so sorting it leaves EGG.nests in the order of the nest numbers.
  const [nest] = EGG.nests
    .filter(({ taken, x, z }) => !taken && isBeside({ x, y: 0.5, z }, 3.2, 3))
    .sort((a, b) => distanceTo(a) - distanceTo(b));
  if (nest) {
    const { n } = eggTier(nest.w, nest.tier);
    const text = `[E] 🥚 Схватить яйцо: ${n}!`;
    return { kind: 'farm', id: 'steal', n: nest, text, act: () => eggTake(nest) };
  }
  if (EGG.stun > 0) return null;
  // Takes the first that fits in the list, not the nearest. An egg that fell a moment ago is
  // passed over until its rest has run out.
  const drop = EGG.drops.find(({ x, z, t0 }) => worldClock - t0 > REST && isNearOnMap(x, z, 3));
  if (!drop) return null;
  const text = '[E] 🥚 Взять яйцо снова';
  return { kind: 'farm', id: 'pick', d: drop, text, act: () => eggTake(drop.n, drop) };
}

import { P } from '../../core/player';
import { hasModel, type ModelledCreature } from './creature';
import { PET3D } from './pet3d';

/** A shadow costs as much as a creature, and in a crowd nobody misses those at the back. */
const MOST = 20;
/** Seconds. */
const EVERY = 0.25;

let wait = 0;

/** Only the nearest creatures cast shadows. */
export function tickCrowdShadows(dt: number): void {
  wait -= dt;
  if (wait > 0) return;
  wait = EVERY;
  const distance = ({ position }: ModelledCreature) => position.distanceToSquared(P.pos);
  const pets = [...PET3D.live].filter(hasModel);
  pets.sort((a, b) => distance(a) - distance(b));
  for (const [i, { userData }] of pets.entries())
    for (const skin of userData.model.skins) skin.castShadow = i < MOST;
}

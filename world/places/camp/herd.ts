/*
 * Sets cows and sheep on the meadows and lets them roam. An animal walks to its target; once
 * there, moveHerd has wander choose the next one and a pause, which runs out before it sets off.
 * The animals are changed in place.
 */
import { MEADOWS } from './layout';
import type { CampState } from './state';

type Chance = () => number;
type Animal = CampState['animals'][number];

const SPEED = 0.7;
const ARRIVED = 0.3;

/** A cow and a sheep on each meadow. */
export const newHerd = (): Animal[] =>
  MEADOWS.flatMap(([x, z], m) =>
    [-1, 1].map((side, i) => ({
      id: 2 * m + i + 1,
      k: (m + i) % 2 === 0 ? ('cow' as const) : ('sheep' as const),
      x: x + side,
      z,
      tx: x,
      tz: z,
      cool: 0,
      wait: 0,
    })),
  );

export function moveHerd(animals: readonly Animal[], dt: number, chance: Chance): void {
  for (const animal of animals) {
    animal.cool = Math.max(0, animal.cool - dt);
    const dx = animal.tx - animal.x;
    const dz = animal.tz - animal.z;
    const left = Math.hypot(dx, dz);
    // Steps seldom end exactly on the target, so being near is enough.
    if (left < ARRIVED) wander(animal, chance);
    else if (animal.wait > 0) animal.wait -= dt;
    else {
      animal.x += (dx / left) * SPEED * dt;
      animal.z += (dz / left) * SPEED * dt;
    }
  }
}

function wander(animal: Animal, chance: Chance): void {
  const away = ([x, z]: (typeof MEADOWS)[number]) => Math.hypot(animal.x - x, animal.z - z);
  // The nearest meadow counts as home, as the animal itself doesn't record one. On a radius of 7
  // targets stay within 5.5 of the middle.
  const [x, z, radius] = MEADOWS.reduce((near, meadow) => (away(meadow) < away(near) ? meadow : near));
  const angle = 2 * Math.PI * chance();
  const distance = (radius - 1.5) * chance();
  animal.tx = Math.round((x + distance * Math.cos(angle)) * 10) / 10;
  animal.tz = Math.round((z + distance * Math.sin(angle)) * 10) / 10;
  animal.wait = 1 + 4 * chance();
}

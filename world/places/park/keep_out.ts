import { PARK } from './park';
import { FLOOR } from './rides/bumper_rules';

/** Nothing grows where children queue, nor through the floors of the bumper cars and the water slide. */
export function isTaken(x: number, z: number): boolean {
  return (
    PARK.rides.some(({ at }) => Math.hypot(at[0] - x, at[1] - z) < 10) ||
    (x >= FLOOR.x0 - 1 && x <= FLOOR.x1 + 1 && z >= FLOOR.z0 - 1 && z <= FLOOR.z1 + 1) ||
    (x >= 68 && x <= 80 && z >= 62 && z <= 74)
  );
}

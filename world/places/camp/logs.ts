/*
 * Puts logs into the camp's state, either scattered around the fire or dropped beside a felled
 * tree. Both ways draw an angle and a distance from the chance passed in and hand the spot to one
 * helper, which numbers the log from the state's running counter `seq`.
 */
import { FIRE, fromFire } from './layout';
import type { CampState } from './state';

type Chance = () => number;

/** Whether a trunk or a wall stands in that column. */
export type IsTaken = (x: number, z: number) => boolean;

const FARTHEST = 43;

const tenths = (value: number) => Math.round(value * 10) / 10;

function lay(state: CampState, x: number, z: number, free: boolean): void {
  state.logs.push({ id: state.seq++, x: tenths(x), z: tenths(z), free });
}

/** Logs that lie about in the wood. */
export function scatterLogs(state: CampState, count: number, chance: Chance, isTaken: IsTaken): void {
  for (let i = 0; i < count; i++) {
    const angle = 2 * Math.PI * chance();
    const away = 11 + 20 * chance();
    const x = FIRE.x + away * Math.cos(angle);
    const z = FIRE.z + away * Math.sin(angle);
    // A taken spot is skipped, not drawn again, so fewer than `count` logs may appear.
    if (!isTaken(Math.round(x), Math.round(z))) lay(state, x, z, false);
  }
}

/** Logs of a felled tree. */
export function dropLogs(state: CampState, count: number, x: number, z: number, chance: Chance): void {
  for (let i = 0; i < count; i++) {
    const angle = 2 * Math.PI * chance();
    const away = 0.8 + 1.2 * chance();
    const dx = x + away * Math.cos(angle) - FIRE.x;
    const dz = z + away * Math.sin(angle) - FIRE.z;
    // A spot 50 from the fire gets 43 / 50 = 0.86 and is pulled in along the same line; nearer
    // ones keep 1.
    const share = Math.min(1, FARTHEST / fromFire(FIRE.x + dx, FIRE.z + dz));
    lay(state, FIRE.x + dx * share, FIRE.z + dz * share, true);
  }
}

import { LAKES, LEVELS, PARK_WIDTH, RACE_PARK_END } from '../layout';
import type { RaceTrack } from '../tracks/track';
import { buildRaceTracks } from '../tracks/tracks';

/** Scenery keeps this far from the edges of the roads, and of the courses on the water. */
const ROAD_MARGIN = 4;
const WATER_MARGIN = 5;

/** One byte for each column of the park: 1 where a track or a lake lies. */
const taken = new Uint8Array(PARK_WIDTH * RACE_PARK_END);
let isMarked = false;

function mark(x0: number, x1: number, z: number): void {
  taken.fill(1, z * PARK_WIDTH + Math.max(0, x0), z * PARK_WIDTH + Math.min(PARK_WIDTH - 1, x1) + 1);
}

function markTrack({ S, N }: RaceTrack, radius: number): void {
  for (let i = 0; i < N; i += 2) {
    const x = Math.round(S[i]!.x);
    const z = Math.round(S[i]!.z);
    for (let dz = -radius; dz <= radius; dz++) {
      const reach = Math.floor(Math.sqrt(radius * radius - dz * dz));
      mark(x - reach, x + reach, z + dz);
    }
  }
}

export function keepTracksFree(): void {
  const { land, wake } = buildRaceTracks();
  for (const level of LEVELS) {
    markTrack(land[level], Math.ceil(land[level].w + ROAD_MARGIN));
    markTrack(wake[level], Math.ceil(wake[level].w + WATER_MARGIN));
  }
  for (const { x0, x1, z0, z1 } of LAKES) for (let z = z0; z <= z1; z++) mark(x0, x1, z);
  isMarked = true;
}

export function isTaken(x: number, z: number): boolean {
  if (!isMarked) throw new Error('the tracks are not marked yet');
  return z >= 0 && z < RACE_PARK_END && taken[z * PARK_WIDTH + x] === 1;
}

/** Whether the square of that reach around a column is free, and inside the park. */
export function canPlace(x: number, z: number, reach: number): boolean {
  if (x - reach < 1 || x + reach > PARK_WIDTH - 1) return false;
  for (let b = z - reach; b <= z + reach; b++)
    for (let a = x - reach; a <= x + reach; a++) if (isTaken(a, b)) return false;
  return true;
}

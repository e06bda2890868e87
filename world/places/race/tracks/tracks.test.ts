/*
 * Pins the measured shape of the built tracks and checks that distances wrap round the start line.
 */
import { expect, test } from 'vitest';
import { LEVELS } from '../layout';
import { raceAt, trackNearest } from './track';
import { buildRaceTracks } from './tracks';

test('the loops are as long as they are known to be', () => {
  const { land, wake } = buildRaceTracks();
  const measure = (tracks: typeof land) =>
    LEVELS.map(level => [Math.round(tracks[level].L), tracks[level].N]);
  expect(measure(land)).toEqual([
    [1081, 1544],
    [1187, 1696],
    [1140, 1628],
  ]);
  expect(measure(wake)).toEqual([
    [638, 912],
    [770, 1100],
    [750, 1071],
  ]);
  // The first pad moved from 0.3 to 0.35 because it lay near the drawbridge's gap.
  expect(land[3].pads).toEqual([0.35, 0.6, 0.86]);
  expect(wake[1].feats.map(({ i0 }) => i0)).toEqual([91, 456]);
});

test('a distance before the line is one near the end of the loop', () => {
  const track = buildRaceTracks().land[1];
  const { p, i, yaw } = raceAt(track, -3, 2);
  // Three metres are about 4.3 samples, so the place falls between N - 5 and N - 4.
  expect(i).toBe(track.N - 5);
  expect(trackNearest(track, p.x, p.z)).toBeCloseTo(i, -1);
  const ahead = raceAt(track, -2, 2).p;
  expect(Math.atan2(ahead.x - p.x, ahead.z - p.z)).toBeCloseTo(yaw, 1);
  // So small a step back rounds up to N itself, which must wrap to 0.
  expect(raceAt(track, -1e-14).i).toBeLessThan(track.N);
});

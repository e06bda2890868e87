import { expect, test } from 'vitest';
import { solid } from '../../core/blocks';
import { genSchool } from './ground';
import { SCHOOL } from './layout';

test('the school stands as its game needs it', () => {
  genSchool();
  const { rooms, stairs, lockers, doors, wps } = SCHOOL;
  expect(rooms.map(({ id }) => id)).toEqual(rooms.map((_, i) => i));
  expect(rooms).toHaveLength(25);
  expect(stairs.map(({ id }) => id)).toEqual([0, 1, 2, 3, 4, 5]);
  expect([doors.length, wps.length]).toEqual([49, 65]);
  expect([0, 1, 2].map(g => lockers.filter(locker => locker.g === g && !locker.bush).length)).toEqual([
    23, 20, 20,
  ]);
  expect(rooms.filter(({ clues, safe }) => clues?.length === 3 && safe)).toHaveLength(13);
  // Nobody can hide in a wall, or where the way in is blocked.
  for (const { x, z, nx, nz } of lockers)
    for (const y of [1, 2]) {
      expect(solid.hasAt(x, y, z), `${x},${z}`).toBe(false);
      expect(solid.hasAt(x + nx, y, z + nz), `before ${x},${z}`).toBe(false);
    }
});

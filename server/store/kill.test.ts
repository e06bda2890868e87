import { expect, test } from 'vitest';
import { killServer } from '../../tools/kill_server';

test('a save that was confirmed outlives the end of the process', async () => {
  const { acknowledged, lost } = await killServer(3);
  expect(lost).toEqual([]);
  expect(acknowledged).toBeGreaterThanOrEqual(3);
}, 120_000);

/*
 * Checks where standAtStart puts the children of a round, on the generated ground of four places.
 * Each case clears the blocks, builds its place, then places one child and four friends from the
 * same start. Positions are read back from the shared player P, one child after another.
 */
import { expect, test } from 'vitest';
import { solid } from '../core/blocks';
import { P } from '../core/player';
import { type Point, W } from '../core/world_record';
import { genBridge } from '../places/bridge/ground';
import { genHide } from '../places/hide/ground';
import { hideMaps, standAt, VIEW } from '../places/hide/maps';
import { genSnowball } from '../places/snowball/ground';
import { genTowerDefence } from '../places/td/ground';
import { standAtStart } from './start_spot';

const BOT = { name: 'Бот', hero: 'bunny', bot: true } as const;

/** Where the children of a round begin, each by its own page. */
function starts(ids: readonly string[], yaw: number, start?: Point): Point[] {
  // The bot's row comes first, so a lone child gets number 0 only if bots are left out of the
  // count.
  const score = Object.fromEntries([['bot', BOT], ...ids.map(id => [id, { ...BOT, bot: false }] as const)]);
  return ids.map(id => {
    P.yaw = yaw;
    const state = { phase: 'ready', t: 3, lvl: 1, round: 1, log: '', score } as const;
    standAtStart({ state, me: { id, name: id, hero: 'bunny' } }, start);
    return { x: P.pos.x, y: P.pos.y, z: P.pos.z };
  });
}

test.each<[string, () => void, number, () => readonly (Point | undefined)[]]>([
  ['bridge', genBridge, 0, () => [undefined]],
  ['td', genTowerDefence, 1.75 * Math.PI, () => [undefined]],
  ['snowball', genSnowball, Math.PI / 2, () => [undefined]],
  ['hide', genHide, VIEW.x + Math.PI, () => hideMaps.map(({ spawn }) => standAt(spawn))],
])('in %s one child starts right at the start, four stand side by side', (_name, ground, yaw, spots) => {
  // The cases share these blocks, so the previous place would still stand in the next one.
  for (const key of [...solid.keys()]) solid.delete(key);
  ground();
  for (const spot of spots()) {
    expect(starts(['anna'], yaw, spot)).toEqual([spot ?? { ...W.spawn }]);
    const friends = starts(['anna', 'boris', 'vera', 'gleb'], yaw, spot);
    // Four friends make six pairs, measured over the ground without the height.
    for (const [i, a] of friends.entries())
      for (const b of friends.slice(i + 1)) expect(Math.hypot(a.x - b.x, a.z - b.z)).toBeGreaterThan(0.9);
  }
});

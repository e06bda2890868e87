/*
 * Tests the edge of the camp with the real ground, movement and collisions. From a ring of
 * starting points the hero is pushed along the edge both ways. All walks share the one hero, so
 * placeAt resets him before each.
 */
import { beforeAll, expect, test } from 'vitest';
import { collidesBlock } from '../../core/collisions';
import { ability, moveBody } from '../../core/movement';
import { P, placeAt } from '../../core/player';
import { stayInClearing } from './edge';
import { genCamp } from './ground';
import { FIRE, fromFire } from './layout';

beforeAll(genCamp);

/** Walks for a while along the edge, leaning outwards, and tells the highest point on the way. */
function walkFrom(angle: number, way: 1 | -1): number {
  const dt = 1 / 30;
  let highest = 0;
  for (let t = 0; t < 5; t += dt) {
    const { pos } = P;
    // A quarter turn from straight outwards would follow the edge; 0.4 less keeps pressing against
    // it.
    const heading = Math.atan2(pos.z - FIRE.z, pos.x - FIRE.x) + way * (Math.PI / 2 - 0.4);
    Object.assign(ability, { vx: 7.5 * Math.cos(heading), vz: 7.5 * Math.sin(heading), pushing: true });
    moveBody(dt);
    stayInClearing();
    highest = Math.max(highest, pos.y);
    expect(fromFire(pos.x, pos.z), `from ${angle}`).toBeLessThan(45.001);
  }
  return highest;
}

test('whoever walks along the end of the forest stays on the ground', () => {
  for (let angle = 0; angle < 360; angle += 10) {
    const turn = (angle * Math.PI) / 180;
    const start = { x: FIRE.x + 44 * Math.cos(turn), y: FIRE.y, z: FIRE.z + 44 * Math.sin(turn) };
    // A start inside a block would not be a walk on the ground.
    if (collidesBlock(start.x, start.y, start.z)) continue;
    for (const way of [1, -1] as const) {
      placeAt(start);
      expect(walkFrom(angle, way), `from ${angle}`).toBe(FIRE.y);
    }
  }
});

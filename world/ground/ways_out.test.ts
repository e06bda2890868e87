import { expect, test } from 'vitest';
import { onClimbNet } from '../core/collisions';
import { ability, moveBody } from '../core/movement';
import { P, placeAt } from '../core/player';
import { W } from '../core/world_record';
import { place } from '../places/island/place';
import { buildGround } from '../places/places';

function walk(seconds: number, vx: number): void {
  Object.assign(ability, { vx, pushing: vx !== 0, jump: W.jump });
  for (let time = 0; time < seconds; time += 1 / 60) {
    ability.onNet = onClimbNet(P.pos);
    moveBody(1 / 60);
  }
}

test('whoever falls through the hatch of the bunker climbs out again', () => {
  buildGround(place);
  placeAt({ x: 34, y: 9, z: 82 });
  walk(2, 0);
  expect(P.pos.y).toBe(1.5);
  walk(3, 4.8);
  expect(P.pos.x, 'over the net and on').toBeGreaterThan(36);
  expect(P.pos.y).toBeGreaterThan(6);
});

/*
 * Simulates the park's rules without drawing and checks what a visitor relies on: a maze with one
 * way through it, coins within reach of a jump, and bumper cars that stay on their floor. The maze
 * and car tests work on plain values of their own. The coin test builds the real ground and moves
 * the shared player `P` through it. Motion runs in steps of 1/60 second.
 */
import { expect, test } from 'vitest';
import { solid } from '../../core/blocks';
import { ability, moveBody } from '../../core/movement';
import { P, placeAt } from '../../core/player';
import { W } from '../../core/world_record';
import { buildGround } from '../places';
import { COIN_PLACES } from './finds';
import { mazeWalls } from './maze';
import { place } from './place';
import { bumpCars, driveCars, FLOOR, steerCar } from './rides/bumper_rules';

test('the maze leads from its door to the exit, and one way only to each cell', () => {
  const walls = mazeWalls(10, 8, 777);
  expect(walls).toEqual(mazeWalls(10, 8, 777));
  const reached = new Set(['1,1']);
  let doors = 0;
  // A Set being walked also yields what is added on the way, so this loop is the whole search: it
  // ends when no new cell turns up.
  for (const cell of reached) {
    const [x, z] = cell.split(',').map(Number) as [number, number];
    for (const [dx, dz] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const) {
      if (walls.has(`${x + dx},${z + dz}`)) continue;
      doors++;
      reached.add(`${x + 2 * dx},${z + 2 * dz}`);
    }
  }
  // 10 * 8 cells joined without a loop need 80 - 1 = 79 openings.
  expect(reached.size).toBe(80);
  // Each is seen from both sides: a way around would need one more.
  expect(doors / 2).toBe(79);
});

test('the trampolines throw a child to every coin', () => {
  buildGround(place);
  for (const coin of COIN_PLACES) {
    // Some hang beside one: the child steers in the air.
    const x = [coin.x, coin.x - 1, coin.x + 1].find(near => solid.kindAt(near, 0, coin.z) === 'tramp')!;
    placeAt({ x, y: 3, z: coin.z });
    let nearest = Number.POSITIVE_INFINITY;
    for (let time = 0; time < 6; time += 1 / 60) {
      Object.assign(ability, { jump: W.jump });
      moveBody(1 / 60);
      nearest = Math.min(nearest, Math.abs(P.pos.y + 1 - coin.y));
    }
    expect(nearest, `${coin.x},${coin.z}`).toBeLessThan(1.2);
  }
});

test('bumper cars stay on their floor, and a bump parts them', () => {
  const own = { x: 11, z: 57, yaw: 0, speed: 0 };
  const bot = { x: 11, z: 60, yaw: Math.PI, speed: 3 };
  let bumps = 0;
  for (let time = 0; time < 40; time += 1 / 60) {
    steerCar(own, 0, -1, 1 / 60);
    driveCars([bot, own], own, 1 / 60);
    bumps += bumpCars([bot, own]).length;
    // Driving keeps a middle 1.2 from the wall, and a bump then shifts each of the two by less
    // than 1.05, so neither leaves the floor.
    for (const { x, z } of [own, bot]) {
      expect(x > FLOOR.x0 && x < FLOOR.x1 && z > FLOOR.z0 && z < FLOOR.z1).toBe(true);
    }
  }
  expect(bumps).toBeGreaterThan(0);
  expect(Math.hypot(own.x - bot.x, own.z - bot.z)).toBeGreaterThan(1.9);
});

test('a bumper car at full speed turns once at a wall and drives away from it', () => {
  const own = { x: 19, z: 63, yaw: 0.6, speed: 0 };
  const headings = [own.yaw];
  for (let time = 0; time < 4; time += 1 / 60) {
    steerCar(own, 0, -1, 1 / 60);
    driveCars([own], own, 1 / 60);
    if (own.yaw !== headings.at(-1)) headings.push(own.yaw);
  }
  // The wall in z turns yaw into PI - yaw. A second entry for the same wall would mean that the
  // car was stuck there, flipping to and fro.
  expect(headings).toEqual([0.6, Math.PI - 0.6]);
  expect(own.z).toBeLessThan(FLOOR.z1 - 3);
});

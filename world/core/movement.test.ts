/*
 * Drives moveBody() frame by frame over a small stone floor and checks where the hero ends up and
 * which events it meets. The state is shared with the modules: tests write ability, W, P, DYN and
 * the blocks, then read P and event back. The world is therefore laid anew before each test. The
 * basic moves run at several frame rates, since their outcome must not hang on dt.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { setBlock, solid } from './blocks';
import { collides, connectWalkThrough, DYN, hitDyn } from './collisions';
import { ability, event, hasFallenOff, moveBody } from './movement';
import { askForJump, P, placeAt } from './player';
import { W } from './world_record';

const FLOOR = 1.5;

/** A floor of one block's height, its top at 1.5. */
beforeEach(() => {
  for (const [key] of [...solid]) solid.delete(key);
  for (let x = -8; x <= 8; x++) for (let z = -8; z <= 8; z++) setBlock(x, 1, z, 'stone');
  DYN.length = 0;
  Object.assign(W, { hasWater: true, water: -5, killY: 0.6 });
  Object.assign(ability, {
    vx: 0,
    vz: 0,
    pushing: false,
    free: true,
    rising: false,
    jump: W.jump,
    doubleJump: false,
    underWater: false,
    flying: false,
    onNet: false,
    glider: false,
    jetpack: false,
    hoverboard: false,
  });
  placeAt({ x: 0, y: FLOOR, z: 0 });
  // A press left in jumpBuf by the test before would make this hero jump in its first frame.
  Object.assign(P, { onGround: true, jumpBuf: 0, coyote: 0, jumps: 0 });
});

function play(seconds: number, rate: number, each?: () => void): void {
  for (let i = 0; i < Math.round(seconds * rate); i++) {
    moveBody(1 / rate);
    each?.();
  }
}

describe.each([20, 30, 60, 144, 240])('at %i frames a second', rate => {
  test('a hero stands still on the floor', () => {
    // fall() clears onGround in every frame and has to find the floor again: floor(1.5 - 0.5 +
    // 0.001) + 0.5 = 1.5.
    play(1, rate, () => expect(P.onGround).toBe(true));
    expect(P.pos.y).toBeCloseTo(FLOOR, 2);
  });

  test('a jump clears one block and no more, and lands where it began', () => {
    let top = 0;
    askForJump();
    play(1, rate, () => {
      top = Math.max(top, P.pos.y);
    });
    expect(top).toBeGreaterThan(FLOOR + 1.2);
    expect(top).toBeLessThan(FLOOR + 1.6);
    expect(P.onGround).toBe(true);
    expect(P.pos.y).toBeCloseTo(FLOOR, 2);
  });

  test('walking crosses the seams between blocks at full speed', () => {
    placeAt({ x: -6, y: FLOOR, z: 0.5 });
    ability.vx = 4.8;
    play(2, rate, () => expect(P.onGround).toBe(true));
    // -6 + 4.8 * 2 = 3.6, so no step was lost.
    expect(P.pos.x).toBeCloseTo(3.6, 5);
  });

  test('a hero slides along a wall it runs against', () => {
    for (let z = -8; z <= 8; z++) for (let y = 2; y < 5; y++) setBlock(2, y, z, 'stone');
    // walk() tries x and z apart, so a blocked x leaves z its full 3 * 2 = 6.
    Object.assign(ability, { vx: 5, vz: 3 });
    play(2, rate);
    expect(P.pos.x).toBeLessThan(1.2);
    expect(P.pos.z).toBeCloseTo(6, 5);
  });

  test('the fastest run stops at a wall of one block', () => {
    for (let z = -8; z <= 8; z++) for (let y = 2; y < 5; y++) setBlock(4, y, z, 'stone');
    // At 20 frames a second this is 6 units a frame, enough to leap the wall if walk() did not cut
    // it into steps of at most 0.4.
    Object.assign(ability, { vx: 120, vz: 0 });
    play(0.5, rate);
    expect(P.pos.x).toBeGreaterThan(2.7);
    expect(P.pos.x).toBeLessThan(3.3);
  });

  test('the fastest fall stops on a floor of one block', () => {
    placeAt({ x: 0, y: 60, z: 0 });
    P.vel.y = -30;
    P.onGround = false;
    let landed = 0;
    play(4, rate, () => {
      landed = Math.max(landed, event.landed);
    });
    expect(P.pos.y).toBeCloseTo(FLOOR, 2);
    expect(landed).toBe(1);
  });
});

test('a jump still counts just after the edge, and again while Space is held', () => {
  placeAt({ x: 8.9, y: FLOOR, z: 0 });
  P.onGround = true;
  // The first frame sets coyote to 0.12 and finds no floor. Five more leave about 0.037, and the
  // frame of the jump takes it to 0.02, still above 0.
  play(0.1, 60);
  expect(P.onGround).toBe(false);
  askForJump();
  play(1 / 60, 60);
  expect(event.jumped).toBe(true);

  placeAt({ x: 0, y: FLOOR, z: 0 });
  P.onGround = ability.rising = true;
  let jumps = 0;
  play(2.5, 60, () => {
    jumps += Number(event.jumped);
  });
  expect(jumps).toBe(4);
});

test('a double jump takes a new press, once in the air', () => {
  ability.doubleJump = ability.rising = true;
  const doubles: boolean[] = [];
  // Held Space gives the first jump but puts no press in jumpBuf, which a double jump needs.
  play(0.4, 60, () => doubles.push(event.doubleJumped));
  expect(doubles).not.toContain(true);
  for (const expected of [true, false]) {
    askForJump();
    moveBody(1 / 60);
    expect(event.doubleJumped).toBe(expected);
  }
});

test.each([
  ['a glider sinks slowly', { glider: true, rising: true }, -2.2],
  ['wings climb while Space is held', { flying: true, rising: true }, 7],
  ['wings sink without it', { flying: true }, -2.6],
  ['a diver sinks', { underWater: true }, -1.5],
  ['a diver comes up', { underWater: true, rising: true }, 4.6],
  ['nets are climbed', { onNet: true, rising: true }, 3.4],
])('%s', (_, able, speed) => {
  // High enough that three seconds bring no landing, and in the air, since on the ground a held
  // Space would begin with a jump.
  placeAt({ x: 0, y: 60, z: 0 });
  Object.assign(P, { onGround: false, jumps: 1 });
  Object.assign(ability, able);
  play(3, 60);
  expect(P.vel.y).toBeCloseTo(speed, 1);
});

test('a jetpack burns for as long as its fuel lasts', () => {
  ability.jetpack = true;
  // This frame on the ground fills the fuel. Were Space held already, jump() would clear onGround
  // before lift() could fill it.
  moveBody(1 / 60);
  askForJump();
  ability.rising = true;
  let burning = 0;
  play(1.6, 60, () => {
    burning += Number(event.jetOn) / 60;
  });
  expect(burning).toBeCloseTo(1.1, 1);
});

test('a platform carries by its own height', () => {
  DYN.push({ x0: -1, x1: 1, y0: 4, y1: 4.3, z0: -1, z1: 1, dx: 0, dy: 0, dz: 0 });
  placeAt({ x: 0, y: 6, z: 0 });
  P.onGround = false;
  play(1, 60);
  expect(P.pos.y).toBe(4.3);
  expect(P.onDyn).toBe(DYN[0]);
  // collides() leaves in hitDyn the platform it struck, so hitDyn is read after this call.
  expect(collides(0, 4.2, 0)).toBe(true);
  expect(hitDyn).toBe(DYN[0]);
});

test('open doors and rugs let through, closed doors do not', () => {
  connectWalkThrough(kind => kind === 'furug1r0');
  for (const [kind, blocked] of [
    ['doorO', false],
    ['furug1r0', false],
    ['doorC', true],
  ] as const) {
    setBlock(0, 2, 0, kind);
    expect(collides(0, FLOOR, 0)).toBe(blocked);
  }
});

test('a hero caught in a new block climbs on top of it', () => {
  setBlock(0, 2, 0, 'stone');
  play(0.1, 60);
  // freeFromBlock() lifts the hero to floor(1.5 + 0.5) + 0.5 = 2.5, the top of the new block.
  expect(P.pos.y).toBeCloseTo(FLOOR + 1, 2);
});

test('whoever touches the water has fallen in; a hoverboard glides over it', () => {
  Object.assign(W, { water: 1 });
  placeAt({ x: 30, y: 3, z: 0 });
  P.onGround = false;
  play(1, 60);
  expect(hasFallenOff()).toBe(true);
  ability.hoverboard = true;
  play(1, 60);
  // 1 + 0.75: the board sets the height exactly, even for a hero already below the surface.
  // hasFallenOff() begins only under 1.1.
  expect(P.pos.y).toBe(1.75);
  expect(hasFallenOff()).toBe(false);
});

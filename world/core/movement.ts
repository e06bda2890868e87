import { blockUnder, collides, collidesBlock, hitDyn } from './collisions';
import { P } from './player';
import { W } from './world_record';

const COYOTE_TIME = 0.12;
const JET_FUEL = 1.1;
const TOP_FALL = 30;
/** A body moves in steps no longer than this, so that a fast one cannot pass through a floor or a wall. */
const STEP = 0.4;
const GROUND_PROBE = 0.02;
const TRAMPOLINE = 14.5;
/** How high over the water a hoverboard carries. */
const HOVER = 0.75;

/** What the game lets the hero do in this frame. The frame update fills it anew each time. */
export const ability = {
  /** Where the child wants to go, in units a second. */
  vx: 0,
  vz: 0,
  /** Keys or stick ask for a way to go. */
  pushing: false,
  /** Neither paused nor held fast by a game: jumps, jets and climbs work. */
  free: true,
  /** Space is held. */
  rising: false,
  /** Take-off speed of a jump. */
  jump: 0,
  doubleJump: false,
  underWater: false,
  /** On a flying mount or on wings, which carry no higher than the ceiling. */
  flying: false,
  ceiling: Number.POSITIVE_INFINITY,
  onNet: false,
  glider: false,
  jetpack: false,
  hoverboard: false,
};

/** What happened to the hero in this frame, for those who play sounds and throw sparks. */
export const event = {
  jumped: false,
  doubleJumped: false,
  bounced: false,
  /** How loud it landed, 0 to 1. */
  landed: 0,
  jetOn: false,
};

/** Hangs still while a question is open. */
export function holdStill(): void {
  P.vel.set(0, 0, 0);
  clearEvents();
}

/** Something else moves the hero. Nobody jumps afterwards for a key that was pressed on the way. */
export function letCarry(): void {
  holdStill();
  P.onGround = true;
  P.jumpBuf = 0;
}

/** One frame of jumping, falling, swimming, flying and walking against walls. */
export function moveBody(dt: number): void {
  clearEvents();
  const rising = ability.rising && ability.free;
  jump(dt);
  lift(dt, rising);
  freeFromBlock();
  walk(dt);
  const wasInAir = !P.onGround;
  P.fallV = P.vel.y;
  fall(P.vel.y * dt);
  if (P.onGround && blockUnder(P.pos) === 'tramp') {
    P.vel.y = W.bounce ?? TRAMPOLINE;
    P.onGround = false;
    event.bounced = wasInAir;
  }
  const surface = W.water + HOVER;
  if (ability.hoverboard && W.hasWater && !ability.underWater && P.pos.y < surface && P.vel.y <= 0) {
    P.pos.y = surface;
    P.vel.y = 0;
    P.onGround = true;
    P.jumps = 0;
  }
  if (P.onGround && wasInAir && P.fallV < -6 && !ability.underWater)
    event.landed = Math.min(1, -P.fallV / 14);
}

/** Below the water, or below the zone's edge where there is none. */
export function hasFallenOff(): boolean {
  return !ability.underWater && P.pos.y < (W.hasWater ? W.water + 0.1 : W.killY);
}

function clearEvents(): void {
  event.jumped = event.doubleJumped = event.bounced = event.jetOn = false;
  event.landed = 0;
}

function jump(dt: number): void {
  P.jumpBuf = Math.max(0, P.jumpBuf - dt);
  if (P.onGround) {
    P.jumps = 0;
    P.coyote = COYOTE_TIME;
  } else {
    P.coyote = Math.max(0, P.coyote - dt);
  }
  const asked = P.jumpBuf > 0;
  if ((ability.rising || asked) && (P.onGround || P.coyote > 0) && ability.free) {
    P.vel.y = ability.jump;
    P.onGround = false;
    P.jumps = 1;
    P.jumpBuf = P.coyote = 0;
    event.jumped = true;
  } else if (asked && !P.onGround && ability.doubleJump && P.jumps < 2) {
    P.vel.y = W.jump * 0.92;
    P.jumps = 2;
    P.jumpBuf = 0;
    event.doubleJumped = true;
  }
}

/** Gravity and all that works against it. */
function lift(dt: number, rising: boolean): void {
  const { vel } = P;
  if (ability.underWater) {
    vel.y += ((rising ? 4.6 : -1.5) - vel.y) * Math.min(1, 3.5 * dt);
  } else if (ability.flying && !P.onGround) {
    vel.y += ((rising ? 7 : -2.6) - vel.y) * Math.min(1, 5 * dt);
    if (P.pos.y > ability.ceiling) vel.y = Math.min(vel.y, 0);
  } else {
    vel.y = Math.max(-TOP_FALL, vel.y - W.grav * dt);
  }
  if (ability.onNet && ability.free && (ability.rising || ability.pushing)) vel.y = Math.max(vel.y, 3.4);
  if (ability.glider && ability.rising && !P.onGround) vel.y = Math.max(vel.y, -2.2);
  if (!ability.jetpack) return;
  if (P.onGround) P.fuel = JET_FUEL;
  else if (rising && P.fuel > 0 && vel.y < 6) {
    event.jetOn = true;
    P.fuel -= dt;
    vel.y = Math.min(6, vel.y + 30 * dt);
  }
}

/** A friend may have built a block where the hero stands: it climbs on top instead of being walled in. */
function freeFromBlock(): void {
  const { pos } = P;
  if (collidesBlock(pos.x, pos.y, pos.z)) pos.y = Math.floor(pos.y + 0.5) + 0.5;
}

function walk(dt: number): void {
  const { pos, vel } = P;
  vel.x = ability.vx;
  vel.z = ability.vz;
  const steps = Math.ceil((Math.max(Math.abs(vel.x), Math.abs(vel.z)) * dt) / STEP);
  const dx = (vel.x * dt) / steps;
  const dz = (vel.z * dt) / steps;
  for (let i = 0; i < steps; i++) {
    if (!collides(pos.x + dx, pos.y, pos.z)) pos.x += dx;
    if (!collides(pos.x, pos.y, pos.z + dz)) pos.z += dz;
  }
}

function fall(way: number): void {
  const { pos, vel } = P;
  P.onGround = false;
  P.onDyn = null;
  while (Math.abs(way) > 1e-6) {
    const step = Math.max(-STEP, Math.min(STEP, way));
    if (collides(pos.x, pos.y + step, pos.z)) {
      if (step < 0) {
        pos.y = hitDyn ? hitDyn.y1 : Math.floor(pos.y - 0.5 + 0.001) + 0.5;
        P.onGround = true;
        P.onDyn = hitDyn;
      }
      vel.y = 0;
      break;
    }
    pos.y += step;
    way -= step;
  }
  if (!P.onGround && vel.y <= 0 && collides(pos.x, pos.y - GROUND_PROBE, pos.z)) {
    P.onGround = true;
    P.onDyn = hitDyn;
  }
}

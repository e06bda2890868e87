import { powerOf } from '../../common/goods/worn_powers';
import { foodPace } from '../backpack/hunger';
import { animateCharacter } from '../characters/animator';
import { heroAvatar } from '../characters/own_hero';
import { chaseJumpFactor, isFlying, mountJumpFactor, moveSpeedFactor } from '../characters/riding/factors';
import { MOUNT } from '../characters/riding/mount';
import { onClimbNet } from '../core/collisions';
import { held, keyState, pushBack, pushRight, stickVec } from '../core/controls';
import { turnTowards } from '../core/heading';
import { showMsg } from '../core/hud';
import { hasPerk, ME } from '../core/me';
import { ability, event, hasFallenOff, holdStill, letCarry, moveBody } from '../core/movement';
import { orbitYaw, turnOrbit } from '../core/orbit';
import { paused } from '../core/pause';
import { place } from '../core/place';
import { P, placeAt } from '../core/player';
import { pendingQuestion } from '../core/questions';
import { sfx } from '../core/sfx';
import { W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';

const WALK = 4.8;
const RUN = 7.5;
/** Over the start of a place that names no ceiling. */
const HIGHEST_FLIGHT = 40;
/** How fast the legs go on a treadmill. */
const TREADMILL_STEPS = 14;
/** Turning the camera with Q, in radians a second. */
const TURN = 2;

/** Moves the own hero as keys, stick and gear let it, and sets its pose. */
export function moveHero(dt: number): void {
  const speed = walkSpeed();
  const hold = place.hold?.() ?? null;
  ability.free = !paused && hold === null;
  steer(speed, dt);
  if (hold === 'carried') letCarry();
  else if (pendingQuestion) holdStill();
  else fly(dt);
  animateHero(speed, dt);
}

/** How far the stick must be pushed for it. */
const RIM = 0.95;

const isRunning = () =>
  held('ShiftLeft', 'ShiftRight') || (place.runsByStick === true && Math.hypot(stickVec.x, stickVec.y) > RIM);

function walkSpeed(): number {
  const shoes = powerOf(ME.outfit.feet).speed ?? 1;
  const pace = isRunning() ? RUN : WALK;
  const usual = moveSpeedFactor() * pace * (hasPerk('speed') ? 1.33 : 1) * shoes * foodPace();
  return place.speed?.(usual) ?? usual;
}

/** Turns keys and stick into a way over the ground, as the camera sees it. */
function steer(speed: number, dt: number): void {
  if (keyState['KeyQ']) turnOrbit(TURN * dt, 0);
  const side = pushRight();
  const depth = pushBack();
  const length = Math.hypot(side, depth);
  ability.pushing = length > 0.1;
  ability.vx = ability.vz = 0;
  if (!ability.pushing || !ability.free) return;
  const share = speed / Math.max(1, length);
  const sin = Math.sin(orbitYaw);
  const cos = Math.cos(orbitYaw);
  ability.vx = (side * cos + depth * sin) * share;
  ability.vz = (depth * cos - side * sin) * share;
  P.yaw = turnTowards(P.yaw, Math.atan2(ability.vx, ability.vz), 12 * dt);
}

function fly(dt: number): void {
  const { back, feet } = ME.outfit;
  ability.rising = keyState['Space'] === true;
  ability.underWater = place.isUnderWater?.() ?? false;
  ability.jump = W.jump * mountJumpFactor() * chaseJumpFactor();
  ability.flying = isFlying();
  ability.ceiling = place.ceiling ?? W.spawn.y + HIGHEST_FLIGHT;
  ability.doubleJump = !paused && !W.singleJump && hasPerk('double');
  ability.onNet = onClimbNet(P.pos);
  ability.glider = !paused && hasPerk('glider');
  ability.jetpack = !place.isGame && powerOf(back).jets === true;
  // Over the pool of a game nobody would ever fall in, and so never come back to its start.
  ability.hoverboard = !place.isGame && powerOf(feet).hovers === true;
  moveBody(dt);
  if (event.jumped) sfx('jump');
  if (event.doubleJumped) {
    sfx('jump', 0.8, 1.35);
    sparkBurst(P.pos, '#FFFFFF');
  }
  if (event.bounced) sparkBurst(P.pos, '#FFC93C');
  if (event.landed) sfx('land', event.landed);
  if (!hasFallenOff()) return;
  if (place.fall?.()) return;
  sfx(W.hasWater ? 'splash' : 'bad');
  placeAt();
  showMsg(W.hasWater ? 'Бульк! Возвращаемся на берег.' : 'Ой! Возвращаемся на старт.', 2.5);
}

function animateHero(speed: number, dt: number): void {
  const clip = place.clip?.() ?? null;
  const isOnTreadmill = clip === 'run';
  P.isWalking = P.onGround && (isOnTreadmill || Math.hypot(P.vel.x, P.vel.z) > 0.5);
  if (P.isWalking) P.walk += dt * (isOnTreadmill ? TREADMILL_STEPS : speed * 2.2);
  heroAvatar.sprint = isRunning();
  heroAvatar.jetOn = event.jetOn;
  const standing = P.isWalking || !P.onGround ? null : clip;
  heroAvatar.anim = MOUNT.on ? 'sit' : standing;
  animateCharacter(heroAvatar, P.isWalking, !P.onGround, P.walk, dt);
  heroAvatar.g.position.copy(P.pos);
  heroAvatar.g.rotation.y = P.yaw;
}

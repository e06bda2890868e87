import { Color } from 'three';
import { pick } from '../../../../common/random';
import { sfx } from '../../../core/sfx';
import { emitSparkle } from '../../../drawing/sparkles';
import { CB_TRAILS } from '../kinds';
import type { Car, Match } from '../state';
import { modelOf } from './cars';

const FAST_BALL = 12;
const BALL_TRAILS = ['#7FD0FF', '#FFB070'] as const;
/** Seconds between two sounds of the child's boost. */
const WHOOSH = 0.22;

let untilWhoosh = 0;

/** Flames, trails and the tail of a fast ball. */
export function cbEffects(match: Match, dt: number): void {
  const { ball, cars } = match;
  if (Math.hypot(ball.vx, ball.vy, ball.vz) > FAST_BALL && match.ph !== 'lobby' && Math.random() < 30 * dt) {
    const team = cars[ball.last]?.team;
    emitSparkle(ball.x, ball.y, ball.z, team === undefined ? '#FFFFFF' : BALL_TRAILS[team], 0.4, 0.5, 0, 0);
  }
  untilWhoosh -= dt;
  for (const car of cars) burn(match, car, dt);
}

function burn(match: Match, car: Car, dt: number): void {
  const flame = modelOf(car)?.flame;
  if (!flame) return;
  flame.visible = match.ph === 'play' && car.inp.boost && car.boost > 0;
  if (!flame.visible) return;
  flame.scale.y = 0.8 + 0.6 * Math.random();
  if (Math.random() < 40 * dt) {
    const x = car.x - 2.2 * Math.sin(car.yaw);
    const z = car.z - 2.2 * Math.cos(car.yaw);
    emitSparkle(x, car.y - 0.1, z, trailColor(match, car), 0.5, 0.7, 0, 0);
  }
  if (!car.human || untilWhoosh > 0) return;
  sfx('whoosh', 0.35);
  untilWhoosh = WHOOSH;
}

function trailColor({ cfg }: Match, { human, trail, team }: Car): string | Color {
  const { colors } = CB_TRAILS[human ? cfg.trail : (trail ?? (team === 0 ? 'ice' : 'fire'))];
  return colors.length > 0 ? pick<string>(colors) : new Color().setHSL(Math.random(), 0.9, 0.6);
}

import { clamp } from '../../../common/numbers';
import { turnTowards } from '../../core/heading';
import { orbitYaw, setCam } from '../../core/orbit';
import { P } from '../../core/player';
import { CB, ownCarOf } from './cb';
import { STEP } from './match';
import { shownAt, shownBall } from './state';

/** The angle of the slow turn around the car in the garage. */
let spin = 0;

/** The world's camera follows its hero, who goes where the car is. */
export function cbCamera(dt: number): void {
  const car = ownCarOf(CB);
  if (!car) return;
  const share = CB.rest / STEP;
  const { x, y, z, yaw } = shownAt(car, share);
  P.pos.set(x, y, z);
  P.yaw = yaw;
  if (CB.ph === 'lobby') {
    spin += 0.5 * dt;
    // An upright picture is narrow.
    return setCam(spin, 0.22, innerHeight > innerWidth ? 12 : 8.2);
  }
  const ball = shownBall(CB.ball, share);
  const { ballcam } = CB.cfg;
  const watches = ballcam && Math.hypot(ball.x - x, ball.z - z) > 3;
  const behind = watches ? Math.atan2(x - ball.x, z - ball.z) : yaw + Math.PI;
  const pitch = ballcam ? clamp(0.3 + 0.03 * (ball.y - y), 0.22, 0.62) : 0.34;
  setCam(turnTowards(orbitYaw, behind, (ballcam ? 5 : 3) * dt), pitch, 11.5);
}

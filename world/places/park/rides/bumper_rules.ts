import { clamp } from '../../../../common/numbers';

export interface Car {
  x: number;
  z: number;
  /** It moves along (sin yaw, cos yaw). */
  yaw: number;
  speed: number;
}

export const FLOOR = { x0: 8, x1: 30, z0: 54, z1: 72 } as const;
/** How near to a wall the middle of a car comes. */
const GAP = 1.2;
/** Middles closer than this touch. */
const TOUCH = 2.1;
const TURN = 0.8;

/** Friends start in a row along the wall, as near as their cars may be. */
export const ownStart = (rider = 0): Car => ({ x: 11.2 + (TOUCH + 0.2) * rider, z: 57.2, yaw: 0, speed: 0 });

/** `steer` to the right and `brake` are between -1 and 1. */
export function steerCar(car: Car, steer: number, brake: number, dt: number): void {
  car.yaw -= steer * dt * 2.4;
  car.speed += (-7 * brake - 1.5 * car.speed) * dt;
}

export function wander(bot: Car, dt: number, random = Math.random): void {
  if (random() < 0.6 * dt) bot.yaw += 2 * random() - 1;
}

/** Drives all on and bounces them off the walls; only the child's own car loses speed there. */
export function driveCars(cars: readonly Car[], own: Car | null, dt: number): void {
  for (const car of cars) {
    car.x += Math.sin(car.yaw) * car.speed * dt;
    car.z += Math.cos(car.yaw) * car.speed * dt;
    const x = clamp(car.x, FLOOR.x0 + GAP, FLOOR.x1 - GAP);
    const z = clamp(car.z, FLOOR.z0 + GAP, FLOOR.z1 - GAP);
    if (x !== car.x) bounce(car, -car.yaw, car === own);
    if (z !== car.z) bounce(car, Math.PI - car.yaw, car === own);
    car.x = x;
    car.z = z;
  }
}

function bounce(car: Car, yaw: number, isOwn: boolean): void {
  car.yaw = yaw;
  if (isOwn) car.speed *= 0.5;
}

/** Pushes cars apart that touch, and tells which have. */
export function bumpCars(cars: readonly Car[]): [Car, Car][] {
  const bumps: [Car, Car][] = [];
  for (const [i, a] of cars.entries())
    for (const b of cars.slice(i + 1)) {
      const [dx, dz] = [b.x - a.x, b.z - a.z];
      const away = Math.hypot(dx, dz);
      if (away >= TOUCH || away <= 0.01) continue;
      const push = (TOUCH - away) / 2 / away;
      a.x -= dx * push;
      a.z -= dz * push;
      b.x += dx * push;
      b.z += dz * push;
      a.yaw += TURN;
      b.yaw -= TURN;
      bumps.push([a, b]);
    }
  return bumps;
}

import { solid, topBlockAt } from '../../core/blocks';
import { SIDE } from './layout';

/** Nothing that a bot could stand on is higher. */
const HIGHEST = 14;
/** A bot looks so far ahead before a step. */
const PROBE = 0.9;
/** How far it turns from the way it wants, in the order in which it tries. Radians. */
const TURNS = [0, 0.5, -0.5, 1, -1, 1.6, -1.6, 2.3, -2.3] as const;

export interface Walker {
  x: number;
  y: number;
  z: number;
  yaw: number;
}

/** The highest block there, -1 where there is none. */
function chaseGroundY(x: number, z: number, from = HIGHEST): number {
  return topBlockAt(Math.round(x), Math.round(z), from, 0)?.y ?? -1;
}

/** Up by one block at most, and with room for the head. */
function isWalkable(ground: number, x: number, z: number, from: number): boolean {
  if (Math.min(x, z) < 2 || Math.max(x, z) > SIDE - 3) return false;
  const there = chaseGroundY(x, z, from);
  if (there < 0 || there > ground + 1) return false;
  const [cellX, cellZ] = [Math.round(x), Math.round(z)];
  return !solid.hasAt(cellX, there + 1, cellZ) && !solid.hasAt(cellX, there + 2, cellZ);
}

/** One step that way, or as near to it as obstacles let; false when it cannot move at all. */
export function chaseBotStep(bot: Walker, dx: number, dz: number, speed: number, dt: number): boolean {
  const wanted = Math.atan2(dx, dz);
  const ground = Math.round(bot.y - 0.5);
  // Whoever stands under a roof must not find itself on top of it.
  const from = chaseGroundY(bot.x, bot.z) > ground ? ground + 2 : HIGHEST;
  for (const turn of TURNS) {
    const yaw = wanted + turn;
    const [sin, cos] = [Math.sin(yaw), Math.cos(yaw)];
    const x = bot.x + sin * speed * dt;
    const z = bot.z + cos * speed * dt;
    if (!isWalkable(ground, x, z, from)) continue;
    if (!isWalkable(ground, bot.x + sin * PROBE, bot.z + cos * PROBE, from)) continue;
    Object.assign(bot, { x, z, yaw, y: chaseGroundY(x, z, from) + 0.5 });
    return true;
  }
  return false;
}

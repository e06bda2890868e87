import { round2 } from '../../../common/numbers';
import { turnBetween } from '../../core/heading';
import type { Point } from '../../core/world_record';
import { flat, ltBlocked } from './layout';
import { type Fighter, type GunKind, LT_STUN_SECS, type Match } from './state';

/** Seconds after a shot, and how far aside of the shooter's facing a target may stand. */
const GUNS: Readonly<Record<GunKind, { pause: number; cone: number }>> = {
  rifle: { pause: 0.3, cone: 0.5 },
  pistol: { pause: 0.55, cone: 0.8 },
};
const FAST_FIRE = 0.55;
const FARTHEST = 38;
/** Nearer than this even the invisible are found. */
const FOUND = 6;
const BEAM = 30;
const MISS = 3;
const CHEST = 1.3;

export const chest = ({ pos: { x, y, z } }: Fighter): Point => ({ x, y: y + CHEST, z });

export const isHidden = (from: Fighter, { inv, pos }: Fighter): boolean =>
  inv > 0 && flat(from.pos, pos) > FOUND;

/** The opponent that stands nearest to where the shooter faces. */
export function ltAutoAim(m: Match, from: Fighter, yaw = from.yaw): Fighter | null {
  let limit = GUNS[from.wt].cone;
  let best: Fighter | null = null;
  for (const each of m.fs) {
    if (each.team === from.team || each.stun > 0) continue;
    if (flat(from.pos, each.pos) > FARTHEST || isHidden(from, each)) continue;
    const way = Math.atan2(each.pos.x - from.pos.x, each.pos.z - from.pos.z);
    const angle = Math.abs(turnBetween(yaw, way));
    if (angle >= limit || ltBlocked(from.pos, each.pos)) continue;
    limit = angle;
    best = each;
  }
  return best;
}

export const mayFire = ({ ph }: Match, { stun, cd }: Fighter): boolean =>
  ph === 'play' && stun <= 0 && cd <= 0;

/** Begins the pause after a shot; false when there can be none now. */
export function pullTrigger(m: Match, by: Fighter): boolean {
  if (!mayFire(m, by)) return false;
  by.cd = GUNS[by.wt].pause * (by.fast > 0 ? FAST_FIRE : 1);
  return true;
}

/** Where a shot without a target ends. */
export function ahead(by: Fighter): Point {
  const { x, y, z } = chest(by);
  return { x: x + BEAM * Math.sin(by.yaw), y, z: z + BEAM * Math.cos(by.yaw) };
}

export function tellBeam(m: Match, by: Fighter, to: Point): void {
  const [x, y, z, toX, toY, toZ] = [chest(by), to].flatMap(at => [at.x, at.y, at.z].map(round2));
  m.tell(['b', m.fs.indexOf(by), x!, y!, z!, toX!, toY!, toZ!]);
}

/** One shot, at the fighter of that number; without a number the gun finds its target. */
export function ltFire(m: Match, by: Fighter, index?: number): void {
  if (!pullTrigger(m, by)) return;
  const target = index === undefined ? ltAutoAim(m, by) : (m.fs[index] ?? null);
  if (!target) return tellBeam(m, by, ahead(by));
  const end = chest(target);
  if (!by.ai || m.chance() < by.acc) {
    tellBeam(m, by, end);
    ltHit(m, by, target);
  } else {
    end.x += (m.chance() - 0.5) * MISS;
    end.z += (m.chance() - 0.5) * MISS;
    tellBeam(m, by, end);
  }
}

export function ltHit(m: Match, by: Fighter, who: Fighter): void {
  const index = m.fs.indexOf(who);
  if (who.shield > 0) {
    who.shield = 0;
    return m.tell(['sh', index]);
  }
  who.stun = LT_STUN_SECS;
  by.hits++;
  ltDropCrystal(m, who);
  if (m.mode === 'team') m.score[by.team]++;
  m.tell(['h', index, m.fs.indexOf(by)]);
}

const NOT_BACK = 1.5;

function ltDropCrystal({ cr }: Match, who: Fighter): void {
  if (cr?.holder !== who) return;
  Object.assign(cr, { holder: null, x: who.pos.x, z: who.pos.z, by: who, free: NOT_BACK });
}

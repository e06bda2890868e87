import { showMsg } from '../core/hud';
import { type Beast, place } from '../core/place';
import { P } from '../core/player';

/** The cosine of the half angle within which a tool frightens. */
const CONE = 0.82;
const HIT_WIDTH = 0.9;

function scareBeast(beast: Beast, damage: number): void {
  const { icon, name, hp } = beast;
  const left = hp - damage;
  place.campfire?.scare(beast, damage);
  showMsg(left > 0 ? `${icon} ${name} рычит — ещё ${left}!` : `${icon} ${name} убегает!`, 1.6);
}

/** The beasts within a distance, the nearest first. */
function beastsWithin(range: number): { beast: Beast; dx: number; dz: number; distance: number }[] {
  return (place.campfire?.beasts() ?? [])
    .map(beast => {
      const dx = beast.x - P.pos.x;
      const dz = beast.z - P.pos.z;
      return { beast, dx, dz, distance: Math.hypot(dx, dz) };
    })
    .filter(({ distance }) => distance < range)
    .sort((a, b) => a.distance - b.distance);
}

/** Scares those ahead, at most so many. Returns how many. */
export function coneScare(dx: number, dz: number, range: number, most: number, damage: number): number {
  const ahead = beastsWithin(range)
    .filter(beast => beast.dx * dx + beast.dz * dz > CONE * beast.distance)
    .slice(0, most);
  for (const { beast } of ahead) scareBeast(beast, damage);
  return ahead.length;
}

export function radiusScare(range: number, damage: number): number {
  const around = beastsWithin(range);
  for (const { beast } of around) scareBeast(beast, damage);
  return around.length;
}

/** A projectile there scares the beast that it hits. */
export function hitBeast({ x, y, z }: { x: number; y: number; z: number }): boolean {
  const { campfire } = place;
  if (!campfire || y >= campfire.y + 2.2) return false;
  const hit = campfire
    .beasts()
    .find(beast => Math.abs(beast.x - x) < HIT_WIDTH && Math.abs(beast.z - z) < HIT_WIDTH);
  if (hit) scareBeast(hit, 1);
  return hit !== undefined;
}

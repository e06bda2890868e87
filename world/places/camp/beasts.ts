import { FIRE, fromFire, sectorOf } from './layout';
import { type CampState, levelOf, PREDATORS, type PredatorKind, type Wolf } from './state';

type Chance = () => number;
type Spot = { readonly x: number; readonly z: number };

const MOST = 14;
const MOST_BEARS = 5;
/** Within it a beast is at the fire. */
const BITES = 2.6;
const FEARS_TORCH = 3.4;

/** The fence stands between these distances from the fire; jackals run along its outer side. */
const FENCE = { from: 9.2, to: 10.4, outside: 10.45 } as const;
const STAKES = { from: 12.3, to: 13.8 } as const;
/** A part of the fence that is whole bears a bear for 3 / 0.45 seconds. */
const BREAKS = 0.45;

export function spawnWolves(state: CampState, chance: Chance): void {
  const level = levelOf(state);
  const count = Math.min(MOST, 2 + level + Math.max(1, Object.keys(state.score).length));
  const bears = Math.min(MOST_BEARS, Math.floor(level / 2));
  for (let i = 0; i < count; i++) {
    const k: PredatorKind = i < bears ? 'bear' : 'jackal';
    const angle = 2 * Math.PI * chance();
    const away = 25 + 5 * chance();
    state.wolves.push({
      id: state.seq++,
      k,
      hp: PREDATORS[k].hp,
      hit: 0,
      fear: 0,
      dir: 0,
      x: FIRE.x + away * Math.cos(angle),
      z: FIRE.z + away * Math.sin(angle),
      d: 0.2 + (k === 'bear' ? 6 : 1.5) * chance(),
    });
  }
}

export function moveWolves(state: CampState, dt: number, torches: readonly Spot[], chance: Chance): void {
  for (const wolf of [...state.wolves].reverse()) {
    if (wolf.d > 0) wolf.d -= dt;
    else moveWolf(state, wolf, dt, torches, chance);
  }
}

function moveWolf(state: CampState, wolf: Wolf, dt: number, torches: readonly Spot[], chance: Chance): void {
  const { sp, spN, dmg, n } = PREDATORS[wolf.k];
  const speed = sp + spN * levelOf(state);
  const torch = torches.find(({ x, z }) => Math.hypot(wolf.x - x, wolf.z - z) < FEARS_TORCH);
  wolf.fear = torch ? 1 : 0;
  if (torch) return walk(wolf, torch, -1.3 * speed * dt);
  const left = passDefences(state, wolf, speed, dt, chance);
  if (left === null) return;
  if (fromFire(wolf.x, wolf.z) >= BITES) return walk(wolf, FIRE, left * dt);
  state.fire -= dmg;
  state.log = `${n} добрался до костра! −${dmg}%`;
  state.wolves.splice(state.wolves.indexOf(wolf), 1);
}

/** Towards a spot, or away from it when the way is negative. */
function walk(wolf: Wolf, { x, z }: Spot, way: number): void {
  const distance = Math.hypot(x - wolf.x, z - wolf.z) || 1;
  wolf.x += ((x - wolf.x) / distance) * way;
  wolf.z += ((z - wolf.z) / distance) * way;
}

/** The speed that stakes and fence leave to a beast on its way to the fire; null when it is kept busy. */
function passDefences(
  state: CampState,
  wolf: Wolf,
  speed: number,
  dt: number,
  chance: Chance,
): number | null {
  const { fence, stakes } = state.build;
  const sector = sectorOf(wolf.x, wolf.z);
  const distance = fromFire(wolf.x, wolf.z);
  if (stakes[sector] && distance > STAKES.from && distance < STAKES.to) return 0.45 * speed;
  const strength = fence[sector]!;
  if (strength <= 0 || distance <= FENCE.from || distance >= FENCE.to) return speed;
  if (wolf.k === 'bear') {
    fence[sector] = Math.max(0, strength - BREAKS * dt);
    if (fence[sector] === 0) state.log = 'Медведь сломал забор! Почини его в столярном пункте.';
    return null;
  }
  wolf.dir ||= chance() < 0.5 ? 1 : -1;
  const angle = Math.atan2(wolf.z - FIRE.z, wolf.x - FIRE.x) + (wolf.dir * speed * dt) / FENCE.to;
  wolf.x = FIRE.x + FENCE.outside * Math.cos(angle);
  wolf.z = FIRE.z + FENCE.outside * Math.sin(angle);
  return null;
}

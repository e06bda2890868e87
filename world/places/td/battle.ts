import { decimal, listOf, mapOf, oneOf, type Read, recordOf, whole } from '../../../common/readers';
import { ENEMY_IDS, type EnemyId, TD_ENEMIES } from './enemies';
import { ROAD_LENGTH, SPOTS, type Spot, tdPathPoint } from './layout';
import { TD_TOWERS, TOWER_IDS } from './towers';

/** More than a wave and all that bursts out of it. */
const MOST_ENEMIES = 150;
/** Only the last shots are told: whoever misses some news sees no more than these. */
const MOST_SHOTS = 16;

/** The second level of a tower hits harder and farther. */
const STRONGER = 1.6;
const FARTHER = 1.5;

const readEnemy = recordOf({
  id: whole(1),
  k: oneOf(ENEMY_IDS),
  /** How far along the road. */
  d: decimal(0),
  hp: decimal(),
  /** What it had at first. */
  mx: decimal(0.1),
  /** Seconds for which it is slow. */
  slow: decimal(0),
});
export type Enemy = Read<typeof readEnemy>;

const readTower = recordOf({
  k: oneOf(TOWER_IDS),
  lvl: oneOf([1, 2]),
  /** Seconds to its next shot. */
  cd: decimal(),
  /** Coins spent on it. */
  paid: whole(0),
});
export type Tower = Read<typeof readTower>;

export const padNumber = oneOf(SPOTS.map((_, i) => i));

const readShot = recordOf({
  n: whole(1),
  /** The pad it comes from. */
  s: padNumber,
  /** How far along the road those it hits are, and how high they fly: the first is the one aimed at. */
  to: listOf(decimal(0), MOST_ENEMIES),
  fl: listOf(decimal(0, 10), MOST_ENEMIES),
  k: oneOf(TOWER_IDS),
});
export type Shot = Read<typeof readShot>;

export const readEnemies = listOf(readEnemy, MOST_ENEMIES);
export const readTowers = mapOf(oneOf(SPOTS.map((_, i) => String(i))), readTower);
export const readShots = listOf(readShot, MOST_SHOTS);

export interface Battle {
  en: Enemy[];
  /** Pad number to tower. */
  tw: Record<string, Tower>;
  fx: Shot[];
  /** The number of the last shot. */
  fn: number;
  /** The number of the next enemy. */
  seq: number;
}

export function addEnemy(battle: Battle, k: EnemyId, hp: number, d = 0): void {
  battle.en.push({ id: battle.seq++, k, d, hp, mx: hp, slow: 0 });
}

/** Returns those who have come to the castle. */
export function walk(battle: Battle, dt: number, speed: number): Enemy[] {
  for (const enemy of battle.en) {
    enemy.slow = Math.max(0, enemy.slow - dt);
    const pace = TD_ENEMIES[enemy.k].sp * speed * (enemy.slow > 0 ? 0.5 : 1);
    enemy.d += pace * dt;
  }
  const arrived = battle.en.filter(({ d }) => d >= ROAD_LENGTH);
  if (arrived.length > 0) battle.en = battle.en.filter(({ d }) => d < ROAD_LENGTH);
  return arrived;
}

/** An enemy and where it is now. */
interface Mark extends Spot {
  enemy: Enemy;
  fly: number;
}

const isWithin = (a: Spot, b: Spot, reach: number) => Math.hypot(a.x - b.x, a.z - b.z) <= reach;

/** Every tower that is ready fires. Whom an earlier one has just beaten is still aimed at. */
export function fire(battle: Battle, dt: number): void {
  const marks = battle.en
    .map((enemy): Mark => ({ enemy, fly: TD_ENEMIES[enemy.k].fly ?? 0, ...tdPathPoint(enemy.d) }))
    .sort((a, b) => b.enemy.d - a.enemy.d);
  for (const [pad, spot] of SPOTS.entries()) {
    const tower = battle.tw[pad];
    if (!tower) continue;
    tower.cd -= dt;
    if (tower.cd > 0) continue;
    const hits = aim(tower, spot, marks);
    if (hits.length === 0) continue;
    tower.cd = TD_TOWERS[tower.k].rate;
    for (const { enemy } of hits) hit(tower, enemy);
    battle.fx.push({
      n: ++battle.fn,
      s: pad,
      to: hits.map(({ enemy }) => enemy.d),
      fl: hits.map(({ fly }) => fly),
      k: tower.k,
    });
    if (battle.fx.length > MOST_SHOTS) battle.fx.shift();
  }
}

function aim({ k, lvl }: Tower, spot: Spot, marks: readonly Mark[]): Mark[] {
  const { range, only, chain = 1, splash = 0 } = TD_TOWERS[k];
  const reach = range + (lvl === 2 ? FARTHER : 0);
  const hits: Mark[] = [];
  for (const mark of marks) {
    if (only && (only === 'air') !== mark.fly > 0) continue;
    if (isWithin(mark, spot, reach)) hits.push(mark);
    if (hits.length === chain) break;
  }
  const [first] = hits;
  if (!first || !splash) return hits;
  const isBeside = (mark: Mark) =>
    mark !== first && !mark.fly && Math.hypot(mark.x - first.x, mark.z - first.z) < splash;
  return [first, ...marks.filter(isBeside)];
}

function hit({ k, lvl }: Tower, enemy: Enemy): void {
  const { dmg, slow } = TD_TOWERS[k];
  const armor = k === 'zap' ? 0 : (TD_ENEMIES[enemy.k].armor ?? 0);
  enemy.hp -= dmg * (lvl === 2 ? STRONGER : 1) * (1 - armor);
  if (slow) enemy.slow = slow;
}

/** Takes the beaten off the road and lets bubbles burst into little ones. Returns the coins for them. */
export function bury(battle: Battle, littleHp: number): number {
  const beaten = battle.en.filter(({ hp }) => hp <= 0);
  if (beaten.length === 0) return 0;
  battle.en = battle.en.filter(({ hp }) => hp > 0);
  let coins = 0;
  for (const { k, d } of beaten) {
    const { coin, split = 0 } = TD_ENEMIES[k];
    coins += coin;
    for (let i = 0; i < split; i++) addEnemy(battle, 'mini', littleHp, Math.max(0, d - 0.5 * i));
  }
  return coins;
}

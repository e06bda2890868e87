import type { EnemyId } from './enemies';

interface Level {
  name: string;
  icon: string;
  waves: number;
  /** Of the castle. */
  hp: number;
  coins: number;
  /** How many times more the enemies of its waves stand. */
  hpMul: number;
  /** How many times faster they come and walk. */
  sp: number;
  /** More enemies in each wave. */
  extra: number;
  medals: number;
}

export const TD_LEVELS: readonly Level[] = [
  { name: 'лёгкий', icon: '🟢', waves: 10, hp: 20, coins: 60, hpMul: 1.3, sp: 1, extra: 1, medals: 10 },
  { name: 'средний', icon: '🟡', waves: 15, hp: 15, coins: 55, hpMul: 1.7, sp: 1.1, extra: 2, medals: 13 },
  { name: 'сложный', icon: '🔴', waves: 20, hp: 12, coins: 55, hpMul: 2.1, sp: 1.15, extra: 3, medals: 15 },
];

export const levelOf = (lvl: number): Level => TD_LEVELS[lvl - 1] ?? TD_LEVELS[0]!;

/** Who comes from which level and wave on: one in `every`, beginning with the one of that place. The last rule wins. */
const RULES: readonly { lvl: number; from: number; every: number; at: number; kind: EnemyId }[] = [
  { lvl: 1, from: 2, every: 3, at: 1, kind: 'fast' },
  { lvl: 1, from: 3, every: 4, at: 3, kind: 'tank' },
  { lvl: 2, from: 3, every: 6, at: 5, kind: 'split' },
  { lvl: 2, from: 5, every: 5, at: 2, kind: 'shield' },
  { lvl: 3, from: 2, every: 4, at: 0, kind: 'bat' },
  { lvl: 3, from: 6, every: 7, at: 3, kind: 'jelly' },
  { lvl: 3, from: 9, every: 8, at: 6, kind: 'drake' },
];

/** The enemies of a wave, counted from 1, in the order in which they come. */
export function tdWave(wave: number, lvl: number): EnemyId[] {
  const rules = RULES.filter(rule => lvl >= rule.lvl && wave >= rule.from);
  const queue = Array.from(
    { length: 5 + 2 * wave + levelOf(lvl).extra },
    (_, i): EnemyId => rules.findLast(({ every, at }) => i % every === at)?.kind ?? 'slime',
  );
  if (wave % 5 === 0) queue.push(lvl >= 3 && wave % 10 === 0 ? 'skyboss' : 'boss');
  if (lvl === 3 && wave === 20) queue.push('boss');
  return queue;
}

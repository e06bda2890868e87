import { COLORS, type ColorLevel, type TaskKind } from './levels';

/** What a round asks for. */
export interface Task {
  kind: TaskKind;
  text: string;
  /** For a sum: the number of each colour. */
  nums: number[] | null;
  /** Seconds that it is shown. */
  tt: number;
}

/** Each round is so much shorter than the last, in seconds; a sum needs longer. */
const HASTE = 0.25;
const SUM_TIME = 2;
const NUMBERS = { from: 4, count: 15 };

export function makeTask(level: ColorLevel, round: number, target: number, chance: () => number): Task {
  const kind = level.kinds[(round - 1) % level.kinds.length]!;
  const tt = Math.max(level.min, level.time - HASTE * round);
  const { ru, en } = COLORS[target]!;
  if (kind === 'ru') return { kind, tt, nums: null, text: `Встань на ${ru.toUpperCase()}!` };
  if (kind === 'eng') return { kind, tt, nums: null, text: `Stand on ${en}!` };
  const nums = drawNumbers(level.cols, chance);
  const sum = nums[target]!;
  const first = 1 + Math.floor(chance() * (sum - 2));
  return { kind, tt: tt + SUM_TIME, nums, text: `Где ответ: ${first} + ${sum - first} ?` };
}

function drawNumbers(count: number, chance: () => number): number[] {
  const numbers = new Set<number>();
  while (numbers.size < count) numbers.add(NUMBERS.from + Math.floor(chance() * NUMBERS.count));
  return [...numbers];
}

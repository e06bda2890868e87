import { rnd, shuffle } from '../../common/random';

type Chance = () => number;

/** The text of a sum and its answer. */
export interface Sum {
  q: string;
  a: number;
}

const plus = (a: number, b: number): Sum => ({ q: `${a} + ${b}`, a: a + b });
const minus = (a: number, b: number): Sum => ({ q: `${a} − ${b}`, a: a - b });
const times = (a: number, b: number): Sum => ({ q: `${a} × ${b}`, a: a * b });

/** A sum for a level in mathematics, 1 to 12. */
export function arcQuestion(level: number, random: Chance = Math.random): Sum {
  const whole = (from: number, to: number) => rnd(from, to, random);
  const kind = random();
  if (level <= 2) {
    const a = whole(1, 10);
    const b = whole(1, 9);
    return kind < 0.6 ? plus(a, b) : minus(a + b, b);
  }
  if (level <= 4) {
    if (kind < 0.4) return plus(whole(10, 60), whole(5, 39));
    if (kind >= 0.7) return times(whole(2, 9), whole(2, 9));
    const a = whole(30, 99);
    return minus(a, whole(5, a - 1));
  }
  if (kind < 0.5) return times(whole(3, 12), whole(3, 12));
  if (kind >= 0.8) return plus(whole(50, 500), whole(20, 300));
  const a = whole(2, 12);
  const b = whole(2, 12);
  return { q: `${a * b} : ${a}`, a: b };
}

/** So many different wrong answers close to the right one, which is 1 or more. */
export function nearNumbers(answer: number, count: number, random: Chance = Math.random): number[] {
  const reach = Math.max(1, Math.round(0.3 * answer) + 2);
  const found = new Set([answer]);
  while (found.size <= count) {
    const candidate = answer + rnd(-reach, reach, random);
    if (candidate >= 0) found.add(candidate);
  }
  return [...found].slice(1);
}

/** The answer among wrong ones, in any order. */
export const amongOthers = (answer: number, others: number, random: Chance): number[] =>
  shuffle([answer, ...nearNumbers(answer, others, random)], random);

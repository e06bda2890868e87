/*
 * Draws arithmetic exercises by level and supplies the words that go with them. `ex` picks one of
 * the level's makers in `KINDS`; a maker draws its numbers from ranges that keep the result whole
 * and positive, and repeats the draw through `drawUntil` where carrying or borrowing matters. The
 * finished exercise then goes to `exStr`, `exSay` and `exHint`, which read its sign and its text
 * `s` and compute nothing anew.
 */
import type { Exercise, Sign } from '../../../common/question';
import { pick, rnd } from '../../../common/random';

/** The help for each exercise level. */
const MHINT: Record<number, string> = {
  1: 'Посчитай на пальчиках.',
  2: 'Посчитай на пальчиках или нарисуй палочки.',
  3: 'Сложи отдельно десятки и отдельно единицы.',
  4: 'Дополни до круглого числа. Например: 38 + 25 = 38 + 2 + 23.',
  5: 'Складывай по разрядам: сотни, десятки, единицы. Для умножения и деления вспомни таблицу.',
  6: 'Умножай по частям: 34 × 6 = 30 × 6 + 4 × 6.',
  7: 'Сначала действие в скобках, потом умножение и деление, потом сложение и вычитание.',
};

/** The help for signs that the level's own help would mislead. */
const OTHER_SIGN: Record<number, Partial<Record<Sign, string>>> = {
  3: { '−': 'Вычти отдельно десятки и отдельно единицы.' },
  4: { '−': 'Сначала вычти до круглого числа, потом остальное. Например: 52 − 17 = 52 − 2 − 15.' },
  5: { '−': 'Вычитай по разрядам: сотни, десятки, единицы.' },
  6: {
    '+': 'Складывай по разрядам, начиная с единиц.',
    '−': 'Вычитай по разрядам, начиная с единиц.',
    ':': 'Дели по частям: 204 : 6 = 180 : 6 + 24 : 6.',
  },
};

/** The help for an exercise of the level. */
export function exHint(level: number, { op }: Exercise): string {
  // A text for the sign wins over the one for the level: at level 6 `×` has no entry of its own
  // and gets the general text. Unlike `ex`, this has no fallback, so the level must be 1 to 7;
  // `exQ` and `colorQ` cap it before they call.
  return OTHER_SIGN[level]?.[op] ?? MHINT[level]!;
}

/** Draws again until the numbers fit, `limit` draws at most; the last draw stands. */
export function drawUntil<T>(draw: () => T, fits: (drawn: T) => boolean, limit = 200): T {
  // This draw counts as the first, so the loop adds at most `limit - 1` more. A caller that needs
  // a fitting value for certain must choose ranges in which fits are common.
  let drawn = draw();
  for (let draws = 1; draws < limit && !fits(drawn); draws++) drawn = draw();
  return drawn;
}

/**
 * The first and second operand, in the order in which they are shown.
 */
type Pair = [a: number, b: number];

function exercise(op: Sign, [a, b]: Pair): Exercise {
  // All four results are computed and the sign selects one. The quotient is whole only if the pair
  // was built that way, as `quotient` does.
  const r = { '+': a + b, '−': a - b, '×': a * b, ':': a / b }[op];
  return { a, b, op, r, s: null };
}

function plus(aFrom: number, aTo: number, bFrom: number, sumTo: number): Pair {
  // The second number gets what the first leaves of `sumTo`: with `plus(12, 85, 5, 99)` and a
  // first number of 85 it lies between 5 and 14. The ranges must leave room for `bFrom` even at
  // `aTo`.
  const a = rnd(aFrom, aTo);
  return [a, rnd(bFrom, sumTo - a)];
}

/** The difference is at least `least`. */
function minus(aFrom: number, aTo: number, bFrom: number, least: number): Pair {
  const a = rnd(aFrom, aTo);
  return [a, rnd(bFrom, a - least)];
}

/** A dividend and its divisor of one digit. */
function quotient(from: number, to: number): Pair {
  const divisor = rnd(2, 9);
  // Multiplying first keeps the division exact: divisor 6 and a drawn 34 give 204 : 6.
  return [divisor * rnd(from, to), divisor];
}

/**
 * Looks at the units alone: 38 + 25 carries because 8 + 5 is 13.
 */
const carries = ([a, b]: Pair) => (a % 10) + (b % 10) >= 10;
/**
 * 52 − 17 borrows because 2 is less than 7.
 */
const borrows = ([a, b]: Pair) => a % 10 < b % 10;
const noCarry = (pair: Pair) => !carries(pair);
const noBorrow = (pair: Pair) => !borrows(pair);

/** Exercises of numbers that are drawn until they fit. */
const fitting = (op: Sign, draw: () => Pair, fits: (pair: Pair) => boolean) => () =>
  exercise(op, drawUntil(draw, fits));

const KINDS: Record<number, (() => Exercise)[]> = {
  1: [() => exercise('+', plus(1, 8, 1, 10)), () => exercise('−', minus(3, 10, 1, 1))],
  2: [
    () => exercise('+', [rnd(2, 9), rnd(2, 9)]),
    () => {
      // The difference is drawn and added to `b`, so the result lies between 1 and 9.
      const b = rnd(2, 9);
      return exercise('−', [rnd(1, 9) + b, b]);
    },
  ],
  3: [fitting('+', () => plus(10, 88, 1, 99), noCarry), fitting('−', () => minus(20, 99, 1, 1), noBorrow)],
  4: [fitting('+', () => plus(12, 85, 5, 99), carries), fitting('−', () => minus(21, 99, 3, 3), borrows)],
  5: [
    () => exercise('+', plus(120, 780, 20, 999)),
    () => exercise('−', minus(200, 999, 20, 10)),
    () => exercise('×', [rnd(2, 9), rnd(2, 9)]),
    () => exercise(':', quotient(2, 9)),
  ],
  6: [
    () => exercise('×', [rnd(12, 99), rnd(2, 9)]),
    () => exercise(':', quotient(12, 99)),
    () => exercise('+', plus(1200, 8800, 150, 9999)),
    () => exercise('−', minus(2000, 9999, 150, 100)),
  ],
  7: [
    () => exercise('×', [rnd(11, 39), rnd(11, 29)]),
    () => {
      // `a`, `b` and `op` cannot hold the third number, so `s` carries the full text and `r` the
      // full result. Computing from the pair alone would be wrong: 5 + 2 × 3 has `a` 5 and `b` 2,
      // but `r` 11.
      const [x, y, z] = [rnd(2, 40), rnd(2, 9), rnd(2, 9)];
      return { a: x, b: y, op: '+', r: x + y * z, s: `${x} + ${y} × ${z}` };
    },
    () => {
      const [x, y, z] = [rnd(2, 9), rnd(2, 9), rnd(1, 9)];
      return { a: x, b: y, op: '×', r: (x + z) * y, s: `(${x} + ${z}) × ${y}` };
    },
  ],
};

/** One arithmetic exercise; the result is whole and at least 1. */
export function ex(level: number): Exercise {
  // A level without a row draws from level 7.
  return pick(KINDS[level] ?? KINDS[7])();
}

export function exStr({ a, b, op, s }: Exercise): string {
  return s ?? `${a} ${op} ${b}`;
}

/** The exercise in words that a voice can read. */
export function exSay(exercise: Exercise): string {
  return exStr(exercise)
    .replaceAll('+', ' плюс ')
    .replaceAll('−', ' минус ')
    .replaceAll('×', ' умножить на ')
    .replaceAll(':', ' разделить на ')
    .replace(/[()]/g, ' ');
}

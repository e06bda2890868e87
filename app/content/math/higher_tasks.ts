/*
 * Makes the tasks for the higher levels, one maker per type in `HM`. Calling a maker draws numbers
 * and returns a finished task: typed ones carry the result in `r`, the others carry the options in
 * `opts` and the right one, spelled the same, in `a`. For equations the solution is drawn first
 * and the given numbers are computed from it, so that the result comes out whole. `pow`, `deriv`
 * and `vol` first pick one of several variants from a list.
 */
import { pl } from '../../../common/plural';
import { pick, rnd, shuffle } from '../../../common/random';
import { drawUntil } from './exercises';

/** `r` is typed on the keypad, `a` is picked from `opts`; `k` is the end of the question's key. */
export type HmTask = { t: string; big?: string; text?: string; h: string; k: string } & (
  | { r: number }
  | { opts: string[]; a: string }
);

/**
 * Swaps each digit for the character at its position in `signs`, so the ten characters must stand
 * in order from 0 to 9. Numbers of several digits work too: `sub(12)` gives `₁₂`.
 */
const digits = (signs: string) => (n: number) => String(n).replace(/\d/g, digit => signs[Number(digit)]);
const sub = digits('₀₁₂₃₄₅₆₇₈₉');
const sup = digits('⁰¹²³⁴⁵⁶⁷⁸⁹');

function gcd(a: number, b: number): number {
  // Euclid's method: 12 and 8 lead to 8 and 4, then to 4 and 0, and the result is 4.
  return b === 0 ? a : gcd(b, a % b);
}

/**
 * Writes the typographic minus that the task texts use. Options and answer must go through the
 * same function, because the answer has to match its option character by character.
 */
const signed = (n: number) => (n < 0 ? `−${-n}` : String(n));
/** One x is written without its number. */
const xs = (n: number, power = '') => `${n === 1 ? '' : n}x${power}`;
/**
 * Reduces to lowest terms: 4 and 6 have the common divisor 2 and give `2/3`. The two numbers must
 * not both be 0, since the divisor would then be 0.
 */
const fraction = (top: number, bottom: number) => {
  const common = gcd(top, bottom);
  return `${top / common}/${bottom / common}`;
};

/**
 * Two legs, then the hypotenuse. Nothing checks the rows, so a new one must satisfy a² + b² = c²:
 * for the first, 9 + 16 = 25.
 */
const TRIPLES = [
  [3, 4, 5],
  [6, 8, 10],
  [5, 12, 13],
  [9, 12, 15],
  [8, 15, 17],
  [12, 16, 20],
  [7, 24, 25],
];

/**
 * Each expression with its exact value, spelled as in `TRIG_VALUES`; otherwise the right value
 * could turn up a second time among the wrong ones.
 */
const TRIG = [
  ['sin 30°', '1/2'],
  ['cos 60°', '1/2'],
  ['sin 90°', '1'],
  ['cos 0°', '1'],
  ['tg 45°', '1'],
  ['sin 0°', '0'],
  ['cos 90°', '0'],
  ['sin 45°', '√2/2'],
  ['cos 30°', '√3/2'],
  ['sin 60°', '√3/2'],
];
/**
 * The pool for wrong options holds each value once. The second column of `TRIG` would not do, as
 * it repeats values and could yield two equal options. No row of `TRIG` has the value `√3`, so it
 * only ever serves as a wrong option.
 */
const TRIG_VALUES = ['1/2', '1', '0', '√2/2', '√3/2', '√3'];

/**
 * A function and its antiderivative. The second column is also the pool for the wrong options, so
 * its entries must differ from each other, and there must be at least three rows to fill three
 * options.
 */
const ANTIDERIVATIVES = [
  ['2x', 'x² + C'],
  ['3x²', 'x³ + C'],
  ['cos x', 'sin x + C'],
  ['1', 'x + C'],
  ['4x³', 'x⁴ + C'],
];

/** The answer and two other values, in random order. */
const amongOthers = (answer: string, values: string[]) =>
  shuffle([answer, ...shuffle(values.filter(value => value !== answer)).slice(0, 2)]);

const POWERS: (() => HmTask)[] = [
  () => {
    const a = rnd(2, 15);
    return { t: 'Возведи в квадрат', big: `${a}² = ?`, r: a ** 2, h: `${a}² = ${a} × ${a}.`, k: `sq${a}` };
  },
  () => {
    const a = rnd(2, 6);
    return { t: 'Возведи в куб', big: `${a}³ = ?`, r: a ** 3, h: `${a}³ = ${a} × ${a} × ${a}.`, k: `cu${a}` };
  },
  () => {
    const n = rnd(3, 10);
    const times = pl(n, 'раз', 'раза', 'раз');
    return {
      t: 'Степень двойки',
      big: `2^${n} = ?`,
      r: 2 ** n,
      h: `Умножай 2 на себя ${n} ${times}.`,
      k: `p2${n}`,
    };
  },
];

const DERIVATIVES: (() => HmTask)[] = [
  () => {
    // With n = 3 and x = 2 the result is 3 · 2² = 12 and the hint shows `3x²`. For n = 2 the
    // exponent would be 1 and is left out, which gives `2x`.
    const [n, x] = [rnd(2, 4), rnd(1, 3)];
    return {
      t: 'Производная',
      text: `f(x) = x${sup(n)}. Найди f′(${x}).`,
      r: n * x ** (n - 1),
      h: `(xⁿ)′ = n·xⁿ⁻¹, значит f′(x) = ${n}x${n > 2 ? sup(n - 1) : ''}.`,
      k: `dv${n}${x}`,
    };
  },
  () => {
    // With a = 1, b = 4 and x = 3 the text reads `x² + 4x`, and the result is 2 · 1 · 3 + 4 = 10.
    const [a, b, x] = [rnd(1, 5), rnd(1, 9), rnd(1, 5)];
    return {
      t: 'Производная',
      text: `f(x) = ${xs(a, '²')} + ${xs(b)}. Найди f′(${x}).`,
      r: 2 * a * x + b,
      h: `f′(x) = ${2 * a}x + ${b}.`,
      k: `dv2${a}${b}${x}`,
    };
  },
];

const VOLUMES: (() => HmTask)[] = [
  () => {
    const a = rnd(2, 9);
    return {
      t: 'Объём куба',
      text: `Ребро куба ${a} см. Найди объём (см³).`,
      r: a ** 3,
      h: 'V = a³.',
      k: `vc${a}`,
    };
  },
  () => {
    // Each edge has one digit, so the digits run together in the key still stand for one set of
    // edges.
    const [a, b, c] = [rnd(2, 9), rnd(2, 9), rnd(2, 9)];
    return {
      t: 'Объём параллелепипеда',
      text: `Измерения прямоугольного параллелепипеда: ${a}, ${b} и ${c} см. Найди объём (см³).`,
      r: a * b * c,
      h: 'V = a · b · c.',
      k: `vp${a}${b}${c}`,
    };
  },
];

/** The task types of school years 7 to 11. */
export const HM = {
  lin: () => {
    // With a = 3, x = 5 and b = 7 the right side is 22, and the equation shown is `3x + 7 = 22`.
    const [a, x, b] = [rnd(2, 9), rnd(1, 15), rnd(1, 30)];
    const c = a * x + b;
    return {
      t: 'Реши уравнение',
      big: `${a}x + ${b} = ${c}`,
      r: x,
      h: `Перенеси ${b} вправо: ${a}x = ${c - b}, затем раздели на ${a}.`,
      k: `lin${a}_${b}_${c}`,
    };
  },
  lin2: () => {
    // The solution starts at 2, so the right side is never 0: a = 4 and x = 6 give `4(x − 1) =
    // 20`.
    const [a, x] = [rnd(2, 6), rnd(2, 12)];
    return {
      t: 'Реши уравнение',
      big: `${a}(x − 1) = ${a * (x - 1)}`,
      r: x,
      h: `Раскрой скобки или раздели обе части на ${a}.`,
      k: `lin2${a}_${x}`,
    };
  },
  pow: () => pick(POWERS)(),
  pct: () => {
    // Keeps the result whole: 15% of 240 is 3600 / 100 = 36. Each percentage listed is a multiple
    // of 5 and each number a multiple of 20, so the first draw already fits; the condition starts
    // to matter once other values join the lists.
    const [p, n] = drawUntil(
      () => [
        pick([5, 10, 15, 20, 25, 30, 40, 50, 75]),
        pick([40, 60, 80, 120, 200, 240, 300, 400, 500, 800, 1000]),
      ],
      ([p, n]) => (p * n) % 100 === 0,
    );
    return {
      t: 'Найди процент от числа',
      big: `${p}% от ${n} = ?`,
      r: (p * n) / 100,
      h: `${p}% — это ${p}/100. Умножь ${n} на ${p} и раздели на 100.`,
      k: `pct${p}_${n}`,
    };
  },
  neg: () => {
    const [a, drawn, m] = [rnd(2, 20), rnd(2, 20), rnd(2, 5)];
    // Equal numbers would make the sum 0, which has no sign and equals its own opposite. The
    // second number therefore moves up by one: 7 and 7 become 7 and 8, and the sum is 1.
    const b = drawn === a ? drawn + 1 : drawn;
    const [form, value, h] = pick<[string, number, string]>([
      [`−${a} + ${b}`, b - a, 'Знаки разные — вычитай модули и ставь знак большего.'],
      [`−${a} − ${b}`, -a - b, 'Оба числа со знаком минус: сложи модули и поставь минус.'],
      [`(−${a}) × ${m}`, -a * m, 'Минус на плюс — минус.'],
    ]);
    return {
      t: 'Действия с отрицательными числами',
      big: `${form} = ?`,
      opts: shuffle([value, -value, value + 3 * Math.sign(value)].map(signed)),
      a: signed(value),
      h,
      k: `neg${form}`,
    };
  },
  like: () => {
    const [a, b, v] = [rnd(2, 9), rnd(3, 9), pick(['x', 'a', 'y'])];
    const answer = `${a + b}${v}`;
    return {
      t: 'Приведи подобные слагаемые',
      big: `${a}${v} + ${b}${v}`,
      opts: shuffle([answer, `${a * b}${v}`, `${answer}²`]),
      a: answer,
      h: `Складываем коэффициенты, букву оставляем: ${a}${v} + ${b}${v} = ${answer}.`,
      k: `like${a}${b}${v}`,
    };
  },
  sqrt: () => {
    const a = rnd(2, 20);
    return {
      t: 'Найди квадратный корень',
      big: `√${a * a} = ?`,
      r: a,
      h: `Какое число в квадрате даёт ${a * a}?`,
      k: `sqrt${a}`,
    };
  },
  pyth: () => {
    const [a, b, c] = pick(TRIPLES);
    return {
      t: 'Теорема Пифагора',
      text: `Катеты прямоугольного треугольника равны ${a} и ${b}. Найди гипотенузу.`,
      r: c,
      h: `c² = a² + b² = ${a * a} + ${b * b} = ${c * c}, значит c = ${c}.`,
      k: `pyth${a}${b}`,
    };
  },
  quad: () => {
    // The smaller root is drawn first and the other above it, so x₁ < x₂ and each pair has one
    // spelling. Roots 2 and 5 give `x² − 7x + 10 = 0`; the wrong options are −2 and −5, which fit
    // the product but not the sum, and 3 and 4, which fit the sum but not the product.
    const p = rnd(1, 9);
    const q = rnd(p + 1, 12);
    const roots = (first: number, second: number) => `x₁ = ${signed(first)}, x₂ = ${signed(second)}`;
    // Neighbouring roots moved towards each other would only change places.
    const near = q === p + 1 ? roots(p, q + 1) : roots(p + 1, q - 1);
    return {
      t: 'Реши квадратное уравнение',
      big: `x² − ${p + q}x + ${p * q} = 0`,
      opts: shuffle([roots(p, q), roots(-p, -q), near]),
      a: roots(p, q),
      h: `По теореме Виета: x₁ + x₂ = ${p + q}, x₁ · x₂ = ${p * q}.`,
      k: `quad${p}${q}`,
    };
  },
  sqf: () => {
    // For a = 3 the answer is `x² + 6x + 9`. One wrong option drops the middle term, `x² + 9`, and
    // the other forgets to double it, `x² + 3x + 9`.
    const a = rnd(1, 9);
    const answer = `x² + ${2 * a}x + ${a * a}`;
    return {
      t: 'Раскрой скобки',
      big: `(x + ${a})²`,
      opts: shuffle([answer, `x² + ${a * a}`, `x² + ${xs(a)} + ${a * a}`]),
      a: answer,
      h: '(a + b)² = a² + 2ab + b².',
      k: `sqf${a}`,
    };
  },
  prop: () => {
    // The factor `k` links the two ratios: with a = 5, b = 4 and k = 3 the task is `x : 12 = 5 :
    // 4`, and x is 15.
    const [a, b, k] = [rnd(2, 9), rnd(2, 9), rnd(2, 6)];
    return {
      t: 'Реши пропорцию',
      big: `x : ${b * k} = ${a} : ${b}`,
      r: a * k,
      h: `Произведение крайних равно произведению средних: x · ${b} = ${b * k} · ${a}.`,
      k: `prop${a}${b}${k}`,
    };
  },
  ap: () => {
    // The first term already counts, so only n − 1 steps are added: a = 4, d = 3 and n = 10 give 4
    // + 9 · 3 = 31.
    const [a, d, n] = [rnd(1, 10), rnd(2, 7), rnd(5, 12)];
    return {
      t: 'Арифметическая прогрессия',
      text: `a₁ = ${a}, разность d = ${d}. Найди a${sub(n)}.`,
      r: a + (n - 1) * d,
      h: `aₙ = a₁ + (n − 1)·d = ${a} + ${n - 1}·${d}.`,
      k: `ap${a}${d}${n}`,
    };
  },
  gp: () => {
    // The ratio is applied n − 1 times: 2, 3 and n = 4 give 2 · 27 = 54. The largest result is 5 ·
    // 3⁵ = 1215.
    const [b, q, n] = [rnd(1, 5), rnd(2, 3), rnd(3, 6)];
    return {
      t: 'Геометрическая прогрессия',
      text: `b₁ = ${b}, знаменатель q = ${q}. Найди b${sub(n)}.`,
      r: b * q ** (n - 1),
      h: `bₙ = b₁·qⁿ⁻¹ = ${b}·${q}^${n - 1}.`,
      k: `gp${b}${q}${n}`,
    };
  },
  fun: () => {
    const [k, b, x] = [rnd(2, 6), rnd(1, 10), rnd(1, 8)];
    return {
      t: 'Линейная функция',
      text: `y = ${k}x + ${b}. Найди y при x = ${x}.`,
      r: k * x + b,
      h: `Подставь x: y = ${k}·${x} + ${b}.`,
      k: `fun${k}${b}${x}`,
    };
  },
  sys: () => {
    const x = rnd(3, 15);
    // Staying below x keeps the right side of the second equation at 1 or more. With 9 and 4 the
    // equations give 13 and 5, which add up to 2x = 18.
    const y = rnd(1, x - 1);
    return {
      t: 'Система уравнений',
      text: `x + y = ${x + y}\nx − y = ${x - y}\nНайди x.`,
      r: x,
      h: `Сложи уравнения: 2x = ${2 * x}.`,
      k: `sys${x}${y}`,
    };
  },
  prob: () => {
    const [r, b] = [rnd(1, 6), rnd(1, 6)];
    const n = r + b;
    const red = `${r} ${pl(r, 'красный', 'красных', 'красных')}`;
    const blue = `${b} ${pl(b, 'синий', 'синих', 'синих')} ${pl(b, 'шар', 'шара', 'шаров')}`;
    const answer = fraction(r, n);
    const wrong = [r === b ? `${r + 1}/${n}` : fraction(b, n), r === 1 ? '1/2' : `1/${n}`];
    return {
      t: 'Вероятность',
      text: `В коробке ${red} и ${blue}. Какова вероятность достать красный?`,
      opts: shuffle([...new Set([answer, ...wrong])]),
      a: answer,
      h: `Вероятность = благоприятные исходы / все исходы = ${r}/${n}.`,
      k: `prob${r}${b}`,
    };
  },
  trig: () => {
    const [expression, value] = pick(TRIG);
    return {
      t: 'Значение тригонометрической функции',
      big: `${expression} = ?`,
      opts: amongOthers(value, TRIG_VALUES),
      a: value,
      h: 'Вспомни таблицу значений для 0°, 30°, 45°, 60°, 90°.',
      k: `trig${expression}`,
    };
  },
  log: () => {
    // Each row is a base with the lowest and highest exponent, which keeps the shown number within
    // bounds: 2⁷ is 128, while 10⁵ is 100000. The exponent is the answer, and base 10 is written
    // as `lg`.
    const [base, from, to] = pick([
      [2, 2, 7],
      [3, 2, 5],
      [5, 2, 4],
      [10, 1, 5],
    ]);
    const n = rnd(from, to);
    const value = base ** n;
    return {
      t: 'Вычисли логарифм',
      big: `${base === 10 ? 'lg' : `log${sub(base)}`} ${value} = ?`,
      r: n,
      h: `В какую степень надо возвести ${base}, чтобы получить ${value}?`,
      k: `log${base}_${n}`,
    };
  },
  expeq: () => {
    const base = pick([2, 3, 5]);
    const n = rnd(2, base === 2 ? 7 : 4);
    return {
      t: 'Реши показательное уравнение',
      big: `${base}^x = ${base ** n}`,
      r: n,
      h: `${base ** n} = ${base}^${n}.`,
      k: `expeq${base}${n}`,
    };
  },
  logeq: () => {
    const base = pick([2, 3]);
    // The larger base gets the smaller range, so the answers stay at 64 for base 2 and 81 for base
    // 3 at most.
    const n = rnd(2, base === 2 ? 6 : 4);
    return {
      t: 'Реши уравнение',
      big: `log${sub(base)} x = ${n}`,
      r: base ** n,
      h: `x = ${base}^${n}.`,
      k: `logeq${base}${n}`,
    };
  },
  deriv: () => pick(DERIVATIVES)(),
  prim: () => {
    const [f, antiderivative] = pick(ANTIDERIVATIVES);
    return {
      t: 'Первообразная',
      big: `f(x) = ${f}`,
      opts: amongOthers(
        antiderivative,
        ANTIDERIVATIVES.map(row => row[1]),
      ),
      a: antiderivative,
      h: 'Первообразная F — такая функция, что F′(x) = f(x).',
      k: `prim${f}`,
    };
  },
  vol: () => pick(VOLUMES)(),
} satisfies Record<string, () => HmTask>;

/**
 * The names come from the object itself. This works because `HM` is checked with `satisfies`; a
 * type annotation of `Record<string, …>` would widen the keys to any string.
 */
export type HmType = keyof typeof HM;

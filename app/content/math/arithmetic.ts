/*
 * Makes maths questions from drawn numbers and hands exercises from level 8 on to `hmQ`. Plain
 * exercises come from `ex`, and the same exercise object supplies the shown text, the answer, the
 * hint and the spoken form, so that these agree. The comparisons go through `signQ`, which works
 * out the right sign itself. A question's `key` is built from what was drawn, except for the
 * colouring picture, whose key is fixed.
 */
import { clamp } from '../../../common/numbers';
import { pl } from '../../../common/plural';
import type { ChoiceQuestion, ColorQuestion, Exercise, InputQuestion } from '../../../common/question';
import { pick, rnd, shuffle } from '../../../common/random';
import { ex, exHint, exSay, exStr } from './exercises';
import { hmQ } from './higher';

const COUNT_E = ['🐰', '🥕', '🍎', '⭐', '🌸', '🍄', '🐟', '🎈'];

/** The first factors of each multiplication level. */
const MULT: Record<number, number[]> = { 1: [2, 3], 2: [2, 3, 4, 5], 3: [2, 3, 4, 5, 6, 7, 8, 9] };

/**
 * A multiplication level without a row, such as 0, takes the factors 2 and 3 of level 1.
 */
const firstFactor = (mulLevel: number) => pick(MULT[mulLevel] ?? MULT[1]);

/** The multiplication level that goes with a maths level. */
export function mulLvl(level: number): number {
  // Levels up to 3 give 1, level 4 gives 2, and everything from level 5 on gives 3.
  return clamp(level - 2, 1, 3);
}

/** An exercise of the level: typed up to level 7, and from level 8 possibly a choice. */
export function exQ(level: number): InputQuestion | ChoiceQuestion {
  if (level >= 8) return hmQ(level);
  const exercise = ex(level);
  const shown = exStr(exercise);
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Реши пример',
    big: `${shown} = ?`,
    answer: exercise.r,
    hint: exHint(level, exercise),
    say: exSay(exercise),
    key: `ex-${shown}`,
  };
}

/** "Which sign goes between the two sides?" */
function signQ(
  left: number,
  right: number,
  shown: Pick<ChoiceQuestion, 'prompt' | 'big' | 'hint' | 'explain' | 'key'>,
): ChoiceQuestion {
  return {
    subj: 'math',
    kind: 'choice',
    ...shown,
    options: ['<', '=', '>'],
    answer: left < right ? '<' : left > right ? '>' : '=',
    keepOrder: true,
  };
}

export function compareQ(level: number): ChoiceQuestion {
  const exercise = ex(Math.min(level, 7));
  const { r } = exercise;
  const shown = exStr(exercise);
  // The two zeros among four picks make about half of the pairs equal. Otherwise the other side
  // lies close by, up to 3 away, or up to 10 for results above 100. The lower bound matters for
  // small results: 2 − 3 becomes 0, not a negative number.
  const other = Math.max(0, r + pick([-1, 0, 0, 1]) * rnd(1, r > 100 ? 10 : 3));
  return signQ(r, other, {
    prompt: 'Поставь знак: больше, меньше или равно',
    big: `${shown}  ○  ${other}`,
    hint: 'Сначала посчитай пример, потом сравни два числа. Клювик « > » открыт к большему числу.',
    explain: `${shown} = ${r}`,
    key: `cmp-${shown}-${other}`,
  });
}

export function numCmpQ(): ChoiceQuestion {
  const [a, b] = [rnd(1, 10), rnd(1, 10)];
  return signQ(a, b, {
    prompt: 'Какой знак поставить?',
    big: `${a}  ○  ${b}`,
    hint: 'Клювик « > » открыт к большему числу — он хочет съесть побольше!',
    key: `ncmp-${a}-${b}`,
  });
}

export function countQ(): InputQuestion {
  const n = rnd(3, 10);
  const emoji = pick(COUNT_E);
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Сколько здесь картинок? Посчитай!',
    pic: emoji.repeat(n),
    answer: n,
    hint: 'Показывай пальчиком на каждую картинку и считай вслух.',
    key: `cnt-${emoji}${n}`,
  };
}

/** The colouring picture: eight exercises with eight different results. */
export function colorQ(level: number): ColorQuestion {
  const exLevel = Math.min(level, 5);
  const byResult = new Map<number, Exercise>();
  // An exercise whose result is already there is dropped, so the first one drawn for a result
  // stays. The cap of 500 draws keeps the loop finite; if it were reached, fewer than eight
  // examples would come out.
  for (let draws = 0; draws < 500 && byResult.size < 8; draws++) {
    const exercise = ex(exLevel);
    if (!byResult.has(exercise.r)) byResult.set(exercise.r, exercise);
  }
  // The hint below joins the help for all signs drawn, without repeats: at level 5 `+`, `×` and
  // `:` share one text and `−` has its own.
  const examples = [...byResult.values()];
  return {
    subj: 'math',
    kind: 'color',
    prompt: 'Раскраска: реши пример — и часть картинки раскрасится!',
    examples,
    hint: [...new Set(examples.map(exercise => exHint(exLevel, exercise)))].join(' '),
    key: 'color',
  };
}

/**
 * The term comes first, then how often it stands there: `sumOf(3, 4)` is `3 + 3 + 3 + 3`.
 */
const sumOf = (term: number, times: number) => Array(times).fill(term).join(' + ');

export function mulQ(mulLevel: number): InputQuestion {
  const [a, b] = [firstFactor(mulLevel), rnd(2, 9)];
  // Up to 30 carrots are drawn, in `b` groups of `a`: 4 × 7 shows seven groups of four. For 5 × 7
  // = 35 both the story and the picture are null.
  const pictured = a * b <= 30;
  const carrots = pl(a, 'морковке', 'морковки', 'морковок');
  const times = pl(b, 'раз', 'раза', 'раз');
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Реши пример на умножение',
    big: `${a} × ${b} = ?`,
    text: pictured ? `Взяли по ${a} ${carrots} ${b} ${times}. Сколько всего морковок?` : null,
    pic: pictured ? Array(b).fill('🥕'.repeat(a)).join('  ') : null,
    answer: a * b,
    hint: `${a} × ${b} — это ${sumOf(a, b)}.`,
    say: `${a} умножить на ${b}`,
    key: `mul-${a}x${b}`,
  };
}

export function mulSumQ(mulLevel: number): ChoiceQuestion {
  const [a, b] = [firstFactor(mulLevel), rnd(2, 5)];
  // For 3 × 4 the wrong options are `3 + 4`, with the sign not changed, and `4 × 4`, with the
  // first factor one too large. The three texts differ for any numbers drawn.
  const answer = `${a} × ${b}`;
  return {
    subj: 'math',
    kind: 'choice',
    prompt: 'Замени сложение умножением',
    big: sumOf(a, b),
    options: shuffle([answer, `${a} + ${b}`, `${a + 1} × ${b}`]),
    answer,
    hint: 'Первое число — какое число складываем, второе — сколько раз оно повторяется.',
    key: `mulsum-${a}x${b}`,
  };
}

export function divQ(): InputQuestion {
  const [b, answer] = [rnd(2, 9), rnd(2, 9)];
  // The dividend is built from the answer, so the division has no remainder: 6 and 7 give 42 : 6.
  const a = b * answer;
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Реши пример на деление',
    big: `${a} : ${b} = ?`,
    answer,
    hint: `Деление — обратное умножению: какое число надо умножить на ${b}, чтобы получилось ${a}?`,
    say: `${a} разделить на ${b}`,
    key: `div-${a}:${b}`,
  };
}

function partOfNumberQ(): InputQuestion {
  // The number asked about is `d * k`, which makes the part whole: with 8 and 5 the task is 1/8 of
  // 40, and the answer is 5.
  const [d, k] = [pick([2, 3, 4, 5, 6, 8, 10]), rnd(2, 12)];
  return {
    subj: 'math',
    kind: 'input',
    prompt: 'Найди часть числа',
    big: `1/${d} от ${d * k} = ?`,
    answer: k,
    hint: `Чтобы найти 1/${d} от числа, раздели число на ${d}.`,
    say: `одна ${d}-я от ${d * k}`,
    key: `frac-${d}-${k}`,
  };
}

function fractionCmpQ(): ChoiceQuestion {
  const d = pick([5, 6, 7, 8, 9, 10, 12]);
  // Both numerators stay below the denominator, and they may be equal, in which case the answer is
  // `=`.
  const [a, b] = [rnd(1, d - 1), rnd(1, d - 1)];
  return signQ(a, b, {
    prompt: 'Сравни дроби',
    big: `${a}/${d}  ○  ${b}/${d}`,
    hint: 'Если знаменатели одинаковые, больше та дробь, у которой больше числитель.',
    key: `fcmp-${a}-${b}-${d}`,
  });
}

/** Counts in whole tenths, so that no sum shows a rounding error. */
function decimalSumQ(): ChoiceQuestion {
  const [x, y] = [rnd(11, 59), rnd(11, 39)];
  // Turns tenths into text with a decimal comma; whole values get none, so 40 becomes `4`. With 27
  // and 15 the answer is `4,2`, and the wrong options are `5,2`, one whole too many, and `4,1`,
  // one tenth too few.
  const shown = (tenths: number) => String(tenths / 10).replace('.', ',');
  const answer = shown(x + y);
  return {
    subj: 'math',
    kind: 'choice',
    prompt: 'Сложи десятичные дроби',
    big: `${shown(x)} + ${shown(y)} = ?`,
    options: shuffle([answer, shown(x + y + 10), shown(x + y - 1)]),
    answer,
    hint: 'Складывай целые с целыми, десятые с десятыми. Запятая под запятой!',
    key: `dec-${x / 10}+${y / 10}`,
  };
}

export function fracQ(level: number): InputQuestion | ChoiceQuestion {
  const tasks = [partOfNumberQ, fractionCmpQ, decimalSumQ];
  // Decimal sums stand last in the list, so the slice leaves them out below level 7.
  return pick(level < 7 ? tasks.slice(0, 2) : tasks)();
}

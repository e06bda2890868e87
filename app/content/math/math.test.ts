/*
 * Draws random questions from the generators and solves each one again from what the card shows,
 * so the generators' own arithmetic is not used to check itself. expectTrue picks the check by the
 * kind of question, and isRight does the solving with calc, slope and the TEXTS table. The later
 * groups check what a correct answer alone does not prove: number ranges, matching hints, Russian
 * word forms, pictures and the make-up of the daily set. The draws are random, so failure messages
 * carry the question or its text where they can.
 */
import { describe, expect, it } from 'vitest';
import type { Question } from '../../../common/question';
import { calc, plain, slope } from '../../../tests/calc';
import { expectSound } from '../../../tests/expect_sound';
import { colorQ, compareQ, countQ, divQ, exQ, fracQ, mulLvl, mulQ, mulSumQ, numCmpQ } from './arithmetic';
import { ex, exSay, exStr } from './exercises';
import { hmQ, hmTypes } from './higher';
import { HM, type HmType } from './higher_tasks';
import { mathDaily } from './math_daily';
import { problemQ } from './problems';

/**
 * The sample size for one generator at one level; rarer cases pass their own larger number to
 * draws.
 */
const DRAWS = 200;
const LEVELS = Array.from({ length: 12 }, (_, i) => i + 1);
/**
 * The tolerance is relative above 1 and absolute below it: near 2000 a gap under 0.002 passes,
 * near 0.5 one under 0.000001. NaN equals nothing here, so an answer that is not a number fails.
 */
const same = (a: number, b: number) => Math.abs(a - b) < 1e-6 * Math.max(1, Math.abs(b));

/**
 * Array.from hands its callback a value and an index, so a generator with a parameter must be
 * wrapped in an arrow function, or the value would land in that parameter.
 */
function draws<T>(draw: () => T, n = DRAWS): T[] {
  return Array.from({ length: n }, draw);
}

/** How a reader solves each text: the numbers come in the order in which they are read. */
const TEXTS: [RegExp, (...n: number[]) => number][] = [
  [/Взяли по/, (each, times) => each * times],
  [/Тимка принёс ещё|а Буся — на \d+ больше/, (a, b) => a + b],
  [/Белка сорвала|на \d+ меньше|На сколько больше/, (a, b) => a - b],
  [/Тетрадь стоит/, (price, n) => price * n],
  [/Велосипедист/, (v, t) => v * t],
  [/разложили поровну/, (all, boxes) => all / boxes],
  [/площадь/, (w, h) => w * h],
  [/периметр/, (w, h) => w + w + h + h],
  [/У Маши/, (had, n, price) => had - n * price],
  [/из них занимается/, (all, one, part) => (all * one) / part],
  [/скидка/, (price, off) => price * (off / 100)],
  [/навстречу/, (x, y, t) => x * t + y * t],
  [/подняли/, (price, up) => price + price * (up / 100)],
  [/Автобус/, (t, v) => t * v],
  [/Один мастер/, (a, b) => 1 / (1 / a + 1 / b)],
  [/Какой процент/, (all, n) => (n / all) * 100],
  [/Катеты/, (a, b) => Math.hypot(a, b)],
  [
    /разность d/,
    (_1, a, d, n) =>
      Array(n - 1)
        .fill(d)
        .reduce((sum, step) => sum + step, a),
  ],
  [
    /знаменатель q/,
    (_1, b, q, n) =>
      Array(n - 1)
        .fill(q)
        .reduce((product, step) => product * step, b),
  ],
  [/x \+ y = /, (sum, difference) => (sum + difference) / 2],
  [/Ребро куба/, a => a * a * a],
  [/параллелепипеда/, (a, b, c) => a * b * c],
];

/** Solves the question from what the card shows; true for an answer that is right. */
function isRight(question: Question, answer: string): boolean {
  // Which of the fields is filled decides how the card is read: neither big nor text means
  // counting the picture, text alone a story or a function, and big a formula.
  const { big, text, pic } = question;
  // Spreading splits by code point, so 🥕 counts once, while the string's length would count it
  // twice.
  if (!big && !text) return [...String(pic)].length === Number(answer);
  if (!big && text) {
    // Takes the formula up to the first full stop followed by a space, and the last number before
    // the closing full stop. A text with "y" asks for the value at that point, one with "f(x)" for
    // the slope there.
    const f = text.match(/^(f\(x\)|y) = (.+?)\. .*?(\d+)\)?\.$/);
    if (f) return same((f[1] === 'y' ? calc : slope)(f[2], Number(f[3])), Number(answer));
    // The first two numbers are the red and the blue count: 3 and 5 give 3/8. The answer may be
    // written as a fraction, so it goes through calc.
    if (question.prompt === 'Вероятность') {
      const [red, blue] = (text.match(/\d+/g) ?? []).map(Number);
      return same(red / (red + blue), calc(answer));
    }
    // The first matching row wins, so a new row with a loose pattern can take texts away from the
    // rows below it.
    const rule = TEXTS.find(([words]) => words.test(text));
    // A story without a row in TEXTS stops the test instead of passing unchecked.
    if (!rule) throw new Error(`Nobody can solve: ${text}`);
    // Numbers beyond a rule's parameters are dropped. The bus text gives 3, 60 and 70; its rule
    // takes the first two and gets 180, leaving out the speed of the way back.
    return same(rule[1](...(plain(text).match(/\d+/g) ?? []).map(Number)), Number(answer));
  }
  const shown = String(big);
  // Equality is tested first and with the tolerance, so rounding in a fraction cannot turn "="
  // into "<" or ">".
  if (shown.includes('○')) {
    const [left, right] = shown.split('○').map(side => calc(side));
    return answer === (same(left, right) ? '=' : left < right ? '<' : '>');
  }
  // This case and the next contain "=" too, so both must come before the equation case. '3 × 4 =
  // ?' loses its last four characters and gives 12.
  if (shown.endsWith(' = ?')) return same(calc(shown.slice(0, -4)), calc(answer));
  // Here the answer is the function whose slope is shown: its slope at 1.3 must equal the shown
  // formula's value there.
  if (shown.startsWith('f(x) = ')) return same(slope(answer, 1.3), calc(shown.slice(7), 1.3));
  if (shown.includes('=')) {
    const [left, right] = shown.split('=');
    // Removes labels such as "x₁ = " and leaves a bare number as it is. For x² − 5x + 6 = 0 the
    // root 2 gives 4 − 10 + 6 = 0, which fits.
    const roots = answer.split(', ').map(root => calc(root.replace(/^x. = /, '')));
    return roots.every(root => same(calc(left, root), calc(right, root)));
  }
  // A sum of the same value would pass the comparison below, but this task wants a product.
  if (question.prompt === 'Замени сложение умножением' && !answer.includes('×')) return false;
  // Two forms of one expression must agree in value; 1.3 stands in for x where there is one.
  return same(calc(shown, 1.3), calc(answer, 1.3));
}

function expectTrue(question: Question) {
  expectSound(question);
  if (question.kind === 'color') {
    // A colouring card holds several exercises, and each stored result is recalculated from the
    // exercise as it is written.
    for (const exercise of question.examples) expect(calc(exStr(exercise))).toBe(exercise.r);
  } else if (question.kind === 'input') {
    if (!isRight(question, String(question.answer))) expect.fail(JSON.stringify(question));
  } else if (question.kind === 'choice') {
    // Tests all options, not just the stored answer. Two right options would join into a longer
    // string and fail, so exactly one may be right.
    const right = question.options.filter(option => isRight(question, option));
    if (right.join() !== question.answer) expect.fail(`${JSON.stringify(question)}, right: ${right}`);
  }
}

describe('every maths question', () => {
  // The keys become the test names. Each generator gets the level, and one that takes no level
  // ignores it.
  const generators = {
    exQ,
    compareQ,
    numCmpQ,
    countQ,
    colorQ,
    divQ,
    fracQ,
    problemQ,
    // mulQ and mulSumQ count in levels of their own, which mulLvl derives from the child's level.
    mulQ: (level: number) => mulQ(mulLvl(level)),
    mulSumQ: (level: number) => mulSumQ(mulLvl(level)),
  };
  it.each(Object.entries(generators))('of %s is solved by a second reader, at all levels', (_, generator) => {
    for (const level of LEVELS) for (const question of draws(() => generator(level))) expectTrue(question);
  });

  it.each(Object.keys(HM) as HmType[])('of type %s is solved by a second reader', type => {
    // Remembers the task behind each key. Drawing the same task again is fine, but one key for two
    // different tasks fails.
    const seen = new Map<string, string>();
    for (const question of draws(() => hmQ(9, type), 1000)) {
      expectTrue(question);
      const task = `${question.big}${question.text}`;
      if ((seen.get(question.key) ?? task) !== task) expect.fail(`${question.key} names two tasks`);
      seen.set(question.key, task);
    }
  });
});

describe('exercises', () => {
  const units = (n: number) => n % 10;
  it('stay in the numbers of their level', () => {
    for (const { a, b, op, r } of draws(() => ex(1))) {
      expect(Math.max(a, r)).toBeLessThanOrEqual(10);
      expect(Math.min(b, r)).toBeGreaterThanOrEqual(1);
      expect(['+', '−']).toContain(op);
    }
    for (const level of [3, 4]) {
      for (const { a, b, op, r } of draws(() => ex(level))) {
        // Level 3 must never cross a ten and level 4 must always do so: 27 + 5 crosses because 7 +
        // 5 is 12, and 32 − 5 because 2 is less than 5.
        const crosses = op === '+' ? units(a) + units(b) >= 10 : units(a) < units(b);
        expect(crosses, `${a} ${op} ${b}`).toBe(level === 4);
        expect(Math.max(a, r)).toBeLessThanOrEqual(99);
      }
    }
    for (const level of LEVELS)
      for (const { r } of draws(() => ex(level))) expect(r).toBeGreaterThanOrEqual(1);
  });

  // For each sign, the beginnings of hints that would explain a different operation.
  const otherDeeds = {
    '+': /^(Вы|Умн|Дел)/,
    '−': /^(Скл|Сло|Доп|Умн|Дел)/,
    '×': /^(Сло|Доп|Вы|Дел)/,
    ':': /^(Сло|Доп|Вы|Умн)/,
  };
  it('never come with help for another sign', () => {
    for (const level of [3, 4, 5, 6]) {
      for (const { big, hint } of draws(() => exQ(level))) {
        const sign = big?.match(/[+−×:]/)?.[0] as keyof typeof otherDeeds;
        expect(hint, big!).not.toMatch(otherDeeds[sign]);
      }
    }
  });

  it('can be read aloud', () => {
    // The written form in `s` must win over `a`, `op` and `b`, which alone would read as 2 × 3.
    // The brackets are not spoken, and spacing is evened out before comparing.
    const spoken = exSay({ a: 2, b: 3, op: '×', r: 18, s: '(2 + 4) × 3' });
    expect(spoken.trim().split(/\s+/).join(' ')).toBe('2 плюс 4 умножить на 3');
  });
});

describe('word problems', () => {
  // Each row is ordered one, few, many, the order in which the test below looks up the plural
  // category.
  const FORMS = [
    ['рубль', 'рубля', 'рублей'],
    ['час', 'часа', 'часов'],
    ['конфету', 'конфеты', 'конфет'],
    ['коробку', 'коробки', 'коробок'],
    ['ручку', 'ручки', 'ручек'],
    ['морковка', 'морковки', 'морковок'],
    ['шишка', 'шишки', 'шишек'],
    ['гриб', 'гриба', 'грибов'],
    ['яблоко', 'яблока', 'яблок'],
    ['цветок', 'цветка', 'цветков'],
  ];
  // An independent source for the plural rule: 21 is "one", 22 is "few", 11 is "many".
  const plural = new Intl.PluralRules('ru');

  it('put every counted thing in its right form', () => {
    const texts = LEVELS.flatMap(level => draws(() => problemQ(level).text ?? '', 1000));
    for (const text of texts) {
      for (const [, by, count, noun] of text.matchAll(/(по )?(\d+) ([а-яё]+)/g)) {
        const forms = FORMS.find(words => words.includes(noun));
        // After "по" the noun stands in another case, so the row's forms do not apply; nouns
        // outside the table are skipped as well.
        if (!forms || by) continue;
        expect(forms[['one', 'few', 'many'].indexOf(plural.select(Number(count)))], text).toBe(noun);
      }
      // Covers what the table leaves out: "такие" against "таких", roubles after "по", and pupils.
      // The [^1] lets 11 to 14 keep "учеников".
      expect(text).not.toMatch(
        /[34] таких|[5-9] такие|по \d*1 рубля|[^1]1 учеников|[^1][234] учеников\. 1\//,
      );
    }
  });

  it('never start a carrot or cone story with a number that ends in 1, and show small ones', () => {
    for (const level of [1, 2, 3, 4]) {
      for (const { text, pic } of draws(() => problemQ(level))) {
        const start = text?.match(/^(?:У Буси было|На ёлке висело) (\d+)/);
        if (start) expect(Number(start[1]) % 10).not.toBe(1);
        if (level === 1) expect(pic).toBeTruthy();
      }
    }
  });
});

describe('the rest', () => {
  it('shows a small multiplication as groups of carrots', () => {
    // 3 × 4 means three carrots taken four times, hence four groups of three and not three groups
    // of four.
    const question = draws(() => mulQ(1), 500).find(({ big }) => big === '3 × 4 = ?');
    expect(question?.pic).toBe('🥕🥕🥕  🥕🥕🥕  🥕🥕🥕  🥕🥕🥕');
    expect(question?.text).toBe('Взяли по 3 морковки 4 раза. Сколько всего морковок?');
    const large = draws(() => mulQ(3)).filter(({ answer }) => answer > 30);
    expect(large.every(({ pic, text }) => pic === null && text === null)).toBe(true);
  });

  it('writes one x without its number', () => {
    const shown = (['deriv', 'sqf'] as const).flatMap(type => draws(() => JSON.stringify(hmQ(12, type))));
    // The lookbehind lets 11x or 21x pass and catches only a lone 1 before x.
    expect(shown.filter(text => /(?<!\d)1x/.test(text))).toEqual([]);
  });

  it('offers neighbouring roots only once', () => {
    // With the roots 2 and 3, a wrong option made by shifting a root could easily repeat the right
    // pair, so this equation is sought among many draws.
    const question = draws(() => hmQ(9, 'quad'), 3000).find(({ big }) => big === 'x² − 5x + 6 = 0');
    expect(question).toMatchObject({ answer: 'x₁ = 2, x₂ = 3', long: true, diff: 2 });
    expect(question).toHaveProperty('options', expect.arrayContaining(['x₁ = 2, x₂ = 4']));
  });

  it('makes the daily set of every level', () => {
    const prefixes = LEVELS.map(level => mathDaily(level).map(({ key }) => key.split('-')[0]));
    expect(prefixes.map(set => set.length)).toEqual([5, 5, 5, 5, 5, 6, 6, 6, 6, 6, 6, 6]);
    expect(prefixes[0]).toEqual(['cnt', 'cnt', 'ex', 'ex', 'ncmp']);
    expect(prefixes[3]).toEqual(['ex', 'ex', 'cmp', 'pr', 'mul']);
    // From level 8 on the word problem stands in the fifth place, before the last task.
    for (const set of prefixes.slice(7)) expect(set).toEqual(['hm', 'hm', 'hm', 'hm', 'pr', 'hm']);
    for (const level of [9, 12]) {
      const types = mathDaily(level).map(({ key }) => key.match(/^hm-([a-z]+)/)?.[1]);
      // The word problem's key does not match and yields undefined, which counts as one value: six
      // values mean five different types plus that one.
      expect(new Set(types).size).toBe(6);
    }
    // toBe compares identity, so both levels must return the very same array, not an equal copy.
    expect(hmTypes(3)).toBe(hmTypes(8));
  });
});

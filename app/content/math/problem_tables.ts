/*
 * Holds the word problems as functions that draw fresh numbers and return the text, the answer and
 * a hint that fit them. Numbers are chosen so that the answer comes out whole, often by drawing
 * the answer first and multiplying back. The nouns are declined to match the drawn number, so a
 * change of range may also need a change of wording. The stories take their bounds from the
 * caller, while the other tables fix their own.
 */
import { pl } from '../../../common/plural';
import { pick, rnd } from '../../../common/random';
import { drawUntil } from './exercises';

export interface WordProblem {
  text: string;
  answer: number;
  hint: string;
}

/**
 * The three forms go with 1, 2 to 4, and 5 or more, as in 21 рубль, 22 рубля, 25 рублей. This fits
 * a plain count, not a price after "по".
 */
const roubles = (n: number) => pl(n, 'рубль', 'рубля', 'рублей');
const hours = (n: number) => pl(n, 'час', 'часа', 'часов');

/** Shopping, speed and rectangles: levels 5 to 7. */
export const PROB_HI: (() => WordProblem)[] = [
  () => {
    const [p, n] = [rnd(12, 95), rnd(3, 9)];
    // n stays between 3 and 9, so one comparison with 5 is enough; a wider range would need the
    // full plural rule.
    const notebooks = n < 5 ? 'такие тетради' : 'таких тетрадей';
    return {
      text: `Тетрадь стоит ${p} ${roubles(p)}. Сколько рублей стоят ${n} ${notebooks}?`,
      answer: p * n,
      hint: 'Цену умножаем на количество.',
    };
  },
  () => {
    const [v, t] = [rnd(8, 25), rnd(2, 6)];
    return {
      text: `Велосипедист едет со скоростью ${v} км/ч. Какое расстояние (в км) он проедет за ${t} ${hours(t)}?`,
      answer: v * t,
      hint: 'Расстояние = скорость × время.',
    };
  },
  () => {
    const [k, per] = [rnd(3, 9), rnd(6, 24)];
    // The total is built from the answer, so the division leaves no remainder: 4 boxes of 6 make
    // 24 sweets, and 24 : 4 is 6 again.
    const total = k * per;
    const sweets = pl(total, 'конфету', 'конфеты', 'конфет');
    const boxes = pl(k, 'коробку', 'коробки', 'коробок');
    return {
      text: `${total} ${sweets} разложили поровну в ${k} ${boxes}. Сколько конфет в каждой коробке?`,
      answer: per,
      hint: 'Делим общее количество на число коробок.',
    };
  },
  () => {
    const [w, h] = [rnd(3, 12), rnd(3, 12)];
    return {
      text: `Длина прямоугольника ${w} см, ширина ${h} см. Найди его площадь (в кв. см).`,
      answer: w * h,
      hint: 'Площадь прямоугольника = длина × ширина.',
    };
  },
  () => {
    const [w, h] = [rnd(3, 15), rnd(2, 12)];
    return {
      text: `Длина прямоугольника ${w} см, ширина ${h} см. Найди его периметр (в см).`,
      answer: 2 * (w + h),
      hint: 'Периметр = (длина + ширина) × 2.',
    };
  },
  () => {
    const [m, n] = [pick([300, 500, 1000]), rnd(2, 5)];
    // Dividing by 1.3 keeps the purchase well below the money she had. For 300 roubles and 5 pens
    // the limit is 46, so at most 230 is spent and 70 is left. Even in this tightest case the
    // limit stays above the lower bound of 25.
    const p = rnd(25, Math.floor(m / n / 1.3));
    const pens = pl(n, 'ручку', 'ручки', 'ручек');
    // "По" needs "рублю" after a number such as 41, so the roubles helper cannot be used here.
    const price = pl(p, 'рублю', 'рубля', 'рублей');
    return {
      text: `У Маши было ${m} рублей. Она купила ${n} ${pens} по ${p} ${price}. Сколько рублей у неё осталось?`,
      answer: m - n * p,
      hint: 'Сначала найди стоимость покупки, потом вычти её.',
    };
  },
];

/** Parts, percentages and meeting walkers: from level 7. */
export const PROB_TOP: (() => WordProblem)[] = [
  () => {
    // k is the answer and the class is d times as large: 4 and 7 give 28 pupils, of whom 1/4 is 7.
    const [d, k] = [pick([2, 3, 4, 5, 10]), rnd(3, 12)];
    const pupils = pl(d * k, 'ученик', 'ученика', 'учеников');
    return {
      text: `В классе ${d * k} ${pupils}. 1/${d} из них занимается спортом. Сколько учеников занимается спортом?`,
      answer: k,
      hint: `Чтобы найти 1/${d} числа, раздели его на ${d}.`,
    };
  },
  () => {
    // The prices are multiples of 100, so any whole percentage gives whole roubles: 25% of 300 is
    // 75.
    const [total, pct] = [pick([200, 300, 400, 500, 800, 1000]), pick([10, 20, 25, 50])];
    return {
      text: `Куртка стоила ${total} рублей. На распродаже скидка ${pct}%. На сколько рублей подешевела куртка?`,
      answer: (total * pct) / 100,
      hint: `${pct}% — это ${pct}/100 от цены.`,
    };
  },
  () => {
    const [x, y, t] = [rnd(3, 6), rnd(3, 6), rnd(2, 5)];
    return {
      text: `Два пешехода вышли одновременно навстречу друг другу. Скорость одного ${x} км/ч, другого — ${y} км/ч. Они встретились через ${t} ${hours(t)}. Каким было расстояние между ними (в км)?`,
      answer: (x + y) * t,
      hint: 'Скорость сближения = сумма скоростей. Расстояние = скорость сближения × время.',
    };
  },
];

function priceRise(): WordProblem {
  // Multiples of 100 keep the new price whole: 400 raised by 25% is 400 × 125 / 100 = 500.
  const [p, s] = [pick([10, 20, 25, 50]), pick([400, 800, 1200, 2000])];
  return {
    text: `Цена товара ${s} руб. Сначала её подняли на ${p}%. Какой стала цена?`,
    answer: (s * (100 + p)) / 100,
    hint: `Новая цена = ${s} + ${p}% от ${s}.`,
  };
}

/** The speed of the way back is there to distract. */
function busTrip(): WordProblem {
  const [v, t] = [rnd(40, 90), rnd(2, 5)];
  // 5 to 20 km/h faster than the way there, so the two speeds in the text always differ.
  const back = v + rnd(5, 20);
  return {
    text: `Автобус ехал ${t} ч со скоростью ${v} км/ч, а обратно ехал со скоростью ${back} км/ч. Какое расстояние (км) он проехал в одну сторону?`,
    answer: v * t,
    hint: `Расстояние = скорость × время: ${v} × ${t}.`,
  };
}

/** Numbers without a whole answer give way to another problem. */
function twoMasters(): WordProblem {
  const [a, b] = [pick([2, 3, 4, 6]), pick([3, 6, 12])];
  // The joint time is the product over the sum: 3 and 6 hours give 18 / 9 = 2, while 2 and 6 give
  // 12 / 8 = 1.5 and are turned away. Of the twelve possible pairs four remain: 3 and 6 in both
  // orders, 4 and 12, 6 and 12.
  const together = (a * b) / (a + b);
  // Must come before the whole-number test, because 6 and 6 would pass it with 3.
  if (a === b) return priceRise();
  if (!Number.isInteger(together)) return sportShare();
  return {
    text: `Один мастер делает работу за ${a} ч, другой — за ${b} ч. За сколько часов они сделают её вместе?`,
    answer: together,
    hint: `Производительности складываются: 1/${a} + 1/${b} = 1/${together}.`,
  };
}

function sportShare(): WordProblem {
  // Each k divides 100, so the percentage is whole: 3 of 12 pupils are 100 / 4 = 25%. Each k is
  // also even or 5, so n × k never ends in 1 and "учеников" is right after every total.
  const [n, k] = [rnd(3, 9), pick([2, 4, 5, 10])];
  return {
    text: `Из ${n * k} учеников ${n} занимаются спортом. Какой процент учеников занимается спортом?`,
    answer: 100 / k,
    hint: `Процент = часть / целое × 100 = ${n}/${n * k} × 100.`,
  };
}

/** From level 8. */
export const PROB_SR: (() => WordProblem)[] = [priceRise, busTrip, twoMasters, sportShare];

/**
 * pic is null when the story has nothing to draw or too much to count.
 */
export interface StoryProblem extends WordProblem {
  pic: string | null;
}

/** The emoji `n` times, or nothing when that is too many to count. */
function emojiRow(emoji: string, n: number): string {
  return n <= 12 ? emoji.repeat(n) : '';
}

/** A start number never ends in 1: the stories say "было" and "висело". */
function startNumber(max: number, small: number): number {
  // The upper end leaves room for the change, so start plus change stays within max: bounds 10 and
  // 4 allow 5 or 6. The inner Math.max keeps the range from turning upside down when max − small
  // is below 5.
  return drawUntil(
    () => rnd(5, Math.max(5, max - small)),
    n => n % 10 !== 1,
    50,
  );
}

/** The fairy-tale friends count their things: `max` bounds the whole, `small` the change. */
export const STORIES: ((max: number, small: number) => StoryProblem)[] = [
  (max, small) => {
    const [a, b] = [startNumber(max, small), rnd(2, small)];
    const carrots = pl(a, 'морковка', 'морковки', 'морковок');
    return {
      text: `У Буси было ${a} ${carrots}. Тимка принёс ещё ${b}. Сколько морковок стало у Буси?`,
      answer: a + b,
      pic: a + b <= 12 ? `${emojiRow('🥕', a)} + ${emojiRow('🥕', b)}` : null,
      hint: 'Принёс ещё — значит стало больше. Прибавляем.',
    };
  },
  (max, small) => {
    const a = startNumber(max, small);
    // At most a − 1 cones fall, so at least one is left on the tree.
    const b = rnd(2, Math.min(small, a - 1));
    const cones = pl(a, 'шишка', 'шишки', 'шишек');
    return {
      text: `На ёлке висело ${a} ${cones}. Белка сорвала ${b}. Сколько шишек осталось?`,
      answer: a - b,
      pic: emojiRow('🌰', a) || null,
      hint: 'Сорвала — значит стало меньше. Вычитаем.',
    };
  },
  (max, small) => {
    // The two upper ends add up to max, so the sum cannot exceed it.
    const [a, b] = [rnd(3, max - small), rnd(2, small)];
    const mushrooms = pl(a, 'гриб', 'гриба', 'грибов');
    return {
      text: `Тимка нашёл ${a} ${mushrooms}, а Буся — на ${b} больше. Сколько грибов нашла Буся?`,
      answer: a + b,
      pic: null,
      hint: '«На … больше» — значит прибавляем.',
    };
  },
  (max, small) => {
    const a = rnd(8, max);
    // Leaves the owl at least two apples, even when `small` is larger than the hedgehog's number.
    const b = rnd(2, Math.min(small, a - 2));
    const apples = pl(a, 'яблоко', 'яблока', 'яблок');
    return {
      text: `У ёжика Пыха ${a} ${apples}, а у совы Умы — на ${b} меньше. Сколько яблок у совы?`,
      answer: a - b,
      pic: null,
      hint: '«На … меньше» — значит вычитаем.',
    };
  },
  max => {
    const a = rnd(8, max);
    // Ignores `small`, but c stays at least 2 below a, so "больше" holds for every draw.
    const c = rnd(2, a - 2);
    const flowers = pl(a, 'цветок', 'цветка', 'цветков');
    return {
      text: `Буся нарисовала ${a} ${flowers}, а Тимка — ${c}. На сколько больше цветков нарисовала Буся?`,
      answer: a - c,
      pic: null,
      hint: 'Чтобы узнать, на сколько больше, из большего вычитаем меньшее.',
    };
  },
];

/*
 * Builds the harder spelling and usage questions. An entry of RUS_HI draws a random row and a
 * private builder below turns it into a choice question, while RUS_HI_LV says which entries make
 * up a day. Each builder puts its own prefix and the row's text into the key, so rows of one table
 * need different texts to stay distinct.
 */
import type { ChoiceQuestion } from '../../../common/question';
import { pick, shuffle } from '../../../common/random';
import { filled, gapQ } from './gap';
import { COMMA, NENI, NNPART, OYO, PARON, STRESS } from './higher_rows';

/** The Russian activities of levels 8 to 12. */
export const RUS_HI = {
  stress: () => stressQ(pick(STRESS)),
  nnp: () => participleQ(pick(NNPART)),
  neni: () => neNiQ(pick(NENI)),
  comma: () => commaQ(pick(COMMA)),
  paron: () => paronymQ(pick(PARON)),
  oyo: () => oYoQ(pick(OYO)),
} satisfies Record<string, () => ChoiceQuestion>;

/**
 * Derived from the generators, so a misspelt id in the level table fails to compile.
 */
type HigherId = keyof typeof RUS_HI;

/** The daily set of each higher level. */
export const RUS_HI_LV: Record<number, readonly HigherId[]> = {
  8: ['oyo', 'nnp', 'neni', 'stress', 'paron'],
  9: ['nnp', 'neni', 'comma', 'stress', 'paron'],
  10: ['comma', 'neni', 'stress', 'paron', 'nnp'],
  11: ['stress', 'paron', 'comma', 'nnp', 'neni'],
  12: ['stress', 'paron', 'comma', 'nnp', 'neni'],
};

function stressQ(forms: (typeof STRESS)[number]): ChoiceQuestion {
  // The right form has to stand first in its row; the shuffle then hides that place from the
  // child.
  const [right] = forms;
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Где правильное ударение? (ударная — большая буква)',
    options: shuffle(forms),
    answer: right,
    hint: `Правильно: ${right}. Это слово из списка орфоэпических норм.`,
    key: `hr-st-${right}`,
    diff: 3,
  };
}

/**
 * The answer column must hold exactly one of the two option strings, since it is passed on
 * unchanged.
 */
function participleQ([phrase, answer]: (typeof NNPART)[number]): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Н или НН?',
    big: phrase.toUpperCase(),
    options: ['н', 'нн'],
    keepOrder: true,
    answer,
    hint: 'НН пишем, если есть приставка (кроме не-), зависимые слова или глагол совершенного вида (купленный). Без них — одна Н: жареная картошка, вязаная шапка. Кованый и жёваный — с одной Н.',
    key: `hr-nn-${phrase}`,
    diff: 3,
  };
}

/**
 * Only the vowel is asked for, so the same letter serves as the answer and as the filling of the
 * gap in the sentence.
 */
function neNiQ([sentence, letter]: (typeof NENI)[number]): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'НЕ или НИ?',
    text: sentence,
    options: ['е', 'и'],
    keepOrder: true,
    answer: letter,
    hint: 'Под ударением в местоимениях и наречиях — НЕ (нЕкого, нЕкуда). Без ударения — НИ (никто, нигде). НИ усиливает отрицание: ни разу, ни один.',
    after: filled(sentence, letter),
    key: `hr-ni-${sentence}`,
    diff: 3,
  };
}

/**
 * The row stores the answer as the option's own wording, so rewording an option means changing the
 * rows of COMMA too.
 */
function commaQ([sentence, answer]: (typeof COMMA)[number]): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Нужна ли запятая на месте скобок?',
    text: sentence,
    options: ['нужна', 'не нужна'],
    keepOrder: true,
    answer,
    hint: 'Между однородными сказуемыми с одиночным И запятая не нужна. Между частями сложного предложения — нужна.',
    key: `hr-cm-${sentence}`,
    diff: 3,
  };
}

/**
 * As with the stress rows, the first word is the right one; the hint comes from the row because
 * each pair needs its own explanation.
 */
function paronymQ([phrase, words, why]: (typeof PARON)[number]): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Выбери подходящее слово',
    big: phrase,
    options: shuffle(words),
    answer: words[0],
    hint: why,
    key: `hr-pa-${phrase}`,
    diff: 3,
  };
}

function oYoQ([word, letter]: (typeof OYO)[number]): ChoiceQuestion {
  const hint =
    'После шипящих в корне под ударением пишем Ё, если можно подобрать слово с Е (жёлтый — желтеть). Иначе — О (шорох, крыжовник, шов).';
  // The only builder here that goes through gapQ, and the only one marked 2 instead of 3 for
  // difficulty.
  return gapQ('rus', word, ['о', 'ё'], letter, hint, {
    prompt: 'О или Ё после шипящих?',
    keepOrder: true,
    after: filled(word, letter),
    key: `hr-oy-${word}`,
    diff: 2,
  });
}

/*
 * Turns one table row into one choice question per spelling rule. The builders draw nothing
 * themselves: the caller picks the row, and the same row gives the same question data apart from
 * whatever gapQ does with it. Words with a gap go through gapQ, and the other builders write the
 * question out directly. Where a builder sets a text for after, it is the completed word or
 * sentence, and the key is the kind's prefix plus the row's text.
 */
import type { ChoiceQuestion } from '../../../common/question';
import { filled, gapQ } from './gap';
import {
  type CAPS,
  type DICT,
  type DICT2,
  type NEV,
  type NNW,
  type PAIRED,
  type POS,
  POS_OPTS,
  type PREPRI,
  type RAZD,
  type SOFT,
  type TSYA,
  type UNSTR,
  type ZHI,
} from './spelling_rows';

/**
 * Takes a row's type from its table, so a changed column shows up as a type error in the builder.
 */
type Row<Table extends readonly unknown[]> = Table[number];

/**
 * The row stores the whole word and the place of the gap, so the answer is read from the word:
 * 'жираф' with g = 1 would show 'ж_раф' and expect 'и'. That letter must also be among the options
 * in o.
 */
export function zhiQ({ w, g, o, e, r }: Row<typeof ZHI>): ChoiceQuestion {
  return gapQ('rus', maskAt(w, g), o, w[g]!, r, {
    prompt: 'Вставь букву',
    pic: e,
    after: w,
    key: `zhi-${w}`,
  });
}

export function dictQ({ w, g, o, e, m }: Row<typeof DICT>): ChoiceQuestion {
  return gapQ('rus', maskAt(w, g), o, w[g]!, m, { pic: e, after: w, key: `dict-${w}` });
}

/**
 * Places count from 0, and exactly one letter is replaced: ('мороз', 1) gives 'м_роз'.
 */
const maskAt = (word: string, place: number) => `${word.slice(0, place)}_${word.slice(place + 1)}`;

/**
 * Unlike the next builders, this one takes the full word from the row instead of filling the gap,
 * and uses it for the hint and the key as well.
 */
export function dict2Q([shown, right, wrong, word]: Row<typeof DICT2>): ChoiceQuestion {
  const hint = `Это словарное слово — его нужно запомнить: ${word.toUpperCase()}.`;
  return gapQ('rus', shown, [right, wrong], right, hint, { after: word, key: `d2-${word}` });
}

/**
 * The row brings a check word in which a vowel follows the doubtful consonant; it goes into the
 * hint.
 */
export function pairedQ([shown, right, wrong, check, picture]: Row<typeof PAIRED>): ChoiceQuestion {
  const hint = `Проверь: измени слово так, чтобы после согласной была гласная — ${check}.`;
  return gapQ('rus', shown, [right, wrong], right, hint, {
    pic: picture,
    after: filled(shown, right),
    key: `pair-${shown}`,
  });
}

export function unstrQ([shown, right, wrong, check]: Row<typeof UNSTR>): ChoiceQuestion {
  return gapQ('rus', shown, [right, wrong], right, `Проверь ударением: ${check}.`, {
    after: filled(shown, right),
    key: `un-${shown}`,
  });
}

/**
 * The sign is both the answer and the gap's filling, so the row must hold the lower-case letter
 * used in the options.
 */
export function razdQ([shown, sign]: Row<typeof RAZD>): ChoiceQuestion {
  const hint =
    'Ъ пишем после приставки, которая кончается на согласную, перед е, ё, ю, я. В остальных случаях — Ь.';
  return gapQ('rus', shown, ['ъ', 'ь'], sign, hint, {
    prompt: 'Ъ или Ь?',
    keepOrder: true,
    after: filled(shown, sign),
    key: `razd-${shown}`,
  });
}

export function prepriQ([shown, letter]: Row<typeof PREPRI>): ChoiceQuestion {
  const hint = 'ПРИ — приближение, присоединение, близость, неполное действие. ПРЕ — «очень» или «пере-».';
  return gapQ('rus', shown, ['е', 'и'], letter, hint, {
    prompt: 'ПРЕ или ПРИ?',
    keepOrder: true,
    after: filled(shown, letter),
    key: `pp-${shown}`,
  });
}

export function capQ([word, capital, why]: Row<typeof CAPS>): ChoiceQuestion {
  // Rows must start with a small letter, or both options would be the same string. The flag then
  // picks the answer: 'москва' with true expects 'Москва'.
  const capitalised = word[0]!.toUpperCase() + word.slice(1);
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Как написать правильно?',
    options: [word, capitalised],
    answer: capital ? capitalised : word,
    hint: 'С большой буквы пишем имена, клички животных, названия городов, рек и стран.',
    explain: why,
    after: null,
    key: `cap-${word}`,
  };
}

/**
 * The row holds an index into POS_OPTS, so reordering that list would silently change the answers
 * of the whole table.
 */
export function posQ([word, part]: Row<typeof POS>): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Какая это часть речи?',
    big: word.toUpperCase(),
    options: [...POS_OPTS],
    answer: POS_OPTS[part],
    long: true,
    hint: 'Задай вопрос к слову: кто? что? — существительное; что делать? — глагол; какой? — прилагательное.',
    key: `pos-${word}`,
  };
}

/**
 * One flag decides two things, the wording of the answer and the filling of the gap: 1 gives
 * 'пишем ь' and completes the word as in 'печь'.
 */
export function softQ([shown, sign]: Row<typeof SOFT>): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Нужен ли мягкий знак?',
    big: shown.toUpperCase(),
    options: ['пишем ь', 'без ь'],
    keepOrder: true,
    answer: sign ? 'пишем ь' : 'без ь',
    hint: 'После шипящих у существительных женского рода (она, моя) пишем ь: ночь. У мужского рода (он, мой) — не пишем: мяч.',
    after: filled(shown, sign ? 'ь' : ''),
    key: `soft-${shown}`,
  };
}

/**
 * The gap in the sentence stands for the soft sign alone, not for the whole ending. For 'ться' it
 * is therefore filled with 'ь', as in 'торопиться'.
 */
export function tsyaQ([sentence, ending]: Row<typeof TSYA>): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: '-ТСЯ или -ТЬСЯ?',
    text: sentence,
    options: ['тся', 'ться'],
    keepOrder: true,
    answer: ending,
    hint: 'Задай вопрос к глаголу: что делает? — -тся; что делать? — -ться.',
    after: filled(sentence, ending === 'ться' ? 'ь' : ''),
    key: `tsya-${sentence}`,
  };
}

export function neQ([shown, answer]: Row<typeof NEV>): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Как пишется НЕ с глаголом?',
    big: shown.toUpperCase(),
    options: ['раздельно', 'слитно'],
    keepOrder: true,
    answer,
    hint: 'НЕ с глаголами пишется раздельно. Слитно — только если без НЕ слово не употребляется: ненавидеть, негодовать.',
    key: `ne-${shown}`,
  };
}

/**
 * The answer is itself the missing text, so it can fill the gap directly; the capitals are for
 * display only and stay out of after and the key.
 */
export function nnQ([shown, answer]: Row<typeof NNW>): ChoiceQuestion {
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Н или НН?',
    big: shown.toUpperCase(),
    options: ['н', 'нн'],
    keepOrder: true,
    answer,
    hint: 'Суффиксы -АН-, -ЯН-, -ИН- пишутся с одной Н (кожаный). Исключения: стеклянный, оловянный, деревянный. Корень на Н + суффикс Н = НН (лимонный).',
    after: filled(shown, answer),
    key: `nn-${shown}`,
  };
}

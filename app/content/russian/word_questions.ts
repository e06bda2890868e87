/*
 * Makes the first reading questions: first letters, vowels, building a word, counting syllables
 * and matching a word to a picture. Some builders get their row from the caller, while vowelQ,
 * letQL and readWordQ draw for themselves. Syllable questions rely on syllables() for both the
 * count and the hyphenated text.
 */
import type { ChoiceQuestion, LettersQuestion } from '../../../common/question';
import { pick, shuffle } from '../../../common/random';
import { FIRST, LETW, type SYLW } from './picture_words';
import { syllables, VOWELS_UP } from './syllables';

/** Without the letters that hardly start a word a child knows. */
const RU_ALPH = 'АБВГДЕЖЗИКЛМНОПРСТУФХЦЧШЭЮЯ';

export function firstQ([word, picture]: (typeof FIRST)[number]): ChoiceQuestion {
  // Upper case is needed to match RU_ALPH; a small letter would not be filtered out below and
  // could turn up again as a wrong option.
  const right = word[0]!.toUpperCase();
  const wrong = [...RU_ALPH].filter(letter => letter !== right);
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'С какой буквы начинается слово?',
    pic: picture,
    say: word,
    options: [right, ...shuffle(wrong).slice(0, 2)],
    answer: right,
    hint: 'Скажи слово медленно и послушай первый звук.',
    after: word,
    key: `first-${word}`,
  };
}

export function vowelQ(): ChoiceQuestion {
  // Adding Ё and Ы completes the ten vowels. The hard and soft signs stay out, since the test
  // below would call them consonants.
  const letter = pick([...RU_ALPH, 'Ё', 'Ы']);
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Эта буква гласная или согласная?',
    big: letter,
    options: ['гласная', 'согласная'],
    keepOrder: true,
    answer: VOWELS_UP.includes(letter) ? 'гласная' : 'согласная',
    hint: 'Гласные можно петь: а-а-а, о-о-о. Согласные петь нельзя.',
    key: `vow-${letter}`,
  };
}

function letQ([word, picture]: (typeof LETW)[number]): LettersQuestion {
  return {
    subj: 'rus',
    kind: 'letters',
    prompt: 'Собери слово из букв',
    word,
    pic: picture,
    key: `let-${word}`,
  };
}

/** The youngest get short words only. */
export function letQL(level: number): LettersQuestion {
  // Level 1 draws from words of at most four letters, all others from the full table.
  return letQ(pick(level === 1 ? LETW.filter(([word]) => word.length <= 4) : LETW));
}

export function sylQ([word, picture]: (typeof SYLW)[number]): ChoiceQuestion {
  // 'карандаш' splits into ка-ран-даш, so the answer is '3'. The options end at 4, which limits
  // the words SYLW may hold.
  const parts = syllables(word);
  return {
    subj: 'rus',
    kind: 'choice',
    prompt: 'Сколько слогов в слове? Хлопни в ладоши!',
    big: word.toUpperCase(),
    pic: picture,
    say: word,
    options: ['1', '2', '3', '4'],
    keepOrder: true,
    answer: String(parts.length),
    hint: 'Сколько гласных букв — столько и слогов. Хлопай на каждый слог!',
    after: parts.join('-'),
    key: `syl-${word}`,
  };
}

/** A word to read and three pictures to choose from. */
export function readWordQ(): ChoiceQuestion {
  const pool = [...FIRST, ...LETW];
  const [word, picture] = pick(pool);
  // The set merges pictures that occur in both tables, and removing the right one leaves only
  // wrong ones, so the three options always differ.
  const wrong = new Set(shuffle(pool).map(row => row[1]));
  wrong.delete(picture);
  const parts = syllables(word);
  return {
    subj: 'lit',
    kind: 'choice',
    prompt: 'Прочитай слово и найди картинку',
    big: parts.join('-').toUpperCase(),
    options: [picture, ...[...wrong].slice(0, 2)],
    answer: picture,
    emo: true,
    hint: `Читай по слогам: ${parts.join(' — ')}.`,
    after: word,
    key: `rw-${word}`,
  };
}

/** What voices leave out, or read as something else. A colon between blanks divides. */
const SAID: readonly (readonly [RegExp, string])[] = [
  [/ ?[×·] ?/g, ' умножить на '],
  [/ : /g, ' разделить на '],
  [/ ?− ?/g, ' минус '],
  [/²/g, ' в квадрате'],
  [/³/g, ' в кубе'],
  [/\^/g, ' в степени '],
  // The gap for a comma or a soft sign isn't heard; the one for a vowel is a pause.
  [/\(,\)|_(?=ся)/g, ''],
  [/_ ?/g, '… '],
];

const STRESS = '\u0301';

/**
 * A Russian text as a voice needs it. Words with capitals that point at a letter ("ЖИ-ШИ", "УчЕник") would be spelt; those
 * without a vowel ("НН", "ДНК") are meant to be. A single capital inside a word is its stressed vowel.
 */
export function spoken(text: string): string {
  return SAID.reduce((said, [sign, word]) => said.replace(sign, word), text).replace(
    /[А-Яа-яЁё]+[А-ЯЁ][А-Яа-яЁё]*/g,
    word =>
      /[аеёиоуыэюя]/i.test(word)
        ? word.replace(/^([а-яё]+[АЕИОУЫЭЮЯ])([а-яё]*)$/, `$1${STRESS}$2`).toLowerCase()
        : word,
  );
}

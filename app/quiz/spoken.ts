/** What voices leave out, or read as something else. A colon between blanks divides. */
const SAID: readonly (readonly [RegExp, string])[] = [
  [/ ?[×·] ?/g, ' умножить на '],
  [/ : /g, ' разделить на '],
  [/ ?− ?/g, ' минус '],
  [/²/g, ' в квадрате'],
  [/³/g, ' в кубе'],
  [/\^/g, ' в степени '],
  // The gap for a letter or a comma.
  [/_|\(,\)/g, ''],
];

/**
 * A text as a voice needs it. Words with capitals that point at a letter ("хОлод", "ЖИ-ШИ") would be spelt; those without
 * a vowel ("НН") are meant to be.
 */
export function spoken(text: string): string {
  return SAID.reduce((said, [sign, word]) => said.replace(sign, word), text).replace(
    /[А-Яа-яЁё]+[А-ЯЁ][А-Яа-яЁё]*/g,
    word => (/[аеёиоуыэюя]/i.test(word) ? word.toLowerCase() : word),
  );
}

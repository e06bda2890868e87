/*
 * Splits words and compares the pieces with a hyphenated list, including capitals, a lone
 * consonant and soft signs.
 */
import { expect, it } from 'vitest';
import { syllables } from './syllables';

it.each([
  'за-яц',
  'мор-ковь',
  'ка-ран-даш',
  'ко-шка',
  'маль-чик',
  'семь-я',
  'по-дъезд',
  'чай-ник',
  'о-бе-зья-на',
  'Бу-ся',
  'май-ор',
  'ЛЕС',
  'в',
  'МАЛЬ-ЧИК',
  'ЧАЙ-НИК',
])('splits %s', parts => {
  expect(syllables(parts.replaceAll('-', ''))).toEqual(parts.split('-'));
});

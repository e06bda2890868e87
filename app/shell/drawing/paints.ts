/** The free colours; the first is the starting one. */
export const BASE_COLORS = [
  '#26324A',
  '#E0503C',
  '#FF7A2F',
  '#FFC93C',
  '#3FA66B',
  '#3B9BE0',
  '#8A5CD1',
  '#E0507F',
  '#8B5A3C',
  '#FFFFFF',
] as const;

/** Not a colour but a brush that changes its colour as it moves. */
export const RAINBOW = 'rainbow';

interface PaidColour {
  id: string;
  colour: string;
  name: string;
  price: number;
}

/** Colours for sale, in medals. */
export const EXTRA_COLORS: readonly PaidColour[] = [
  { id: 'c-gold', colour: '#D9A520', name: 'Золотой', price: 50 },
  { id: 'c-mint', colour: '#48C9B0', name: 'Мятный', price: 50 },
  { id: 'c-sky', colour: '#9AD8FF', name: 'Небесный', price: 50 },
  { id: 'c-peach', colour: '#FFB38A', name: 'Персиковый', price: 50 },
  { id: 'c-rainbow', colour: RAINBOW, name: 'Радужная кисть', price: 150 },
];

/** Stickers with their price in medals. */
export const STICKERS: readonly (readonly [emoji: string, price: number])[] = [
  ['🌸', 30],
  ['⭐', 30],
  ['🍄', 30],
  ['🦋', 50],
  ['🌈', 50],
  ['👑', 80],
];

export const BRUSHES = [
  [6, 'Тонкая'],
  [12, 'Средняя'],
  [24, 'Толстая'],
] as const;

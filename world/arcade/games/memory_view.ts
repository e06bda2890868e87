/*
 * Paints the cards from the game state alone, in rows of four: a closed card shows a question
 * mark, an open or done one its text.
 */
import type { Draw } from '../game';
import { raised, write } from '../pen';
import { APART_X, APART_Y, HIGH, LEFT, type Memory, TOP, WIDE } from './memory';

export const drawMemory: Draw<Memory> = (g, { cards, opened }) => {
  write(g, `Ходов: ${opened}`, 430, 20, 14, '#FFE9A8');
  for (const [i, { text, open, done }] of cards.entries()) {
    // Card 5 stands in column 1 of row 1, counted from 0.
    const x = LEFT + APART_X * (i % 4);
    const y = TOP + APART_Y * Math.floor(i / 4);
    const color = done ? '#3FA66B' : open ? '#FFFFFF' : '#8A5CD1';
    raised(g, color, x, y, WIDE, HIGH, 12);
    if (!open && !done) write(g, '?', x + WIDE / 2, y + 45, 28, '#FFE14D');
    else
      write(g, text, x + WIDE / 2, y + 43, text.length > 6 ? 17 : 22, done ? '#FFFFFF' : '#241B5E', {
        room: WIDE - 8,
      });
  }
};

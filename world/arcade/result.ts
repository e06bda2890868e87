/*
 * Draws the closing screen of a game over its last picture and tells which of the two buttons a
 * point means. Both parts take the height of the button row from `BUTTONS`, so a change there
 * moves the drawn buttons and their hit areas together, but not the labels, which have a fixed
 * height.
 */
import { pl } from '../../common/plural';
import type { Best } from './best';
import { HEIGHT, WIDTH } from './game';
import { panel, raised, write } from './pen';

export interface Result {
  win: boolean;
  info: string;
  /** For a win; 0 when the day has no more. */
  medals: number;
  best: Best;
  isNewBest: boolean;
  /** Why there is no other game. */
  msg2?: string;
}

const BUTTONS = { top: 0.6 * HEIGHT, bottom: 0.78 * HEIGHT };

export function drawResult(g: CanvasRenderingContext2D, result: Result): void {
  const { win, info, medals, best, isNewBest, msg2 } = result;
  panel(g, 'rgba(10,14,36,.82)', 0, 0, WIDTH, HEIGHT, 0);
  if (win) write(g, '🏆 Победа!', 240, 110, 34, '#FFE14D');
  else write(g, 'Игра окончена', 240, 110, 34, '#FFB0A8');
  // Shown after a win alone; a lost game gets `info` or a word of comfort in its place.
  const prize = medals
    ? `+${medals} 🏅 ${pl(medals, 'медаль', 'медали', 'медалей')}`
    : 'На сегодня медали закончились';
  write(g, win ? prize : info || 'Попробуй ещё раз!', 240, 150, 18, '#FFFFFF');
  if (win && info) write(g, info, 240, 178, 18, '#FFFFFF');
  button(g, 'Ещё раз (🎟️ 1)', 40, '#FFC93C');
  button(g, 'Выйти', 260, '#E4DFFA');
  if (msg2) write(g, msg2, 240, 300, 18, '#FFB0A8');
  const record = `${isNewBest ? '⭐ Новый рекорд' : 'Твой рекорд'}: ${best.text}`;
  write(g, record, 240, 334, 18, isNewBest ? '#FFE14D' : '#BDE6FF');
}

function button(g: CanvasRenderingContext2D, text: string, x: number, color: string): void {
  raised(g, color, x, BUTTONS.top, 180, BUTTONS.bottom - BUTTONS.top, 16);
  write(g, text, x + 90, 256, 18, '#241B5E', { room: 164 });
}

/** What a press there means: each half of the row belongs to its button. */
export function resultButton(x: number, y: number): 'again' | 'leave' | null {
  // Only the height limits a press, so the gap between the buttons and the margins beside them
  // count too.
  if (y < BUTTONS.top || y > BUTTONS.bottom) return null;
  return x < WIDTH / 2 ? 'again' : 'leave';
}

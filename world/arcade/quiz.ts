/*
 * Puts a sum with three answers on the canvas and tells which answer a point hits. `arcQuiz` makes
 * the question, and drawing and hit test share the same layout constants, so a button is hit just
 * where it is drawn.
 */
import type { Play } from './game';
import { panel, write } from './pen';
import { amongOthers, type Sum } from './sums';

/** A sum with three answers to choose from. */
export interface Quiz {
  question: Sum;
  options: number[];
}

export function arcQuiz({ ask, random }: Play): Quiz {
  const question = ask();
  return { question, options: amongOthers(question.a, 2, random) };
}

const LEFT = 90;
const TOP = 175;
const APART = 110;
const WIDE = 90;
const HIGH = 60;

/** Is the answer under the point the right one? None is there: null. */
export function arcQuizHit({ question, options }: Quiz, x: number, y: number): boolean | null {
  if (y < TOP || y > TOP + HIGH) return null;
  // Edges count as hits, and the 20 between two buttons belongs to neither: the second spans 200
  // to 290, so 195 gives null.
  const hit = options.findIndex((_, i) => x >= LEFT + APART * i && x <= LEFT + APART * i + WIDE);
  return hit < 0 ? null : options[hit] === question.a;
}

export function arcQuizDraw(g: CanvasRenderingContext2D, { question, options }: Quiz): void {
  panel(g, 'rgba(10,14,36,.9)', 60, 80, 360, 200, 18);
  g.strokeStyle = '#7B61D9';
  g.lineWidth = 3;
  g.stroke();
  write(g, `${question.q} = ?`, 240, 140, 30, '#FFE14D');
  for (const [i, option] of options.entries()) {
    const x = LEFT + APART * i;
    panel(g, '#3B9BE0', x, TOP, WIDE, HIGH, 12);
    write(g, String(option), x + WIDE / 2, 214, 26, '#FFFFFF', { room: WIDE - 10 });
  }
}

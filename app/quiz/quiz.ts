import { html } from '../../common/html';
import type { Question } from '../../common/question';
import { EASE_OUT, enter, RM, stagger } from '../core/motion';
import { $, el, focusHeading } from '../core/page';
import { speak, stopSpeak } from '../core/speech';
import { noteShown } from './booking';
import type { Done } from './card';
import { qChoice } from './kinds/choice';
import { qColor } from './kinds/color';
import { qInput } from './kinds/input';
import { qLetters } from './kinds/letters';
import { qSort } from './kinds/sort';
import './quiz.css';
import { whileShown } from './while_shown';

declare global {
  interface Window {
    /** For automation: the question on screen, and the result of the colouring example on screen. */
    __LVQ?: Question;
    __LVCR?: number;
  }
}

export interface QuizResult {
  /** Questions right at the first try, and the others. */
  ok: number;
  bad: number;
  total: number;
}

type Kinds = {
  [kind in Question['kind']]: (
    container: HTMLElement,
    question: Question & { kind: kind },
    done: Done,
  ) => void;
};

const KINDS: Kinds = { choice: qChoice, input: qInput, letters: qLetters, sort: qSort, color: qColor };

/** Shows one question, pays and books its answer, and reports once whether the first answer was right. */
export function renderQ(container: HTMLElement, question: Question, done: Done): void {
  stopSpeak();
  window.__LVQ = question;
  const kind = KINDS[question.kind] as (container: HTMLElement, question: Question, done: Done) => void;
  kind(container, question, done);
  noteShown(question);
  const card = container.firstElementChild as HTMLElement;
  // On a small screen the card needs the place of the heading above it.
  const { top, bottom } = card.getBoundingClientRect();
  if (top < 0 || bottom > innerHeight) card.scrollIntoView();
  enter(card, 22, 0);
  stagger(card);
  focusHeading(card);
  const { say } = question;
  if (question.autoSay && say) whileShown(card, 260, () => speak(say, undefined, question.lang));
}

/** Runs a list of questions with a row of progress dots. */
export function runQuiz(
  container: HTMLElement,
  questions: readonly Question[],
  { onDone }: { onDone?: (result: QuizResult) => void },
): void {
  const result: QuizResult = { ok: 0, bad: 0, total: questions.length };
  const dots = el(html`<div class="qprog" role="img">${questions.map(() => html`<i></i>`)}</div>`);
  const body = el(html`<div class="qbody"></div>`);
  container.replaceChildren(dots, body);
  let index = 0;

  const show = () => {
    for (const [i, dot] of [...dots.children].entries()) {
      dot.className = i < index ? 'done' : i === index ? 'now' : '';
    }
    dots.setAttribute('aria-label', `Задание ${Math.min(index + 1, result.total)} из ${result.total}`);
    const question = questions[index];
    if (!question) return onDone?.(result);
    renderQ(body, question, firstTry => {
      result[firstTry ? 'ok' : 'bad']++;
      index++;
      moveOn();
    });
  };

  const moveOn = () => {
    const card = $('.qcard', body);
    if (!card?.animate || RM) return show();
    card.inert = true;
    card.animate([{}, { opacity: 0, transform: 'translateX(-18px)' }], {
      duration: 150,
      easing: EASE_OUT,
      fill: 'forwards',
    });
    whileShown(card, 150, show);
  };

  show();
}

import { schoolQ, worldQ } from '../content/school/school_quiz';
import { $, onPress } from '../core/page';
import { stopSpeak } from '../core/speech';
import { renderQ } from '../quiz/quiz';
import { focusWorld, send } from './visit';

const overlay = () => $('.worldwrap > .wq');

export const questionOpen = (): boolean => overlay()?.hidden === false;

/** Shows a question over the waiting world and tells it whether the first answer was right. */
export function askOverWorld(diff: number, subject: string | null): void {
  const layer = overlay();
  if (!layer) return;
  const card = $('.wq-in', layer)!;
  layer.hidden = false;
  layer.scrollTop = 0;
  // A card that is closed or replaced never reports.
  renderQ(card, subject ? schoolQ(subject, diff) : worldQ(diff), ok => {
    clearQuestion();
    send({ t: 'answer', ok });
    focusWorld();
  });
  $('button, input', card)?.focus({ preventScroll: true });
}

export function clearQuestion(): void {
  const layer = overlay();
  if (!layer) return;
  layer.hidden = true;
  $('.wq-in', layer)?.replaceChildren();
}

export function wireQuestionOverlay(wrap: HTMLElement): void {
  onPress(wrap, '.wq-x', () => {
    stopSpeak();
    clearQuestion();
    send({ t: 'answer', cancel: 1 });
    focusWorld();
  });
}

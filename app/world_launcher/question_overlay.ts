import { schoolQ, worldQ } from '../content/school/school_quiz';
import { $, onPress } from '../core/page';
import { stopSpeak } from '../core/speech';
import { renderQ } from '../quiz/quiz';
import { tellUnread } from './notices';
import { focusWorld, send, WORLD } from './visit';

const overlay = () => $('.worldwrap > .wq');

export const questionOpen = (): boolean => overlay()?.hidden === false;

/** Counts the uses of the overlay. The world goes on meanwhile and may ask anew at any time. */
let uses = 0;

interface OverlayUse {
  card: HTMLElement;
  /** Neither closed nor taken for something else. */
  lasts(): boolean;
}

/** Opens the overlay for one question or a row of them. Whoever used it before has lost it. */
export function useOverlay(): OverlayUse | null {
  const layer = overlay();
  if (!layer) return null;
  const use = ++uses;
  const card = $('.wq-in', layer)!;
  layer.hidden = false;
  // The game behind it hears neither keys nor presses.
  if (WORLD) WORLD.frame.inert = true;
  layer.scrollTop = 0;
  return { card, lasts: () => use === uses && card.isConnected };
}

export function focusAnswers(card: HTMLElement): void {
  $('button, input', card)?.focus({ preventScroll: true });
}

/** Shows a question over the waiting world and tells it whether the first answer was right. */
export function askOverWorld(diff: number, subject: string | null): void {
  const use = useOverlay();
  if (!use) return;
  // A card that is closed or replaced never reports.
  renderQ(use.card, subject ? schoolQ(subject, diff) : worldQ(diff), ok => {
    clearQuestion();
    send({ t: 'answer', ok });
    focusWorld();
  });
  focusAnswers(use.card);
}

export function clearQuestion(): void {
  uses++;
  const layer = overlay();
  if (!layer) return;
  layer.hidden = true;
  $('.wq-in', layer)?.replaceChildren();
  if (!WORLD) return;
  WORLD.frame.inert = false;
  // The answer goes first: the world tells what came of it.
  if (WORLD.gpu) queueMicrotask(tellUnread);
}

/**
 * Its ✕, and Escape. A right answer counts also when the child doesn't wait for the end of the praise. One of a meal's
 * three, whose cards lie deeper, does not: the meal is dropped.
 */
export function cancelQuestion(): void {
  stopSpeak();
  const isRight = $('.wq-in > [data-right]') !== null;
  clearQuestion();
  send(isRight ? { t: 'answer', ok: true } : { t: 'answer', cancel: 1 });
  focusWorld();
}

export const wireQuestionOverlay = (wrap: HTMLElement): void => onPress(wrap, '.wq-x', cancelQuestion);

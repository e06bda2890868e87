/*
 * Keeps questions coming at the campfire. campQuestion draws one, tells the host how it was
 * answered and calls itself again while the newest state is a running game; otherwise it clears
 * the place.
 */
import type { Question } from '../../common/question';
import { pick } from '../../common/random';
import { engDaily } from '../content/english/eng_daily';
import { compareQ, exQ, numCmpQ } from '../content/math/arithmetic';
import { rusDaily } from '../content/russian/rus_daily';
import { L } from '../core/levels';
import { $ } from '../core/page';
import { renderQ } from '../quiz/quiz';
import { NET, netSend } from './connection';
import { isRunning } from './state';

/** A faster answer brings more, in ms. */
const FAST = 5000;

const sum = (): Question => exQ(L('math'));
const comparison = (): Question => (L('math') === 1 ? numCmpQ() : compareQ(L('math')));
/**
 * A day's set may hold no question with choices, and then a sum takes its place.
 */
const choiceOf = (day: readonly Question[]): Question => {
  const choices = day.filter(({ kind }) => kind === 'choice');
  return choices.length > 0 ? pick(choices) : sum();
};

/**
 * Functions, not questions: one is made only when picked, at the level of that moment. The sum
 * stands in two of the five places.
 */
const MAKERS = [sum, sum, comparison, () => choiceOf(rusDaily(L('rus'))), () => choiceOf(engDaily(L('eng')))];

const coopQ = (): Question => ({ ...pick(MAKERS)(), quick: true, autoSay: false });

/** Asks one question after another while the fire has to be kept. */
export function campQuestion(): void {
  const place = $('.camp-question');
  if (!place || !NET) return;
  const shown = Date.now();
  renderQ(place, coopQ(), right => {
    // The child may have left while the question was open; nothing is sent or asked then.
    if (!NET) return;
    netSend(right ? { t: 'wood', fast: Date.now() - shown < FAST } : { t: 'miss' });
    if (NET.state && isRunning(NET.state)) campQuestion();
    else place.replaceChildren();
  });
}

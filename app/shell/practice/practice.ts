/*
 * Plays one round of an activity and then shows its result. The header with the icon and titles is
 * drawn once; the quiz runs in a box below it and reports its totals through `onDone`, which fills
 * the same box with the result card. From there the child goes either to the same round again or
 * back to the subject, and the `round` object is carried through for both.
 */
import { html } from '../../../common/html';
import { confetti, enter } from '../../core/motion';
import { $, app, fill, focusHeading, onPress } from '../../core/page';
import { S } from '../../core/profile';
import { go } from '../../core/router';
import type { ScreenArgs } from '../../core/screens';
import { heroPic } from '../../core/themes';
import { sWin } from '../../core/tones';
import { type QuizResult, runQuiz } from '../../quiz/quiz';
import { ACTS, actsFor } from './acts';
import { buildPractice } from './practice_set';

type Round = ScreenArgs['practice'];

/** Confetti is for a round worth it. */
const SHORT_ROUND = 2;

/** One short round of an activity. */
export function renderPractice(round: Round): void {
  // The lookup below searches the offered activities first, so their entry wins when an id is in
  // both lists. If neither has the id, the subject itself gives the icon and title.
  const subject = ACTS[round.subj];
  // An activity that the child has outgrown is still in the subject's whole list.
  const { ic, t } =
    [...actsFor(round.subj), ...subject.list].find(activity => activity.id === round.act) ?? subject;
  const root = fill(
    app(),
    html`<div class="lesson">
      <header class="stephead"><span class="ic">${ic}</span><div><h1>${t}</h1><p>${subject.t}</p></div></header>
      <div class="place"></div>
    </div>`,
  );
  // Only this box is handed on and refilled, so the header stays while the result replaces the
  // questions.
  const place = $('.place', root) as HTMLElement;
  runQuiz(place, buildPractice(round.act, round.subj), {
    onDone: result => showResult(place, round, result),
  });
}

function showResult(place: HTMLElement, round: Round, { ok, bad, total }: QuizResult): void {
  sWin();
  // A flawless round of one or two questions, such as a single colouring task, gets no confetti;
  // three is the least that does.
  if (bad === 0 && total > SHORT_ROUND) confetti();
  fill(
    place,
    html`<section class="card middle">
      ${heroPic(S.hero, 130, true)}
      <h2>${bad ? 'Готово! Молодец!' : 'Всё верно с первого раза!'}</h2>
      <p>С первого раза: ${ok} из ${total}</p>
      ${bad > 0 && html`<p class="note">Трудные задания зайчик запомнил — они придут в «Повторялку».</p>`}
      <div class="actions">
        <button class="btn again">Ещё раз</button>
        <button class="btn soft back">← К урокам</button>
      </div>
    </section>`,
  );
  // The card must be in place first: the motion, the focus and both buttons look for elements that
  // `fill` has just put there.
  enter(place.firstElementChild as HTMLElement);
  focusHeading(place);
  onPress(place, '.again', () => go('practice', round));
  onPress(place, '.back', () => go('subject', round.subj));
}

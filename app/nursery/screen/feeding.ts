/*
 * Runs the meal in one dialog: choosing a food replaces the list with questions, asked one after
 * another until MEAL.questions are answered. The counters live in the press handler, and next
 * either draws the following question or ends the meal with the verdict.
 */
import { html } from '../../../common/html';
import { openDialog } from '../../core/dialog';
import { $, fill, onPress } from '../../core/page';
import { renderQ } from '../../quiz/quiz';
import { whileShown } from '../../quiz/while_shown';
import { MEAL, NU_FOOD, nuQ } from '../food';

/** The child chooses a food and earns it. `onDone` hears whether it did; who leaves before hears nothing. */
export function nuFeed(onDone: (isEarned: boolean) => void): void {
  // The function given to openDialog reads this variable at each call, so its answer changes once
  // a food is chosen.
  let isMeal = false;
  const { root, close } = openDialog(
    'Чем покормим?',
    html`<h2>Чем покормим?</h2>
      <p>Реши 3 задания — питомец получит еду. Хватит двух верных ответов.</p>
      <div class="nu-foods">${NU_FOOD.map(
        ({ id, ic, n, sub }) =>
          html`<button class="act" data-food="${id}"><span class="ic">${ic}</span><span><b>${n}</b><small>${sub}</small></span></button>`,
      )}</div>
      <button class="btn soft" data-close>Отмена</button>`,
    () => !isMeal,
  );
  const dialog = $('.dialog', root)!;
  onPress(root, '[data-food]', button => {
    const food = NU_FOOD.find(({ id }) => id === button.dataset['food'])!;
    isMeal = true;
    dialog.classList.add('nu-meal');
    let asked = 0;
    let right = 0;
    const next = () => {
      // Closes before reporting, because onDone may open the dialog of a pet that grew.
      if (asked === MEAL.questions) {
        close();
        return onDone(right >= MEAL.right);
      }
      fill(
        dialog,
        html`<p class="nu-count">${food.ic} Задание ${asked + 1} из ${MEAL.questions}</p><div></div>`,
      );
      root.scrollTop = 0;
      // The empty div under the counter, new for each question.
      const place = dialog.lastElementChild as HTMLElement;
      renderQ(place, nuQ(food.id), isRight => {
        asked++;
        if (isRight) right++;
        whileShown(place, 300, next);
      });
    };
    next();
  });
}

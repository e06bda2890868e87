import { html } from '../../common/html';
import { clamp } from '../../common/numbers';
import type { SubjectId } from '../../common/question';
import { baseLevel, GRADE, L } from '../core/levels';
import { $, el, fill, onPress } from '../core/page';
import { S, save } from '../core/profile';
import { SUBJECTS } from '../core/subjects';

const LEVELS = Object.keys(GRADE).map(Number);

/** How hard the tasks are. */
export function levelsCard(): HTMLElement {
  const card = el(html`<section class="card"></section>`);
  drawLevels(card);
  return card;
}

/** Shows the levels as they stand now. They move with the child's age too. */
export function drawLevels(card: HTMLElement): void {
  fill(
    card,
    html`<h2>Уровни сложности</h2>
    <p>Начальный уровень задаётся возрастом. Дальше игра подстраивается сама: 9 из 10 верных ответов — уровень выше, 5 из 10 и меньше — ниже. Можно поправить вручную.</p>
    ${SUBJECTS.map(
      ([id, icon, name]) => html`<div class="level" role="group" aria-label="${name}">
        <div><b><span aria-hidden="true">${icon}</span> ${name}</b>
          <small>Уровень ${L(id)} · ${GRADE[L(id)]}</small>
          <span class="steps" aria-hidden="true">${LEVELS.map(level => html`<i ${level <= L(id) && html`class="on"`}></i>`)}</span></div>
        <button class="btn soft round" data-subject="${id}" data-step="-1" aria-label="Проще">−</button>
        <button class="btn soft round" data-subject="${id}" data-step="1" aria-label="Сложнее">+</button>
      </div>`,
    )}`,
  );
  onPress(card, '[data-step]', ({ dataset }) => {
    const { subject, step } = dataset as { subject: SubjectId; step: string };
    S.adj[subject] = clamp(L(subject) + Number(step), 1, 12) - baseLevel();
    S.perf[subject] = [];
    save();
    drawLevels(card);
    $(`[data-subject="${subject}"][data-step="${step}"]`, card)?.focus({ preventScroll: true });
  });
}

/*
 * Draws the day's tasks with their progress and prizes, and below them the chest. A press goes to
 * claimTask or openChest, which decide by the record and the current time, not by what was drawn.
 * When something was granted, nuBoard draws the same tab again.
 */
import { html, type Markup } from '../../../common/html';
import { onPress } from '../../core/page';
import { redraw } from '../../core/redraw';
import { nuD } from '../days';
import { chestReady, NU_TASKS, taskProgress } from '../goals';
import { claimTask, nuS, openChest, starsToday } from '../nursery';

export function nuBoard(tab: HTMLElement): void {
  const day = nuD(nuS(), new Date());
  const rows = NU_TASKS.map(task => {
    const { id, t, n, r } = task;
    const progress = taskProgress(task, day, starsToday());
    // Claimed is asked first, since a claimed task has also reached n and would offer its button
    // again.
    const end = day.claimed.includes(id)
      ? html`<span class="nu-done" role="img" aria-label="Награда получена">✅</span>`
      : progress >= n
        ? html`<button class="btn gold" data-do="${id}">Забрать ${r} 🏅</button>`
        : html`<span class="nu-prize">${r} 🏅</span>`;
    return html`<li><div><b>${t}</b>
      <div class="bar"><i style="width: ${(100 * progress) / n}%"></i></div>
      <small>${progress} из ${n}</small></div>${end}</li>`;
  });
  redraw(
    tab,
    html`<section class="card nu-board">
      <h2>📋 Доска заданий</h2>
      <p class="note">Каждый день новые дела. Сделай все пять — откроется сундук дня!</p>
      <ul>${rows}</ul>
      <div class="nu-chest">${chest(day)}</div>
    </section>`,
  );
  // Both kinds of button carry data-do; the li keeps the chest, which stands outside the list,
  // from being taken for a task.
  onPress(tab, 'li [data-do]', button => {
    if (claimTask(button.dataset['do']!)) nuBoard(tab);
  });
  onPress(tab, '[data-do="chest"]', () => {
    if (openChest()) nuBoard(tab);
  });
}

function chest(day: ReturnType<typeof nuD>): Markup {
  if (day.chest) return html`<b>🎉 Сундук дня открыт!</b>`;
  if (chestReady(day))
    return html`<button class="btn big gold" data-do="chest">🎁 Открыть сундук дня</button>`;
  return html`🎁 Сундук дня откроется, когда заберёшь все 5 наград (${day.claimed.length}/5)`;
}

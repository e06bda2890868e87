import { html, type Markup } from '../../common/html';
import { CH } from '../content/reading/story';
import { S } from '../core/profile';
import { streak } from '../core/streak';
import { SUBJECTS } from '../core/subjects';
import { TH } from '../core/themes';

const SHOWN_MISTAKES = 25;

/** How much of each subject is right at the first try. */
export const statistics = (): Markup => html`<section class="stats" aria-label="Успехи по предметам">
  ${SUBJECTS.map(([id, icon, name]) => {
    const { ok = 0, bad = 0 } = S.stats[id] ?? {};
    const answers = ok + bad;
    const share = answers && Math.round((100 * ok) / answers);
    return html`<div class="card stat"><h2><span aria-hidden="true">${icon}</span> ${name}</h2>
      <b class="share">${answers ? `${share}%` : '—'}</b>
      <small>верно с 1-й попытки · ${answers} отв.</small>
      <div class="bar" aria-hidden="true"><i style="width:${share}%"></i></div></div>`;
  })}
</section>`;

export function summaryCard(): Markup {
  const read = Math.min(S.readCount, CH.length);
  return html`<section class="card">
    <h2>Итоги</h2>
    <p>Дней с занятиями: <b>${S.days.length}</b> · дней подряд: <b>${streak()}</b> · прочитано глав: <b>${read}</b> из ${CH.length} · рисунков: <b>${S.gallery.length}</b> · ${TH().cur[2]}: <b>${S.carrots}</b> · заданий ждут повторения: <b>${S.review.length}</b></p>
  </section>`;
}

export const mistakesCard = (): Markup => html`<section class="card">
  <h2>Последние ошибки</h2>
  <p>Эти задания автоматически попадают в «Повторялку», пока ребёнок не решит их верно.</p>
  ${S.mistakes.length ? mistakesTable() : html`<p class="note">Ошибок пока нет.</p>`}
</section>`;

const mistakesTable = () => html`<table class="mistakes">
  <thead><tr><th>Дата</th><th>Предмет</th><th>Задание</th><th>Ответ ребёнка</th><th>Верно</th></tr></thead>
  <tbody>${S.mistakes
    .slice(-SHOWN_MISTAKES)
    .reverse()
    .map(
      ({ d, s, q, g, a }) => html`<tr>
        <td>${d.split('-').reverse().join('.')}</td>
        <td>${SUBJECTS.find(([id]) => id === s)?.[2]}</td>
        <td>${q}</td>
        <td data-title="Ответ ребёнка: ">${g}</td>
        <td data-title="Верно: "><b>${a}</b></td></tr>`,
    )}</tbody>
</table>`;

import { html } from '../../../../common/html';
import { fill, pagePart } from '../../../core/hud';
import type { School } from '../school';
import { CHECK, LESSON_PICTURES } from './pictures';

export const CB_LESSONS = [
  ['Поехали!', 'Держи W (или джойстик) и проедь вперёд по полю.'],
  ['Прыжок', 'Нажми Пробел (или «Прыжок») — машина подпрыгнет.'],
  ['Переворот в воздухе', 'Прыгни и нажми «Прыжок» ещё раз — машина кувыркнётся и ударит сильнее!'],
  ['Буст', 'Зажми Shift (или кнопку 🚀) — огонь из выхлопа и сильное ускорение.'],
  ['Ударь по мячу', 'Подъедь к большому мячу и стукни его.'],
  ['Забей гол!', 'Загони мяч в оранжевые ворота справа.'],
] as const;

/** Shows what there is to learn now; nothing outside the school. */
export function cbLessonCard(school: School | null, leave: () => void): void {
  const card = pagePart('cbtrain');
  card.hidden = school === null;
  if (!school) return;
  const { i, ok } = school;
  const [title, text] = CB_LESSONS[i]!;
  card.classList.toggle('ok', ok);
  fill(
    card,
    html`<span class="cb-pic">${ok ? CHECK : LESSON_PICTURES[i]}</span>
      <div role="status"><h2>${ok ? 'Отлично!' : `${i + 1}. ${title}`}</h2><p>${ok ? 'Идём дальше…' : text}</p></div>
      <button type="button">Выйти</button>
      <ol aria-hidden="true">${CB_LESSONS.map((_, k) => html`<li class="${k < i || (k === i && ok) ? 'done' : k === i && 'now'}"></li>`)}</ol>`,
  );
  card.querySelector('button')!.addEventListener('click', leave);
}

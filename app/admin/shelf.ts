import { html, type Markup } from '../../common/html';
import { fmtM } from '../core/medals';
import { MEDAL_SVG } from '../core/pictures';
import { adminCats, type Gift } from '../services/granting';

type Category = ReturnType<typeof adminCats>[number];

/** The kind of gifts with this id, else the first. */
export function category(id: string): Category {
  const all = adminCats();
  return all.find(([kind]) => kind === id) ?? all[0]!;
}

/** The kinds of gifts, and everything of the chosen one. */
export function shelf([chosen, , , items]: Category, isOwned: (id: string) => boolean, shut = false): Markup {
  return html`<div class="chips">${adminCats().map(
    ([id, icon, label]) =>
      html`<button class="chip ${id === chosen && 'on'}" data-do="kind ${id}" data-kind="${id}" aria-pressed="${String(id === chosen)}">${icon} ${label}</button>`,
  )}</div>
  <div class="goods">${items.map(({ id, n, p, prem }) => {
    const owned = isOwned(id);
    return html`<button class="good" data-do="item ${id}" data-item="${id}" ${(owned || shut) && html`disabled`}><b>${n}</b>
      <small>${owned ? '✅ уже есть' : html`${prem && '👑 '}${fmtM(p)} ${MEDAL_SVG}`}</small></button>`;
  })}</div>`;
}

export const itemOf = ([, , , items]: Category, button: HTMLElement): Gift =>
  items.find(({ id }) => id === button.dataset['item'])!;

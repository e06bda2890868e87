/*
 * Draws the kinds of gifts as a row of chips and the goods of the chosen kind beneath. SHELF has
 * to be on the page first, since drawShelf fills its two places. The way back from a press goes
 * through data attributes: category finds the kind by id, itemOf the gift.
 */
import { html, type Markup } from '../../common/html';
import { fmtM } from '../core/medals';
import { $ } from '../core/page';
import { MEDAL_SVG } from '../core/pictures';
import { adminCats, type Gift } from '../services/granting';
import { refill } from './refill';

type Category = ReturnType<typeof adminCats>[number];

/** The kind of gifts with this id, else the first. */
export function category(id: string): Category {
  const all = adminCats();
  return all.find(([kind]) => kind === id) ?? all[0]!;
}

export const SHELF: Markup = html`<div class="chips kinds"></div><div class="goods"></div>`;

/** Draws the kinds of gifts, and everything of the chosen one. */
export function drawShelf(
  root: HTMLElement,
  [chosen, , , items]: Category,
  isOwned: (id: string) => boolean,
  shut = false,
): void {
  const goods = $('.goods', root)!;
  const kinds = html`${adminCats().map(
    ([id, icon, label]) =>
      html`<button class="chip ${id === chosen && 'on'}" data-do="${id}" data-kind="${id}" aria-pressed="${String(id === chosen)}">${icon} ${label}</button>`,
  )}`;
  // Another choice changes the chips, so the goods start from the top; when only ownership
  // changes, the owner's place in the list is kept.
  if (refill($('.kinds', root)!, kinds)) goods.scrollTop = 0;
  refill(
    goods,
    html`${items.map(({ id, n, p, prem }) => {
      const owned = isOwned(id);
      return html`<button class="good" data-do="${id}" data-item="${id}" ${(owned || shut) && html`disabled`}><b>${n}</b>
        <small>${owned ? '✅ уже есть' : html`${prem && '👑 '}${fmtM(p)} ${MEDAL_SVG}`}</small></button>`;
    })}`,
  );
}

/**
 * The button has to come from this same category, as only its items are searched.
 */
export const itemOf = ([, , , items]: Category, button: HTMLElement): Gift =>
  items.find(({ id }) => id === button.dataset['item'])!;

/*
 * Draws the wardrobe's racks as markup: the category buttons, the garment cards and the colours.
 * It changes nothing itself; the state comes from the TryOn and the ownership rules, and the data
 * attributes tell whoever handles the clicks what was pressed. Garments cost medals, while colours
 * are offered without a price.
 */
import {
  type Category,
  type Garment,
  type GarmentCategory,
  RACKS,
  WR,
  WR_EYES,
  WR_SKIN,
} from '../../../common/goods/garments';
import { html, type Markup } from '../../../common/html';
import { price } from '../price';
import { COLOR_NAMES } from './color_names';
import { wrFits, wrOwned } from './garment_rules';
import type { ColorKey, TryOn } from './try_on';

export const categoryButtons = (): Markup =>
  html`${Object.entries(RACKS).map(
    ([category, { n, ic }]) =>
      html`<button class="rack-button" data-category="${category}"><span aria-hidden="true">${ic}</span>${n}</button>`,
  )}`;

/** The garments of a rack that are offered to this child. */
export function garmentCards(tryOn: TryOn, category: GarmentCategory, selected?: Garment): Markup {
  const worn = tryOn.worn(category);
  // What is on the hero may be merely tried, so a card is marked as worn only if the garment is
  // owned too, though its label goes by the hero alone. An empty id, such as no hat, has no
  // picture file and shows its icon.
  return html`${WR[category].items
    .filter(({ id }) => wrFits(tryOn.hero, category, id, id === worn))
    .map(garment => {
      const { id, n, p, ic } = garment;
      const owned = wrOwned(tryOn.hero, category, id);
      const marks = `${garment === selected ? 'on' : ''} ${id === worn && owned ? 'worn' : ''}`;
      return html`<button class="ware ${marks}" data-garment="${id}" aria-pressed="${String(id === worn)}">
        <span class="ware-picture">${id ? html`<img src="img/wear/${category}-${id}.webp" width="96" height="96" alt="" decoding="sync" draggable="false">` : html`<span class="ware-icon">${ic}</span>`}</span>
        <b>${n}</b>
        <small>${id === worn ? 'надето' : owned ? 'твоё' : price(p)}</small>
      </button>`;
    })}`;
}

/**
 * The match is by exact text, so a colour outside the list leaves each swatch unpressed.
 */
function swatches(key: ColorKey, colors: readonly string[], chosen?: string): Markup {
  return html`${colors.map(
    color =>
      html`<button class="wr-swatch" data-color="${color}" data-key="${key}" style="--swatch:${color}" aria-label="${COLOR_NAMES.get(color)}" aria-pressed="${String(color === chosen)}"></button>`,
  )}`;
}

const SELF_CHOSEN = '#8A5CD1';

/** What can be coloured for free on this rack; shoes cannot. */
export function colorRows({ look, slim }: TryOn, category: Category): Markup {
  // The body has no garments in WR, so it must be dealt with before the lookup below.
  if (category === 'body') {
    return html`<div class="wr-colors"><h3>Цвет кожи</h3>${swatches('skin', WR_SKIN, look.skin)}</div>
      <div class="wr-colors"><h3>Цвет глаз</h3>${swatches('eyes', WR_EYES, look.eyes)}</div>
      <label class="wr-slim"><input type="checkbox" ${slim && html`checked`}> Стройное телосложение</label>`;
  }
  // The rack names the key of the look that holds its colour; without one there is nothing to
  // draw.
  const { col, colors = [] } = WR[category];
  if (!col) return html``;
  const color = look[col];
  // A colour input takes just the six-digit form and turns anything else black. So '#E0503C' is
  // passed on, while '#fff' or no colour gives the default.
  const own = color && /^#[0-9a-f]{6}$/i.test(color) ? color : SELF_CHOSEN;
  return html`<div class="wr-colors">
      <h3>Цвет</h3>
      ${swatches(col, colors, color)}
      <label class="wr-own" title="Свой цвет"><input type="color" aria-label="Свой цвет" data-key="${col}" value="${own}"></label>
    </div>`;
}

import { html, type Markup } from '../../common/html';
import { MEDAL_SVG } from '../core/pictures';

/** A number of medals. Its thousands stand apart, so that a child doesn't take two million for two hundred thousand. */
export function price(medals: number): Markup {
  const [first, ...thousands] = String(medals).split(/(?=(?:\d{3})+$)/);
  return html`<span class="price">${first}${thousands.map(digits => html`<i>${digits}</i>`)} ${MEDAL_SVG}</span>`;
}

import { html, type Markup } from '../../common/html';
import { MEDAL_SVG } from '../core/pictures';

/** A number of medals. */
export const price = (medals: number): Markup => html`<span class="price">${medals} ${MEDAL_SVG}</span>`;

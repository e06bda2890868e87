import { type HtmlValue, html, type Markup } from '../../common/html';
import { medalOf } from '../../common/medal';
import { framed } from '../core/frames';
import { heroPic } from '../core/themes';
import './standings.css';

export interface Standing {
  portrait: Markup;
  /** The name and what stands with it. */
  who: HtmlValue;
  value: string;
  /** The child's own row. */
  me?: boolean;
}

/** The players of a table, from the first place on. */
export const standings = (rows: readonly Standing[]): Markup =>
  html`<ol class="standings">${rows.map(
    ({ portrait, who, value, me }, i) => html`
      <li class="${i < 3 && 'top'} ${me && 'me'}">
        <span class="place">${medalOf(i + 1) ?? i + 1}</span>${portrait}
        <span class="who">${who}</span><b class="value">${value}</b>
      </li>`,
  )}</ol>`;

/** How a player looks in a table. */
export const portrait = (hero: string | null, frame: string): Markup => framed(heroPic(hero, 46), frame);

export const itsYou = html` <small>(это ты)</small>`;

import { html, type Markup } from '../../common/html';
import { zone } from '../core/params';

/** The visited game in one picture and one sentence. */
export const goalCard = (goal: string): Markup =>
  html`<figure class="goal"><img src="img/games/${zone}.webp" alt="" width="560" height="350">
    <figcaption>${goal}</figcaption></figure>`;

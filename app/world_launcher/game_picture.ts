import { html, type Markup } from '../../common/html';
import './games.css';

/** The picture of a game, 560 by 350. */
export function gamePicture(id: string): Markup {
  return html`<img class="game-picture" src="img/games/${id}.webp" alt="" width="560" height="350" loading="lazy">`;
}

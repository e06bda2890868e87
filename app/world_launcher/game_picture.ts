import { html, type Markup } from '../../common/html';
import type { HomeGame } from './home_games';
import './games.css';

/** The picture of a game, 560 by 350. */
export function gamePicture([id]: HomeGame): Markup {
  return html`<img class="game-picture" src="img/games/${id}.webp" alt="" width="560" height="350" loading="lazy">`;
}

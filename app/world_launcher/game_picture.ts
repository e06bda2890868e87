import { html, type Markup } from '../../common/html';
import { zoneBuilt } from '../../common/zones';
import type { HomeGame } from './home_games';
import './games.css';

/** A photo of the game, 560 by 350; a game that is still being built shows its icon on its own colour. */
export function gamePicture([id, icon, , , colour]: HomeGame): Markup {
  return zoneBuilt(id)
    ? html`<img class="game-picture" src="img/games/${id}.webp" alt="" width="560" height="350" loading="lazy">`
    : html`<span class="game-picture" style="--game:${colour}" aria-hidden="true">${icon}</span>`;
}

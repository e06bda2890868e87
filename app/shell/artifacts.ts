/*
 * Builds the markup of the artifact collection from the list of goods and the ids in the profile.
 * It only returns markup, and the awards screen places it. What is not yet found shows its rarity
 * but hides its name and icon.
 */
import { ART_R, ARTIFACTS } from '../../common/goods/artifacts';
import { html, type Markup } from '../../common/html';
import { S } from '../core/profile';
import './artifacts.css';

/** The collection of what was found in the world. */
export function artifactsHTML(): Markup {
  const found = new Set(S.artifacts);
  // Counting over ARTIFACTS rather than the profile keeps a repeated or unknown id from raising
  // the number above the total.
  const count = ARTIFACTS.filter(({ id }) => found.has(id)).length;
  return html`
    <header class="stephead"><span class="ic">🗝️</span><div>
      <h2>Коллекция артефактов</h2>
      <p>Собрано ${count} из ${ARTIFACTS.length} · вся коллекция — +1000 медалей</p></div></header>
    <p class="arts-hint">Где искать: золотые сундуки и сейфы на Острове героев, победа над 👹 боссом, первое место в 🏁 Гоночном парке. Спутник 🔥 Феникс приносит артефакт каждый день.</p>
    <div class="arts">${ARTIFACTS.map(({ id, ic, n, r }) => {
      const [rarity, , colour] = ART_R[r];
      const on = found.has(id);
      return html`<article class="art ${on && 'on'}" style="--rc: ${colour}" title="${on ? n : 'Ещё не найден'}">
        <span>${on ? ic : '❔'}</span><b>${on ? n : '???'}</b><small>${rarity}</small></article>`;
    })}</div>`;
}

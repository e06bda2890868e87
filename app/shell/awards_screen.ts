/*
 * Draws the awards as tiles, with a lock in place of the icon for those not yet earned, and puts
 * the artifact collection below them.
 */
import { html } from '../../common/html';
import { app, fill } from '../core/page';
import { S } from '../core/profile';
import { TH } from '../core/themes';
import { artifactsHTML } from './artifacts';
import { AWARDS, checkAwards } from './awards';
import './awards.css';

export function renderAwards(): void {
  // The check stores new ids before it returns, so an award earned just now already appears open
  // and in the count.
  checkAwards();
  fill(
    app(),
    html`<section>
      <header class="stephead"><span class="ic">🏆</span><div>
        <h1>Мои награды</h1><p>Получено ${S.awards.length} из ${AWARDS.length}</p></div></header>
      <div class="tiles awards">${AWARDS.map(({ id, t, d, tier }) => {
        const earned = S.awards.includes(id);
        return html`<article class="award ${earned && 'earned'}">
          <span class="award-icon">${earned ? TH().award[tier] : '🔒'}</span><b>${t}</b><small>${d}</small></article>`;
      })}</div>
      ${artifactsHTML()}
    </section>`,
  );
}

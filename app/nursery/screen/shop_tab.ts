import { html, type Markup } from '../../../common/html';
import { fmtM } from '../../core/medals';
import { onPress } from '../../core/page';
import { S } from '../../core/profile';
import { redraw } from '../../core/redraw';
import { linesLeft, NU_EGG, owns } from '../arrivals';
import { NU_LINES, NU_PREM } from '../lines';
import { buyEgg, buyRare, nuS } from '../nursery';
import { nuImg } from '../pets';
import type { NurseryPet } from '../record';
import { showHatched } from './moments';

/** `show` opens the pets with the one that has just come. */
export function nuShop(tab: HTMLElement, show: (pet: NurseryPet) => void): void {
  const nu = nuS();
  const left = linesLeft(nu).length;
  redraw(
    tab,
    html`<section class="card nu-eggs">
      <span class="nu-egg" aria-hidden="true">🥚</span>
      <div><h2>🥚 Волшебное яйцо</h2>
        <p>Из яйца вылупляется случайный питомец, которого у тебя ещё нет. Осталось найти: ${left} из ${NU_LINES.length}.</p>
        ${eggOffer(left)}</div>
    </section>
    <h2>🌈 Редкие питомцы</h2>
    <p class="note">Сразу взрослые, с радужным сиянием и звёздным следом. Каждый день приносят много медалей.</p>
    <div class="nu-rare">${NU_PREM.map(
      ({ id, ic, n, p, trait }) => html`<article class="card">
        <img src="${nuImg({ l: id, st: 2 })}" alt="" loading="lazy">
        <h3>${ic} ${n}</h3><p>${trait}</p>
        ${
          owns(nu, id)
            ? html`<b>✅ У тебя</b>`
            : S.carrots >= p
              ? html`<button class="btn gold" data-do="${id}">Взять за ${fmtM(p)} 🏅</button>`
              : html`<button class="btn" disabled>${fmtM(p)} 🏅</button>`
        }
      </article>`,
    )}</div>`,
  );
  onPress(tab, '[data-do="egg"]', () => {
    const pet = buyEgg();
    if (!pet) return;
    show(pet);
    showHatched(pet);
  });
  onPress(tab, '.nu-rare [data-do]', button => {
    const pet = buyRare(button.dataset['do']!);
    if (pet) show(pet);
  });
}

function eggOffer(left: number): Markup {
  if (!left) return html`<b>🎉 Все питомцы собраны!</b>`;
  return S.carrots >= NU_EGG
    ? html`<button class="btn gold" data-do="egg">Купить яйцо за ${fmtM(NU_EGG)} 🏅</button>`
    : html`<button class="btn" disabled>Нужно ${fmtM(NU_EGG)} 🏅</button>`;
}

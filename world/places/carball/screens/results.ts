import { html, type Markup } from '../../../../common/html';
import { CB, myTeam } from '../cb';
import { CB_TROPHY } from './pictures';

export function cbResultHtml(won: boolean, draw: boolean, mine: number, theirs: number): Markup {
  const [own, other] = myTeam() === 0 ? ['blue', 'orange'] : ['orange', 'blue'];
  return html`${won && CB_TROPHY}
    <h2>${won ? 'Победа!' : draw ? 'Ничья' : 'Не получилось'}</h2>
    <p class="cb-score"><b class="${own}">${mine}</b> : <b class="${other}">${theirs}</b></p>
    <p>${won ? 'Отличная игра!' : 'Попробуй ещё раз или выбери другую машину!'}</p>
    <p class="cb-chip">⚽ голов: ${CB.myGoals}</p>
    <footer class="gb-row">${
      !CB.net &&
      html`<button type="button" class="big" data-do="again">🔁 Играть ещё</button>
        <button type="button" data-do="garage">🚗 В гараж</button>`
    }<button type="button" data-do="exit">Выйти</button></footer>`;
}

export const graduateHtml = (isFirst: boolean): Markup => html`${CB_TROPHY}
  <h2>Ты прошёл школу!</h2>
  <p>Теперь ты настоящий гонщик.</p>
  <p class="cb-chip">${isFirst ? '+30 🏅 награда' : 'Награда уже получена'}</p>
  <footer class="gb-row">
    <button type="button" class="big" data-do="again">⚽ Сыграть матч</button>
    <button type="button" data-do="garage">Назад в гараж</button>
  </footer>`;

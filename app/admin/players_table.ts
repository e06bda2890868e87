/*
 * Draws the table of players as markup from the list and the set of chosen keys, and keeps no
 * state. Each box names in data-do what it stands for, a player's key or the word all, and the
 * view that holds the table reads this when a box changes.
 */
import { html, type Markup } from '../../common/html';
import { fmtM } from '../core/medals';
import { SUBJECTS } from '../core/subjects';
import { heroPic } from '../core/themes';
import { agoText } from '../services/times';
import { deviceCode } from './person';
import type { Player } from './replies';

const PLAT_IC = new Map([
  ['pc', '💻'],
  ['android', '📱'],
  ['ios', '🍏'],
  ['web', '🌐'],
]);

/** The players that the search has left, with a box for each. */
export function playersTable(players: readonly Player[], chosen: ReadonlySet<string>): Markup {
  if (players.length === 0)
    return html`<p class="note">Пока никого. Игроки появятся, когда зайдут в игру версии 1.14 и новее.</p>`;
  // Only the listed players count, so the top box can be ticked while others are hidden by the
  // search. An empty list would pass this test too, but has returned above.
  const all = players.every(({ key }) => chosen.has(key));
  return html`<table class="players-table">
    <thead><tr><th><label class="pick"><input type="checkbox" data-do="all" aria-label="Отметить всех" ${all && html`checked`}></label></th>
      <th>Игрок</th><th>Возраст</th><th>Медали</th><th>Уровни</th><th>Заходил</th></tr></thead>
    <tbody>${players.map(player => row(player, chosen.has(player.key)))}</tbody>
  </table>`;
}

function row({ key, name, hero, age, carrots, lv, plat, last, pending }: Player, picked: boolean): Markup {
  // A subject whose level is missing or 0 gives an empty array, which flatMap drops, so no bare
  // icon is left.
  const levels = SUBJECTS.flatMap(([id, icon]) => (lv[id] ? `${icon}${lv[id]}` : []));
  return html`<tr class="${picked && 'on'}">
    <td><label class="pick"><input type="checkbox" id="pick-${key}" data-do="${key}" ${picked && html`checked`}></label></td>
    <td><label class="person" for="pick-${key}">${heroPic(hero, 34)}<b>${name}</b> ${deviceCode(key)}
      ${pending > 0 && html`<span title="Подарки ждут вручения">🎁${pending}</span>`}</label></td>
    <td data-title="Возраст: ">${age || '—'}</td>
    <td data-title="Медали: ">${fmtM(carrots)}</td>
    <td class="levels">${levels.join(' ')}</td>
    <td>${PLAT_IC.get(plat)} ${agoText(last)}</td>
  </tr>`;
}

/*
 * Ranks the children of this computer without asking the server. Each stored player gets one value
 * for the chosen tab, those without a value are left out, and the rest are sorted and handed to
 * the common table. Most is first, except for the speed, where the least time wins. The same tabs
 * and measures serve the shared rating, so both look alike.
 */
import { html, type Markup } from '../../common/html';
import { pl } from '../../common/plural';
import { frameOn } from '../core/frames';
import { owns } from '../core/possessions';
import { allPlayers, type LocalPlayer } from '../services/all_players';
import { portrait, standings } from './standings';
import { isWinTab, measure, type RatingTab } from './tabs';

/**
 * The win tabs have no text here, and the screen then draws no note.
 */
export const LOCAL_HINTS: { [tab in RatingTab]?: string } = {
  spent: 'Сколько медалей потрачено на одежду, питомцев, мебель и гаражи за всё время.',
  week: 'Звезда даётся за задание, решённое верно с первого раза. После ошибки звезды нет.',
  total: 'Все звёзды за всё время: каждое задание, решённое с первого раза.',
  speed:
    'Среднее время верного ответа. Считается, когда набралось хотя бы 10 ответов; самые медленные ответы не учитываются.',
};

/** The children of this computer, ranked here. */
export function localRating(tab: RatingTab): Markup {
  const rows = allPlayers()
    .flatMap(player => {
      const value = valueIn(tab, player);
      // Null means not ranked and drops the player; 0 is a value and stays in the table.
      return value === null ? [] : { player, value };
    })
    .sort((a, b) => (tab === 'speed' ? a.value - b.value : b.value - a.value));
  if (rows.length === 0)
    return html`<section class="card">Пока никто не набрал 10 верных ответов. Реши задания — и попадёшь в таблицу!</section>`;
  return standings(
    rows.map(({ player: { open, record }, value }) => ({
      portrait: portrait(record.hero, frameOn(record)),
      who: html`<b>${owns(record, 'perks', 'legend') && '👑 '}${record.name}${open && ' (ты)'}</b>${ageOf(record.age)}`,
      value: measure(tab, value),
      me: open,
    })),
  );
}

function valueIn(tab: RatingTab, player: LocalPlayer): number | null {
  // The sum of all wins is a field of the player like the other measures. A single game is looked
  // up in the record: "w_race" reads "race", and a game never won counts 0.
  if (!isWinTab(tab) || tab === 'wins') return player[tab];
  return new Map(Object.entries(player.record.wins ?? {})).get(tab.slice('w_'.length)) ?? 0;
}

const ageOf = (age: number | null) =>
  Boolean(age) && html`<small class="below">${age} ${pl(age!, 'год', 'года', 'лет')}</small>`;

import { ZONE_TITLES, type ZoneId } from '../../common/zones';
import { $ } from '../core/hud';
import { zone } from '../core/params';

/** Each zone's task in words. */
const QUESTS: { readonly [zone in ZoneId]?: string } = {
  island:
    'Собирай кристаллы, лови чудиков и строй! На острове 5 секретных мест — пещера, дупло, бункер, небесный остров и корабль. Найди все!',
  winter: 'Зимний лес: найди кристаллы и поднимись на ледяную башню!',
  camp: 'Ночи у костра',
  space: 'Космос: здесь прыжки выше. Не упади с платформ!',
  gym: 'Гимнастический зал: батуты подбрасывают высоко. Доберись до золотой платформы!',
};

/** Milliseconds. */
const QUEST_TIME = 8000;

/** The line under the top row, and its timer. */
const questPanel = { open: true, auto: 0 };

/** Shows or hides it; with a time it hides itself again after so many milliseconds. */
export function questPanelShow(open: boolean, hideAfter = 0): void {
  questPanel.open = open;
  $('quest').hidden = !open;
  $('questb').classList.toggle('on', open);
  clearTimeout(questPanel.auto);
  if (open && hideAfter > 0) questPanel.auto = window.setTimeout(questPanelShow, hideAfter, false);
}

/** The task at the start of the visit. */
export function showQuest(): void {
  $('quest').textContent = QUESTS[zone] ?? ZONE_TITLES[zone];
  // Here it stays open in the mini-games and the camp.
  questPanelShow(true, QUEST_TIME);
}

export function toggleQuest(): void {
  questPanelShow(!questPanel.open);
}

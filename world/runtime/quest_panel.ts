import { zoneFacts } from '../../common/zones';
import { $ } from '../core/hud';
import { zone } from '../core/params';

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
  const { quest, title } = zoneFacts(zone);
  $('quest').textContent = quest ?? title;
  // Here it stays open in the mini-games and the camp.
  questPanelShow(true, QUEST_TIME);
}

export function toggleQuest(): void {
  questPanelShow(!questPanel.open);
}

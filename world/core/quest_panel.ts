import { zoneFacts } from '../../common/zones';
import { pagePart } from './hud';
import { zone } from './params';

/** Milliseconds. */
const QUEST_TIME = 8000;

/** The line under the top row, and its timer. */
const questPanel = { open: true, auto: 0 };

/** Shows or hides it; with a time it hides itself again after so many milliseconds. */
export function questPanelShow(open: boolean, hideAfter = 0): void {
  questPanel.open = open;
  pagePart('quest').hidden = !open;
  pagePart('questb').classList.toggle('on', open);
  clearTimeout(questPanel.auto);
  if (open && hideAfter > 0) questPanel.auto = window.setTimeout(questPanelShow, hideAfter, false);
}

/** The task at the start of the visit. A game that tells its news there opens it again when it begins. */
export function showQuest(): void {
  const { quest, title } = zoneFacts(zone);
  pagePart('quest').textContent = quest ?? title;
  questPanelShow(true, QUEST_TIME);
}

export function toggleQuest(): void {
  questPanelShow(!questPanel.open);
}

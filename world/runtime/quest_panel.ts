import { $ } from '../core/hud';

/** The zone's task in words, under the top row. */
const questPanel = { open: true, auto: 0 };

/** Shows or hides it; with a time it hides itself again after so many milliseconds. */
export function questPanelShow(open: boolean, hideAfter = 0): void {
  questPanel.open = open;
  $('quest').hidden = !open;
  $('questb').classList.toggle('on', open);
  clearTimeout(questPanel.auto);
  if (open && hideAfter > 0) questPanel.auto = window.setTimeout(questPanelShow, hideAfter, false);
}

export function startQuestPanel(): void {
  onClick('questb', () => questPanelShow(!questPanel.open));
  onClick('chatb', () => {
    $('chatp').hidden = !$('chatp').hidden;
  });
}

function onClick(id: string, work: () => void): void {
  const button = $(id);
  button.addEventListener('click', event => {
    event.stopPropagation();
    button.blur();
    work();
  });
}

import { ZONE_ICONS, ZONE_TITLES } from '../../common/zones';
import { $ } from '../core/hud';
import { zone } from '../core/params';
import { postToParent } from '../core/parent';
import { askToLock } from '../island/my_base';
import { crystals } from '../voxel/crystals';
import { act, leaveZone } from './actions';
import { toggleQuest } from './quest_panel';

/** What the fixed buttons and pills over the world show and do. */
export function startButtons(): void {
  $('total').textContent = String(crystals.length);
  const icon = span('zi', ZONE_ICONS[zone]);
  $('zone').replaceChildren(icon, ' ', span('zt', ZONE_TITLES[zone]));
  $('lockb').hidden = zone !== 'island';
  if (zone === 'race') $('crysp').hidden = true;

  onTap($('exitb'), leaveZone);
  onTap($('actb'), act);
  onTap($('questb'), toggleQuest);
  onTap($('chatb'), () => toggle($('chatp')));
  for (const id of ['helpb', 'help']) onTap($(id), () => toggle($('help')));
  startRotateNote();
  onTap($('lockb'), askToLock);
  // Building and the sound panel are still to come: until then their buttons are not offered.
  for (const id of ['buildb', 'sndb']) $(id).hidden = true;
}

/** The boxes before and after a game. They reach the game only through the world's export object. */
export function startGameBoxes(): void {
  onTapAll('.cl-start, .co-again', () => window.__world?.lobbyStart?.());
  onTapAll('.cl-isl, .co-isl', () => postToParent({ t: 'zone', zone: 'island' }));
  onTapAll('.co-exit', () => postToParent({ t: 'exit' }));
}

/** Whoever chose to play upright is not asked again in the next zone. */
function startRotateNote(): void {
  const note = $('rotate');
  const key = 'world-upright';
  try {
    if (sessionStorage.getItem(key)) note.remove();
  } catch {
    // A page without a store asks each time.
  }
  onTap(note, () => {
    note.remove();
    try {
      sessionStorage.setItem(key, '1');
    } catch {}
  });
}

function span(name: string, text: string): HTMLElement {
  const element = document.createElement('span');
  element.className = name;
  element.textContent = text;
  return element;
}

function toggle(panel: HTMLElement): void {
  panel.hidden = !panel.hidden;
}

/** A button that keeps the focus would be pressed again by the next Space, which is a jump. */
function onTap(button: HTMLElement, work: () => void): void {
  button.addEventListener('click', () => {
    button.blur();
    work();
  });
}

function onTapAll(selector: string, work: () => void): void {
  for (const button of document.querySelectorAll<HTMLElement>(selector)) onTap(button, work);
}

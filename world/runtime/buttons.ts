import { zoneFacts } from '../../common/zones';
import { toggleBuild } from '../building/build_mode';
import { companionMenu } from '../characters/riding/companion_menu';
import { mountToggle } from '../characters/riding/riding';
import { wingFlightToggle } from '../characters/riding/wing_flight';
import { $, onTap } from '../core/hud';
import { zone } from '../core/params';
import { leaveZone } from '../core/place';
import { toggleQuest } from '../core/quest_panel';
import { act } from '../core/target';
import { crystals } from '../finds/crystal_model';
import { hasGuide, toggleGuide } from '../guide/guide';
import { startBadge } from '../net/badge';
import { magicHat } from '../net/magic_hat';
import { togglePhrases } from '../net/phrases';
import { portalMenu } from '../net/portal_menu';
import { plotGo } from '../net/village';

/** What the fixed buttons and pills over the world show and do. */
export function startButtons(): void {
  $('total').textContent = String(crystals.length);
  $('crysp').hidden = crystals.length === 0;
  const { icon, title } = zoneFacts(zone);
  $('zone').replaceChildren(span('zi', icon), ' ', span('zt', title));

  onTap($('exitb'), leaveZone);
  onTap($('actb'), act);
  onTap($('questb'), hasGuide() ? toggleGuide : toggleQuest);
  onTap($('mountb'), mountToggle);
  onTap($('petb'), companionMenu);
  onTap($('portalb'), portalMenu);
  onTap($('wingb'), wingFlightToggle);
  onTap($('magicb'), magicHat);
  onTap($('plotb'), plotGo);
  onTap($('chatb'), togglePhrases);
  startBadge();
  for (const id of ['helpb', 'help']) onTap($(id), () => toggle($('help')));
  startRotateNote();
  onTap($('buildb'), toggleBuild);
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

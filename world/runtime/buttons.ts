import { zoneFacts } from '../../common/zones';
import { toggleBuild } from '../building/build_mode';
import { companionMenu } from '../characters/riding/companion_menu';
import { mountToggle } from '../characters/riding/riding';
import { wingFlightToggle } from '../characters/riding/wing_flight';
import { $, onTap } from '../core/hud';
import { closePanel, togglePanel } from '../core/panels';
import { zone } from '../core/params';
import { leaveZone } from '../core/place';
import { toggleQuest } from '../core/quest_panel';
import { act } from '../core/target';
import { startTurnNote } from '../core/turn_note';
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
  onTap($('helpb'), () => togglePanel($('help')));
  onTap($('help'), () => closePanel($('help')));
  startTurnNote();
  onTap($('buildb'), toggleBuild);
}

function span(name: string, text: string): HTMLElement {
  const element = document.createElement('span');
  element.className = name;
  element.textContent = text;
  return element;
}

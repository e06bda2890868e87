/*
 * Fills in the fixed parts of the page once and ties each button to the feature it opens or
 * switches. Nothing here is drawn again later: the counts, the zone's title and the choice of
 * handlers stay as they were when `startButtons` ran. It therefore has to run when the page has
 * these parts and the world has its crystals.
 */
import { zoneFacts } from '../../common/zones';
import { toggleBuild } from '../building/build_mode';
import { companionMenu } from '../characters/riding/companion_menu';
import { mountToggle } from '../characters/riding/riding';
import { wingFlightToggle } from '../characters/riding/wing_flight';
import { onTap, pagePart } from '../core/hud';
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
  // Takes the number of crystals as it is now; one that is added later would not be counted, and
  // with none the pill stays hidden.
  pagePart('total').textContent = String(crystals.length);
  pagePart('crysp').hidden = crystals.length === 0;
  const { icon, title } = zoneFacts(zone);
  pagePart('zone').replaceChildren(span('zi', icon), ' ', span('zt', title));

  onTap(pagePart('exitb'), leaveZone);
  onTap(pagePart('actb'), act);
  // Decided here and not at the tap: a guide that appears later would not take over the button.
  onTap(pagePart('questb'), hasGuide() ? toggleGuide : toggleQuest);
  onTap(pagePart('mountb'), mountToggle);
  onTap(pagePart('petb'), companionMenu);
  onTap(pagePart('portalb'), portalMenu);
  onTap(pagePart('wingb'), wingFlightToggle);
  onTap(pagePart('magicb'), magicHat);
  onTap(pagePart('plotb'), plotGo);
  onTap(pagePart('chatb'), togglePhrases);
  startBadge();
  onTap(pagePart('helpb'), () => togglePanel(pagePart('help')));
  onTap(pagePart('help'), () => closePanel(pagePart('help')));
  startTurnNote();
  onTap(pagePart('buildb'), toggleBuild);
}

function span(name: string, text: string): HTMLElement {
  const element = document.createElement('span');
  element.className = name;
  element.textContent = text;
  return element;
}

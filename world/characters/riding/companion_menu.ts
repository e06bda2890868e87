/*
 * Builds the menu of companions from those `ME` lists and passes the pick on to the parent page.
 * Nothing here changes `ME` or the creature in the scene: a pick only closes the menu and posts an
 * id. Games and zone rules turn the child away before a menu opens.
 */
import { zoneFacts } from '../../../common/zones';
import { showMsg } from '../../core/hud';
import { closeMenu, type MenuRow, openMenu } from '../../core/list_menu';
import { ME } from '../../core/me';
import { zone } from '../../core/params';
import { postToParent } from '../../core/parent';
import { place } from '../../core/place';

/** Lets the child choose who goes with the hero. The main page answers with the new look. */
export function companionMenu(): void {
  const { keepsCompanion, petsStayHome } = zoneFacts(zone);
  if (place.isGame || keepsCompanion) return showMsg('Сейчас спутника не поменять.', 2);
  if (petsStayHome) return showMsg('Здесь питомцы остаются дома.', 2);
  const { companion, comps } = ME;
  const rows = comps.map(([id, n]): MenuRow => {
    const isHere = id === companion;
    return {
      ic: isHere ? '✅' : '🐾',
      n,
      sub: isHere ? 'сейчас с тобой' : 'позвать',
      off: isHere,
      go: () => choose(id),
    };
  });
  const nobody: MenuRow = {
    ic: '🚫',
    n: 'Без спутника',
    sub: companion ? 'отпустить' : 'сейчас без спутника',
    off: !companion,
    go: () => choose(null),
  };
  openMenu('🐾 Твои спутники', [...rows, nobody], 'pets');
}

/**
 * Null stands for nobody; the row of the present state is marked `off`.
 */
function choose(id: string | null): void {
  closeMenu();
  postToParent({ t: 'setComp', id });
}

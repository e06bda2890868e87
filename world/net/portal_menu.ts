/*
 * Offers the personal portal as a list and carries out the choice. A zone is reached by `travel`,
 * the own plot by `plotGo`, and a friend by moving the hero within the current zone. The rows are
 * made when the menu opens, so a jump must check again whether the friend is still there.
 */
import { type ZoneId, zoneFacts } from '../../common/zones';
import { PLOT } from '../building/plots';
import { stepAside } from '../core/bodies';
import { collides } from '../core/collisions';
import { showMsg } from '../core/hud';
import { closeMenu, type MenuRow, openMenu } from '../core/list_menu';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { parentWin } from '../core/parent';
import type { Peer } from '../core/peer';
import { place } from '../core/place';
import { P, placeAt } from '../core/player';
import { sfx } from '../core/sfx';
import { travel } from '../core/travel';
import { W } from '../core/world_record';
import { sparkBurst } from '../drawing/sparks';
import { plotGo } from './village';

const DESTINATIONS: readonly ZoneId[] = ['island', 'winter', 'space', 'gym', 'park', 'race'];
const MOST_ROWS = 14;

/** The personal portal: to the main places, to the own plot, to a friend. */
export function portalMenu(): void {
  if (place.isGame || place.campfire) return showMsg('Портал работает на острове и в локациях.', 2.5);
  const friends = [...WNET.peers.values()].filter(isHere);
  // Friends come last, so they are the ones cut off: five zones and the plot leave room for eight.
  const rows = [
    ...DESTINATIONS.filter(id => id !== zone).map(zoneRow),
    ...(W.village && WNET.pub && PLOT.mine >= 0 ? [PLOT_ROW] : []),
    ...friends.map(friendRow),
  ];
  openMenu('🌀 Личный портал', rows.slice(0, MOST_ROWS), 'portal');
}

/**
 * `t` is 0 until the first position has come; before that there is nowhere to jump to.
 */
const isHere = (peer: Peer) => peer.zone === zone && peer.t > 0;

function zoneRow(id: ZoneId): MenuRow {
  const { icon, title } = zoneFacts(id);
  return { ic: icon, n: title, sub: 'Перенестись', go: () => travelTo(id) };
}

const PLOT_ROW: MenuRow = {
  ic: '🏡',
  n: 'Мой участок',
  sub: 'В Посёлок героев',
  go() {
    closeMenu();
    plotGo();
  },
};

const friendRow = (friend: Peer): MenuRow => ({
  ic: '🧑',
  n: `К другу: ${friend.name}`,
  sub: 'Перенестись к нему',
  go: () => jumpTo(friend),
});

function travelTo(id: ZoneId): void {
  closeMenu();
  // Without a parent window the menu just closes.
  if (!parentWin) return;
  sfx('portal');
  showMsg(`🌀 Портал: ${zoneFacts(id).title}…`, 2);
  travel({ zone: id });
}

function jumpTo(friend: Peer): void {
  closeMenu();
  // The menu may have been open for a while.
  if (!WNET.peers.has(friend.id) || !isHere(friend)) return showMsg('Друг уже ушёл отсюда.', 2);
  // The last position received, not `pos`, which still glides towards it.
  const { x, y, z } = friend.tpos;
  // Tries the place 1.2 beside the friend first, and falls back on the friend's own place, known
  // to be reachable.
  const isFree = !collides(x + 1.2, y + 0.5, z);
  placeAt(isFree ? { x: x + 1.2, y: y + 0.5, z } : { x, y, z });
  // The friend may sit in a ride, where nobody else can be.
  stepAside();
  sfx('portal');
  sparkBurst(P.pos, '#8A5CD1');
}

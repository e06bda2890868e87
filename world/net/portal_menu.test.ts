// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { setBlock } from '../core/blocks';
import { addBody } from '../core/bodies';
import { collides, DYN } from '../core/collisions';
import { WNET } from '../core/net';
import { peerGet } from '../core/peer';
import { openPlace } from '../core/place';
import { P } from '../core/player';
import { portalMenu } from './portal_menu';

vi.mock('../core/sfx', () => ({ sfx: () => {} }));
vi.mock('../drawing/sparks', () => ({ sparkBurst: () => {} }));
vi.mock('../voxel/chunk_mesher', () => ({ rebuildDirtyChunks: () => {} }));
vi.mock('../voxel/block_materials', () => ({ BLOCK_MATS: new Map() }));

function friend(id: string, name = id): void {
  const peer = peerGet(id);
  // With `t` at 0 the menu would leave the friend out as one who has sent no position yet.
  Object.assign(peer, { name, zone: 'island', t: 1 });
  peer.tpos.set(5, 1, 5);
}
/**
 * In the order of the menu: 0 to 4 are the zones, so 5 is the first friend.
 */
const rows = () => [...document.querySelectorAll<HTMLButtonElement>('.cm-row')];

// Peers and bodies live in shared modules and would otherwise leak into the next test.
beforeEach(() => {
  document.body.innerHTML = '<i id="msg"></i><div id="campmenu" hidden></div>';
  openPlace({ ground() {} });
  WNET.peers.clear();
  DYN.length = 0;
});

test('it leads to five zones and at most nine friends, whose names are plain text', () => {
  for (let i = 0; i < 20; i++) friend(`friend${i}`, '<i>Лёва</i>');
  portalMenu();
  // Six destinations without the current island make five, and nine of the twenty friends fill the
  // list up to 14.
  expect(rows()).toHaveLength(14);
  expect(rows()[5]!.textContent).toContain('К другу: <i>Лёва</i>');
});

// The friend stands at x 5: the free place beside is 5 + 1.2 = 6.2, and the wall at 6 blocks it.
test.each([
  ['beside the friend', 'in the open', 6.2],
  ['in the very place of the friend', 'next to a wall', 5],
])('the child lands %s who stands %s', (_, where, x) => {
  friend('anna');
  if (where === 'next to a wall') setBlock(6, 2, 5, 'stone');
  portalMenu();
  rows()[5]!.click();
  expect(P.pos.x).toBeCloseTo(x);
});

test('nobody gets stuck in the ride of a friend', () => {
  friend('anna');
  // Large enough to cover both the friend and the place beside.
  addBody({ x: 5, y: 0.5, z: 5 }, [20, 4, 18]);
  portalMenu();
  rows()[5]!.click();
  expect(collides(P.pos.x, P.pos.y, P.pos.z)).toBe(false);
  expect(Math.hypot(P.pos.x - 5, P.pos.z - 5)).toBeLessThan(10);
});

test('a friend who has left meanwhile takes nobody along', () => {
  friend('anna');
  portalMenu();
  WNET.peers.clear();
  P.pos.set(0, 0, 0);
  // The row still holds the friend from when the menu was opened.
  rows()[5]!.click();
  expect(P.pos.x).toBe(0);
});

/*
 * Assembles a hoverboard from boxes in a group of its own, with the nose towards +z, and hands
 * that group over as `parts.hover` so that the whole board can be moved as one. The glowing pieces
 * have intensities above 0.5, for which `glowing` switches tone mapping off.
 */
import { Group, type Object3D } from 'three';
import { makeMaterial } from '../../drawing/materials';
import type { GearParts } from '../avatar_parts';
import { box, SIDES } from '../shapes';
import { place } from '../toon';
import { glowing } from './gear_pieces';

const NAVY = '#27345F';
const GOLD = '#FFC93C';
const DECK_HEIGHT = 0.03;
/** Radians that nose and tail bend up by. */
const BEND = 0.42;

export function buildHoverboard(parent: Object3D, parts: GearParts): void {
  const board = new Group();
  board.position.y = DECK_HEIGHT;
  parent.add(board);
  place(board, box(0.78, 0.09, 1.2), makeMaterial(NAVY), [0, 0, 0]);
  for (const x of SIDES) place(board, box(0.06, 0.07, 1.2), makeMaterial(GOLD), [0.4 * x, 0.02, 0]);
  for (const z of SIDES) {
    // The sign of z makes both outer ends rise. Each inner edge dips to about -0.016 and stays
    // inside the deck, so no gap opens at the bend.
    const turn = [-BEND * z, 0, 0] as const;
    place(board, box(0.78, 0.09, 0.3), makeMaterial(NAVY), [0, 0.045, 0.72 * z], { turn });
    for (const x of SIDES)
      place(board, box(0.06, 0.06, 0.3), makeMaterial(GOLD), [0.4 * x, 0.035, 0.72 * z], { turn });
    place(board, box(0.34, 0.07, 0.2), makeMaterial('#3A4A7F'), [0, -0.065, 0.42 * z]);
    place(board, box(0.26, 0.03, 0.14), glowing('#FFFFFF', 1.2, '#7FF0FF'), [0, -0.11, 0.42 * z]);
  }
  place(board, box(0.14, 0.02, 1), glowing('#7FF0FF', 0.9, '#3FD8F0'), [0, 0.052, 0]);
  place(board, box(0.5, 0.05, 1), glowing('#9FF6FF', 1.1, '#3FD8F0'), [0, -0.07, 0]);
  place(board, box(0.18, 0.05, 0.06), glowing('#FFF6B0', 1, '#FFE14D'), [0, 0.07, 0.8]);
  parts.hover = board;
}

/*
 * Checks messages from other players field by field and shows here what they did: a chop fells its
 * tree, a shot is drawn. News from another zone changes nothing.
 */
import { readBlockKey } from '../../common/block_edits';
import { decimal, oneOf, tupleOf } from '../../common/readers';
import { ZONE_IDS } from '../../common/zones';
import { heard, type PeerHandlers, speaker } from '../core/heard';
import { zone } from '../core/params';
import { fellTree } from './felling';
import { SHOWN_SHOTS, toolShotFx } from './shots';
import { treeCells } from './trees';

const there = { zone: oneOf(ZONE_IDS) };
const coordinate = decimal(-10_000, 10_000);
const share = decimal(-1, 1);
const SHOT = {
  ...there,
  id: speaker,
  k: oneOf(SHOWN_SHOTS),
  o: tupleOf(coordinate, coordinate, coordinate),
  f: tupleOf(share, share),
};

/** Other players fell trees and shoot. */
export const TOOL_NEWS: PeerHandlers = {
  chop: heard({ ...there, k: readBlockKey }, chop => {
    // A key that is not the foot of a tree gives null too, and the chop is ignored.
    const tree = chop.zone === zone ? treeCells(chop.k) : null;
    if (tree) fellTree(tree, false);
  }),
  shot: heard(SHOT, ({ zone: where, k, o: [x, y, z], f }) => {
    if (where === zone) toolShotFx(k, { x, y, z }, ...f);
  }),
};

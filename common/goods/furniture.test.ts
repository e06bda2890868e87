/*
 * Checks that furnKind and parseFurnKind undo each other for the whole catalogue, and that
 * malformed kinds give null.
 */
import { expect, test } from 'vitest';
import { FURN_CAT, furnKind, parseFurnKind } from './furniture';

test('every piece is found again among the blocks, however it is turned', () => {
  for (const [id] of FURN_CAT)
    for (const turn of [0, 3]) expect(parseFurnKind(furnKind(id, turn))).toEqual([id, turn]);
  // An id may itself begin with "r": the group needs at least one character, so the first "r"
  // cannot be the separator. No piece is called 'r1'; parsing looks at the shape alone.
  expect(parseFurnKind('fur1r2')).toEqual(['r1', 2]);
  for (const wrong of ['', 'brick', 'fuchair', 'fuchairr', 'fuchairr12', 'fuChairr1', 'fur1', ' fubedr1'])
    expect(parseFurnKind(wrong), wrong).toBeNull();
});

import { blockKey } from '../../common/block_edits';
import { anyRecord, mapOf, oneOf, type Reader, recordOf, text } from '../../common/readers';
import { ZONE_IDS } from '../../common/zones';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { BLOCK_MATS } from '../voxel/block_materials';
import { applyEdit, applyEdits } from './edits';
import { keepHostEdit, reportHostEdits } from './host_edits';

const FURNITURE = /^fu[a-z0-9]+r\d$/;

/** A kind that this page can show; null where a cell was emptied. */
const kind: Reader<string | null> = value => {
  if (value === undefined || value === null || value === '') return null;
  return typeof value === 'string' && (BLOCK_MATS.has(value) || FURNITURE.test(value)) ? value : undefined;
};

/** The fields of one edit by another player, in a zone or on a plot. */
export const EDIT = { k: blockKey, v: kind };

const readBlock = recordOf({ zone: oneOf(ZONE_IDS), ...EDIT });
const readSync = recordOf({ to: text(), edits: anyRecord });
const readCells = mapOf(blockKey, kind);

/** The message `block`: another player of the room has changed a cell. In the shared world nobody sends it honestly. */
export function receiveBlock(message: unknown): void {
  const block = WNET.pub ? undefined : readBlock(message);
  if (!block) return;
  if (block.zone === zone) applyEdit(block.k, block.v, true);
  if (!WNET.host) return;
  keepHostEdit(block.zone, block.k, block.v);
  reportHostEdits();
}

/** The message `sync`: the host shows this newcomer what stands here. */
export function receiveSync(message: unknown): void {
  const sync = WNET.pub ? undefined : readSync(message);
  if (sync?.to !== WNET.id) return;
  applyEdits(Object.entries(readCells(sync.edits[zone]) ?? {}), true);
}

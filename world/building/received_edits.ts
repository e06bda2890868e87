import { readBlockKey, readPlacedPieces } from '../../common/block_edits';
import {
  anyRecord,
  flag,
  mapOf,
  oneOf,
  orElse,
  type Reader,
  recordOf,
  text,
  whole,
} from '../../common/readers';
import { ZONE_IDS } from '../../common/zones';
import { generatedBlocks } from '../core/blocks';
import { WNET } from '../core/net';
import { zone } from '../core/params';
import { BLOCK_MATS } from '../voxel/block_materials';
import { applyEdit, applyEdits, type Edit, myEdits } from './edits';
import { askedEdits, askHostAgain, hostAnswered, isAsked } from './guest_wishes';
import { answerGuest } from './host_answers';
import { notePiece, setHostEdits } from './host_edits';

const FURNITURE = /^fu[a-z0-9]+r\d$/;

/** A kind that this page can show; null where a cell was emptied. */
const kind: Reader<string | null> = value => {
  if (value === undefined || value === null || value === '') return null;
  return typeof value === 'string' && (BLOCK_MATS.has(value) || FURNITURE.test(value)) ? value : undefined;
};

/** The fields of one edit by another player, in a zone or on a plot. */
export const EDIT = { k: readBlockKey, v: kind };

const player = orElse(text(40), '');
const number = orElse(whole(0), 0);
const readBlock = recordOf({
  zone: oneOf(ZONE_IDS),
  ...EDIT,
  w: orElse(kind, null),
  id: player,
  n: number,
  off: orElse(flag, false),
});
const readBuilt = recordOf({
  zone: oneOf(ZONE_IDS),
  ...EDIT,
  to: player,
  n: number,
  ok: Boolean as (value: unknown) => boolean,
  owner: player,
});
const readSync = recordOf({ to: text(), edits: anyRecord, placed: orElse(readPlacedPieces, {}) });
const readCells = mapOf(readBlockKey, kind);

/** The message `block`: another player of the room has changed a cell. In the shared world nobody sends it honestly. */
export function receiveBlock(message: unknown): void {
  const block = WNET.pub ? undefined : readBlock(message);
  if (!block) return;
  if (WNET.host) return answerGuest(block);
  if (block.zone !== zone) return;
  applyEdit(block.k, block.v, true);
  notePiece(zone, block.k, undefined);
}

/** The message `built`: the host has taken a guest's change or not, and this is what stands there. */
export function receiveBuilt(message: unknown): void {
  const built = WNET.pub || WNET.host ? undefined : readBuilt(message);
  if (!built) return;
  const { k, v, to, n, ok, owner } = built;
  if (to === WNET.id) hostAnswered(n, ok);
  if (built.zone !== zone || isAsked(k)) return;
  applyEdit(k, v, true);
  notePiece(zone, k, owner);
}

/** The message `sync`: the host shows this guest what stands here. What is still to be answered is asked again. */
export function receiveSync(message: unknown): void {
  const sync = WNET.pub || WNET.host ? undefined : readSync(message);
  if (sync?.to !== WNET.id) return;
  const cells = readCells(sync.edits[zone]) ?? {};
  const others = [...myEdits.keys()].filter(key => !(key in cells));
  const edits: Edit[] = [
    ...others.map((key): Edit => [key, generatedBlocks.get(key) ?? null]),
    ...Object.entries(cells),
    ...askedEdits(),
  ];
  applyEdits(edits, true);
  setHostEdits({}, { placed: sync.placed, answers: {} });
  askHostAgain();
}

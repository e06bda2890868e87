import type { WorldEdits } from '../../common/block_edits';
import type { ZoneId } from '../../common/zones';
import { wsSend } from '../core/net';
import { postToParent } from '../core/parent';

/** What the host of a room and its guests have built, in all zones: the main page keeps it whole. */
export let hostEdits: WorldEdits = {};

/** The host begins with all that is saved: its reports take the place of it. */
export function setHostEdits(saved: WorldEdits = {}): void {
  hostEdits = saved;
}

export function keepHostEdit(zone: ZoneId, key: string, kind: string | null): void {
  hostEdits[zone] ??= {};
  hostEdits[zone][key] = kind;
}

export function reportHostEdits(): void {
  postToParent({ t: 'hostEdits', edits: hostEdits });
}

/** Shows a newcomer what stands here. */
export function sendHostEdits(to: string): void {
  wsSend({ t: 'sync', to, edits: hostEdits });
}

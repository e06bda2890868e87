import { DAY } from '../../common/dates';
import { FRAME_ICONS, type FrameId } from '../../common/goods/frame_icons';
import { html, type Markup } from '../../common/html';
import { type ProfileState, S } from './profile';
import './frames.css';

/** Does the child have this portrait frame, and has its time not run out? */
export function frameActive(id: string, record: ProfileState = S, now = Date.now()): boolean {
  return record.frames?.some(frame => frame.id === id && lasts(frame.until, now)) ?? false;
}

/** A frame's end in ms since the epoch; 0 is for ever. */
export const lasts = (until: number, now = Date.now()): boolean => until === 0 || until > now;

/** The worn frame, or the empty text. */
export const frameOn = (record: ProfileState = S): string =>
  record.frame && frameActive(record.frame, record) ? record.frame : '';

/** Gives a frame, or adds days to it; without days it is for ever. Does not save. */
export function frameGive(id: string, days: number): void {
  const now = Date.now();
  const had = S.frames?.find(frame => frame.id === id)?.until;
  const until = days > 0 && had !== 0 ? Math.max(had ?? 0, now) + days * DAY : 0;
  S.frames = [...(S.frames ?? []).filter(frame => frame.id !== id), { id, until }];
}

/** A round picture in its frame, which reaches an eighth of its width beyond it. Other ids leave the picture alone. */
export function framed(picture: Markup, id: string): Markup {
  if (!Object.hasOwn(FRAME_ICONS, id)) return picture;
  return html`<span class="framed" data-frame="${id}">${picture}<svg viewBox="0 0 20 20" aria-hidden="true"><text x="10" y="16" text-anchor="middle">${FRAME_ICONS[id as FrameId]}</text></svg></span>`;
}

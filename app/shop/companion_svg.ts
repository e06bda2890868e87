/*
 * Gives the markup of a creature's picture in a requested size. An id from the fixed list becomes
 * an image file named after it; any other id gets one and the same drawn figure, so an unknown
 * creature never leads to a missing file. Both ways take the size in pixels.
 */
import { COMPANIONS } from '../../common/goods/companions';
import { html, type Markup } from '../../common/html';

/** Creatures with a picture file. */
export const PET_IMGS = [...COMPANIONS.map(({ id }) => id), 'arbuzozavr', 'tortozavr'] as const;

/** A creature's picture. One that has none, as a guest of some event, is drawn. */
export function companionSVG(id: string, size = 60): Markup {
  if (!PET_IMGS.some(known => known === id)) return companionSVG0(size);
  // The corners grow with the picture: a size of 60 gives a radius of 10. The empty `alt` hides
  // the image from screen readers, as `aria-hidden` does for the drawing.
  return html`<img src="img/pets/${id}.webp" width="${size}" height="${size}" style="border-radius:${Math.round(size / 6)}px" alt="" decoding="async" draggable="false">`;
}

const BODY = '#FFD84D';
const DETAILS = '#8B5A2B';

/** A creature of blocks. */
const companionSVG0 = (size: number): Markup =>
  html`<svg width="${size}" height="${size}" viewBox="0 0 60 60" aria-hidden="true"><g stroke="#26324A" stroke-width="2.4" stroke-linejoin="round"><g fill="${DETAILS}"><rect x="15" y="5" width="8" height="13" rx="3"/><rect x="37" y="5" width="8" height="13" rx="3"/><rect x="18" y="48" width="9" height="8" rx="3"/><rect x="33" y="48" width="9" height="8" rx="3"/></g><g fill="${BODY}"><rect x="15" y="30" width="30" height="21" rx="7"/><rect x="10" y="13" width="40" height="24" rx="9"/></g></g><g fill="#26324A"><circle cx="22" cy="25" r="3.4"/><circle cx="38" cy="25" r="3.4"/></g></svg>`;

/*
 * Draws firewood as an inline picture, with one ready in its natural size for use within text. The
 * shapes keep to a grid of 26 by 16, so width and height merely scale them.
 */
import { html, type Markup } from '../../common/html';

/** A log of firewood with its rings to the right. */
export const logPicture = (width: number, height: number): Markup =>
  html`<svg class="firewood" width="${width}" height="${height}" viewBox="0 0 26 16" aria-hidden="true"><path d="M4 2h17v12H4a3.6 6 0 0 1 0-12z" fill="#8a5530" stroke="#4e2d16" stroke-width="1.2"/><path d="M5 6h9M8 10h8" stroke="#6b3e20" stroke-width="1.2" stroke-linecap="round"/><ellipse cx="21" cy="8" rx="3.8" ry="6" fill="#f0c98d" stroke="#4e2d16" stroke-width="1.2"/><ellipse cx="21" cy="8" rx="1.6" ry="2.8" fill="none" stroke="#b57f45"/></svg>`;

export const LOG_SVG = logPicture(26, 16);

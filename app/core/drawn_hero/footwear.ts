/*
 * Draws what a hero wears on its feet or stands on. The place and size are fixed and the anchors
 * unused, which works because the figures with feet all have their soles at y 118.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { at, bothSides, type Drawings, flame, K2, path } from './paint';

/** On the ground between the feet; the left one is drawn. */
const pair = (left: Markup) => () => at([60, 114], 1, bothSides(left));

/**
 * Sits 8 under the origin of the pair, so at y 122 in the picture.
 */
const wheel = (x: number) =>
  html`<circle cx="${x}" cy="8" r="3" fill="#7FF0FF" stroke="#1C9AA8" stroke-width="1.4"/>`;

export const FOOTWEAR: Drawings<AccessoryIn<'feet'>> = {
  fins: pair(path('M-5-5Q-10-8-15-4L-31 4Q-33 8-28 9L-8 6Q-3 3-5-5z', '#2FC4C4', K2)),
  rocketboots: pair(
    html`${flame(-11, 5, 6, -12, '#FFC93C')}${path('M-15-10h9V4Q-6 6-9 6H-17Q-21 6-20 1Q-19-2-15-3z', '#E0503C', K2)}`,
  ),
  // Drawn whole in picture coordinates, without mirroring.
  hoverboard: () => html`<ellipse cx="60" cy="129" rx="32" ry="4" fill="#26324A" opacity=".18"/>
    ${path('M26 117Q60 124 94 117Q96 124 86 126Q60 129 34 126Q24 124 26 117z', '#2FD9F0', K2)}
    <g fill="#fff"><circle cx="40" cy="122.6" r="2"/><circle cx="80" cy="122.6" r="2"/></g>`,
  turboskates: pair(
    html`${path('M-15-10h9V4H-20Q-21-1-15-3z', '#3B9BE0', K2)}${wheel(-18)}${wheel(-12.5)}${wheel(-7)}`,
  ),
};

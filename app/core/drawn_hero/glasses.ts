/*
 * Draws glasses over the eyes of a hero. onEyes() divides the eye distance by the hero's scale
 * before at() multiplies by it again, so lenses change size with the hero yet stay centred on the
 * eyes: a child's 10 / 0.8 = 12.5 comes back as 10. pair() builds on it for two separate lenses;
 * the mask and the visor span both eyes in one piece.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { type Anchors, at, type Drawings, K, K2, path, star } from './paint';

/** Drawn with `d`, the distance of a lens from the middle: scaled to the hero, the lenses sit on the eyes. */
const onEyes =
  (draw: (d: number) => Markup) =>
  ({ eyeY, eyeDX, s }: Anchors): Markup =>
    at([60, eyeY], s, draw(eyeDX / s));

/**
 * Ends 8 short of both lens centres: for d 12.5 it runs from -4.5 to 4.5.
 */
const bridge = (d: number, colour = '#26324A') =>
  html`<path d="M${-(d - 8)} 0H${d - 8}" fill="none" stroke="${colour}" stroke-width="3"/>`;

/**
 * The bridge is painted first, so the lenses cover its ends.
 */
const pair = (lens: (x: number) => Markup, colour?: string) =>
  onEyes(d => html`${bridge(d, colour)}${lens(-d)}${lens(d)}`);

export const GLASSES: Drawings<AccessoryIn<'glasses'>> = {
  round: pair(x => html`<circle cx="${x}" cy="0" r="8" fill="#fff" fill-opacity=".35" ${K}/>`),
  sun: pair(
    x => html`<rect x="${x - 9.5}" y="-7" width="19" height="15" rx="6.5" fill="#2B3350" ${K2}/>
      <path d="M${x - 4} 2l5-6" stroke="#fff" stroke-width="2.2" stroke-linecap="round"/>`,
  ),
  hearts: pair(
    x => path(`M${x} 9.5C${x - 18}-2 ${x - 8}-13 ${x}-5C${x + 8}-13 ${x + 18}-2 ${x} 9.5z`, '#F25C9A', K2),
    '#B8326C',
  ),
  starvision: pair(x => star(x, 0.5, 12, '#FFD84D', K2), '#C98E0B'),
  divemask: onEyes(d => {
    // With d 13 the half width is 27: a glass 54 wide on a strap of 72.
    const half = d + 14;
    return html`<path d="M${-half - 9}-2h${half * 2 + 18}" stroke="#1C7A86" stroke-width="6"/>
      <rect x="${-half}" y="-14" width="${half * 2}" height="27" rx="12" fill="#9BE4F7" fill-opacity=".62" stroke="#1C9AA8" stroke-width="4"/>
      <path d="M${-half + 8}-3q2-5 7-6" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`;
  }),
  cyber: onEyes(d => {
    const half = d + 13;
    return html`${path(`M${-half}-8Q0-12 ${half}-8L${half - 3} 7Q0 12 ${-half + 3} 7z`, '#2FD9F0')}
      <path d="M${-half + 7}-1l6-4h9" fill="none" stroke="#fff" stroke-width="2.8" stroke-linecap="round"/>`;
  }),
};

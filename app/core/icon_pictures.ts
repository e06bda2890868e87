/*
 * Builds the drawings that stand in for emoji, one inline SVG for each key, once at import. A
 * drawing string goes through one of three wrappers for its look, and each of them ends in svg(),
 * which sets the shared frame and classes. The map calls these helpers as the module loads, so
 * they must stand above it. icons.ts joins the keys unescaped into a regular expression, so a key
 * must hold no character with a special meaning there. It then builds a fresh element from the
 * stored markup for each emoji it finds, so one entry serves many places.
 */
import { html, type Markup, markup } from '../../common/html';

/**
 * Coordinates in the drawings count in a square of 24 by 24 units, whatever size the icon gets on
 * the page. The content is a plain string, and markup() turns it into markup for the template. The
 * class ico is common to all icons, while kind adds the one for the look. With aria-hidden a
 * screen reader skips the drawing, so an icon gives its button no name.
 */
const svg = (kind: string, content: string): Markup =>
  html`<svg class="ico ${kind}" viewBox="0 0 24 24" aria-hidden="true">${markup(content)}</svg>`;

/** A white drawing on a coloured square with round corners. */
const badge = (colour: string, drawing: string): Markup =>
  svg('ico-b', `<rect x="1" y="1" width="22" height="22" rx="7" fill="${colour}"/>${drawing}`);

/** Strokes in the colour of the text around it. */
const line = (drawing: string): Markup =>
  svg(
    'ico-l',
    `<g fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round">${drawing}</g>`,
  );

/**
 * Adds no paint of its own, so each shape in the drawing must name its fill or stroke; SVG paints
 * a shape without a fill black. A fixed colour stays the same everywhere, as in the flame, while
 * currentColor follows the text, as in the star.
 */
const filled = (drawing: string): Markup => svg('ico-f', drawing);

/**
 * Attributes for white strokes on a badge, which has no group around its drawing to inherit from.
 * They work on a group, as in 🔁, or on a single path, as in 🤸. Without fill="none" the open curves
 * would be filled black.
 */
const WHITE = 'fill="none" stroke="#fff" stroke-width="1.9" stroke-linecap="round" stroke-linejoin="round"';
/**
 * A faint body for shapes inside line(). The group there sets fill="none", but an attribute on the
 * path itself wins over an inherited one, so the path gets the 16 percent fill and still keeps the
 * group's full stroke.
 */
const TINT = 'fill="currentColor" fill-opacity=".16"';
/**
 * Here x is the middle of the letters, because of the anchor, and y is their baseline. In 🔢 the
 * columns at 8 and 16 lie evenly about the centre 12, and the baselines 11.2 and 19.6 are one font
 * size of 8.4 apart. The letters go in unescaped, so they must hold no < or &. They remain a text
 * node that icoize() walks through on later passes, so they must hold no key of the map either.
 */
const text = (x: number, y: number, size: number, letters: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="900" font-family="Nunito Variable, sans-serif" text-anchor="middle" fill="#fff">${letters}</text>`;

/** The pictures that replace emoji in buttons, heads and tiles. */
export const ICO: ReadonlyMap<string, Markup> = new Map([
  [
    '🔁',
    badge(
      '#8B5CF6',
      `<g ${WHITE}><path d="M6.2 11a6 6 0 0 1 10.6-3M17.8 13a6 6 0 0 1-10.6 3"/><path d="M17.2 4.6V8.2H13.6M6.8 19.4v-3.6h3.6"/></g>`,
    ),
  ],
  [
    '📖',
    badge(
      '#EF5B7B',
      '<path d="M4.4 6.6c2.7-.9 5.3-.5 7.6 1v10.2c-2.3-1.4-4.9-1.7-7.6-.9zM19.6 6.6c-2.7-.9-5.3-.5-7.6 1v10.2c2.3-1.4 4.9-1.7 7.6-.9z" fill="#fff"/><path d="M12 7.6v10.2" stroke="#F9A8BC" stroke-width="1.6"/>',
    ),
  ],
  [
    '🎨',
    badge(
      '#F59E0B',
      '<path d="M12 4.6c-4.3 0-7.7 3.1-7.7 7.2s3.3 7.6 7.5 7.6c1.6 0 2.2-1 1.8-2.1-.5-1.5.3-2.5 1.8-2.5h1.8c1.6 0 2.5-1.2 2.5-2.9 0-4.2-3.3-7.3-7.7-7.3z" fill="#fff"/><circle cx="8" cy="11" r="1.5" fill="#EF5B7B"/><circle cx="12" cy="8" r="1.5" fill="#2B84F0"/><circle cx="16" cy="10.4" r="1.5" fill="#22B573"/>',
    ),
  ],
  [
    '🔢',
    badge(
      '#2B84F0',
      text(8, 11.2, 8.4, '1') + text(16, 11.2, 8.4, '2') + text(8, 19.6, 8.4, '3') + text(16, 19.6, 8.4, '4'),
    ),
  ],
  [
    '🤸',
    badge(
      '#F97316',
      `<circle cx="12" cy="6.6" r="2.3" fill="#fff"/><path d="M4.8 9.4 12 11.4l7.2-2M12 11.4v3.4l-3.6 4.4M12 14.8l3.6 4.4" ${WHITE}/>`,
    ),
  ],
  ['🔤', badge('#14B8A6', text(12, 16.4, 11.5, 'Аб'))],
  [
    '🌍',
    badge(
      '#3B82F6',
      '<circle cx="12" cy="12" r="7.6" fill="#DCEBFF"/><path d="M7 7.4c2.2-1.4 4.6-.8 5 .6s-1.2 1.8-1.4 3.2-2.4 1.6-3.4.6-2-2.8-.2-4.4zM13.6 12.4c1.6-.8 4.2 0 4.4 1.4s-2.2 4-3.6 4-1.2-1.4-1.4-2.6-.6-2.2.6-2.8z" fill="#22B573"/>',
    ),
  ],
  [
    '💬',
    badge(
      '#8B5CF6',
      '<path d="M7 5.8h10a2.8 2.8 0 0 1 2.8 2.8v4.6A2.8 2.8 0 0 1 17 16h-5.4l-3.8 3v-3H7a2.8 2.8 0 0 1-2.8-2.8V8.600A2.8 2.8 0 0 1 7 5.800z" fill="#fff"/><g fill="#8B5CF6"><circle cx="8.4" cy="11" r="1.2"/><circle cx="12" cy="11" r="1.2"/><circle cx="15.6" cy="11" r="1.2"/></g>',
    ),
  ],
  [
    '🏁',
    badge(
      '#475569',
      '<path d="M7 5v14.2" stroke="#fff" stroke-width="1.9" stroke-linecap="round"/><path d="M8 5.600h10v7.600H8z" fill="#fff"/><path d="M8 5.600h2.500v2.500H8zM13 5.600h2.500v2.500H13zM10.5 8.100H13v2.600h-2.500zM15.5 8.100H18v2.600h-2.500zM8 10.700h2.500v2.500H8zM13 10.700h2.500v2.500H13z" fill="#26324A"/>',
    ),
  ],
  [
    '📅',
    badge(
      '#EF5B7B',
      '<rect x="5" y="6" width="14" height="13" rx="2.5" fill="#fff"/><path d="M5 10.400h14V8.500A2.5 2.5 0 0 0 16.5 6h-9A2.5 2.5 0 0 0 5 8.500z" fill="#F9A8BC"/><path d="M8.8 4.400v3M15.2 4.400v3" stroke="#fff" stroke-width="1.9" stroke-linecap="round"/><g fill="#EF5B7B"><circle cx="9" cy="14.4" r="1.3"/><circle cx="15" cy="14.4" r="1.3"/></g>',
    ),
  ],
  [
    '🔥',
    filled(
      '<path d="M12.6 1.800c.7 4-4.9 6.2-6.6 10.4-2 5 1.3 10 6 10s8-4 7-8.800c-.4-2-1.5-3.4-2.6-4.6-.2 1.6-.8 2.5-1.8 3 .6-4.2-.2-7.6-2-10z" fill="#FF7A1A"/><path d="M12.2 12.400c.3 2-2.6 3-2.6 5.5 0 1.6 1.1 2.7 2.5 2.700s2.6-1.1 2.6-2.700c0-2.1-1.5-3.3-2.5-5.500z" fill="#FFD34D"/>',
    ),
  ],
  [
    '⭐',
    filled(
      '<path d="M12 2.400l2.9 6 6.6.900-4.8 4.6 1.2 6.500L12 17.200l-5.9 3.2 1.2-6.500L2.5 9.300l6.6-.900z" fill="currentColor" stroke="currentColor" stroke-opacity=".4" stroke-width="1.4" stroke-linejoin="round"/>',
    ),
  ],
  [
    '▶',
    filled(
      '<path d="M7 4.600c0-1.2 1.3-1.9 2.3-1.300l10.8 7.300c.9.6.9 2 0 2.600L9.3 20.600C8.3 21.3 7 20.6 7 19.400z" fill="currentColor"/>',
    ),
  ],
  [
    '✅',
    filled(
      '<circle cx="12" cy="12" r="10.4" fill="#22B573"/><path d="m7.2 12.4 3.3 3.3 6.3-6.9" fill="none" stroke="#fff" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round"/>',
    ),
  ],
  [
    '🏠',
    line(
      '<path d="M3.4 11.4 12 3.800l8.6 7.6"/><path d="M5.6 9.800v10.400h12.800V9.8"/><path d="M10 20v-5.400h4V20"/>',
    ),
  ],
  [
    '👥',
    line(
      '<circle cx="9" cy="8" r="3.6"/><path d="M2.4 20c.3-4 3-6.2 6.6-6.200s6.3 2.2 6.6 6.2"/><path d="M15.6 4.800a3.6 3.6 0 0 1 0 6.600M18 14.400c2.2.8 3.5 2.7 3.7 5.6"/>',
    ),
  ],
  [
    '🔊',
    line(
      `<path d="M3.6 9.400v5.200h3.600l5 4V5.400l-5 4z" ${TINT}/><path d="M15.8 9a4.2 4.2 0 0 1 0 6M18.6 6.200a8.2 8.2 0 0 1 0 11.6"/>`,
    ),
  ],
  [
    '🔑',
    line('<circle cx="8" cy="15.6" r="4.4"/><path d="m11.2 12.4 8.6-8.600M16.4 7.200l3 3M13.6 10l2 2"/>'),
  ],
  [
    '🏆',
    line(
      `<path d="M7 3.800h10v6.400a5 5 0 0 1-10 0z" ${TINT}/><path d="M7 5.800H3.600c0 3.2 1.2 5 3.8 5.400M17 5.800h3.400c0 3.2-1.2 5-3.8 5.400M12 15.200v4M8 20.400h8"/>`,
    ),
  ],
  [
    '🛍️',
    line(
      `<path d="M4.8 8h14.400l1 12.400H3.800z" ${TINT}/><path d="M8.4 10.800V7.400a3.6 3.6 0 0 1 7.2 0v3.4"/>`,
    ),
  ],
  ['✕', line('<path d="m5.6 5.6 12.8 12.800M18.4 5.6 5.6 18.4"/>')],
  [
    '🔒',
    line(
      `<rect x="4.6" y="10.6" width="14.8" height="10" rx="2.6" ${TINT}/><path d="M8 10.400V7.600a4 4 0 0 1 8 0v2.800M12 14.600v2"/>`,
    ),
  ],
  [
    '⚽',
    line(
      '<circle cx="12" cy="12" r="9"/><path d="m12 8 3.8 2.8-1.4 4.400H9.600l-1.4-4.400z" fill="currentColor"/><path d="M12 8V3.400M15.8 10.800l4.6-1.400M14.4 15.200l2.8 4M9.6 15.200l-2.8 4M8.2 10.8 3.6 9.4"/>',
    ),
  ],
  [
    '🏎️',
    line(
      `<path d="M2.4 16.600v-4l5-1.2 3.4-3.600h4.400l1.6 3.6 4.8 1.400v3.800z" ${TINT}/><g fill="#fff"><circle cx="7" cy="17" r="2.4"/><circle cx="17" cy="17" r="2.4"/></g>`,
    ),
  ],
]);

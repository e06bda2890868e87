/*
 * Draws the light or pattern that shines behind a hero, directly in the coordinates of the 120 by
 * 120 picture. The entries ignore the anchors, so an aura keeps its place and size whichever hero
 * stands before it. They are functions, not ready markup, because glow() has to take a new number
 * from gradSeq for each picture.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { type Drawings, K2, star } from './paint';

/** Pictures on one page share no gradient. */
let gradSeq = 0;

interface Glow {
  ry: number;
  rx: number;
  /** The middle of the light, down from the top. */
  cy: string;
  /**
   * Offsets run from 0 in the middle to 1 at the rim; a last stop of opacity 0 lets the light thin
   * out towards the edge.
   */
  stops: readonly (readonly [offset: number, colour: string, opacity: number])[];
}

function glow(name: string, { rx, ry, cy, stops }: Glow): Markup {
  // All glows share the counter, so a flame and then a galaxy get fg1 and gx2. The ellipse finds
  // its fill by this id.
  const id = `${name}${++gradSeq}`;
  return html`<defs><radialGradient id="${id}" cx="50%" cy="${cy}" r="55%">${stops.map(
    ([offset, colour, opacity]) =>
      html`<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
  )}</radialGradient></defs><ellipse cx="60" cy="66" rx="${rx}" ry="${ry}" fill="url(#${id})"/>`;
}

const RAINBOW = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1'];
/**
 * Radii shrink by exactly one stroke width, so the bands touch without gaps: 62 and 5 give 62, 57,
 * 52, 47, 42 and 37.
 */
const arcs = (y: number, radius: number, width: number): Markup =>
  html`<g fill="none" stroke-width="${width}">${RAINBOW.map((colour, i) => {
    const r = radius - i * width;
    return html`<path d="M${60 - r} ${y}A${r} ${r} 0 0 1 ${60 + r} ${y}" stroke="${colour}"/>`;
  })}</g>`;

const STARS = [
  [14, 34, 9],
  [104, 26, 11],
  [8, 82, 7],
  [112, 78, 8],
  [60, 4, 8],
] as const;
const DOTS = [
  [18, 30],
  [100, 24],
  [12, 90],
  [108, 84],
  [60, 4],
  [88, 110],
] as const;

export const AURAS: Drawings<AccessoryIn<'aura'>> = {
  skyhalo:
    () => html`<g fill="none"><ellipse cx="60" cy="9" rx="38" ry="10" stroke="#8CCBF2" stroke-width="7"/>
    <ellipse cx="60" cy="9" rx="27" ry="6" stroke="#D9F2FF" stroke-width="4"/></g>`,
  stars: () => html`${STARS.map(([x, y, radius]) => star(x, y, radius, '#FFC93C', K2))}`,
  rainbow: () => arcs(86, 62, 5),
  // The outer arc starts at x 60 - 80 = -20, outside the view box, and shows only because the svg
  // lets its content overflow.
  rainbowtrail: () => arcs(104, 80, 7),
  aurora: () => html`<g fill="none" stroke-width="13" stroke-linecap="round" opacity=".72">
    <path d="M-4 40Q20 4 48 24T124 10" stroke="#4BE08A"/><path d="M-6 64Q22 26 56 48T126 34" stroke="#3FD6E8"/>
    <path d="M-2 90Q26 52 60 76T124 62" stroke="#A06BF0"/></g>`,
  flame: () =>
    glow('fg', {
      rx: 60,
      ry: 58,
      cy: '60%',
      stops: [
        [0, '#FFE38A', 1],
        [0.55, '#FF8A1F', 0.75],
        [1, '#E0503C', 0],
      ],
    }),
  galaxy: () =>
    html`${glow('gx', {
      rx: 62,
      ry: 60,
      cy: '55%',
      stops: [
        [0, '#B388FF', 0.85],
        [0.6, '#5B4BC4', 0.55],
        [1, '#241B5E', 0],
      ],
    })}<g fill="#fff">${DOTS.map(([x, y]) => html`<circle cx="${x}" cy="${y}" r="2.4"/>`)}</g>`,
};

/*
 * Draws headgear. The shapes are built once, when the module loads, around the top of the head, so
 * negative y points up into the air and positive y lies on the head. HATS wraps them in functions
 * that move and scale them to the hero's top anchor. Parts that come later in a shape cover the
 * earlier ones, which is how bands hide the lower ends of what stands on them.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { at, bothSides, type Drawings, flame, K, K2, path, star } from './paint';

const gem = (x: number, y: number, fill: string, radius = 3.4): Markup =>
  html`<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${K2}/>`;

/** Three points on a band that follows the head. */
const crownShape = (height: number): string =>
  `M-24 5L-28 ${-height * 0.72}L-13 ${-height * 0.3}L0 ${-height}L13 ${-height * 0.3}L28 ${-height * 0.72}L24 5Q0 13-24 5z`;

/**
 * The wreath takes these in turn by n % 4, so its seven flowers get colours 0, 1, 2, 3, 0, 1, 2.
 * Its last flowers sit at (-28.8, 5.35) and (28.8, 5.35), the middle one at (0, -5).
 */
const FLOWERS = ['#F25C9A', '#FFC93C', '#8A5CD1', '#3B9BE0'];
function flower(x: number, y: number, fill: string): Markup {
  // Five circles of radius 3.3 stand 4 away from the centre. Neighbours are about 4.7 apart, so
  // they overlap into one blossom.
  const petals = [0, 1, 2, 3, 4].map(i => {
    const angle = (i * 2 * Math.PI) / 5;
    // Sine for x and minus cosine for y start at the top and go clockwise: petal 0 is at (x, y -
    // 4), petal 1 about (x + 3.8, y - 1.2).
    const [px, py] = [x + 4 * Math.sin(angle), y - 4 * Math.cos(angle)];
    return html`<circle cx="${px.toFixed(1)}" cy="${py.toFixed(1)}" r="3.3"/>`;
  });
  // The white heart comes last, over the place where the petals meet.
  return html`<g fill="${fill}" stroke="#26324A" stroke-width="1.2">${petals}</g><circle cx="${x}" cy="${y}" r="2.6" fill="#fff"/>`;
}

/**
 * The tip ends one unit above the given height: with 24 the shaft rises to -14 and the head adds
 * 11, up to -25. The foot at y 2 disappears behind the band, which must be painted after the
 * prongs.
 */
const prong = (x: number, height: number): Markup =>
  path(`M${x - 2.5} 2V${-height + 10}h-4l6.5-11 6.5 11h-4V2z`, '#FFC93C', K2);

/** Made around the top of the head. */
const SHAPES: Readonly<Record<AccessoryIn<'hat'>, Markup>> = {
  neptune: html`${prong(-16, 24)}${prong(16, 24)}${prong(0, 32)}${path('M-25-3Q0 6 25-3L24 9Q0 18-24 9z', '#2FC4C4')}`,
  cloudcrown: html`<g stroke="#8CCBF2" stroke-width="3" stroke-linejoin="round" fill="#fff"><path d="${crownShape(28)}"/>
    <circle cx="-28" cy="-21" r="5"/><circle cx="0" cy="-29" r="6"/><circle cx="28" cy="-21" r="5"/></g>
    <g fill="#8CCBF2"><circle cx="-13" cy="1" r="3"/><circle cx="0" cy="3" r="3.6"/><circle cx="13" cy="1" r="3"/></g>`,
  wreath: html`<path d="M-31 6Q0-14 31 6" fill="none" stroke="#3FA66B" stroke-width="6" stroke-linecap="round"/>${[
    -3, -2, -1, 0, 1, 2, 3,
  ].map((i, n) => flower(i * 9.6, -5 + i * i * 1.15, FLOWERS[n % 4]!))}`,
  phones: html`<path d="M-35 25C-37-17 37-17 35 25" fill="none" stroke="#26324A" stroke-width="7"/>${bothSides(
    html`<rect x="-43" y="16" width="14" height="26" rx="7" fill="#3B9BE0" ${K}/>`,
  )}`,
  wizard: html`${path('M-21 1Q-12-24-4-46Q3-53 13-46Q7-43 8-38Q13-16 21 1z', '#6B4FCB')}${path(
    'M-36 3Q0-10 36 3Q30 13 0 13T-36 3z',
    '#5B4BC4',
  )}${star(1, -15, 8, '#FFC93C', K2)}`,
  crown: html`${path(crownShape(27), '#FFC93C')}${gem(0, -1, '#E0503C', 4)}${gem(-14, -3, '#3B9BE0')}${gem(14, -3, '#3FA66B')}`,
  diamondcrown: html`${path(crownShape(38), '#6FE3F5')}${path('M0-17l7 9-7 11-7-11z', '#fff', K2)}${gem(-15, -3, '#F25C9A')}${gem(15, -3, '#8A5CD1')}
    <path d="M-23-17l3 9M23-17l-3 9M0-31v6" stroke="#fff" stroke-width="2.6" stroke-linecap="round"/>`,
  knight: html`${path('M-2-15C-6-38 14-46 33-35Q21-33 20-24Q11-28 6-14z', '#E0503C')}${path(
    'M-36 19C-38-27 38-27 36 19Q0 28-36 19z',
    '#AEB8C8',
  )}<path d="M-36 6Q0 15 36 6" fill="none" ${K2}/><path d="M-21 15.5l13 2M21 15.5l-13 2" stroke="#26324A" stroke-width="3.4" stroke-linecap="round"/><path d="M-25-6q4-9 13-13" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`,
  magichat: html`${path('M-21 2L-24-38Q0-45 24-38L21 2z', '#2B3350')}${path('M-22-12Q0-5 22-12L21 0Q0 7-21 0z', '#8A5CD1', K2)}${path(
    'M-35 2Q0 12 35 2Q33 13 0 14T-35 2z',
    '#2B3350',
  )}${star(0, -6, 7.5, '#FFC93C', K2)}`,
  phoenixcrown: html`${flame(-24, -8, 13, 22, '#FF8A1F')}${flame(24, -8, 13, 22, '#FF8A1F')}${flame(0, -14, 18, 34, '#FFC93C')}${path(
    crownShape(22),
    '#FF7A2F',
  )}${gem(0, 0, '#E0303C', 4.4)}`,
};

/**
 * Headphones sit 6 picture units lower, not scaled, so that the pads meet the ears. On a child the
 * top moves from 36 to 42, and the pad's middle at 29 * 0.8 = 23.2 lands on about 65, beside ears
 * drawn at 64.
 */
export const HATS: Drawings = Object.fromEntries(
  Object.entries(SHAPES).map(([id, shape]) => [
    id,
    ({ top: [x, y], s }) => at([x, id === 'phones' ? y + 6 : y], s, shape),
  ]),
);

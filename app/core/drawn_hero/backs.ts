/*
 * Draws what a hero carries on the back. The shapes are built once, when the module loads, around
 * an origin of their own, and most are a left half that bothSides() mirrors. BACKS then wraps each
 * shape in a function that moves and scales it to the anchors of the hero being drawn.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { at, bothSides, type Drawings, flame, K, K2, path } from './paint';

/** A long feather from the middle of the back out to the left, turned upwards by some degrees. */
const feather = (turn: number, length: number, fill: string, outline: Markup | false) =>
  html`<path transform="rotate(${turn})" d="M0 0C${-length * 0.35}-17 ${-length * 0.8}-15 ${-length}-2C${-length * 0.8} 9 ${-length * 0.35} 10 0 0z" fill="${fill}" ${outline}/>`;

/**
 * Feathers turn about their root at the origin. They point left, so a larger turn lifts them: the
 * lowest, at -26 degrees, is painted first and the one at 46 lies over the rest.
 */
function feathered(fill: string, line: string): Markup {
  const edge = html`stroke="${line}" stroke-width="2.4" stroke-linejoin="round"`;
  return bothSides(
    html`${feather(-26, 50, fill, edge)}${feather(-8, 58, fill, edge)}${feather(10, 64, fill, edge)}${feather(28, 68, fill, edge)}${feather(46, 66, fill, edge)}
      <path d="M-14-12l-22-22M-18-5l-30-14M-18 2l-32-3" fill="none" stroke="${line}" stroke-width="2" stroke-linecap="round"/>`,
  );
}

/**
 * The order counts, since rainbowwings derives turn and length from the index: the first feather
 * gets 44 degrees and length 72, the last -31 and 47. Only the first is outlined.
 */
const RAINBOW = ['#E0503C', '#FF8A1F', '#FFC93C', '#3FA66B', '#3B9BE0', '#8A5CD1'];

/** Made around a point some units over the middle of the back; the hero covers their middle. */
const SHAPES: Readonly<Record<AccessoryIn<'back'>, readonly [above: number, shape: Markup]>> = {
  backpack: [
    8,
    html`<rect x="-44" y="-20" width="88" height="52" rx="18" fill="#C96A14" ${K}/>${bothSides(
      html`<rect x="-46" y="-12" width="13" height="40" rx="6" fill="#FF8A1F" ${K2}/>`,
    )}`,
  ],
  cape: [20, path('M-24-4C-34 14-46 30-53 50Q-26 60 0 55T53 50C46 30 34 14 24-4z', '#E0503C')],
  wings: [
    18,
    bothSides(
      html`<g stroke="#6FA8D8" stroke-width="2.6" fill="#D9F0FF"><path d="M0 4C-18-36-58-44-64-22C-68-2-34 12 0 4z"/><path d="M0 6C-28 6-56 18-50 36C-42 52-14 34 0 6z"/></g>
        <path d="M-16-6q-16-14-32-16M-16 14q-12 6-22 18" fill="none" stroke="#fff" stroke-width="2.6" stroke-linecap="round"/>`,
    ),
  ],
  jetpack: [
    10,
    bothSides(
      html`${flame(-41, 28, 11, -26, '#FF8A1F')}${flame(-41, 28, 6, -15, '#FFC93C')}<rect x="-52" y="-22" width="22" height="50" rx="10" fill="#AEB8C8" ${K}/>
        <path d="M-46-10v22" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`,
    ),
  ],
  cloudwings: [20, feathered('#fff', '#8CCBF2')],
  goldwings: [20, feathered('#FFC93C', '#FFF0B8')],
  dragonwings: [
    20,
    bothSides(
      html`${path('M0 12L-24-34L-66-28Q-56-12-64 6Q-50 2-46 20Q-30 8-16 28z', '#D13B2A')}
        <path d="M-24-34L-62 4M-24-34L-45 17M-24-34L-17 24" fill="none" stroke="#FFC93C" stroke-width="2.6" stroke-linecap="round"/>`,
    ),
  ],
  rainbowwings: [
    20,
    bothSides(html`${RAINBOW.map((fill, i) => feather(44 - i * 15, 72 - i * 5, fill, i === 0 && K2))}`),
  ],
};

/**
 * The lift is subtracted before scaling, so it counts in picture units on all heroes. A cape on a
 * child with body y 104 and scale 0.8 has its origin at 84, and its corner at y 50 lands on 84 +
 * 40 = 124.
 */
export const BACKS: Drawings = Object.fromEntries(
  Object.entries(SHAPES).map(([id, [above, shape]]) => [
    id,
    ({ body: [x, y], s }) => at([x, y - above], s, shape),
  ]),
);

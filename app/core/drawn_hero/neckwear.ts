/*
 * Draws what hangs or is tied around the neck. The shapes are built once, when the module loads,
 * with the origin at the neck and positive y down the chest; NECKWEAR moves and scales them to the
 * hero's neck anchor when a picture is drawn.
 */
import type { AccessoryIn } from '../../../common/goods/accessories';
import { html, type Markup } from '../../../common/html';
import { at, type Drawings, K, K2, path, star } from './paint';

/** Hangs pieces along a shallow curve from shoulder to shoulder. */
const necklace = (count: number, half: number, piece: (x: number, y: number) => Markup): Markup[] =>
  Array.from({ length: count }, (_, i) => {
    // Spreads the pieces evenly from -half to half, hanging lowest, at 7, in the middle and rising
    // to -2 at the ends. Six beads with half 23 stand 9.2 apart: x -23, -13.8 and -4.6 give y -2,
    // 3.8 and 6.6, and the right side mirrors them. It needs a count of at least 2, as one piece
    // would divide 0 by 0.
    const x = -half + (2 * half * i) / (count - 1);
    return piece(Number(x.toFixed(1)), Number((7 - (x / half) ** 2 * 9).toFixed(1)));
  });

/** Made around the neck. */
const SHAPES: Readonly<Record<AccessoryIn<'neck'>, Markup>> = {
  bowtie: html`${path('M0 0L-21-11Q-25 0-21 11z M0 0L21-11Q25 0 21 11z', '#E0503C')}<rect x="-6" y="-6" width="12" height="12" rx="4" fill="#A82A1C" ${K2}/>`,
  scarf: html`${path('M8 4l14-1 3 25q-8 4-15 1z', '#3FA66B')}<path d="M11 14l13-1M12 22l13-1" stroke="#FFC93C" stroke-width="3.4"/>${path(
    'M-29-7Q0 7 29-7Q32 1 28 6Q0 18-28 6Q-32 1-29-7z',
    '#3FA66B',
  )}<path d="M-16 0l-1 10M16 0l1 10M0 3v11" stroke="#FFC93C" stroke-width="3.4"/>`,
  beads: html`${necklace(6, 23, (x, y) => html`<circle cx="${x}" cy="${y}" r="5.4" fill="#F25C9A" ${K2}/><circle cx="${x - 1.6}" cy="${y - 1.8}" r="1.4" fill="#fff"/>`)}`,
  goldmedal: html`${path('M-19-8L-11-10 5 9-3 13z M19-8L11-10-5 9 3 13z', '#3B9BE0', K2)}<circle cx="0" cy="17" r="11" fill="#FFC93C" ${K}/>${star(0, 17.5, 7, '#fff')}`,
  goldchain: html`${necklace(8, 24, (x, y) => html`<ellipse cx="${x}" cy="${y}" rx="4.6" ry="3.4" fill="#FFC93C" ${K2}/>`)}${path('M-7 14h14l4 5-11 12-11-12z', '#6FE3F5', K2)}<path d="M-6 19h8" stroke="#fff" stroke-width="2"/>`,
  heroamulet: html`<path d="M-24-6Q0 18 24-6" fill="none" stroke="#C98E0B" stroke-width="4" stroke-linecap="round"/><circle cx="0" cy="16" r="12" fill="#8A5CD1" stroke="#FFC93C" stroke-width="3.4"/>${star(0, 16.5, 7.4, '#F3E9FF')}`,
};

export const NECKWEAR: Drawings = Object.fromEntries(
  Object.entries(SHAPES).map(([id, shape]) => [id, ({ neck, s }) => at(neck, s, shape)]),
);

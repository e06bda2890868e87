import { html, type Markup } from '../../../common/html';

/** Where things sit on a hero in the picture of 120 x 120 units. */
export interface Anchors {
  /** The top of the head. */
  top: Point;
  eyeY: number;
  /** From the middle of the face to an eye. */
  eyeDX: number;
  neck: Point;
  /** The middle of the back. */
  body: Point;
  /** Only a hero with visible feet wears footwear. */
  feet: boolean;
  /** How large things are on this hero. */
  s: number;
}
type Point = readonly [x: number, y: number];

/** Things by their ids. */
export type Drawings<Id extends string = string> = Readonly<Record<Id, (anchors: Anchors) => Markup>>;

export const K = html`stroke="#26324A" stroke-width="3" stroke-linejoin="round"`;
/** The outline of small parts. */
export const K2 = html`stroke="#26324A" stroke-width="2" stroke-linejoin="round"`;

/** Moves a drawing, made around the origin, to its place. */
export const at = ([x, y]: Point, scale: number, drawing: Markup): Markup =>
  html`<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

/** The left half of a drawing on both sides. */
export const bothSides = (left: Markup): Markup => html`${left}<g transform="scale(-1 1)">${left}</g>`;

export const path = (d: string, fill: string, outline: Markup | false = K): Markup =>
  html`<path d="${d}" fill="${fill}" ${outline}/>`;

export function star(x: number, y: number, radius: number, fill: string, outline?: Markup): Markup {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const reach = i % 2 ? radius * 0.48 : radius;
    const angle = (i * Math.PI) / 5;
    return `${(x + reach * Math.sin(angle)).toFixed(1)},${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return html`<polygon points="${corners.join(' ')}" fill="${fill}" ${outline}/>`;
}

/** A flame that stands on its point, or hangs from it when its height is negative. */
export const flame = (x: number, y: number, width: number, height: number, fill: string): Markup =>
  path(
    `M${x} ${y}c${-width} 0 ${-width} ${-height * 0.5} ${-width * 0.3} ${-height * 0.62}q0 ${height * 0.16} ${width * 0.2} ${height * 0.2}q${-width * 0.1} ${-height * 0.4} ${width * 0.2} ${-height * 0.58}q${width * 0.1} ${height * 0.3} ${width * 0.5} ${height * 0.46}c${width * 0.5} ${height * 0.3} ${width * 0.2} ${height * 0.54} ${-width * 0.6} ${height * 0.54}z`,
    fill,
    K2,
  );

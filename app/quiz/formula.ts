import { html, type Markup } from '../../common/html';

/** A text as a schoolbook prints it: "2^x" with a raised x. */
export function written(text: string): Markup {
  const pieces = text.split(/\^([\wа-я]+)/);
  return html`${pieces.map((piece, i) => (i % 2 ? html`<sup>${piece}</sup>` : piece))}`;
}

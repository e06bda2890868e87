import { html, type Markup } from '../../common/html';

/** Things of one kind, to be counted. */
const COUNTED = /^(\p{Emoji_Presentation})\1*$/u;
const LONGEST_ROW = 5;

/**
 * A question's picture. Things to count stand in groups that stay whole, each in short rows, so that the eye takes a
 * group in at once. Two blanks or a plus part the groups.
 */
export function pictureHTML(picture: string): Markup {
  const groups = picture.split(/ {2}| (?=\+)/);
  const things = groups.map(group => [...group.replace('+ ', '')]);
  const counted = things.flat().length > 1 && things.every(group => COUNTED.test(group.join('')));
  if (!counted) return html`<div class="qpic">${picture}</div>`;
  return html`<div class="qpic counted">${groups.map(
    (group, i) => html`${group.startsWith('+') && '+'}${groupHTML(things[i]!)} `,
  )}</div>`;
}

function groupHTML(things: string[]): Markup {
  const rows = Math.ceil(things.length / LONGEST_ROW);
  const row = Math.ceil(things.length / rows);
  return html`<span class="group" style="--row:${row}">${things.map(thing => html`<i>${thing}</i>`)}</span>`;
}

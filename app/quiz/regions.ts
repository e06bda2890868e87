import { html, type Markup, markup } from '../../common/html';
import type { Exercise } from '../../common/question';

interface Region {
  id: string;
  colour: string;
  label: readonly [x: number, y: number];
  shape: string;
}

/** The colouring picture, 400 by 300 units, in drawing order: the result of exercise i colours region i. */
export const REGIONS: readonly Region[] = [
  {
    id: 'sky',
    colour: '#BFE3FF',
    label: [70, 58],
    shape: '<rect x="1.5" y="1.5" width="397" height="297" rx="16"/>',
  },
  { id: 'sun', colour: '#FFC93C', label: [340, 67], shape: '<circle cx="340" cy="60" r="32"/>' },
  {
    id: 'grass',
    colour: '#7CCB6B',
    label: [60, 278],
    shape:
      '<path d="M1.5 208C60 185 110 190 180 203s150 12 218.5-11v90.500a16 16 0 0 1-16 16h-365a16 16 0 0 1-16-16z"/>',
  },
  { id: 'body', colour: '#E6DDF3', label: [180, 246], shape: '<ellipse cx="180" cy="224" rx="56" ry="50"/>' },
  {
    id: 'earL',
    colour: '#F9B8CF',
    label: [156, 70],
    shape: '<ellipse cx="160" cy="62" rx="14" ry="40" transform="rotate(-10 160 62)"/>',
  },
  {
    id: 'earR',
    colour: '#F9B8CF',
    label: [204, 70],
    shape: '<ellipse cx="200" cy="62" rx="14" ry="40" transform="rotate(10 200 62)"/>',
  },
  { id: 'head', colour: '#E6DDF3', label: [180, 163], shape: '<circle cx="180" cy="128" r="44"/>' },
  { id: 'carrot', colour: '#FF7A2F', label: [266, 204], shape: '<path d="M248 172l46 10-30 70z"/>' },
];

const DETAILS = `<g fill="none" stroke="#3FA66B" stroke-width="5" stroke-linecap="round"><path d="M266 174q-6-14-16-20"/><path d="M271 175q1-15 6-24"/><path d="M276 176q10-10 19-13"/></g><circle cx="165" cy="118" r="5" fill="#26324A"/><circle cx="195" cy="118" r="5" fill="#26324A"/><ellipse cx="180" cy="133" rx="6" ry="4.5" fill="#E0507F"/>`;

/** The picture with the exercises' results on its white regions. */
export function pictureHTML(examples: readonly Exercise[]): Markup {
  return html`<svg class="coloring" viewBox="0 0 400 300" role="img" aria-label="Раскраска с зайчиком">
    ${REGIONS.map(({ shape }, i) => html`<g class="region" data-region="${i}">${markup(shape)}</g>`)}
    ${markup(DETAILS)}
    ${REGIONS.map(
      ({ label: [x, y] }, i) =>
        html`<text class="region-label" data-label="${i}" x="${x}" y="${y}">${examples[i]?.r}</text>`,
    )}
  </svg>`;
}

export function colourRegion(card: HTMLElement, i: number): void {
  card.querySelector<SVGElement>(`[data-region="${i}"]`)?.style.setProperty('fill', REGIONS[i]?.colour ?? '');
  card.querySelector(`[data-label="${i}"]`)?.classList.add('gone');
}

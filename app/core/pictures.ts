/*
 * Draws the medal, the logo and the bunnies as inline SVG strings. The bunnies share one face,
 * which takes its colours and mood as arguments.
 */
import { html, type Markup } from '../../common/html';

/**
 * Drawn about the middle of a 24-unit square, so each use shifts it after scaling. In the medal 12
 * × .55 + 5.4 = 12 and 12 × .55 + 8.4 = 15, the centre of the disc.
 */
const STAR = 'M12 3.2l2.7 5.6 6.1.8-4.5 4.2 1.1 6.1L12 17l-5.4 2.9 1.1-6.1-4.5-4.2 6.1-.8z';

/** The medal: every hero's currency. */
export const MEDAL_SVG = html`<svg class="medal" width="26" height="26" viewBox="0 0 24 24" aria-hidden="true"><path d="M6 1h6l2 9-4 2z" fill="#3B9BE0"/><path d="M18 1h-6l-2 9 4 2z" fill="#E0503C"/><circle cx="12" cy="15" r="7.6" fill="#FFC93C" stroke="#C98E0B" stroke-width="1.2"/><path d="${STAR}" transform="translate(5.4 8.4) scale(.55)" fill="#fff"/></svg>`;

/** The logo: a shield with a star. */
export function TILIMORA_SVG(size = 46): Markup {
  return html`<svg width="${size}" height="${size}" viewBox="0 0 120 120" aria-hidden="true"><path d="M60 6c16 10 32 14 46 14v38c0 30-20 48-46 57C34 106 14 88 14 58V20c14 0 30-4 46-14z" fill="#5B4BC4" stroke="#26324A" stroke-width="5" stroke-linejoin="round"/><path d="M60 19c12 7 24 11 35 12v27c0 23-14 37-35 45-21-8-35-22-35-45V31c11-1 23-5 35-12z" fill="#7B61D9"/><path d="${STAR}" transform="translate(20.4 17) scale(3.3)" fill="#FFC93C" stroke="#C98E0B" stroke-width=".9" stroke-linejoin="round"/></svg>`;
}

export type Mood = 'wow' | undefined;

const OUTLINE = '#26324A';

/** A face's eyes: wide open, or two smiling arcs. */
function eyes(mood: Mood): Markup {
  // Both moods hang on this height. The arcs start at 39 and 67 and are 14 wide, so their middles,
  // 46 and 74, are those of the round eyes.
  const y = 74;
  return mood === 'wow'
    ? html`<g fill="${OUTLINE}"><circle cx="46" cy="${y}" r="6.5"/><circle cx="74" cy="${y}" r="6.5"/></g><g fill="#fff"><circle cx="48" cy="${y - 2}" r="2.2"/><circle cx="76" cy="${y - 2}" r="2.2"/></g>`
    : html`<path d="M39 ${y + 2}q7-8 14 0M67 ${y + 2}q7-8 14 0" fill="none" stroke="${OUTLINE}" stroke-width="3.4" stroke-linecap="round"/>`;
}

/** The bunny's head in a picture of 120 x 120 units, in a fur and an inner-ear colour. */
export function bunnyFace(fur: string, inner: string, mood: Mood): Markup {
  // An ear turns about a point at height 50, and a negative turn leans it to the left. It reaches
  // down to 58, below the top of the head at 42.
  const ear = (x: number, turn: number) =>
    html`<g transform="rotate(${turn} ${x} 50)"><ellipse cx="${x}" cy="31" rx="12" ry="27" fill="${fur}" stroke="${OUTLINE}" stroke-width="3"/><ellipse cx="${x}" cy="33" rx="5.5" ry="18" fill="${inner}"/></g>`;
  // Later shapes cover earlier ones: the head must follow the ears to hide their lower ends. There
  // is no svg element around it, so the face can be placed in a larger picture.
  return html`${ear(44, -12)}${ear(76, 12)}<circle cx="60" cy="78" r="36" fill="${fur}" stroke="${OUTLINE}" stroke-width="3"/><g fill="${inner}"><circle cx="35" cy="87" r="7"/><circle cx="85" cy="87" r="7"/></g>${eyes(mood)}<ellipse cx="60" cy="85" rx="4.6" ry="3.4" fill="#E0507F"/><path d="M60 88v4m0 0q-5 6-10 1m10-1q5 6 10 1" fill="none" stroke="${OUTLINE}" stroke-width="2.6" stroke-linecap="round"/>`;
}

/**
 * An undefined size falls back to 110, so a caller can pass a mood alone.
 */
function bunny(fur: string, inner: string, size = 110, mood?: Mood): Markup {
  return html`<svg width="${size}" height="${size}" viewBox="0 0 120 120" aria-hidden="true">${bunnyFace(fur, inner, mood)}</svg>`;
}

/** Буся, the bunny girl of the story, and Тимка, her brother. */
export const BUSYA = (size?: number, mood?: Mood) => bunny('#F4F0FA', '#F9B8CF', size, mood);
export const TIMKA = (size?: number, mood?: Mood) => bunny('#C9D0DE', '#F4B3C6', size, mood);

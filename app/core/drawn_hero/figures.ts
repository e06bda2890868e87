/*
 * Holds the heroes: where accessories sit on them, which colours a skin may replace, and how they
 * are drawn. Heroes of the same build spread BUST or CHILD and override what differs, while
 * child() paints the common body from back to front and takes hair, headgear and badge as ready
 * markup. The anchors and the drawings are tied only by their numbers, so moving a face or a head
 * means moving its anchors too.
 */
import type { HeroId } from '../../../common/heroes';
import { html, type Markup } from '../../../common/html';
import { bunnyFace, type Mood } from '../pictures';
import { type Anchors, bothSides, K, K2, path, star } from './paint';

interface Figure extends Anchors {
  /** What a skin recolours: the main colour and the second one, where the hero has them. */
  colours: readonly [main?: string, second?: string];
  /**
   * Gets the colours already settled between skin and hero, and must use these, not `colours`, or
   * a skin has no effect. A hero without colours ignores them.
   */
  draw(main: string, second: string, mood: Mood): Markup;
}

const SKIN = '#F7D2B6';
const RUBI_HAIR = '#7A1F3D';

/**
 * Here y is the line of the eyes and dx their distance from the middle. They have to agree with
 * eyeY and eyeDX of the figure, or glasses miss the eyes.
 */
function face(mood: Mood, y: number, dx: number): Markup {
  // Only 'wow' opens the eyes; another mood, or none, gives the smiling arcs. Just the left eye is
  // made here, and mirroring puts both highlights on the side of the nose.
  const eye =
    mood === 'wow'
      ? html`<circle cx="${-dx}" cy="0" r="4.2" fill="#26324A"/><circle cx="${1.4 - dx}" cy="-1.4" r="1.5" fill="#fff"/>`
      : html`<path d="M${-dx - 4} 1.6q4-6 8 0" fill="none" stroke="#26324A" stroke-width="2.6" stroke-linecap="round"/>`;
  return html`<g transform="translate(60 ${y})">${bothSides(eye)}${bothSides(
    html`<circle cx="${-dx - 5}" cy="7.5" r="3.4" fill="#F9B8CF"/>`,
  )}<path d="M-5 9q5 6 10 0" fill="none" stroke="#26324A" stroke-width="2.4" stroke-linecap="round"/></g>`;
}

/** A child from head to feet; the hair, or what is on the head, lies over the face. */
function child(
  suit: string,
  legs: string,
  shoes: string,
  onHead: Markup,
  onSuit: Markup,
  mood: Mood,
): Markup {
  // Limbs come first so that suit and head cover their upper ends. Their outline is a dark stroke
  // of 12 under a coloured one of 7, which leaves 2.5 on either side. Limbs and ears are measured
  // from the middle line, suit and head from the picture's left edge.
  return html`${bothSidesOf60(html`<path d="M-6 100v14" stroke="#26324A" stroke-width="12"/><path d="M-6 100v13" stroke="${legs}" stroke-width="7"/>
      <path d="M-2 118h-12q-3-8 5-8h7z" fill="${shoes}" ${K2}/>
      <path d="M-14 93l-9 11" stroke="#26324A" stroke-width="12" stroke-linecap="round"/><path d="M-14 93l-9 11" stroke="${suit}" stroke-width="7" stroke-linecap="round"/>
      <circle cx="-24" cy="105" r="3.4" fill="${SKIN}"/>`)}
    ${path('M46 88h28q5 11 4 20H42Q41 99 46 88z', suit)}${onSuit}
    ${bothSidesOf60(html`<circle cx="-26" cy="64" r="5" fill="${SKIN}" ${K2}/>`)}<circle cx="60" cy="63" r="26" fill="${SKIN}" ${K}/>
    ${face(mood, 61, 10)}${onHead}`;
}

/**
 * bothSides() mirrors about x 0, so the drawing is made around 0 and then shifted: an ear at -26
 * appears at 34 and 86.
 */
const bothSidesOf60 = (left: Markup) => html`<g transform="translate(60 0)">${bothSides(left)}</g>`;

/** Falls over the forehead from a parting. */
const FRINGE = 'M33 62C29 28 91 28 87 62Q80 56 77 47Q66 55 52 50Q42 56 33 62z';

/**
 * The head is a circle of radius 26 around y 63, so it begins at 37, just under the top anchor.
 */
const CHILD: Anchors = {
  top: [60, 36],
  eyeY: 61,
  eyeDX: 10,
  neck: [60, 93],
  body: [60, 104],
  feet: true,
  s: 0.8,
};
/**
 * Without feet, footwear is left out for these heroes.
 */
const BUST: Anchors = {
  top: [60, 44],
  eyeY: 74,
  eyeDX: 13,
  neck: [60, 113],
  body: [60, 80],
  feet: false,
  s: 1,
};

/**
 * The spread has to stand first, so that a hero's own field, such as a higher top, wins over the
 * shared one.
 */
export const FIGURES: Readonly<Record<HeroId, Figure>> = {
  bunny: { ...BUST, colours: ['#F4F0FA', '#F9B8CF'], draw: bunnyFace },
  rubi: {
    ...BUST,
    colours: [],
    // Scaling about (60, 74) keeps the eye line in place and widens the eye distance from 10 to
    // 13, which is eyeDX of BUST. The long hair is painted before the head, the fringe after the
    // face.
    draw: (_main, _second, mood) => html`${path('M24 82C12 30 108 30 96 82L101 116H19z', RUBI_HAIR)}
      ${bothSidesOf60(path('M-15 49Q-34 42-32 20Q-25 33-8 42z', '#E0503C'))}
      <circle cx="60" cy="79" r="33" fill="${SKIN}" ${K}/><g transform="translate(60 74) scale(1.3) translate(-60 -74)">${face(mood, 74, 10)}</g>
      ${path('M26 80C22 36 98 36 94 80Q84 72 80 59Q62 70 46 62Q36 74 26 80z', RUBI_HAIR)}
      ${path('M46 49l-3-12 10 5 7-11 7 11 10-5-3 12Q60 54 46 49z', '#FFC93C', K2)}`,
  },
  gym: {
    ...CHILD,
    colours: ['#8A5CD1'],
    // The bun goes in before the child, so the head hides its lower part.
    draw: (suit, _, mood) =>
      html`<circle cx="60" cy="33" r="10" fill="#8B5A3C" ${K}/>${child(
        suit,
        SKIN,
        '#F7A8C4',
        path(FRINGE, '#8B5A3C'),
        star(60, 98, 6, '#FFC93C'),
        mood,
      )}`,
  },
  soccer: {
    ...CHILD,
    colours: ['#3FA66B'],
    draw: (suit, _, mood) =>
      child(
        suit,
        '#fff',
        '#26324A',
        path(
          'M33 60L31 46 40 45 42 34 52 39 60 31 67 39 78 34 80 45 89 46 87 60Q79 55 76 49L66 54 58 48 47 54 43 50Q39 57 33 60z',
          '#5B3A1E',
        ),
        html`<path d="M57 94l5-3v14" fill="none" stroke="#fff" stroke-width="3.4" stroke-linejoin="round"/>`,
        mood,
      ),
  },
  fire: {
    ...CHILD,
    top: [60, 27],
    colours: ['#2B3350'],
    // The suit colour serves for the legs as well, so a skin changes both. The helmet reaches up
    // to about y 26, hence the raised top anchor.
    draw: (suit, _, mood) =>
      child(
        suit,
        suit,
        '#26324A',
        html`${path('M35 50C33 18 87 18 85 50z', '#E0503C')}${path('M27 50Q60 40 93 50Q91 57 60 53T27 50z', '#C23A28')}${path('M60 27l8 4v8q-3 6-8 8-5-2-8-8v-8z', '#FFC93C', K2)}`,
        html`<path d="M43 99h34" stroke="#FFE14D" stroke-width="4.4"/><path d="M43 104h34" stroke="#E8EDF5" stroke-width="2"/>`,
        mood,
      ),
  },
  police: {
    ...CHILD,
    top: [60, 29],
    colours: ['#2F5FA8'],
    // The crown of the cap takes the suit colour too and follows a skin; the band and the legs
    // stay dark.
    draw: (suit, _, mood) =>
      child(
        suit,
        '#26324A',
        '#26324A',
        html`${path('M36 46Q24 36 34 30Q60 20 86 30Q96 36 84 46z', suit)}${path('M35 44Q60 38 85 44L86 51Q60 46 34 51z', '#26324A', K2)}${star(60, 36, 6, '#FFC93C')}`,
        html`${star(69, 97, 5, '#FFC93C')}<path d="M60 90v17" stroke="#26324A" stroke-width="2"/>`,
        mood,
      ),
  },
  cosmo: {
    top: [60, 19],
    eyeY: 60,
    eyeDX: 7,
    neck: [60, 101],
    body: [60, 106],
    feet: true,
    s: 0.75,
    colours: ['#F4F6FB'],
    // Boots, arms and body lie under the helmet, whose circle starts at 59 - 39 = 20. The shine
    // comes after the face, as if on the glass before it.
    draw: (
      suit,
      _,
      mood,
    ) => html`${bothSidesOf60(html`<rect x="-18" y="106" width="15" height="12" rx="5" fill="${suit}" ${K}/>
        <path d="M-16 98l-10 8" stroke="#26324A" stroke-width="13" stroke-linecap="round"/><path d="M-16 98l-10 8" stroke="${suit}" stroke-width="7.5" stroke-linecap="round"/>`)}
      <rect x="41" y="92" width="38" height="21" rx="8" fill="${suit}" ${K}/><rect x="52" y="103" width="16" height="6" rx="2" fill="#3B9BE0"/>
      <circle cx="60" cy="59" r="39" fill="${suit}" ${K}/><rect x="30" y="36" width="60" height="46" rx="22" fill="#FFE3CF" stroke="#3B9BE0" stroke-width="4"/>
      ${face(mood, 60, 7)}<path d="M37 55q1-10 10-13" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>`,
  },
};

import { CircleGeometry, DoubleSide, ExtrudeGeometry, Shape } from 'three';
import { makeMaterial } from '../../drawing/materials';
import { box, cylinder, gem, QUARTER_TURN, ring, SIDES, sharedGeometry } from '../shapes';
import { place } from '../toon';
import { glowing, type PutOn } from './gear_pieces';

const INK = '#26324A';
const SEA = '#1A8FB0';
const clear = (opacity: number) => ({ transparent: true, opacity });

const round: PutOn = head => {
  const disc = sharedGeometry('lens', () => new CircleGeometry(0.085, 18));
  const glass = glowing('#BFE3FF', 0.25, '#BFE3FF', { ...clear(0.28), side: DoubleSide });
  for (const s of SIDES) {
    place(head, ring(0.095, 0.017, 8, 20), makeMaterial(INK), [0.15 * s, 0.02, 0.345]);
    place(head, disc, glass, [0.15 * s, 0.02, 0.349]);
  }
  place(head, box(0.1, 0.018, 0.02), makeMaterial(INK), [0, 0.04, 0.345]);
};

const sun: PutOn = head => {
  const glass = makeMaterial('#161A2E', clear(0.93));
  for (const s of SIDES) {
    place(head, cylinder(0.105, 0.1, 0.03, 18), glass, [0.15 * s, 0.02, 0.35], {
      turn: [QUARTER_TURN, 0, 0],
      scale: [1.05, 1, 0.82],
    });
    place(head, ring(0.1, 0.014, 8, 20), makeMaterial(INK), [0.15 * s, 0.02, 0.357], {
      scale: [1.05, 0.82, 1],
    });
  }
  place(head, box(0.1, 0.02, 0.02), makeMaterial(INK), [0, 0.045, 0.355]);
};

const heart = () =>
  sharedGeometry('heart', () => {
    const outline = new Shape();
    outline.moveTo(0, -0.08);
    outline.bezierCurveTo(-0.14, 0, -0.1, 0.12, 0, 0.05);
    outline.bezierCurveTo(0.1, 0.12, 0.14, 0, 0, -0.08);
    return new ExtrudeGeometry(outline, { depth: 0.025, bevelEnabled: false });
  });

const hearts: PutOn = head => {
  const glass = glowing('#F25C9A', 0.35, '#C0306A', clear(0.88));
  for (const s of SIDES) place(head, heart(), glass, [0.15 * s, 0.02, 0.335], { scale: [1.15, 1.15, 1] });
  place(head, box(0.08, 0.018, 0.02), makeMaterial('#C0306A'), [0, 0.05, 0.345]);
};

const cyber: PutOn = head => {
  const visor = cylinder(0.385, 0.385, 0.14, 28, { open: true, from: -1, arc: 2 });
  const glass = glowing('#3FD8F0', 0.9, '#3FD8F0', { ...clear(0.6), side: DoubleSide });
  place(head, visor, glass, [0, 0.02, 0]);
};

const divemask: PutOn = head => {
  const rubber = makeMaterial(SEA);
  place(head, box(0.56, 0.2, 0.05), rubber, [0, 0.02, 0.345]);
  place(head, box(0.5, 0.15, 0.05), glowing('#BFF0FF', 0.3, '#7FE0FF', clear(0.5)), [0, 0.02, 0.365]);
  place(head, box(0.04, 0.06, 0.04), rubber, [0, 0, 0.385]);
  for (const s of SIDES) {
    place(head, box(0.03, 0.07, 0.33), rubber, [0.335 * s, 0.02, 0.195], { turn: [0, -0.31 * s, 0] });
  }
};

const starvision: PutOn = (head, parts) => {
  for (const s of SIDES)
    place(head, gem(0.11), glowing('#FFC93C', 0.8), [0.15 * s, 0.02, 0.35], { scale: [1, 1, 0.3] });
  parts.stars = true;
};

export const GEAR_GLASSES: ReadonlyMap<string, PutOn> = new Map([
  ['round', round],
  ['sun', sun],
  ['hearts', hearts],
  ['cyber', cyber],
  ['divemask', divemask],
  ['starvision', starvision],
]);

/*
 * Puts glasses, visors and masks on the head, chosen by accessory id. Styles with separate lenses
 * ask `beforeEyes` for two tilted nodes and place lens and rim in those local coordinates, then
 * `addFrame` joins them with a bridge and temples set on the head itself. The visor and the dive
 * mask span the whole face and skip both helpers. See-through pieces go through `addGlass`, which
 * settles when they are drawn.
 */
import { CircleGeometry, DoubleSide, ExtrudeGeometry, Object3D, Shape } from 'three';
import type { AccessoryIn } from '../../../common/goods/accessories';
import { byId } from '../../../common/records';
import { makeMaterial } from '../../drawing/materials';
import { markOutlined } from '../bake';
import { box, cylinder, gem, QUARTER_TURN, ring, SIDES, sharedGeometry } from '../shapes';
import { place } from '../toon';
import { glowing, type PutOn } from './gear_pieces';

const INK = '#26324A';
const SEA = '#1A8FB0';
const clear = (opacity: number) => ({ transparent: true, opacity });

/** A node before each eye, facing as the face does there. */
function beforeEyes(head: Object3D): Object3D[] {
  // Every call adds two new nodes to the head, so a style calls it once and does all its lens work
  // in that loop.
  return SIDES.map(s => {
    const eye = new Object3D();
    eye.position.set(0.134 * s, 0.025, 0.36);
    eye.rotation.y = 0.3 * s;
    head.add(eye);
    return eye;
  });
}

/** Glass is drawn after the painted face, or it would hide the eyes. */
function addGlass(...piece: Parameters<typeof place>): void {
  place(...piece).renderOrder = 2;
}

/** What holds two lenses: thin, and so without an outline. */
function addFrame(head: Object3D, color: string): void {
  const wire = makeMaterial(color);
  markOutlined(place(head, box(0.09, 0.018, 0.02), wire, [0, 0.045, 0.387]));
  for (const s of SIDES) {
    // The turn swings the front end in towards the lens, to about 0.25 from the middle, and the
    // rear end out to about 0.42, past the side of the head.
    const temple = place(head, box(0.016, 0.024, 0.36), wire, [0.335 * s, 0.04, 0.18], {
      turn: [0, -0.5 * s, 0],
    });
    markOutlined(temple);
  }
}

const round: PutOn = head => {
  const disc = sharedGeometry('lens', () => new CircleGeometry(0.085, 18));
  const glass = glowing('#BFE3FF', 0.25, '#BFE3FF', { ...clear(0.28), side: DoubleSide });
  for (const eye of beforeEyes(head)) {
    markOutlined(place(eye, ring(0.095, 0.017, 8, 28), makeMaterial(INK), [0, 0, 0]));
    addGlass(eye, disc, glass, [0, 0, 0.004]);
  }
  addFrame(head, INK);
};

const sun: PutOn = head => {
  const glass = makeMaterial('#161A2E', clear(0.93));
  for (const eye of beforeEyes(head)) {
    // Scale acts before the turn, so the lens is flattened along its z, which the quarter turn
    // then makes its height. The rim is not turned and takes the same 0.82 on y.
    addGlass(eye, cylinder(0.105, 0.1, 0.03, 28), glass, [0, 0, 0], {
      turn: [QUARTER_TURN, 0, 0],
      scale: [1.05, 1, 0.82],
    });
    const rim = place(eye, ring(0.1, 0.014, 8, 28), makeMaterial(INK), [0, 0, 0.007], {
      scale: [1.05, 0.82, 1],
    });
    markOutlined(rim);
  }
  addFrame(head, INK);
};

const heart = () =>
  sharedGeometry('heart', () => {
    // Starts at the lower tip, draws the left lobe up to the notch at 0.05, then mirrors it back
    // down on the right.
    const outline = new Shape();
    outline.moveTo(0, -0.08);
    outline.bezierCurveTo(-0.14, 0, -0.1, 0.12, 0, 0.05);
    outline.bezierCurveTo(0.1, 0.12, 0.14, 0, 0, -0.08);
    return new ExtrudeGeometry(outline, { depth: 0.025, bevelEnabled: false });
  });

const hearts: PutOn = head => {
  const glass = glowing('#F25C9A', 0.35, '#C0306A', clear(0.88));
  for (const eye of beforeEyes(head)) addGlass(eye, heart(), glass, [0, 0.01, 0], { scale: [1.4, 1.4, 1] });
  addFrame(head, '#C0306A');
};

const cyber: PutOn = head => {
  // An angle of 0 faces forward, so an arc of 2.9 that starts at -1.45 is centred on the face. The
  // wall is a single open sheet and needs both sides drawn.
  const visor = cylinder(0.395, 0.395, 0.14, 40, { open: true, from: -1.45, arc: 2.9 });
  addGlass(
    head,
    visor,
    glowing('#3FD8F0', 0.9, '#3FD8F0', { ...clear(0.6), side: DoubleSide }),
    [0, 0.02, 0],
  );
};

const divemask: PutOn = head => {
  const rubber = makeMaterial(SEA);
  for (const s of SIDES) {
    // Here the side sign also serves for up and down: the bars lie at 0.115 and -0.075, around the
    // window's middle at 0.02.
    markOutlined(place(head, box(0.56, 0.03, 0.05), rubber, [0, 0.02 + 0.095 * s, 0.37]));
    markOutlined(place(head, box(0.03, 0.22, 0.05), rubber, [0.265 * s, 0.02, 0.37]));
  }
  addGlass(head, box(0.5, 0.16, 0.02), glowing('#BFF0FF', 0.3, '#7FE0FF', clear(0.3)), [0, 0.02, 0.385]);
  place(head, box(0.04, 0.06, 0.04), rubber, [0, -0.08, 0.385], { scale: [2.5, 1, 1] });
  // The reverse of the visor: the arc leaves out 0.65 to either side of the front, where the mask
  // itself sits.
  const strap = cylinder(0.395, 0.395, 0.07, 40, { open: true, from: 0.65, arc: 2 * Math.PI - 1.3 });
  place(head, strap, makeMaterial(SEA, { side: DoubleSide }), [0, 0.02, 0]);
};

const starvision: PutOn = (head, parts) => {
  for (const eye of beforeEyes(head))
    place(eye, gem(0.11), glowing('#FFC93C', 0.8), [0, 0, 0], { scale: [1, 1, 0.3] });
  addFrame(head, '#FFC93C');
  // A plain flag, unlike the entries of `parts` that hold meshes; the star gems themselves stay
  // still.
  parts.stars = true;
};

export const GEAR_GLASSES = byId<AccessoryIn<'glasses'>, PutOn>({
  round,
  sun,
  hearts,
  cyber,
  divemask,
  starvision,
});

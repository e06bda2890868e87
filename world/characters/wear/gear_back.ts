/*
 * Builds what a hero wears on the back and looks it up by accessory id. A `PutOn` hangs its meshes
 * on the torso and writes into `parts` whatever has to move later, such as the cape cloth or the
 * jet flames; the backpack has nothing to move and leaves `parts` alone. Wings share one builder,
 * bound to their kind beforehand so that they fit the same map.
 */
import { DoubleSide, PlaneGeometry } from 'three';
import { type AccessoryIn, WING_IDS, type WingId } from '../../../common/goods/accessories';
import { byId } from '../../../common/records';
import { makeMaterial } from '../../drawing/materials';
import { markOutlined } from '../bake';
import { box, cone, QUARTER_TURN, ring, SIDES, sharedGeometry } from '../shapes';
import { place } from '../toon';
import { ball, glowing, type PutOn, pole } from './gear_pieces';
import { attachWings } from './wings';

const backpack: PutOn = torso => {
  const [cloth, trim, straps] = [makeMaterial('#FF8A1F'), makeMaterial('#E0701A'), makeMaterial('#B8501A')];
  place(torso, box(0.58, 0.68, 0.28), cloth, [0, 1.08, -0.34]);
  place(torso, box(0.46, 0.2, 0.1), trim, [0, 0.9, -0.52]);
  place(torso, box(0.6, 0.12, 0.3), trim, [0, 1.42, -0.34]);
  for (const s of SIDES) {
    // Around the shoulder and back under the arm; wider apart in front, beside badges and ties.
    place(torso, ring(0.33, 0.04, 8, 28), straps, [0.2 * s, 1.1, -0.02], {
      turn: [0, QUARTER_TURN + 0.3 * s, 0],
      scale: [1, 1.1, 1],
    });
  }
};

/** Hangs from height 0, wider towards the bottom, where it swings out in folds. */
const capeCloth = () =>
  sharedGeometry('cape', () => {
    const cloth = new PlaneGeometry(2, 1, 18, 6);
    const places = cloth.getAttribute('position');
    for (let i = 0; i < places.count; i++) {
      const across = places.getX(i);
      // The plane is 2 wide and 1 high, so `across` runs from -1 to 1 and `down` from 0 at the top
      // to 1 at the bottom. The lower middle lands at (0, -1.05, -0.21), well behind the hero,
      // while a lower corner lands at (±0.5, -1, 0.05), curving forward around the body.
      const down = 0.5 - places.getY(i);
      const fold = 0.05 * down * Math.cos(3 * Math.PI * across);
      places.setXYZ(
        i,
        across * (0.3 + 0.2 * down),
        -down * (1.05 - 0.05 * across ** 2),
        0.16 * across ** 2 - fold - 0.16 * down ** 3,
      );
    }
    // Has to follow the loop: the plane's own normals all face one way and would shade the folds
    // flat.
    cloth.computeVertexNormals();
    return cloth;
  });

const cape: PutOn = (torso, parts) => {
  const cloth = glowing('#E0503C', 0.2, '#7A1A0A', { side: DoubleSide });
  parts.cape = markOutlined(place(torso, capeCloth(), cloth, [0, 1.42, -0.36], { turn: [0.14, 0, 0] }));
  for (const s of SIDES)
    place(torso, ball(0.06), glowing('#FFC93C', 0.4, '#5A3A00'), [0.27 * s, 1.42, -0.29]);
  place(torso, ring(0.3, 0.06, 6, 16, Math.PI), makeMaterial('#B8352A'), [0, 1.42, -0.16], {
    turn: [QUARTER_TURN, 0, Math.PI],
  });
};

export const jetpack: PutOn = (torso, parts) => {
  parts.jet = SIDES.map(s => {
    place(torso, pole(0.11, 0.55, 10), makeMaterial('#AEB5C1'), [0.16 * s, 1.15, -0.36]);
    // Only the flames go into `parts.jet`, as the tanks stand still. The half turn points the
    // cone's tip down, and its base at 0.87 meets the tank's lower end at 0.875.
    return place(torso, cone(0.09, 0.3, 8), glowing('#FF8A1F', 1), [0.16 * s, 0.72, -0.36], {
      turn: [Math.PI, 0, 0],
    });
  });
};

const wings =
  (kind: WingId): PutOn =>
  (torso, parts) =>
    attachWings(torso, parts, kind);

export const WINGS: ReadonlyMap<string, PutOn> = new Map(WING_IDS.map(kind => [kind, wings(kind)]));

export const GEAR_BACK: ReadonlyMap<string, PutOn> = new Map([
  ...byId<Exclude<AccessoryIn<'back'>, WingId>, PutOn>({ backpack, cape, jetpack }),
  ...WINGS,
]);

/*
 * Builds headwear from simple solids placed in head coordinates, one function per hat. The crowns
 * start from the same open band and differ in what they set on top of it, while the other hats
 * stand alone. The phoenix flames and the large diamond are handed to `parts` because they move;
 * everything else may be fused into fewer meshes afterwards. `GEAR_HATS` ties the functions to
 * their ids.
 */
import { DoubleSide, type Material, type Object3D, SphereGeometry } from 'three';
import type { AccessoryHat } from '../../../common/goods/headwear';
import { makeMaterial } from '../../drawing/materials';
import { box, cone, cylinder, gem, QUARTER_TURN, ring, SIDES, sharedGeometry } from '../shapes';
import { place } from '../toon';
import { around, ball, glowing, gold, hoop, type PutOn, pole } from './gear_pieces';

/**
 * For the crown bands, which are open tubes: with one side drawn, the far inner wall would vanish
 * when seen from above.
 */
const TWO_SIDED = { side: DoubleSide };
const INK = '#26324A';

/** The band that crowns stand on. */
function crownBand(head: Object3D, paint: Material): void {
  place(head, cylinder(0.27, 0.29, 0.1, 20, { open: true }), paint, [0, 0.38, 0]);
}

const crown: PutOn = head => {
  crownBand(head, gold(TWO_SIDED));
  for (const [x, z] of around(5, 0.27)) {
    place(head, cone(0.06, 0.16, 6), gold(), [x, 0.42, z]);
    place(head, ball(0.042), makeMaterial('#E0503C'), [x, 0.53, z]);
  }
  place(head, ball(0.035), glowing('#3B9BE0', 0.5), [0, 0.38, 0.33]);
  place(head, ball(0.035), glowing('#3FA66B', 0.5), [-0.2, 0.38, 0.19]);
  place(head, ball(0.035), glowing('#8A5CD1', 0.5), [0.2, 0.38, 0.19]);
};

const diamondcrown: PutOn = (head, parts) => {
  crownBand(head, glowing('#8DEBFF', 0.5, '#3FD8F0', TWO_SIDED));
  for (const [x, z] of around(5, 0.27)) {
    place(head, gem(0.09), glowing('#BFF6FF', 0.7, '#7FF0FF'), [x, 0.53, -z], { scale: [0.8, 1.7, 0.8] });
  }
  parts.gem = place(head, gem(0.11), glowing('#FFFFFF', 0.8), [0, 0.6, 0.27]);
};

/**
 * Each row is x, z and size; positive z is the front, where the flames are larger.
 */
const FLAMES = [
  [0, 0.22, 1],
  [-0.21, 0.12, 0.75],
  [0.21, 0.12, 0.75],
  [0, -0.23, 0.7],
  [-0.21, -0.12, 0.6],
  [0.21, -0.12, 0.6],
] as const;

const phoenixcrown: PutOn = (head, parts) => {
  crownBand(head, glowing('#FF8A1F', 0.55, '#FF5A00', TWO_SIDED));
  // Half the cone's height is added to 0.4, so every flame stands on that level whatever its size:
  // size 1 reaches from 0.4 to 0.74, size 0.6 from 0.4 to about 0.6.
  parts.flame = FLAMES.map(([x, z, size]) =>
    place(head, cone(0.09 * size, 0.34 * size, 7), glowing('#FFC93C', 1, '#FFB300'), [
      x,
      0.4 + 0.17 * size,
      z,
    ]),
  );
};

/**
 * Each row is x, height over 0.36, z and radius.
 */
const PUFFS = [
  [0, 0.16, 0.2, 0.1],
  [-0.16, 0.13, 0.14, 0.08],
  [0.16, 0.13, 0.14, 0.08],
  [0, 0.18, -0.05, 0.11],
  [-0.19, 0.12, -0.05, 0.08],
  [0.19, 0.12, -0.05, 0.08],
] as const;

const cloudcrown: PutOn = head => {
  crownBand(head, glowing('#FFFFFF', 0.6, '#BFE3FF', TWO_SIDED));
  for (const [x, y, z, radius] of PUFFS) {
    place(head, ball(radius, 10, 8), glowing('#FFFFFF', 0.6, '#BFE3FF'), [x, 0.36 + y, z]);
  }
};

const wizard: PutOn = head => {
  place(head, pole(0.43, 0.04, 24), makeMaterial('#4A3AA8'), [0, 0.36, 0]);
  // The small turn leans the tip to one side, and the cone's foot stays just above the brim.
  place(head, cone(0.29, 0.66, 20), makeMaterial('#5B4BC4'), [0.03, 0.7, 0], { turn: [0, 0, -0.12] });
  hoop(head, [0.285, 0.035, 8, 28], glowing('#FFC93C', 0.3, '#8A5A00'), [0, 0.42, 0]);
  place(head, gem(0.06), glowing('#FFE14D', 0.8, '#FFB300'), [0, 0.5, 0.29]);
};

const magichat: PutOn = head => {
  place(head, pole(0.4, 0.04, 24), makeMaterial(INK), [0, 0.36, 0]);
  place(head, cylinder(0.25, 0.26, 0.42, 22), makeMaterial(INK), [0, 0.58, 0]);
  // Slightly wider than the hat, whose radius is 0.26 at its foot. With an equal radius the two
  // surfaces would flicker through each other.
  place(head, pole(0.262, 0.09, 22), makeMaterial('#8A5CD1'), [0, 0.46, 0]);
  place(head, gem(0.07), glowing('#FFC93C', 0.8, '#FFB300'), [0, 0.46, 0.27]);
};

/**
 * Only the upper half of a sphere, open below, with its rim at height 0 before it is placed.
 */
const helmetDome = () =>
  sharedGeometry('helmet', () => new SphereGeometry(0.42, 22, 12, 0, Math.PI * 2, 0, QUARTER_TURN));

const knight: PutOn = head => {
  const steel = glowing('#C3CAD6', 0.1, '#3A4252');
  place(head, helmetDome(), steel, [0, 0.2, 0], { scale: [1, 0.95, 1.02] });
  place(head, box(0.05, 0.2, 0.04), steel, [0, 0.1, 0.4]);
  for (const s of SIDES) place(head, box(0.06, 0.3, 0.26), steel, [0.45 * s, 0.05, 0.02]);
  // Has the dome's radius and height, so it covers the raw edge of the half sphere.
  hoop(head, [0.42, 0.03, 8, 28], glowing('#FFC93C', 0.3, '#8A5A00'), [0, 0.2, 0]);
  place(head, cone(0.07, 0.32, 8), makeMaterial('#E0503C'), [0, 0.74, -0.05], { turn: [-0.35, 0, 0] });
};

/**
 * One colour for each of the eight places around the wreath. The lookup below asserts that a
 * colour exists, so a higher count there needs a longer list here.
 */
const FLOWERS = ['#F25C9A', '#FFC93C', '#8A5CD1', '#FFFFFF', '#F25C9A', '#FFC93C', '#3B9BE0', '#FFFFFF'];

const wreath: PutOn = head => {
  hoop(head, [0.39, 0.04, 8, 28], makeMaterial('#3FA66B'), [0, 0.22, 0]);
  around(8, 0.39).forEach(([x, z], k) => {
    place(head, ball(0.06, 8, 6), makeMaterial(FLOWERS[k]!), [x, 0.23, z]);
  });
};

const neptune: PutOn = head => {
  crownBand(head, glowing('#3FD8F0', 0.4, '#1A8FB0', TWO_SIDED));
  for (const x of [-0.14, 0, 0.14]) {
    // The shaft ends at 0.75, exactly where the base of its point begins. The bar at 0.48 is 0.34
    // wide and so reaches past the outer shafts at ±0.14.
    place(head, pole(0.018, 0.34, 6), gold(), [x, 0.58, 0.25]);
    place(head, cone(0.045, 0.1, 6), gold(), [x, 0.8, 0.25]);
  }
  place(head, box(0.34, 0.03, 0.03), gold(), [0, 0.48, 0.25]);
};

const phones: PutOn = head => {
  // Half a ring stands upright from ear to ear, stretched upwards to clear the top of the head.
  place(head, ring(0.42, 0.03, 8, 24, Math.PI), makeMaterial(INK), [0, 0, -0.02], {
    scale: [1, 1.16, 1.3],
  });
  for (const s of SIDES) {
    const turn = [0, 0, QUARTER_TURN] as const;
    place(head, pole(0.11, 0.09, 16), makeMaterial('#3B9BE0'), [0.41 * s, 0, -0.02], { turn });
    // Narrower but 0.01 longer than the blue cup around it, so its dark ends show on both faces.
    place(head, pole(0.075, 0.1, 14), makeMaterial(INK), [0.41 * s, 0, -0.02], { turn });
  }
};

const cap: PutOn = head => {
  place(head, box(0.66, 0.2, 0.64), makeMaterial('#E0503C'), [0, 0.38, 0]);
  place(head, box(0.5, 0.06, 0.3), makeMaterial('#B8352A'), [0, 0.3, 0.42]);
};

const bow: PutOn = head => {
  // Both loops lie on the same side of the head, with a gap of 0.02 between them.
  for (const x of [0.1, 0.3]) {
    place(head, box(0.18, 0.16, 0.08), makeMaterial('#F25C9A'), [x, 0.42, 0.05]);
  }
};

/**
 * The full `Record` makes the type check fail when a hat id has no builder. The function names
 * double as the ids, so renaming one means spelling out its key.
 */
export const GEAR_HATS: Record<AccessoryHat, PutOn> = {
  crown,
  diamondcrown,
  phoenixcrown,
  cloudcrown,
  wizard,
  magichat,
  knight,
  wreath,
  neptune,
  phones,
  cap,
  bow,
};

/*
 * Hair is built here from blobs, cones, rings and curved strands, added to a head node whose face
 * looks along +z with y up. Styles share work by calling one another on the same node before
 * adding their own parts, so a change to `short`, `bob` or the shaggy cap also changes the styles
 * resting on it. The finished builders are looked up by garment id. `fitHair` in hat_seat.ts later
 * walks the node's direct children: it takes a mesh as a lock and anything else as a rabbit's ear,
 * so ordinary hair must be added ungrouped.
 */
import { Group } from 'three';
import type { GarmentIds } from '../../../common/goods/garments';
import { byId } from '../../../common/records';
import type { HeadStyle } from '../avatar_parts';
import { cone, type Point, ring, SIDES } from '../shapes';
import { addBlob, addMesh, shadeColor } from '../toon';
import { hairStrand } from './hair_strand';

const GOLD_BEAD = '#FFC93C';
const PINK = '#F25C9A';

const dark = (color: string) => shadeColor(color, 0.86);
const mid = (color: string) => shadeColor(color, 0.9);

const short: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.14, -0.1, 0.44, 0.36, 0.42);
  addBlob(node, color, 0, 0.33, 0.14, 0.36, 0.14, 0.24);
};

/**
 * The number of entries sets the number of spikes, and the angle step in `spiky` is tuned to nine
 * of them.
 */
const SPIKE_HEIGHTS = [0.3, 0.22, 0.34, 0.26, 0.32, 0.24, 0.3, 0.2, 0.28];

const spiky: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.12, -0.1, 0.44, 0.34, 0.42);
  SPIKE_HEIGHTS.forEach((height, k) => {
    // Runs from -1.3 to 1.34 over the nine spikes, close to symmetric about the front. A tenth
    // entry would land at 1.67 and pull the fan to one side.
    const a = -1.3 + 0.33 * k;
    const spike = addMesh(
      node,
      cone(0.1, height, 8),
      color,
      0.3 * Math.sin(a),
      0.36,
      0.14 * Math.cos(a) - 0.04,
    );
    // The lean back cycles through -0.35, -0.2 and -0.05 so that neighbours differ, while the
    // sideways lean grows with distance from the middle and points outward on both sides.
    spike.rotation.set(-0.35 + 0.15 * (k % 3), 0, -0.7 * Math.sin(a));
  });
  addBlob(node, color, 0.1, 0.38, 0.2, 0.2, 0.08, 0.1);
};

/** The full cap of hair that loose strands grow from. */
const shaggyCap: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.1, -0.1, 0.46, 0.37, 0.43);
  // At its own height of 0.26 this blob reaches z 0.34, where the cap ends near 0.29, so the
  // second shade shows above the forehead and stays buried at the back.
  addBlob(node, mid(color), 0, 0.26, 0, 0.4, 0.2, 0.34);
};

/**
 * The curve passes through all three points. `thickness` is the tube's radius before tapering: an
 * unbeaded lock of 0.14 starts at 0.82 of that, about 0.115.
 */
type Strand = readonly [from: Point, over: Point, to: Point, thickness: number];

// biome-ignore format: a row per strand
const LOCKS: readonly Strand[] = [
  [[-0.05, 0.3, 0.05], [-0.12, 0.5, 0.02], [-0.34, 0.64, -0.06], 0.14],
  [[0.08, 0.3, 0], [0.06, 0.56, -0.02], [-0.12, 0.76, -0.1], 0.14],
  [[0.2, 0.28, -0.02], [0.3, 0.5, -0.04], [0.18, 0.72, -0.12], 0.13],
  [[0.02, 0.34, 0.14], [-0.08, 0.38, 0.3], [-0.26, 0.3, 0.42], 0.11],
  [[0.1, 0.34, 0.12], [0.16, 0.38, 0.3], [0.3, 0.27, 0.4], 0.11],
];
// biome-ignore format: a row per strand
const DARK_LOCKS: readonly Strand[] = [
  [[-0.2, 0.28, -0.1], [-0.36, 0.45, -0.1], [-0.56, 0.54, -0.14], 0.12],
  [[0, 0.28, -0.18], [0, 0.5, -0.26], [-0.2, 0.64, -0.36], 0.12],
  [[0.24, 0.22, -0.14], [0.4, 0.4, -0.18], [0.54, 0.46, -0.3], 0.12],
  [[-0.1, 0.36, 0.1], [-0.2, 0.4, 0.26], [-0.36, 0.36, 0.32], 0.1],
  [[-0.34, 0.1, 0], [-0.41, -0.02, 0.04], [-0.39, -0.15, 0.1], 0.09],
  [[0.34, 0.1, 0], [0.41, -0.02, 0.04], [0.39, -0.15, 0.1], 0.09],
];

const tousled: HeadStyle = (node, color) => {
  shaggyCap(node, color);
  for (const [from, over, to, thickness] of LOCKS) hairStrand(node, color, [from, over, to], thickness);
  // No bead is passed for either set of locks, so they run out in a point.
  for (const [from, over, to, thickness] of DARK_LOCKS) {
    hairStrand(node, dark(color), [from, over, to], thickness);
  }
};

// Where dreads grow and how long they hang; the "golden" ones are darker and end in a golden bead.
const SIDE_DREADS = [
  { z: -0.12, length: 0.5, golden: false },
  { z: 0.04, length: 0.44, golden: true },
  { z: 0.18, length: 0.36, golden: false },
];
/**
 * `length` is the depth of the tip below the node's origin, not the length of the curve. With its
 * root at 0.14, a dread of 0.58 falls 0.72.
 */
const BACK_DREADS = [
  { x: -0.26, length: 0.5, golden: false },
  { x: -0.13, length: 0.58, golden: true },
  { x: 0, length: 0.52, golden: false },
  { x: 0.13, length: 0.6, golden: true },
  { x: 0.26, length: 0.5, golden: false },
];
/**
 * Their x values lie between those of the back row, -0.19 between -0.26 and -0.13 for instance,
 * which fills the gaps there.
 */
const INNER_DREADS = [
  { x: -0.19, length: 0.4 },
  { x: -0.06, length: 0.34 },
  { x: 0.07, length: 0.4 },
  { x: 0.19, length: 0.34 },
];
/** Root and tip of each, seen from above. */
const TOP_DREADS = [
  [-0.12, 0.05, -0.28, 0.1],
  [0.06, 0.08, 0.02, 0.22],
  [0.2, 0, 0.34, 0.06],
  [-0.22, -0.1, -0.4, -0.12],
  [0.24, -0.12, 0.4, -0.18],
  [0, -0.18, 0, -0.4],
] as const;

const dreads: HeadStyle = (node, color) => {
  shaggyCap(node, color);
  // A plain dread passes `true` and not `false`, since it too needs the blunt, beaded end. At
  // thickness 0.075 the tube ends with a radius near 0.038, and a bead of 0.06 covers the open
  // end.
  const hang = (from: Point, over: Point, to: Point, thickness: number, golden = false) =>
    hairStrand(node, golden ? dark(color) : color, [from, over, to], thickness, golden ? GOLD_BEAD : true);
  for (const s of SIDES) {
    for (const { z, length, golden } of SIDE_DREADS) {
      const out = 0.02 * length;
      hang(
        [0.3 * s, 0.1, z],
        [(0.4 + out) * s, -0.1, z + 0.02],
        [(0.41 + out) * s, -length, z + 0.06],
        0.075,
        golden,
      );
    }
  }
  for (const { x, length, golden } of BACK_DREADS) {
    hang([x, 0.14, -0.26], [1.1 * x, -0.1, -0.4], [1.1 * x, -length, -0.43], 0.08, golden);
  }
  for (const { x, length } of INNER_DREADS)
    hang([x, 0.04, -0.34], [x, -0.14, -0.43], [x, -length, -0.43], 0.075);
  // The middle point is 1.2 times the midpoint of root and tip, and higher than both, so the dread
  // arches outward. From x 0.2 to 0.34 it passes through 0.324.
  for (const [x, z, tipX, tipZ] of TOP_DREADS) {
    hang([x, 0.32, z], [0.6 * (x + tipX), 0.5, 0.6 * (z + tipZ)], [tipX, 0.46, tipZ], 0.085);
  }
  for (const x of [-0.18, 0, 0.18]) hang([x, 0.36, 0.1], [1.1 * x, 0.4, 0.26], [1.3 * x, 0.28, 0.4], 0.075);
};

const sweep: HeadStyle = (node, color) => {
  short(node, color);
  addBlob(node, color, 0.1, 0.36, 0.22, 0.24, 0.08, 0.11);
  addBlob(node, color, -0.16, 0.3, 0.2, 0.12, 0.09, 0.08);
};

const bob: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.1, -0.11, 0.47, 0.42, 0.44);
  addBlob(node, color, 0, 0.33, 0.15, 0.38, 0.13, 0.24);
  // These reach down to -0.4, below the -0.32 of the main blob, and hang over the ears; hence the
  // entry in `COVERED_EARS`.
  for (const s of SIDES) addBlob(node, color, 0.36 * s, -0.14, 0.02, 0.14, 0.26, 0.2);
};

const pony: HeadStyle = (node, color) => {
  short(node, color);
  // The tilt brings the upper end of the tail forward to about z -0.55, where the pink tie sits.
  // Both centres lie well beyond `TAIL` in hat_seat.ts, so a closed hat lowers them instead of
  // squeezing them in.
  addBlob(node, color, 0, 0.04, -0.66, 0.13, 0.32, 0.13).rotation.x = 0.35;
  addBlob(node, PINK, 0, 0.3, -0.53, 0.09);
};

const pigtails: HeadStyle = (node, color) => {
  short(node, color);
  for (const s of SIDES) {
    // Turning by the sign of the side swings the top inward to about x 0.5, next to the bead, and
    // the lower end outward.
    addBlob(node, color, 0.57 * s, -0.02, -0.08, 0.13, 0.24, 0.13).rotation.z = 0.3 * s;
    addBlob(node, GOLD_BEAD, 0.46 * s, 0.2, -0.07, 0.075);
  }
};

const bun: HeadStyle = (node, color) => {
  short(node, color);
  // The underside is at 0.4, just over the 0.39 above which `fitLock` drops hair for a hat that
  // stands on top. A slightly lower bun would stay and poke through such a hat.
  addBlob(node, color, 0, 0.64, -0.12, 0.24);
  addBlob(node, color, 0, 0.78, -0.12, 0.13);
  // At height 0.5 the bun is about 0.195 in radius, so a ring of 0.19 hugs it. Move one and the
  // other must follow.
  addMesh(node, ring(0.19, 0.05, 8, 20), '#2F6BFF', 0, 0.5, -0.12).rotation.x = Math.PI / 2;
  for (const s of SIDES) {
    hairStrand(
      node,
      color,
      [
        [0.27 * s, 0.3, 0.26],
        [0.39 * s, 0.12, 0.24],
        [0.38 * s, -0.14, 0.2],
      ],
      0.08,
    );
  }
};

const long: HeadStyle = (node, color) => {
  bob(node, color);
  addBlob(node, color, 0, -0.25, -0.26, 0.38, 0.5, 0.18);
};

const curly: HeadStyle = (node, color) => {
  addBlob(node, color, 0, 0.12, -0.12, 0.42, 0.36, 0.4);
  for (let k = 0; k < 16; k++) {
    const a = (2 * Math.PI * k) / 16;
    // Zero on the back half and 1 right in front, this lifts the curls off the brow: the front one
    // sits at about 0.33, the rearmost at 0.26. The sine of 1.7 * k adds unevenness that is the
    // same on every build.
    const overFace = Math.max(0, Math.sin(a));
    const y = 0.2 + 0.06 * Math.sin(1.7 * k) + 0.1 * overFace;
    addBlob(node, color, 0.36 * Math.cos(a), y, 0.3 * Math.sin(a) - 0.05, 0.16);
  }
  addBlob(node, color, 0, 0.32, -0.08, 0.36, 0.2, 0.32);
};

const mohawk: HeadStyle = (node, color) => {
  for (let k = 0; k < 6; k++) {
    // Measuring from 2.5, the middle of 0 to 5, makes the crest symmetric: 0.325, 0.355, 0.385 and
    // back down. Blobs 0.16 deep at steps of 0.1 overlap into one ridge.
    addBlob(node, color, 0, 0.4 - 0.03 * Math.abs(k - 2.5), 0.22 - 0.1 * k, 0.07, 0.16, 0.08);
  }
};

/** White whatever the hair colour. */
const bunnyEars: HeadStyle = node => {
  addBlob(node, '#FFFFFF', 0, 0.1, -0.11, 0.47, 0.42, 0.44);
  for (const s of SIDES) {
    const ear = new Group();
    ear.position.set(0.21 * s, 0.5, -0.05);
    ear.rotation.set(-0.12, 0, -0.2 * s);
    node.add(ear);
    addBlob(ear, '#FFFFFF', 0, 0.4, 0, 0.14, 0.52, 0.075);
    // A little before the white, or the two would flicker.
    addBlob(ear, '#F7A8C4', 0, 0.38, 0.052, 0.09, 0.4, 0.03);
  }
  addBlob(node, '#FFFFFF', 0, 0.5, 0.1, 0.1, 0.06, 0.06);
};

/** Any other id means no hair. */
export const HAIR_STYLES = byId<GarmentIds['hair'], HeadStyle>({
  short,
  spiky,
  tousled,
  dreads,
  sweep,
  bob,
  pony,
  pigtails,
  bun,
  long,
  curly,
  mohawk,
  bunnyEars,
});

/** Hair that lies over the ears of the head, or has ears of its own. */
export const COVERED_EARS: ReadonlySet<string> = new Set<GarmentIds['hair']>([
  'bob',
  'long',
  'dreads',
  'bunnyEars',
]);

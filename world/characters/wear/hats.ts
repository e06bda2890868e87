/*
 * Hats are modelled here out of simple toon meshes around a head at the node's origin, with the
 * face towards +z. Each builder only adds children to the node it gets, and a table at the end
 * picks the builder by hat id. Lift, lean and size come from the node that `seatHat` prepares, not
 * from the builders. The rim heights and radii in `LOOK_SEATS` describe these same shapes, so
 * reshaping a hat means adjusting its seat too, or hair will be fitted to the old outline.
 */
import { BackSide, type Mesh, type Object3D } from 'three';
import type { HatId } from '../../../common/goods/garments';
import { byId } from '../../../common/records';
import type { HeadStyle } from '../avatar_parts';
import { cone, cylinder, QUARTER_TURN, ring, SIDES, unitHemisphere } from '../shapes';
import { addBlob, addMesh, toonMaterial } from '../toon';

const HALF_TURN = Math.PI;
const WHITE = '#FFFFFF';
const NAVY = '#14213D';
const GOLD = '#FFC93C';
const PINK = '#F25C9A';
/** Only the far side of a glass is seen: the near one would lay a grey veil over the face. */
const GLASS = { transparent: true, opacity: 0.5, depthWrite: false, side: BackSide };
/**
 * Without depth writing it cannot hide what is drawn after it.
 */
const GLEAM = { transparent: true, opacity: 0.85, depthWrite: false };

function flatRing(
  node: Object3D,
  color: string,
  radius: number,
  tube: number,
  sides: number,
  y: number,
  z = 0,
) {
  addMesh(node, ring(radius, tube, sides, 24), color, 0, y, z).rotation.x = QUARTER_TURN;
}

/** A half disc that sticks out to the front. */
function peak(
  node: Object3D,
  color: string,
  size: [radius: number, height: number, sides: number],
  y: number,
  z: number,
): Mesh {
  const [radius, height, sides] = size;
  const disc = addMesh(node, cylinder(radius, radius, height, sides, { arc: HALF_TURN }), color, 0, y, z);
  // Callers may overwrite this turn, as the backward cap does, or add a tilt about x, which then
  // acts after it.
  disc.rotation.y = -QUARTER_TURN;
  return disc;
}

const capWith =
  (back: boolean): HeadStyle =>
  (node, color) => {
    addMesh(node, unitHemisphere(), color, 0, 0.16, -0.04, 0.5, 0.42, 0.5);
    const brim = peak(node, color, [0.3, 0.03, 20], 0.14, back ? -0.3 : 0.3);
    // Scaling acts before the turn, along the disc's own axes: x is its reach, 0.33, and z its
    // width, 0.75 in all. It therefore suits both directions of the cap.
    brim.scale.set(1.1, 1, 1.25);
    // Replaces the turn set by `peak` rather than adding to it, so the round side faces backwards.
    if (back) brim.rotation.y = QUARTER_TURN;
    addBlob(node, WHITE, 0, 0.58, -0.04, 0.05);
  };

const beanie: HeadStyle = (node, color) => {
  addMesh(node, unitHemisphere(), color, 0, 0.14, -0.05, 0.5);
  // The roll covers heights 0.095 to 0.225 and so hides the open edge of the dome at 0.14.
  flatRing(node, WHITE, 0.48, 0.065, 8, 0.16, -0.05);
  addBlob(node, WHITE, 0, 0.66, -0.05, 0.1);
};

const cowboy: HeadStyle = (node, color) => {
  addMesh(node, cylinder(0.62, 0.62, 0.04, 28), color, 0, 0.22, 0);
  addBlob(node, color, 0, 0.36, 0, 0.34, 0.26, 0.3);
  flatRing(node, '#26324A', 0.33, 0.035, 6, 0.27);
};

const police: HeadStyle = (node, color) => {
  addMesh(node, unitHemisphere(), color, 0, 0.32, -0.03, 0.5, 0.36, 0.5);
  // The top of the band, at 0.325, overlaps the dome's edge at 0.32, which leaves no slit between
  // them.
  addMesh(node, cylinder(0.47, 0.48, 0.09, 28), NAVY, 0, 0.28, -0.03);
  peak(node, '#0F1B33', [0.38, 0.03, 22], 0.25, 0.33).rotation.x = 0.1;
  addBlob(node, GOLD, 0, 0.33, 0.48, 0.07, 0.08, 0.03);
  addBlob(node, WHITE, 0, 0.33, 0.5, 0.028);
};

/** Red whatever the hat colour. */
const fire: HeadStyle = node => {
  const [helmet, trim] = ['#D62E2E', '#B01E1E'];
  addMesh(node, unitHemisphere(), helmet, 0, 0.2, -0.04, 0.48, 0.5, 0.48);
  addMesh(node, cylinder(0.62, 0.64, 0.04, 30), trim, 0, 0.2, -0.1);
  peak(node, trim, [0.46, 0.035, 22], 0.2, 0.34);
  addBlob(node, GOLD, 0, 0.34, 0.45, 0.1, 0.12, 0.03);
  addBlob(node, WHITE, 0, 0.34, 0.47, 0.045, 0.06, 0.02);
  // A dome only 0.05 wide to each side but 0.58 high stands 0.08 above the helmet and forms its
  // ridge.
  addMesh(node, unitHemisphere(), trim, 0, 0.2, -0.04, 0.05, 0.58, 0.5);
};

const bow: HeadStyle = (node, color) => {
  for (const s of SIDES) {
    // Each cone's point is turned inward and ends at x 0.26, under the knot.
    addMesh(node, cone(0.1, 0.18, 12), color, 0.26 + 0.09 * s, 0.47, 0.16).rotation.z = s * QUARTER_TURN;
  }
  addBlob(node, color, 0.26, 0.47, 0.16, 0.05);
};

const headband: HeadStyle = (node, color) => {
  addMesh(node, ring(0.4, 0.035, 8, 28, HALF_TURN), color, 0, 0.12, 0.02, 1.19, 1.05, 1).rotation.x = -0.25;
};

const PARTY_LEAN = 0.18;

const party: HeadStyle = (node, color) => {
  addMesh(node, cone(0.2, 0.46, 18), color, 0.06, 0.6, -0.02).rotation.z = -PARTY_LEAN;
  for (let k = 0; k < 3; k++) {
    // Distance from the cone's centre along its leaning axis: -0.16, -0.04 and 0.08. There the
    // cone's radius is about 0.17, 0.117 and 0.065, which the stripes' radii follow.
    const up = 0.12 * k - 0.16;
    const [x, y] = [0.06 + up * Math.sin(PARTY_LEAN), 0.6 + up * Math.cos(PARTY_LEAN)];
    const stripe = addMesh(node, ring(0.17 - 0.05 * k, 0.02, 6, 18), WHITE, x, y, -0.02);
    // The turn about y takes effect before the one about x, so it ends up as the cone's sideways
    // lean and the stripe stays square to the axis.
    stripe.rotation.set(QUARTER_TURN, -PARTY_LEAN, 0);
  }
  addBlob(node, GOLD, 0.1, 0.84, -0.02, 0.06);
};

/** A glass ball on an orange collar, whatever the hat colour. It is narrow enough for the arms to pass. */
const space: HeadStyle = node => {
  addBlob(node, toonMaterial('#BDE6FF', GLASS), 0, 0.04, -0.02, 0.56);
  // The arc spans 0.6 radians. At this radius the ball's surface is near z 0.41, so 0.42 puts the
  // gleam just in front of it.
  const gleam = addMesh(node, ring(0.36, 0.02, 6, 12, 0.6), toonMaterial('#FFFFFF', GLEAM), 0, 0.04, 0.42);
  gleam.rotation.z = 0.6;
  gleam.castShadow = false;
  flatRing(node, '#FF8A1F', 0.31, 0.06, 8, -0.37);
};

const pandaEars: HeadStyle = (node, color) => {
  for (const s of SIDES) {
    addBlob(node, color, 0.3 * s, 0.44, -0.04, 0.16, 0.16, 0.1);
    // Its front reaches z 0.07 against 0.06 for the ear, enough to be seen.
    addBlob(node, '#F7A8C4', 0.3 * s, 0.44, 0.03, 0.08, 0.08, 0.04);
  }
};

const tiara: HeadStyle = (node, color) => {
  for (let k = 0; k < 5; k++) {
    const middle = k === 2;
    const a = -0.8 + 0.4 * k;
    // The taller middle spike is also placed higher, which keeps its foot at 0.41, level with the
    // others at about 0.415.
    const spike = cone(0.06, middle ? 0.22 : 0.15, 6);
    addMesh(node, spike, color, 0.3 * Math.sin(a), middle ? 0.52 : 0.49, 0.2 * Math.cos(a)).rotation.x =
      -0.25;
  }
  addBlob(node, PINK, 0, 0.46, 0.24, 0.05);
};

const antenna: HeadStyle = (node, color) => {
  addMesh(node, cylinder(0.02, 0.02, 0.3, 8), '#9CA3AF', 0, 0.58, -0.02);
  addBlob(node, color, 0, 0.78, -0.02, 0.08);
};

const horns: HeadStyle = (node, color) => {
  for (const s of SIDES)
    addMesh(node, cone(0.08, 0.32, 10), color, 0.22 * s, 0.52, 0.12).rotation.z = -0.45 * s;
};

/** Any other id, the empty one too, means no hat. */
export const HAT_STYLES = byId<HatId, HeadStyle>({
  cap: capWith(false),
  capBack: capWith(true),
  beanie,
  cowboy,
  police,
  fire,
  bow,
  headband,
  party,
  space,
  pandaEars,
  tiara,
  antenna,
  horns,
});

/*
 * Builds a market stall as one group: wooden boards with goods on the counter, a striped sheet on
 * the roof and a title above. The parts are placed around the stall's own origin, and moving the
 * group then brings the whole to its spot. The counter lies towards -z and the back wall towards
 * +z.
 */
import { Group, Mesh, PlaneGeometry } from 'three';
import { box, glowingShape, type Part, pair } from '../../characters/creatures/exclusive/glowing_shape';
import type { Point } from '../../characters/shapes';
import { makeMaterial } from '../../drawing/materials';
import { paintTexture } from '../../drawing/painted_texture';
import { sign } from './signs';

const WOOD = '#8B5A2B';
const DARK_WOOD = '#6B4423';
/**
 * In radians, and shared by the roof board and the striped sheet; with different tilts one would
 * cut through the other.
 */
const ROOF_TILT = -0.12;

const board = (size: Point, color: string, at: Point, tilt = 0): Part => ({
  solid: box(...size),
  color,
  at,
  turn: [tilt, 0, 0],
  glow: 0,
});

const body = (a: string, b: string): Part[] => [
  board([5, 1.1, 1.1], WOOD, [0, 1.05, -1.5]),
  board([5.2, 0.16, 1.4], '#C98B4A', [0, 1.66, -1.5]),
  board([4.8, 3.4, 0.3], DARK_WOOD, [0, 2.2, 1.5]),
  ...pair(board([0.3, 4, 0.3], DARK_WOOD, [2.4, 2.5, -1.9])),
  ...pair(board([0.3, 4, 0.3], DARK_WOOD, [2.4, 2.5, 1.5])),
  board([5.6, 0.25, 4.2], '#FFFFFF', [0, 4.5, -0.2], ROOF_TILT),
  board([5.6, 0.7, 0.1], a, [0, 4.1, -2.35]),
  ...[b, a, '#FFFFFF', b].map((color, i) => board([0.5, 0.5, 0.5], color, [i - 1.5, 2, -1.5])),
];

function stripes(a: string, b: string): Mesh {
  const map = paintTexture(256, 64, g => {
    // Eight stripes of 32 pixels fill the width of 256, starting with b and taking turns with a.
    for (let i = 0; i < 8; i++) {
      g.fillStyle = i % 2 ? a : b;
      g.fillRect(32 * i, 0, 32, 64);
    }
  });
  // The plane is laid flat in its geometry, so the rotation of the mesh holds nothing but the
  // tilt.
  const roof = new Mesh(new PlaneGeometry(5.6, 4.2).rotateX(-Math.PI / 2), makeMaterial('#FFFFFF', { map }));
  roof.rotation.x = ROOF_TILT;
  // The board below is 0.25 thick around 4.5 and ends at 4.625, so the sheet lies just above it
  // and the two don't flicker.
  roof.position.set(0, 4.64, -0.2);
  return roof;
}

/** A market stall in two colours, open towards the village. */
export function buildStall(x: number, z: number, a: string, b: string, title: string): Group {
  const stall = new Group().add(
    glowingShape(`stall ${a} ${b}`, body(a, b)),
    stripes(a, b),
    sign(title, '#FFFFFF', [0, 5.6, -1.2], 6.5),
  );
  stall.position.set(x, 0, z);
  return stall;
}

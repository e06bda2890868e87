/*
 * Builds the key, banana, globe and safe as three.js objects for the caller to place. Shapes of
 * one colour are merged by `joined`, so that each takes a single mesh. The geometries and
 * materials of key, banana, dial and lamp are made once on loading and shared by all copies, so
 * disposing or recolouring one copy's would change the others. The ball and foot of a globe get
 * their own with each call.
 */
import { type BufferGeometry, CylinderGeometry, Group, Mesh, SphereGeometry, TorusGeometry } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { type Box, boxesGeometry, litBoxes } from '../../../drawing/box_model';
import { glowMaterial, makeMaterial } from '../../../drawing/materials';
import { paintTexture } from '../../../drawing/painted_texture';

/** Shapes of one colour as one. */
function joined(round: readonly BufferGeometry[], boxes: readonly Box[] = []): BufferGeometry {
  if (boxes.length === 0) return mergeGeometries([...round]);
  // Merging needs the same attributes in every geometry. The round shapes have no vertex colours,
  // so those of the boxes must go.
  return mergeGeometries([...round, boxesGeometry(boxes).deleteAttribute('color')]);
}

const key = {
  geometry: joined(
    [new TorusGeometry(0.13, 0.035, 8, 18).translate(0, 0.2, 0)],
    [
      { size: [0.06, 0.36, 0.06], at: [0, -0.1, 0] },
      { size: [0.12, 0.05, 0.05], at: [0.07, -0.24, 0] },
      { size: [0.09, 0.05, 0.05], at: [0.06, -0.14, 0] },
    ],
  ),
  material: makeMaterial('#FFC93C', { emissive: '#FFB000', emissiveIntensity: 0.5 }),
};

export function buildKeyMesh(): Mesh {
  const mesh = new Mesh(key.geometry, key.material);
  mesh.scale.setScalar(1.6);
  return mesh;
}

/**
 * The order matters: the sphere is flattened, then tilted about its own middle, then moved aside.
 * The two halves, tilted by 0.5 and -0.5, meet in the middle and rise towards both ends.
 */
const oval = (tilt: number) =>
  new SphereGeometry(0.26, 12, 8)
    .scale(1, 0.36, 0.42)
    .rotateZ(tilt)
    .translate(tilt > 0 ? 0.17 : -0.17, 0.14, 0);

const banana = { geometry: joined([oval(0.5), oval(-0.5)]), material: glowMaterial('#FFE14D', 0.35) };

export const buildBananaMesh = (): Mesh => new Mesh(banana.geometry, banana.material);

const SEA = '#3B8FE0';
/** Five countries: where, and how far they reach. */
const LAND = [
  [22, 22, 13, 9],
  [34, 44, 8, 13],
  [66, 20, 17, 10],
  [72, 42, 10, 9],
  [108, 46, 10, 7],
] as const;

export function buildGlobeMesh(): Group {
  // The picture is twice as wide as high, as a sphere's texture runs once around but only from
  // pole to pole. The countries span x from 9 to 118, so none is cut at the seam where the left
  // and right edges meet.
  const map = paintTexture(128, 64, g => {
    g.fillStyle = SEA;
    g.fillRect(0, 0, 128, 64);
    g.fillStyle = '#4DB44A';
    for (const [x, y, rx, ry] of LAND) {
      g.beginPath();
      g.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
      g.fill();
    }
  });
  const ball = new Mesh(new SphereGeometry(0.34, 20, 14), makeMaterial('#FFFFFF', { map }));
  ball.rotation.z = 0.4;
  const foot = new Mesh(new CylinderGeometry(0.16, 0.2, 0.1, 12), makeMaterial('#8B5A2B'));
  foot.position.y = -0.4;
  return new Group().add(ball, foot);
}

/** Safes stand on their cell, a little wider than its blocks. Their door looks towards +z. */
const SAFE = { width: 1.06, height: 2.04 };
/**
 * The door group has its origin on this edge, so turning the group about y swings the door like a
 * real one. Parts are shifted by `-HINGE` to compensate: the panel, 0.92 wide, then runs from
 * -0.46 to 0.46 across the safe.
 */
const HINGE = -0.46;

const TICKS = Array.from({ length: 12 }, (_, i): Box => {
  // Twelve ticks, 30 degrees apart, starting at the top and going clockwise. The opposite roll
  // keeps each one pointing outwards: the fourth, at 90 degrees, lies flat on the right.
  const angle = (i * Math.PI) / 6;
  return { size: [0.02, 0.06, 0.03], at: [0.25 * Math.sin(angle), 0.25 * Math.cos(angle), 0], roll: -angle };
});
const dial = {
  geometry: joined([new TorusGeometry(0.17, 0.03, 8, 20)], TICKS).translate(-HINGE, 0.15, 0.07),
  material: glowMaterial('#FFC93C', 0.25),
};
const led = {
  geometry: new SphereGeometry(0.06, 10, 8),
  closed: makeMaterial('#FF3B3B', { emissive: '#FF0000', emissiveIntensity: 0.9 }),
  open: makeMaterial('#3BFF6A', { emissive: '#00FF40', emissiveIntensity: 0.9 }),
};

/**
 * The caller turns `door` itself; `light` changes nothing but the lamp.
 */
export interface SafeMesh {
  g: Group;
  door: Group;
  light(isOpen: boolean): void;
}

export function buildSafeMesh(): SafeMesh {
  const { width, height } = SAFE;
  const body = litBoxes([{ size: [width, height, width], at: [0, 0, 0], color: '#3E4553' }]);
  const door = new Group();
  door.position.set(HINGE, 0, width / 2);
  const panel = litBoxes([
    { size: [0.92, 1.84, 0.1], at: [-HINGE, 0, 0.02], color: '#5B657D' },
    { size: [0.3, 0.07, 0.08], at: [-HINGE, -0.35, 0.11], color: '#D8DEE8' },
    { size: [0.07, 0.26, 0.12], at: [0.02, 0.6, 0.04], color: '#9AA3B5' },
    { size: [0.07, 0.26, 0.12], at: [0.02, -0.6, 0.04], color: '#9AA3B5' },
  ]);
  door.add(panel, new Mesh(dial.geometry, dial.material));
  const lamp = new Mesh(led.geometry, led.closed);
  // The lamp hangs on the safe and not on the door, so it stays in place when the door swings.
  lamp.position.set(0.3, 0.86, width / 2 + 0.08);
  return {
    g: new Group().add(body, door, lamp),
    door,
    light(isOpen) {
      // Swapping between two shared materials leaves the lamps of other safes as they are.
      lamp.material = isOpen ? led.open : led.closed;
    },
  };
}

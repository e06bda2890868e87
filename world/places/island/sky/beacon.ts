import { type BufferGeometry, Mesh, MeshBasicMaterial, SphereGeometry } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { scene } from '../../../core/graphics';
import { makeMaterial } from '../../../drawing/materials';
import { SKY_CENTER, SKY_Y } from '../ground/side_layout';
import { lightColumn } from '../side_areas/light_column';

const PUFFS = 26;
const FOOT = 20;

/** What shows a child on the ground that there is something above: a column of light, and clouds on the way. */
export function makeBeacon(): void {
  const [cx, cz] = SKY_CENTER;
  const light = lightColumn({ color: '#CFEBFF', opacity: 0.16, top: 1.2, bottom: 2.2, height: SKY_Y - FOOT });
  light.position.set(cx, (SKY_Y + FOOT) / 2, cz + 12);

  const drifting = mergeGeometries(Array.from({ length: PUFFS }, makePuff));
  const white = makeMaterial('#FFFFFF', {
    emissive: '#C9D8F2',
    emissiveIntensity: 0.45,
    transparent: true,
    opacity: 0.55,
  });
  // The depth goes first: through a cloud one sees the sky, but not the balls that it is made of.
  const depth = new Mesh(drifting, new MeshBasicMaterial({ colorWrite: false, transparent: true }));
  const clouds = new Mesh(drifting, white);
  depth.renderOrder = 1;
  clouds.renderOrder = 2;
  scene.add(light, depth, clouds);
}

/** The balls of a small cloud, from end to end: place along it, height, radius. */
const HEAP = [
  [-1, -0.1, 0.42],
  [-0.5, 0.12, 0.62],
  [0.1, 0.3, 0.78],
  [0.62, 0.05, 0.58],
  [1.08, -0.12, 0.36],
] as const;

function makePuff(): BufferGeometry {
  const angle = Math.random() * 2 * Math.PI;
  const away = 24 + 24 * Math.random();
  const radius = 1.2 + 1.6 * Math.random();
  const balls = HEAP.map(([x, y, r]) => new SphereGeometry(r, 12, 8).translate(x, y, 0));
  const [cx, cz] = SKY_CENTER;
  return mergeGeometries(balls)
    .scale(radius, 0.6 * radius, radius)
    .rotateY(2 * Math.PI * Math.random())
    .translate(cx + away * Math.cos(angle), 30 + 90 * Math.random(), cz + away * Math.sin(angle));
}

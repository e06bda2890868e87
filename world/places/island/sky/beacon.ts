import { type BufferGeometry, type Material, Mesh, SphereGeometry } from 'three';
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

  const white = makeMaterial('#FFFFFF', {
    emissive: '#FFFFFF',
    emissiveIntensity: 0.5,
    transparent: true,
    opacity: 0.55,
    depthWrite: false,
  });
  fadeAtRims(white);
  scene.add(light, new Mesh(mergeGeometries(Array.from({ length: PUFFS }, makePuff)), white));
}

/** Balls without an outline run into one another, and into the sky. */
function fadeAtRims(material: Material): void {
  const output = '#include <opaque_fragment>';
  material.onBeforeCompile = shader => {
    shader.fragmentShader = shader.fragmentShader.replace(
      output,
      `diffuseColor.a *= smoothstep(0.0, 0.8, dot(normalize(vViewPosition), normal));\n${output}`,
    );
  };
}

/** The balls of a small cloud, from end to end: place and radius. */
const HEAP = [
  [-1.1, -0.15, 0.1, 0.6],
  [-0.5, 0.15, -0.3, 0.8],
  [-0.35, -0.05, 0.45, 0.75],
  [0.2, 0.35, 0.05, 0.95],
  [0.6, 0, -0.4, 0.75],
  [0.75, -0.05, 0.35, 0.7],
  [1.3, -0.2, 0, 0.5],
] as const;

function makePuff(): BufferGeometry {
  const angle = Math.random() * 2 * Math.PI;
  const away = 24 + 24 * Math.random();
  const radius = 1.2 + 1.6 * Math.random();
  const balls = HEAP.map(([x, y, z, r]) => new SphereGeometry(r, 14, 10).translate(x, y, z));
  const [cx, cz] = SKY_CENTER;
  return mergeGeometries(balls)
    .scale(radius, 0.6 * radius, radius)
    .rotateY(2 * Math.PI * Math.random())
    .translate(cx + away * Math.cos(angle), 30 + 90 * Math.random(), cz + away * Math.sin(angle));
}

import { Mesh, SphereGeometry } from 'three';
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

  const ball = new SphereGeometry(1, 12, 8);
  const puffs = Array.from({ length: PUFFS }, () => {
    const angle = Math.random() * 2 * Math.PI;
    const away = 24 + 24 * Math.random();
    const radius = 1.2 + 1.6 * Math.random();
    return ball
      .clone()
      .scale(radius, 0.6 * radius, radius)
      .translate(cx + away * Math.cos(angle), 30 + 90 * Math.random(), cz + away * Math.sin(angle));
  });
  const clouds = new Mesh(
    mergeGeometries(puffs),
    makeMaterial('#FFFFFF', {
      emissive: '#C9D8F2',
      emissiveIntensity: 0.45,
      transparent: true,
      opacity: 0.55,
    }),
  );
  scene.add(light, clouds);
}

import { Color, ConeGeometry, InstancedMesh, Object3D, SphereGeometry } from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { makeMaterial } from '../../../drawing/materials';
import { SEA_CENTER } from '../ground/side_layout';

const COLORS = ['#FFB347', '#FF7AD9', '#7FE0FF', '#FFE14D', '#B28CFF'] as const;
const COUNT = 34;

/** Each fish keeps its own circle around the middle. */
const circles = Array.from({ length: COUNT }, (_, s) => ({
  radius: 8 + ((7 * s) % 26),
  angle: 0.9 * s,
  height: -49 + ((5 * s) % 14),
  speed: 0.25 + 0.06 * (s % 5),
}));

const pose = new Object3D();

export function makeFish(): InstancedMesh {
  const body = new SphereGeometry(0.28, 12, 8).scale(1.5, 0.9, 0.7);
  const tail = new ConeGeometry(0.2, 0.34, 8)
    .rotateZ(-Math.PI / 2)
    .scale(1, 1, 0.35)
    .translate(-0.5, 0, 0);
  const fish = new InstancedMesh(mergeGeometries([body, tail]), makeMaterial('#FFFFFF'), COUNT);
  for (let s = 0; s < COUNT; s++) fish.setColorAt(s, new Color(COLORS[s % COLORS.length]));
  // They are all around.
  fish.frustumCulled = false;
  return fish;
}

export function tickFish(fish: InstancedMesh, dt: number): void {
  const [cx, cz] = SEA_CENTER;
  for (const [i, circle] of circles.entries()) {
    circle.angle += dt * circle.speed;
    const { angle, radius, height } = circle;
    pose.position.set(
      cx + radius * Math.cos(angle),
      height + 0.5 * Math.sin(3 * angle),
      cz + radius * Math.sin(angle),
    );
    pose.rotation.y = -angle - Math.PI / 2;
    pose.updateMatrix();
    fish.setMatrixAt(i, pose.matrix);
  }
  fish.instanceMatrix.needsUpdate = true;
}

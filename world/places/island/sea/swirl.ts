import { Group, Mesh, MeshBasicMaterial, TorusGeometry } from 'three';
import { scene } from '../../../core/graphics';
import { makeLabelSprite } from '../../../drawing/labels';
import { lightColumn } from '../side_areas/light_column';
import { SEA_DIVE_SPOT } from './layout';

const RINGS = [
  [1.5, '#FFFFFF'],
  [2.6, '#7FE0FF'],
  [3.7, '#4DB8FF'],
] as const;

const swirl = new Group();

/** The way down: rings on the water by the shore, under a column of light. */
export function makeSwirl(): void {
  for (const [radius, color] of RINGS) {
    const foam = new MeshBasicMaterial({ color, opacity: 0.85, transparent: true });
    const ring = new Mesh(new TorusGeometry(radius, 0.12, 6, 40).rotateX(Math.PI / 2), foam);
    // Over the water, which is drawn as one.
    ring.renderOrder = 1;
    swirl.add(ring);
  }
  swirl.position.set(SEA_DIVE_SPOT.x, 1.75, SEA_DIVE_SPOT.z);
  const column = lightColumn({ color: '#7FE0FF', opacity: 0.2, top: 2.3, bottom: 2.3, height: 7 });
  column.position.set(SEA_DIVE_SPOT.x, 4.6, SEA_DIVE_SPOT.z);
  const label = makeLabelSprite('🌊 Прыгни в воду здесь — подводный мир!', '#CFF5FF');
  label.position.set(SEA_DIVE_SPOT.x + 2.5, 4.2, SEA_DIVE_SPOT.z);
  scene.add(swirl, column, label);
}

export function tickSwirl(dt: number, time: number): void {
  swirl.rotation.y += 1.5 * dt;
  for (const [i, ring] of swirl.children.entries()) ring.scale.setScalar(1 + 0.05 * Math.sin(3 * time + i));
}

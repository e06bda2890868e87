import { PointLight, Vector3 } from 'three';
import { scene } from '../core/graphics';
import { P } from '../core/player';
import { FURN } from './state';

/**
 * Each real light costs every pixel of the world, and a new one has all materials compiled again. So the first fire
 * brings all there will be, and they burn in the fires nearest to the hero.
 */
const LIGHTS = 2;
const lights: PointLight[] = [];
const fires: { at: Vector3; far: number }[] = [];

export function lightFires(t: number): void {
  fires.length = 0;
  for (const piece of FURN.live) {
    const fire = piece.getObjectByName('light');
    if (!fire) continue;
    const at = fire.getWorldPosition(new Vector3());
    fires.push({ at, far: at.distanceToSquared(P.pos) });
  }
  if (fires.length > 0 && lights.length === 0) {
    for (let i = 0; i < LIGHTS; i++) lights.push(new PointLight('#FF8A1F', 0, 4));
    scene.add(...lights);
  }
  fires.sort((a, b) => a.far - b.far);
  lights.forEach((light, i) => {
    const fire = fires[i];
    light.intensity = fire ? 0.7 + 0.15 * Math.sin(13 * t) : 0;
    if (fire) light.position.copy(fire.at);
  });
}

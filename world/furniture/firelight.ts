import { type Object3D, PointLight, Vector3 } from 'three';
import { scene } from '../core/graphics';
import { P } from '../core/player';
import { FURN } from './state';

/**
 * Each real light costs every pixel of the world, and a new one has all materials compiled again. So the first fire
 * brings all there will be, and they burn in the fires nearest to the hero.
 */
const LIGHTS = 2;
const lights: PointLight[] = [];
const fires: Object3D[] = [];
const place = new Vector3();

const distanceTo = (fire: Object3D) => place.setFromMatrixPosition(fire.matrixWorld).distanceToSquared(P.pos);

export function lightFires(t: number): void {
  fires.length = 0;
  for (const piece of FURN.live) {
    const fire = piece.getObjectByName('light');
    if (fire) fires.push(fire);
  }
  if (fires.length > 0 && lights.length === 0) {
    for (let i = 0; i < LIGHTS; i++) lights.push(new PointLight('#FF8A1F', 0, 4));
    scene.add(...lights);
  }
  fires.sort((a, b) => distanceTo(a) - distanceTo(b));
  lights.forEach((light, i) => {
    const fire = fires[i];
    light.intensity = fire ? 0.7 + 0.15 * Math.sin(13 * t) : 0;
    if (fire) light.position.setFromMatrixPosition(fire.matrixWorld);
  });
}

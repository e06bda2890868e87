import {
  BackSide,
  BoxGeometry,
  BufferAttribute,
  BufferGeometry,
  Color,
  type Material,
  Mesh,
  Points,
  PointsMaterial,
  ShaderMaterial,
  SphereGeometry,
  Sprite,
  SpriteMaterial,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { seededRandom } from '../../common/random';
import { camera, GFX, scene } from '../core/graphics';
import { W } from '../core/world_record';
import { makeMaterial } from '../drawing/materials';
import { paintTexture } from '../drawing/painted_texture';

export let skyDome: Mesh | null = null;
export const clouds: Mesh[] = [];
export let snowfall: Points | null = null;

export function makeSky(): void {
  if (GFX > 0 && !W.stars && !W.plainSky) {
    skyDome = makeDome();
    scene.add(skyDome);
  }
  if (W.stars) scene.add(makeStars());
  else clouds.push(...makeClouds());
  if (clouds.length) scene.add(...clouds);
  if (W.snow) {
    snowfall = makeSnowfall();
    scene.add(snowfall);
  }
}

export function tickSky(dt: number): void {
  clouds.forEach((cloud, i) => {
    cloud.position.x += dt * (0.4 + 0.15 * (i % 3));
    if (cloud.position.x > 110) cloud.position.x = -30;
  });
  skyDome?.position.copy(camera.position);
  if (snowfall) {
    const flakes = snowfall.geometry.getAttribute('position') as BufferAttribute;
    for (let i = 0; i < flakes.count; i++) {
      const y = flakes.getY(i) - 2 * dt;
      flakes.setY(i, y < 0 ? 30 : y);
    }
    flakes.needsUpdate = true;
  }
}

/** The zone's sky colour at the horizon, a deeper one overhead, and the sun. */
function makeDome(): Mesh {
  const horizon = new Color(W.sky);
  const top = horizon.clone().offsetHSL(0.03, 0.18, -0.3);
  const material = new ShaderMaterial({
    side: BackSide,
    depthWrite: false,
    fog: false,
    uniforms: { horizon: { value: horizon }, top: { value: top } },
    vertexShader: `
      varying vec3 direction;
      void main() {
        direction = position;
        gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
      }`,
    fragmentShader: `
      uniform vec3 horizon;
      uniform vec3 top;
      varying vec3 direction;
      void main() {
        float height = clamp(1.5 * normalize(direction).y, 0.0, 1.0);
        gl_FragColor = vec4(mix(horizon, top, pow(height, 0.65)), 1.0);
        #include <colorspace_fragment>
      }`,
  });
  const dome = new Mesh(new SphereGeometry(320, 32, 16), material);
  dome.renderOrder = -10;
  dome.frustumCulled = false;
  dome.add(makeSun());
  return dome;
}

function makeSun(): Sprite {
  const map = paintTexture(128, 128, g => {
    const glow = g.createRadialGradient(64, 64, 0, 64, 64, 64);
    glow.addColorStop(0, 'rgba(255,255,240,1)');
    glow.addColorStop(0.18, 'rgba(255,250,220,1)');
    glow.addColorStop(0.32, 'rgba(255,236,170,.45)');
    glow.addColorStop(1, 'rgba(255,236,170,0)');
    g.fillStyle = glow;
    g.fillRect(0, 0, 128, 128);
  });
  const sun = new Sprite(new SpriteMaterial({ map, transparent: true, fog: false, depthWrite: false }));
  sun.scale.setScalar(70);
  sun.position.set(0.48, 0.74, 0.32).multiplyScalar(300);
  return sun;
}

/** Twelve clouds, each one shape with a material of its own. */
function makeClouds(): Mesh[] {
  const draw = seededRandom(5);
  return Array.from({ length: 12 }, () => {
    const puffs = GFX > 0 ? roundPuffs(draw) : boxPuffs(draw);
    const material: Material = makeMaterial('#FFFFFF', {
      emissive: '#C9D8F2',
      emissiveIntensity: GFX > 0 ? 0.45 : 0,
    });
    const cloud = new Mesh(mergeGeometries(puffs), material);
    cloud.position.set(120 * draw() - 25, 24 + 6 * draw(), 120 * draw() - 25);
    return cloud;
  });
}

function roundPuffs(draw: () => number): BufferGeometry[] {
  const ball = new SphereGeometry(1, 14, 10);
  return Array.from({ length: 6 }, (_, i) => {
    const r = 1.4 + 1.4 * draw();
    const y = 0.9 * Math.sin((Math.PI * i) / 5) + 0.3 * draw();
    return ball
      .clone()
      .scale(1.3 * r, 0.8 * r, r)
      .translate(1.7 * i - 4.2, y, 1.2 * draw() - 0.6);
  });
}

function boxPuffs(draw: () => number): BufferGeometry[] {
  return Array.from({ length: 4 }, (_, n) => {
    const box = new BoxGeometry(3 + 3 * draw(), 1.2, 2 + 2 * draw());
    return box.translate(2 * n - 3, 0.6 * draw(), 1.5 * draw());
  });
}

function makeStars(): Points {
  const draw = seededRandom(9);
  const material = new PointsMaterial({ color: '#FFFFFF', size: 0.8, fog: false });
  return points(1500, material, () => {
    const direction = new Vector3(draw() - 0.5, draw() - 0.5, draw() - 0.5);
    return direction.normalize().multiplyScalar(180);
  });
}

function makeSnowfall(): Points {
  const draw = seededRandom(3);
  const material = new PointsMaterial({ color: '#FFFFFF', size: 0.18, transparent: true, depthWrite: false });
  // Bare points are squares; flakes are round and soft.
  material.onBeforeCompile = shader => {
    shader.fragmentShader = shader.fragmentShader.replace(
      '#include <map_particle_fragment>',
      'diffuseColor.a *= smoothstep(0.5, 0.25, length(gl_PointCoord - 0.5));',
    );
  };
  return points(1200, material, () => new Vector3(80 * draw() - 8, 30 * draw(), 80 * draw() - 8));
}

function points(count: number, material: PointsMaterial, place: () => Vector3): Points {
  const positions = new Float32Array(count * 3);
  for (let i = 0; i < count; i++) place().toArray(positions, i * 3);
  const geometry = new BufferGeometry().setAttribute('position', new BufferAttribute(positions, 3));
  return new Points(geometry, material);
}

/*
 * Fades the scene between day and night. showDaylight moves a single number, dayK, towards its
 * target and derives sun, sky colour, fog, clouds and stars from it, so they stay in step. The
 * night sky is built on the first call and then follows the camera. The scene's background must
 * already be a colour.
 */
import {
  BufferAttribute,
  BufferGeometry,
  type Color,
  Fog,
  Group,
  type Material,
  type MeshLambertMaterial,
  Points,
  PointsMaterial,
  Sprite,
  SpriteMaterial,
  SRGBColorSpace,
  Vector3,
} from 'three';
import { seededRandom } from '../../../common/random';
import { camera, hemiLight, scene, sunLight } from '../../core/graphics';
import { W } from '../../core/world_record';
import { paintTexture } from '../../drawing/painted_texture';
import { clouds } from '../../scenery/sky';

const NIGHT = 0.02;
/** Nearer than where slow devices end the world. */
const SKY_RADIUS = 100;
const STARS = 420;

/** 1 by day, nearly 0 by night; null before the first frame. */
export let dayK: number | null = null;

let nightSky: Group | null = null;

/** Lets day and night come; the first frame has its light at once. */
export function showDaylight(isDark: boolean, dt: number): void {
  const target = isDark ? NIGHT : 1;
  // Each call covers a share of what is left, about 2% at 60 frames a second. The cap at 1 keeps a
  // frame longer than 0.83 seconds from overshooting the target.
  dayK = dayK === null ? target : dayK + (target - dayK) * Math.min(1, 1.2 * dt);
  const k = dayK;
  sunLight.intensity = 1.6 * k;
  hemiLight.intensity = 0.07 + 0.83 * k;
  // These are colours of the screen, as in a style sheet.
  const sky = (scene.background as Color).setRGB(
    0.02 + 0.6 * k,
    0.03 + 0.82 * k,
    0.1 + 0.9 * k,
    SRGBColorSpace,
  );
  if (scene.fog instanceof Fog) {
    scene.fog.color.copy(sky);
    // Fog begins at 40 by day and at about 8.6 by night.
    scene.fog.near = 8 + 32 * k;
    // Slow devices see less far.
    scene.fog.far = Math.min(W.fog[1], 28 + 67 * k);
  }
  // By night they would be holes among the stars.
  for (const cloud of clouds) {
    cloud.visible = k > 0.15;
    (cloud.material as MeshLambertMaterial).emissiveIntensity = 0.45 * k;
  }
  showStars(1 - k);
}

function showStars(share: number): void {
  nightSky ??= makeNightSky();
  // When day returns, dayK only nears 1, so a threshold decides here and not a test for 0.
  nightSky.visible = share > 0.05;
  // Keeping the camera in the middle makes the stars look endlessly far. Its rotation is not
  // copied, or they would turn with the view.
  nightSky.position.copy(camera.position);
  for (const node of nightSky.children) ((node as Points).material as Material).opacity = share;
}

function makeNightSky(): Group {
  const group = new Group().add(makeStars(0.32, 1), makeStars(0.6, 2), makeMoon());
  group.renderOrder = -5;
  scene.add(group);
  return group;
}

function makeStars(size: number, seed: number): Points {
  const draw = seededRandom(seed);
  // Three numbers a star: seed 1 gives 420 stars, seed 2 a quarter of that, 105. The length must
  // stay a multiple of 3.
  const places = new Float32Array((3 * STARS) / seed ** 2);
  const star = new Vector3();
  for (let i = 0; i < places.length; i += 3) {
    // Evenly over the sky, and none below the trees.
    const height = 0.08 + 0.92 * draw();
    const angle = 2 * Math.PI * draw();
    // The radius of the circle at this height on a sphere of radius 1. Slices of equal height have
    // equal area there, so even heights spread the stars evenly.
    const width = Math.sqrt(1 - height * height);
    star
      .set(width * Math.cos(angle), height, width * Math.sin(angle))
      .multiplyScalar(SKY_RADIUS)
      .toArray(places, i);
  }
  const material = new PointsMaterial({
    color: '#E8EEFF',
    size,
    fog: false,
    transparent: true,
    depthWrite: false,
  });
  const stars = new Points(
    new BufferGeometry().setAttribute('position', new BufferAttribute(places, 3)),
    material,
  );
  stars.frustumCulled = false;
  return stars;
}

function makeMoon(): Sprite {
  const map = paintTexture(128, 128, g => {
    const glow = g.createRadialGradient(64, 64, 20, 64, 64, 64);
    glow.addColorStop(0, 'rgba(214,226,255,.5)');
    glow.addColorStop(1, 'rgba(214,226,255,0)');
    g.fillStyle = glow;
    g.fillRect(0, 0, 128, 128);
    g.fillStyle = '#FFF6DC';
    g.beginPath();
    // 7 is a little more than a full turn in radians, so the circle closes.
    g.arc(64, 64, 25, 0, 7);
    g.fill();
    g.fillStyle = 'rgba(196,186,160,.55)';
    for (const [x, y, r] of [
      [56, 56, 6],
      [72, 70, 8],
      [60, 76, 4],
      [74, 54, 3],
    ] as const) {
      g.beginPath();
      g.arc(x, y, r, 0, 7);
      g.fill();
    }
  });
  const moon = new Sprite(
    new SpriteMaterial({ map, transparent: true, fog: false, depthWrite: false, toneMapped: false }),
  );
  moon.scale.setScalar(22);
  // The direction has a length of almost exactly 1, which puts the moon as far away as the stars.
  moon.position.set(-0.4, 0.5, -0.77).multiplyScalar(SKY_RADIUS);
  return moon;
}

/*
 * Builds the campfire and animates it. campfireBuild must run once before showFire, as it fills
 * the shared `fire` that showFire changes. Flicker, swaying and embers are computed from the world
 * clock and need no memory of the last frame; only the turning of the flames adds up from `dt`.
 */
import {
  AdditiveBlending,
  BoxGeometry,
  BufferAttribute,
  BufferGeometry,
  Group,
  Mesh,
  MeshBasicMaterial,
  PointLight,
  Points,
  PointsMaterial,
  Sprite,
  SpriteMaterial,
} from 'three';
import { clamp } from '../../../common/numbers';
import { spread } from '../../../common/random';
import { worldClock } from '../../core/clock';
import { camera, scene } from '../../core/graphics';
import { litBoxes } from '../../drawing/box_model';
import { haloTexture } from '../../drawing/halo';
import { FIRE } from './layout';
import { logMesh } from './log_model';

const FLAMES = 9;
const FLAME_COLORS = ['#FF8A1F', '#FFC93C', '#E0503C', '#FFE38A'] as const;
/** The big fire's are so much larger. */
const BIG = 1.35;
const EMBERS = 26;
/** How high they rise, in metres. */
const RISE = 5;

interface Fire {
  light: PointLight;
  flames: Mesh<BoxGeometry, MeshBasicMaterial>[];
  embers: Points;
  halo: Sprite;
}
export let fire: Fire;

/** The fireplace in the middle of the clearing. */
export function campfireBuild(): void {
  const place = new Group();
  place.position.set(FIRE.x, FIRE.y, FIRE.z);
  for (let i = 0; i < 4; i++) {
    const log = logMesh();
    log.position.y = 0.15;
    // A log sticks out on both sides of the middle, so four of them, 45° apart, make a star with
    // eight points.
    log.rotation.y = (i * Math.PI) / 4;
    place.add(log);
  }
  const stones = Array.from({ length: 12 }, (_, i) => {
    const angle = (i * Math.PI) / 6;
    const at = [1.15 * Math.cos(angle), 0.12, 1.15 * Math.sin(angle)] as const;
    return { size: [0.42, 0.3, 0.42] as const, at, color: '#8C929E' };
  });
  fire = {
    light: new PointLight('#FF9A3C', 3, 22, 1.4),
    flames: makeFlames(),
    embers: makeEmbers(),
    halo: makeHalo(),
  };
  fire.light.position.y = 1.6;
  place.add(litBoxes(stones), fire.light, ...fire.flames, fire.embers, fire.halo);
  scene.add(place);
}

function makeFlames(): Fire['flames'] {
  // The flames share one shape but have a material each, since their colours differ.
  const cube = new BoxGeometry(0.46, 0.46, 0.46);
  return Array.from({ length: FLAMES }, (_, i) => {
    const color = FLAME_COLORS[i % FLAME_COLORS.length]!;
    const flame = new Mesh(
      cube,
      new MeshBasicMaterial({ color, transparent: true, toneMapped: false, fog: false }),
    );
    // Only the random shift sideways lasts; showFire sets the height anew.
    flame.position.set(spread(0.35), 0.4 + 0.16 * i, spread(0.35));
    return flame;
  });
}

function makeHalo(): Sprite {
  const map = haloTexture('#FF9A3C');
  return new Sprite(new SpriteMaterial({ map, depthWrite: false, fog: false, blending: AdditiveBlending }));
}

function makeEmbers(): Points {
  const geometry = new BufferGeometry();
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(3 * EMBERS), 3));
  const material = new PointsMaterial({
    color: '#FFB347',
    size: 0.09,
    transparent: true,
    depthWrite: false,
    fog: false,
    blending: AdditiveBlending,
    toneMapped: false,
  });
  const embers = new Points(geometry, material);
  // The embers move, but three goes on using the bounds it once computed, and culling by those
  // could hide embers that are in view.
  embers.frustumCulled = false;
  return embers;
}

/** `level` is the fire in percent; null for one that went out. */
export function showFire(level: number | null, isBig: boolean, isDark: boolean, dt: number): void {
  const { light, flames, embers, halo } = fire;
  // A fire that is out counts as 0 here, as does a level below 0; isBurning keeps the difference
  // between out and merely low.
  const share = Math.max(0, level ?? 0) / 100;
  const isBurning = level !== null;
  // Whoever looks through the fire still sees the hero behind it.
  const away = Math.hypot(camera.position.x - FIRE.x, camera.position.z - FIRE.z);
  // Full 0.92 from 3.5 metres on, half of it at 2.25, and no less than about 0.14 close up.
  const opacity = 0.92 * clamp((away - 1) / 2.5, 0.15, 1);
  for (const [i, flame] of flames.entries()) {
    flame.visible = isBurning;
    flame.material.opacity = opacity;
    // The 1.7 for each flame shifts its wave, so that they don't all swell at once.
    const size = Math.max(0.05, (0.25 + 1.1 * share) * (0.8 + 0.25 * Math.sin(9 * worldClock + 1.7 * i)));
    flame.scale.setScalar(size * (isBig ? BIG : 1));
    // The pile sinks with the fire: the top flame is at about 2.67 when full and at 1.07 when
    // nearly out, before the size of the flame itself.
    flame.position.y = 0.35 + 0.2 * i * (0.45 + share);
    flame.rotation.y += dt * (1 + 0.2 * i);
  }
  const flicker = 0.9 + 0.08 * Math.sin(13 * worldClock);
  // By night 1.5 to 5.5, by day 0.6 to 1.6. The light is set to 0 when the fire is out and not
  // hidden, because a change in the number of visible lights makes three rebuild its shaders.
  const strength = isDark ? 1.5 + 4 * share : 0.6 + share;
  light.intensity = isBurning ? strength * flicker : 0;
  // By night the lit circle shrinks with the fire, from 26 down to 8.
  light.distance = isDark ? 8 + 18 * share : 14;
  // The shadows on faces dance with the flames.
  light.position.x = 0.25 * Math.sin(7.3 * worldClock);
  light.position.z = 0.25 * Math.sin(5.9 * worldClock + 1);
  halo.visible = embers.visible = isBurning;
  halo.material.opacity = (isDark ? 0.55 : 0.2) * flicker;
  const size = (2.6 + 3 * share) * flicker;
  halo.scale.setScalar(size);
  // It stays above the ground, which would cut it off.
  halo.position.y = 0.48 * size;
  if (isBurning) riseEmbers(embers, share);
}

/** Each rises on a way of its own, again and again; a low fire throws fewer. */
function riseEmbers({ geometry }: Points, share: number): void {
  const places = geometry.getAttribute('position') as BufferAttribute;
  for (let i = 0; i < EMBERS; i++) {
    // The share of the way up, from 0 to 1; the remainder sends an ember back to the bottom. The
    // first takes about 4.5 seconds, the last about 1.9, and 0.37 staggers their starts.
    const way = (worldClock * (0.22 + 0.012 * i) + 0.37 * i) % 1;
    const drift = 0.3 + 1.1 * way;
    const angle = 2.4 * i + 2 * way;
    places.setXYZ(i, drift * Math.cos(angle) * 0.7, 0.5 + RISE * way, drift * Math.sin(angle) * 0.7);
  }
  // All 26 at a full fire, 16 at half, 6 at the very end. The others keep their places but are not
  // drawn.
  geometry.setDrawRange(0, Math.ceil(EMBERS * (0.2 + 0.8 * share)));
  // Without it the graphics card would keep the old positions.
  places.needsUpdate = true;
}

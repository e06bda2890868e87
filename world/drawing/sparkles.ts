import { type ColorRepresentation, Sprite, SpriteMaterial, type Texture } from 'three';
import { RAINBOW_PALETTE } from '../core/colors';
import { camera, GFX, scene } from '../core/graphics';
import type { Point } from '../core/world_record';
import { paintTexture } from './painted_texture';

interface Sparkle {
  sprite: Sprite;
  /** Seconds left, and at the start. */
  life: number;
  max: number;
  size: number;
  vx: number;
  vy: number;
  vz: number;
  spin: number;
}

/** Sparkles never grow in number: at `max` a new one takes the oldest one's sprite. */
export const TRAIL = { pool: [] as Sprite[], live: [] as Sparkle[], tex: null as Texture | null, max: 110 };

const TRAIL_PALETTES: ReadonlyMap<string, readonly string[]> = new Map([
  ['unicorn', ['#FFD84D', '#FF7AD9', '#7FE0FF', '#B28CFF', '#FFFFFF']],
  ['gold', ['#FFE066', '#FFFFFF', '#FFC93C']],
]);

/** Whatever leaves a trail: its wait for the next sparkle and how many it has left behind. */
export interface TrailOwner {
  stT?: number;
  stI?: number;
}

/** A soft glowing star, also for halos. */
export function trailTexture(): Texture {
  TRAIL.tex ??= paintTexture(64, 64, paintStar);
  return TRAIL.tex;
}

function paintStar(g: CanvasRenderingContext2D): void {
  const glow = g.createRadialGradient(32, 32, 0, 32, 32, 30);
  glow.addColorStop(0, 'rgba(255,255,255,.85)');
  glow.addColorStop(0.35, 'rgba(255,255,255,.18)');
  glow.addColorStop(1, 'rgba(255,255,255,0)');
  g.fillStyle = glow;
  g.fillRect(0, 0, 64, 64);
  g.fillStyle = '#FFFFFF';
  g.beginPath();
  for (let k = 0; k < 8; k++) {
    const angle = (k * Math.PI) / 4 - Math.PI / 2;
    const r = k % 2 === 0 ? 29 : 7;
    g.lineTo(32 + r * Math.cos(angle), 32 + r * Math.sin(angle));
  }
  g.fill();
}

/** `life` is in seconds, the velocity in units a second. */
export function emitSparkle(
  x: number,
  y: number,
  z: number,
  color: ColorRepresentation,
  size: number,
  life: number,
  vx = 0,
  vy = 0.5,
  vz = 0,
): void {
  if (GFX === 0) return;
  const sprite = takeSprite();
  sprite.material.color.set(color);
  sprite.material.opacity = 1;
  sprite.position.set(x, y, z);
  sprite.scale.setScalar(size);
  sprite.visible = true;
  TRAIL.live.push({ sprite, life, max: life, size, vx, vy, vz, spin: (Math.random() - 0.5) * 3 });
}

function takeSprite(): Sprite {
  const waiting =
    TRAIL.pool.pop() ?? (TRAIL.live.length >= TRAIL.max ? TRAIL.live.shift()?.sprite : undefined);
  if (waiting) return waiting;
  const material = new SpriteMaterial({
    map: trailTexture(),
    transparent: true,
    depthWrite: false,
    toneMapped: false,
  });
  const sprite = new Sprite(material);
  sprite.frustumCulled = false;
  scene.add(sprite);
  return sprite;
}

export function tickSparkles(dt: number): void {
  const { live, pool } = TRAIL;
  for (let i = live.length - 1; i >= 0; i--) {
    const sparkle = live[i] as Sparkle;
    const { sprite } = sparkle;
    sparkle.life -= dt;
    if (sparkle.life <= 0) {
      sprite.visible = false;
      pool.push(sprite);
      live.splice(i, 1);
      continue;
    }
    const left = sparkle.life / sparkle.max;
    sprite.position.x += sparkle.vx * dt;
    sprite.position.y += sparkle.vy * dt;
    sprite.position.z += sparkle.vz * dt;
    sprite.scale.setScalar(sparkle.size * (0.35 + 0.65 * left));
    // Right before the lens it would fill the picture.
    const away = camera.position.distanceTo(sprite.position);
    sprite.material.opacity = Math.min(1, 1.6 * left, Math.max(0, away - 1));
    sprite.material.rotation += sparkle.spin * dt;
  }
}

/** Called every frame for whoever leaves a trail. `lift` is the height above the position. */
export function trailEmit(
  owner: TrailOwner,
  position: Point,
  dt: number,
  palette: string,
  lift = 0.25,
): void {
  owner.stT = (owner.stT ?? 0) - dt;
  if (owner.stT > 0) return;
  const rainbow = palette === 'rainbow';
  owner.stT = rainbow ? 0.035 : 0.045;
  owner.stI = (owner.stI ?? 0) + 1;
  const colors = TRAIL_PALETTES.get(palette) ?? RAINBOW_PALETTE;
  const spread = rainbow ? 0.12 : 0.45;
  emitSparkle(
    position.x + (Math.random() - 0.5) * 2 * spread,
    position.y + lift + Math.random() * (rainbow ? 0.15 : 0.9),
    position.z + (Math.random() - 0.5) * 2 * spread,
    colors[owner.stI % colors.length] as string,
    rainbow ? 0.6 : 0.4 + 0.35 * Math.random(),
    rainbow ? 1.2 : 1.1 + 0.5 * Math.random(),
    0,
    rainbow ? 0.15 : 0.45,
    0,
  );
}

/** The aura of this name, seen by all. */
export function rainbowTrail(owner: TrailOwner, position: Point, dt: number): void {
  trailEmit(owner, position, dt, 'rainbow', 0.35);
}

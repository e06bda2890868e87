/*
 * Draws the arena's short-lived effects and its two lasting markers. `arFloatText` and `arRing`
 * add an object to the scene and an entry to `AR.fl` or `AR.rings`; `arFxTick` ages the entries,
 * and removes and frees them when their time is up. The shield and the warning ring are made once
 * by `arBuildMeshes` and afterwards only moved, shown or hidden.
 */
import {
  AdditiveBlending,
  DoubleSide,
  Mesh,
  MeshBasicMaterial,
  RingGeometry,
  SphereGeometry,
  Sprite,
  SpriteMaterial,
} from 'three';
import { spread } from '../../../common/random';
import { scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';
import { paintTexture } from '../../drawing/painted_texture';
import { ARENA_RING } from './layout';
import { AR } from './state';

const RISE_TIME = 0.9;
/**
 * All rings share this shape, laid flat, so a finished ring frees its material but not its
 * geometry. The outer radius is 1, which makes a mesh's scale its radius in blocks.
 */
const ringShape = new RingGeometry(0.85, 1, 36).rotateX(-Math.PI / 2);

/** 8.73 becomes 8.7, 150.4 becomes 150. */
export const amount = (damage: number): string =>
  damage >= 100 ? damage.toFixed(0) : damage.toFixed(1).replace('.0', '');

export function arFloatText({ x, y, z }: Point, text: string, colour = '#FFFFFF'): void {
  // The canvas is four times as wide as high, like the sprite's scale of 2.6 by 0.65, so the
  // letters aren't stretched.
  const map = paintTexture(256, 64, g => {
    g.font = '900 46px Nunito, "Segoe UI Emoji", "Noto Color Emoji", sans-serif';
    g.textAlign = 'center';
    g.textBaseline = 'middle';
    g.lineJoin = 'round';
    g.lineWidth = 10;
    g.strokeStyle = 'rgba(20,14,60,.85)';
    // The outline is drawn before the filling, or its inner half would cover the letters.
    g.strokeText(text, 128, 34);
    g.fillStyle = colour;
    g.fillText(text, 128, 34);
  });
  const sprite = new Sprite(new SpriteMaterial({ map, depthTest: false, toneMapped: false }));
  sprite.scale.set(2.6, 0.65, 1);
  sprite.renderOrder = 11;
  // The scatter keeps several texts at one spot from lying exactly over each other.
  sprite.position.set(x + spread(0.4), y + 2.4, z + spread(0.4));
  scene.add(sprite);
  AR.fl.push({ sprite, t: 0 });
}

/**
 * A plain ring spreads and fades; with `charge` it draws together and grows brighter instead.
 */
export function arRing(x: number, z: number, colour: string, size: number, dur = 0.5, charge = false): void {
  const m = new Mesh(
    ringShape,
    new MeshBasicMaterial({
      color: colour,
      blending: AdditiveBlending,
      side: DoubleSide,
      transparent: true,
      opacity: 0.85,
      depthWrite: false,
    }),
  );
  m.position.set(x, ARENA_RING.y + 0.15, z);
  scene.add(m);
  AR.rings.push({ m, t: 0, dur, size, charge });
}

export function arFxTick(dt: number): void {
  // Goes over a copy, since finished entries are cut out of `AR.fl` on the way and the one after
  // each would be skipped otherwise.
  for (const each of [...AR.fl]) {
    each.t += dt;
    const { sprite, t } = each;
    sprite.position.y += 1.8 * dt;
    // Half the opacity is left after 0.45 seconds; by the end the text has risen about 1.6 blocks.
    sprite.material.opacity = Math.max(0, 1 - t / RISE_TIME);
    if (t < RISE_TIME) continue;
    sprite.removeFromParent();
    // Each text painted its own texture, and disposing a material doesn't free its map, so both
    // are disposed.
    sprite.material.map?.dispose();
    sprite.material.dispose();
    AR.fl.splice(AR.fl.indexOf(each), 1);
  }
  for (const ring of [...AR.rings]) {
    ring.t += dt;
    const { m, t, dur, size, charge } = ring;
    const p = Math.min(1, t / dur);
    // With size 3 a plain ring grows from 0.6 to 3.6, and a charging one shrinks from 3.6 to 0.6.
    m.scale.setScalar(0.6 + size * (charge ? 1 - p : p));
    m.material.opacity = charge ? 0.4 + 0.5 * p : 0.85 * (1 - p);
    if (p < 1) continue;
    m.removeFromParent();
    m.material.dispose();
    AR.rings.splice(AR.rings.indexOf(ring), 1);
  }
}

function hiddenMesh(shape: SphereGeometry | RingGeometry, colour: string, opacity: number) {
  const material = new MeshBasicMaterial({
    color: colour,
    transparent: true,
    opacity,
    depthWrite: false,
    side: DoubleSide,
  });
  const mesh = new Mesh(shape, material);
  mesh.visible = false;
  scene.add(mesh);
  return mesh;
}

/**
 * Has to run before `showShield` and `showWarning`, which take both meshes for granted.
 */
export function arBuildMeshes(): void {
  AR.shield = hiddenMesh(new SphereGeometry(1.6, 24, 16), '#7FD0FF', 0.35);
  AR.telegraph = hiddenMesh(new RingGeometry(0.9, 1.15, 40).rotateX(-Math.PI / 2), '#FF4D4D', 0.8);
}

/**
 * Null hides the shield and leaves it where it last stood.
 */
export function showShield(at: Point | null, lift = 0): void {
  const shield = AR.shield!;
  shield.visible = at !== null;
  if (at) shield.position.set(at.x, at.y + lift, at.z);
}

export function showWarning(at: Point | null, size = 1, colour = '#FF4D4D'): void {
  const telegraph = AR.telegraph!;
  telegraph.visible = at !== null;
  if (!at) return;
  // The height comes from the ring's floor and not from `at`, so the warning stays on the ground
  // under a target in the air.
  telegraph.position.set(at.x, ARENA_RING.y + 0.12, at.z);
  telegraph.scale.setScalar(size);
  telegraph.material.color.set(colour);
}

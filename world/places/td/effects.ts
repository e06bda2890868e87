/*
 * Grows and fades short-lived shapes in the scene. Rings, fireballs, flashes and bolts all pass
 * through one function that adds a mesh and notes it in a shared list. The tick has to run each
 * frame with the seconds passed: it ages the entries and removes the finished ones.
 */
import {
  type BufferGeometry,
  CatmullRomCurve3,
  Mesh,
  MeshBasicMaterial,
  SphereGeometry,
  TorusGeometry,
  TubeGeometry,
  Vector3,
} from 'three';
import { spread } from '../../../common/random';
import { scene } from '../../core/graphics';

interface Effect {
  m: Mesh<BufferGeometry, MeshBasicMaterial>;
  /** Seconds it has been seen, and will be. */
  t: number;
  dur: number;
  /** How many times its size it grows to. */
  g: number;
  opacity: number;
}

const effects: Effect[] = [];

/**
 * Each mesh gets its own material, since fading changes the opacity. With depth writing off, a
 * see-through shape doesn't hide what is drawn after it.
 */
export const effectMesh = (shape: BufferGeometry, color: string, opacity = 1): Effect['m'] =>
  new Mesh(shape, new MeshBasicMaterial({ color, transparent: true, opacity, depthWrite: false }));

/** Shows a shape that grows and fades. */
function tdAddEffect(
  shape: BufferGeometry,
  color: string,
  at: Vector3,
  dur: number,
  g: number,
  opacity = 1,
): void {
  const m = effectMesh(shape, color, opacity);
  m.position.copy(at);
  scene.add(m);
  effects.push({ m, t: 0, dur, g, opacity });
}

export function tickEffects(dt: number): void {
  // Runs backwards, because splice shifts the entries behind the removed one.
  for (let i = effects.length - 1; i >= 0; i--) {
    const effect = effects[i]!;
    const { m, dur, g, opacity } = effect;
    effect.t += dt;
    const share = Math.min(1, effect.t / dur);
    m.scale.setScalar(1 + (g - 1) * share);
    m.material.opacity = opacity * (1 - share);
    if (share < 1) continue;
    m.removeFromParent();
    // Leaving the scene doesn't free the GPU buffers. Shape and material belong to this one
    // effect, so both can go.
    m.geometry.dispose();
    m.material.dispose();
    effects.splice(i, 1);
  }
}

const RING = 0.3;

export function tdRing(at: Vector3, color: string, radius: number): void {
  const ring = new TorusGeometry(RING, 0.07, 6, 28).rotateX(Math.PI / 2);
  // The growth ends at the wanted radius: 3 gives 3 / 0.3 = 10 times the size.
  tdAddEffect(ring, color, at, 0.45, radius / RING);
}

export function tdFireball(at: Vector3): void {
  tdAddEffect(new SphereGeometry(0.45, 12, 8), '#FFB347', at, 0.35, 4, 0.95);
}

export function tdFlash(at: Vector3, color: string): void {
  tdAddEffect(new SphereGeometry(0.25, 10, 6), color, at, 0.15, 2);
}

const KINKS = 6;
const NOWHERE = new Vector3();

/** A bolt that jumps from point to point. */
export function tdLightning(points: readonly Vector3[]): void {
  const way: Vector3[] = [];
  for (const [i, to] of points.entries()) {
    const from = points[i - 1];
    if (!from) continue;
    // Both ends are included, so the curve passes through the given points; only the five points
    // between are shaken.
    for (let kink = 0; kink <= KINKS; kink++) {
      const point = from.clone().lerp(to, kink / KINKS);
      if (kink > 0 && kink < KINKS) point.add(new Vector3(spread(0.35), spread(0.35), spread(0.35)));
      way.push(point);
    }
    tdFlash(to, '#FFE14D');
  }
  const curve = new CatmullRomCurve3(way);
  const bolt = (radius: number) => new TubeGeometry(curve, way.length * 3, radius, 5);
  // The way is already in world coordinates, so the mesh stays at the origin. It must not grow
  // either: scaling would pull the bolt off its points.
  tdAddEffect(bolt(0.13), '#FFF6A0', NOWHERE, 0.28, 1, 0.45);
  tdAddEffect(bolt(0.05), '#FFFFFF', NOWHERE, 0.28, 1);
}

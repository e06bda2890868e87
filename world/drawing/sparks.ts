/*
 * Throws up meshes that fall, shrink and vanish. `sparkBurst` and `tossUp` put them into the scene
 * and into `SPARKS`, and `tickSparks` moves them until their life runs out.
 */
import { BoxGeometry, Mesh, Vector3 } from 'three';
import { scene } from '../core/graphics';
import type { Point } from '../core/world_record';
import { makeMaterial } from './materials';

interface Spark {
  s: Mesh;
  v: Vector3;
  /** Seconds left. */
  life: number;
}

export const SPARKS: Spark[] = [];

const BURST = 18;
const LIFE = 0.9;
const GRAVITY = 9;

const cube = new BoxGeometry(0.12, 0.12, 0.12);
const materials = new Map<string, ReturnType<typeof makeMaterial>>();
/** Burnt-out sparks wait here for the next burst. */
const waiting: Spark[] = [];

/** Throws small cubes up from a point. */
export function sparkBurst({ x, y, z }: Point, color: string): void {
  let material = materials.get(color);
  if (!material) {
    material = makeMaterial(color, { emissive: color, emissiveIntensity: 0.35 });
    materials.set(color, material);
  }
  for (let i = 0; i < BURST; i++) {
    // A reused spark keeps its last tiny scale until the next tick sets it.
    const spark = waiting.pop() ?? { s: new Mesh(cube), v: new Vector3(), life: 0 };
    spark.s.material = material;
    spark.s.position.set(x, y, z);
    spark.v.set(Math.random() * 5 - 2.5, 2 + Math.random() * 5, Math.random() * 5 - 2.5);
    spark.life = LIFE;
    scene.add(spark.s);
    SPARKS.push(spark);
  }
}

/** Throws something up; it falls back and shrinks like a spark. */
export function tossUp(s: Mesh, speed: number, life: number): void {
  scene.add(s);
  SPARKS.push({ s, v: new Vector3(0, speed, 0), life });
}

export function tickSparks(dt: number): void {
  // Backwards, so that taking one out doesn't make the loop skip another.
  for (let i = SPARKS.length - 1; i >= 0; i--) {
    const spark = SPARKS[i] as Spark;
    spark.life -= dt;
    spark.v.y -= GRAVITY * dt;
    spark.s.position.addScaledVector(spark.v, dt);
    // The scale is the seconds left: a mesh tossed with a life of 2 starts near double size,
    // whatever its own scale was. The floor keeps it above zero.
    spark.s.scale.setScalar(Math.max(0.01, spark.life));
    if (spark.life > 0) continue;
    scene.remove(spark.s);
    SPARKS.splice(i, 1);
    // Only the cubes of bursts are reused; a tossed mesh has its own shape and must not come back
    // as a spark.
    if (spark.s.geometry === cube) waiting.push(spark);
  }
}

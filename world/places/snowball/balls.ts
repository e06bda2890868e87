/*
 * Flies the visible snowballs. `launchSnowball` adds a ball to the shared list `balls`, and
 * `tickSnowballs` moves each one until `flyOn` reports its end or its time is up, then leaves
 * sparks and removes it. All balls share one shape and two materials, so removal must not dispose
 * them.
 */
import { Mesh, SphereGeometry, Vector3 } from 'three';
import { flyOn } from '../../core/flight';
import { scene } from '../../core/graphics';
import type { Point } from '../../core/world_record';
import { makeMaterial } from '../../drawing/materials';
import { sparkBurst } from '../../drawing/sparks';

const LIFE = 1.8;
/**
 * Bots compute their throws with the same value in their own constant; change both together or
 * their balls land elsewhere.
 */
const GRAVITY = 12;
/** Somebody may send more than anybody can throw. */
const MOST = 40;

interface Ball {
  mesh: Mesh;
  speed: Vector3;
  /** Seconds. */
  life: number;
  gold: boolean;
  /** Without it the ball is only seen. */
  isHit: ((at: Point) => boolean) | undefined;
}

const shape = new SphereGeometry(0.17, 12, 8);
const white = makeMaterial('#FFFFFF', { emissive: '#CFE3F2', emissiveIntensity: 0.3 });
const golden = makeMaterial('#FFE14D', { emissive: '#FFC93C', emissiveIntensity: 0.6 });

export const balls: Ball[] = [];

export function launchSnowball(from: Point, speed: Point, gold: boolean, isHit?: Ball['isHit']): void {
  if (balls.length >= MOST) return;
  const mesh = new Mesh(shape, gold ? golden : white);
  mesh.position.copy(from);
  scene.add(mesh);
  balls.push({ mesh, speed: new Vector3().copy(speed), life: LIFE, gold, isHit });
}

export function tickSnowballs(dt: number): void {
  // Goes through a copy, because removing a ball from the list itself would make the loop skip the
  // next one.
  for (const ball of [...balls]) {
    ball.life -= dt;
    const { mesh, speed, gold, isHit } = ball;
    if (!flyOn(mesh.position, speed, GRAVITY, dt, isHit) && ball.life > 0) continue;
    sparkBurst(mesh.position, gold ? '#FFE14D' : '#FFFFFF');
    mesh.removeFromParent();
    balls.splice(balls.indexOf(ball), 1);
  }
}

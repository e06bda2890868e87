import { Vector3 } from 'three';
import type { MovingBox } from './collisions';
import { W } from './world_record';

/** The child's own hero in the world. Whatever teleports it writes here. */
export const P = {
  /** The feet: bottom centre of the body. */
  pos: new Vector3(),
  /** Units a second. Its x and z are worked out anew each frame. */
  vel: new Vector3(),
  /** It faces (sin yaw, 0, cos yaw): at first away from the camera. */
  yaw: Math.PI,
  onGround: false,
  /** Walks or runs on the ground, or in place on a treadmill. */
  isWalking: false,
  /** Grows with the steps and swings the legs. */
  walk: 0,
  /** A jump asked for so many seconds ago still counts on landing. */
  jumpBuf: 0,
  /** A jump still counts so many seconds after the edge. */
  coyote: 0,
  /** Since the ground: 2 after a double jump. */
  jumps: 0,
  /** Vertical speed before this frame's fall, which tells how hard a landing is. */
  fallV: 0,
  /** The moving platform it stands on. */
  onDyn: null as MovingBox | null,
  /** Seconds the jetpack can still fire. */
  fuel: 0,
  /** Seconds to the next sparkle of its trail, and that one's place among the colours. */
  stT: 0,
  stI: 0,
};

const JUMP_BUFFER = 0.18;

export function askForJump(): void {
  P.jumpBuf = JUMP_BUFFER;
}

export function placeAt({ x, y, z } = W.spawn): void {
  P.pos.set(x, y, z);
  P.vel.set(0, 0, 0);
  P.onDyn = null;
}

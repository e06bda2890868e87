import { BoxGeometry, Mesh, MeshBasicMaterial, Vector3 } from 'three';
import { scene } from '../../core/graphics';
import { paintedMesh } from '../../drawing/painted';
import { sparkBurst, tossUp } from '../../drawing/sparks';
import type { Shot } from './battle';
import { tdFireball, tdFlash, tdLightning, tdRing, tickEffects } from './effects';
import { FLOOR, SPOTS, tdPathPoint } from './layout';
import { ammoShape, recoil } from './tower_models';
import type { TowerId } from './towers';

/** How a thing flies: in how many seconds, how high its arc is, and what it leaves behind. */
interface Flight {
  dur: number;
  arc: number;
  trail: MeshBasicMaterial;
  /** What is seen where it hits. */
  land(at: Vector3): void;
}

const trail = (color: string) => new MeshBasicMaterial({ color });

const FLIGHTS: Readonly<Record<Exclude<TowerId, 'zap'>, Flight>> = {
  cone: {
    dur: 0.32,
    arc: 0.7,
    trail: trail('#D9A066'),
    land(at) {
      sparkBurst(at, '#C48B52');
      tdFlash(at, '#FFE9A8');
    },
  },
  snow: {
    dur: 0.42,
    arc: 1.3,
    trail: trail('#E8F7FF'),
    land(at) {
      sparkBurst(at, '#DDF3FF');
      tdRing(at, '#BDE6FF', 1.3);
    },
  },
  boom: {
    dur: 0.62,
    arc: 2.8,
    trail: trail('#B8BEC8'),
    land(at) {
      tdFireball(at);
      tdRing(new Vector3(at.x, FLOOR + 0.1, at.z), '#FF8A1F', 2.4);
      sparkBurst(at, '#FF8A1F');
      sparkBurst(at, '#FFE14D');
    },
  },
  sky: {
    dur: 0.26,
    arc: 0.25,
    trail: trail('#7FE0FF'),
    land(at) {
      sparkBurst(at, '#7FE0FF');
      tdRing(at, '#BDF3FF', 1.6);
      tdFlash(at, '#FFFFFF');
    },
  },
};

const MUZZLE_FLASH: Readonly<Record<TowerId, string>> = {
  cone: '#FFFFFF',
  snow: '#FFFFFF',
  zap: '#FFF6A0',
  boom: '#FFB347',
  sky: '#7FE0FF',
};

interface Projectile extends Flight {
  k: TowerId;
  from: Vector3;
  to: Vector3;
  /** The share of its way. */
  t: number;
  m: Mesh;
  /** Seconds to the next piece of its trail. */
  next: number;
}

const flying: Projectile[] = [];

/** The number of the last shot that was shown. */
let lastFx = 0;

/** Shows the shots that are new. `fn` is the number of the last one. */
export function syncShots({ fx, fn }: { fx: readonly Shot[]; fn: number }): void {
  // A new game, or that of another host, numbers its shots from one.
  if (fn < lastFx) lastFx = 0;
  for (const shot of fx) {
    if (shot.n <= lastFx) continue;
    lastFx = shot.n;
    showShot(shot);
  }
}

function showShot({ s, to, fl, k }: Shot): void {
  const targets = to.map((d, i) => {
    const { x, z } = tdPathPoint(d);
    return new Vector3(x, FLOOR + (fl[i] ?? 0) + 0.45, z);
  });
  const [first] = targets;
  const { x, z } = SPOTS[s]!;
  if (!first) return;
  const heading = Math.atan2(first.x - x, first.z - z);
  recoil(s, heading);
  const muzzle = new Vector3(x + 0.85 * Math.sin(heading), 3.15, z + 0.85 * Math.cos(heading));
  tdFlash(muzzle, MUZZLE_FLASH[k]);
  if (k === 'zap') tdLightning([muzzle, ...targets]);
  else tdShoot(k, muzzle, first);
}

function tdShoot(k: Exclude<TowerId, 'zap'>, from: Vector3, to: Vector3): void {
  const m = paintedMesh(ammoShape(k));
  m.position.copy(from);
  scene.add(m);
  flying.push({ ...FLIGHTS[k], k, from, to, t: 0, m, next: 0 });
}

const TRAIL_LIFE = 0.4;
/** Sparks are as many times their size as they have seconds left. */
const trailCube = new BoxGeometry(0.1, 0.1, 0.1).scale(1 / TRAIL_LIFE, 1 / TRAIL_LIFE, 1 / TRAIL_LIFE);

/** Moves all that flies, bursts and fades. */
export function tdFxTick(dt: number): void {
  for (let i = flying.length - 1; i >= 0; i--) {
    const shot = flying[i]!;
    fly(shot, dt);
    if (shot.t < 1) continue;
    shot.m.removeFromParent();
    flying.splice(i, 1);
    shot.land(shot.to);
  }
  tickEffects(dt);
}

function fly(shot: Projectile, dt: number): void {
  const { k, m, from, to, arc } = shot;
  shot.t = Math.min(1, shot.t + dt / shot.dur);
  m.position.lerpVectors(from, to, shot.t);
  m.position.y += arc * Math.sin(shot.t * Math.PI);
  if (k === 'sky') m.lookAt(to);
  else m.rotation.x += 14 * dt;
  shot.next -= dt;
  if (shot.next > 0) return;
  shot.next = 0.035;
  const cube = new Mesh(trailCube, shot.trail);
  cube.position.copy(m.position);
  tossUp(cube, 0.4, TRAIL_LIFE);
}

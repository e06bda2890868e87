import type { Vector3 } from 'three';
import type { World } from '../../world/automation';
import { buildHero } from '../../world/characters/hero_model';
import { scene } from '../../world/core/graphics';
import { turnTowards } from '../../world/core/heading';
import { orbitPitch, orbitYaw, setCam } from '../../world/core/orbit';
import { P } from '../../world/core/player';
import { run } from '../../world/runtime/loop';
import { withClearLens } from '../../world/view/view';
import { cutsOpen, seesPoint } from './sight';
import { type Step, waysFromHere } from './ways';

const FRAME = 1 / 60;
const LOOK_EVERY = 6;
const SPEED = 4.8;
/** The child turns the picture after its hero, in radians a second. */
const TURN = 2;
const FACING = 0.2;
/** A game that takes the hero away so far has sent it elsewhere. */
const TAKEN = 3;
/** So far behind the hero a friend follows. */
const BEHIND = 3;

/** What a child would see on its ways. Times in seconds. */
export interface Report {
  /** The longest time without the next steps of the way, and where it began. */
  wayless: number;
  wayAt: string;
  /** How long a friend who follows was drawn in part, and where it was last. */
  cut: number;
  cutAt: string;
}

class Watch {
  readonly report: Report = { wayless: 0, wayAt: '', cut: 0, cutAt: '' };
  readonly #friend = buildHero('cat').g;
  /** Where the hero was, the latest last. */
  readonly #trace: Vector3[] = [];
  #frame = 0;
  #wayless = 0;

  constructor() {
    scene.add(this.#friend);
  }

  see(ahead: readonly Step[]): void {
    this.#trace.push(P.pos.clone());
    if (this.#frame++ % LOOK_EVERY > 0) return;
    while (this.#trace.length > 1 && this.#trace[1]!.distanceTo(P.pos) > BEHIND) this.#trace.shift();
    this.#friend.position.copy(this.#trace[0]!);
    scene.updateMatrixWorld();
    const { report } = this;
    this.#friend.visible = false;
    const where = [P.pos.x, P.pos.y, P.pos.z].map(n => n.toFixed(1)).join(' ');
    const seesWay = ahead.length === 0 || ahead.some(step => seesPoint(step.x, step.y + 0.9, step.z));
    this.#wayless = seesWay ? 0 : this.#wayless + LOOK_EVERY * FRAME;
    if (this.#wayless > report.wayless) Object.assign(report, { wayless: this.#wayless, wayAt: where });
    this.#friend.visible = true;
    withClearLens(() => {
      if (cutsOpen(this.#friend))
        Object.assign(report, { cut: report.cut + LOOK_EVERY * FRAME, cutAt: where });
    });
  }

  /** Somebody was put elsewhere. */
  leap(): void {
    this.#trace.length = 0;
    this.#wayless = 0;
  }
}

/** Walks to each side as far as it goes, and tells what a child saw. */
export function walkAround(sides: number, seconds: number): Report {
  const watch = new Watch();
  const start = P.pos.clone();
  for (const way of waysFromHere(sides)) {
    P.pos.copy(start);
    run(0.5);
    watch.leap();
    follow(way, seconds / sides, watch);
  }
  return watch.report;
}

function follow(way: readonly Step[], seconds: number, watch: Watch): void {
  let next = 1;
  const at = { ...way[0]! };
  for (let time = 0; time < seconds && next < way.length; time += FRAME) {
    const goal = way[next]!;
    const [dx, dz] = [goal.x - at.x, goal.z - at.z];
    const far = Math.hypot(dx, dz);
    const step = Math.min(far, SPEED * FRAME);
    if (far <= step + 0.001) next++;
    if (far > 0) {
      at.x += (dx / far) * step;
      at.z += (dz / far) * step;
      P.yaw = turnTowards(P.yaw, Math.atan2(dx, dz), 12 * FRAME);
    }
    at.y += (goal.y - at.y) * 0.2;
    P.pos.set(at.x, at.y, at.z);
    P.vel.set(0, 0, 0);
    const behind = turnTowards(orbitYaw, P.yaw + Math.PI, 1);
    const turn = Math.max(-TURN * FRAME, Math.min(TURN * FRAME, behind - orbitYaw));
    setCam(orbitYaw + turn, orbitPitch);
    run(FRAME / 2);
    if (Math.hypot(P.pos.x - at.x, P.pos.z - at.z) > TAKEN) return;
    // Until the picture has turned, no camera could show the way.
    const hasTurned = Math.abs(behind - orbitYaw) < FACING;
    watch.see(hasTurned ? [way[next + 1], way[next + 3]].filter(step => step !== undefined) : []);
  }
}

/** For what moves the hero by itself, such as a ride. */
export function watchFor(seconds: number): Report {
  const watch = new Watch();
  for (let time = 0; time < seconds; time += FRAME) {
    run(FRAME / 2);
    watch.see([]);
  }
  return watch.report;
}

declare const __world: Partial<World<'bridge'> & World<'park'>>;

/** Brings the hero to where it is to be watched. */
export function begin(level?: number, at?: readonly [x: number, z: number], ride?: number): void {
  const { mgSend, lobbyStart, PARK, rideStart } = __world;
  run(0.5);
  if (level !== undefined) {
    mgSend?.({ a: 'lvl', lvl: level });
    lobbyStart?.();
    run(4);
  }
  if (at) P.pos.set(at[0], 0.5, at[1]);
  if (ride === undefined || !PARK) return;
  PARK.tokens = 9;
  rideStart?.(PARK.rides[ride]!);
}

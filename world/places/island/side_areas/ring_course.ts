import { Group, Mesh, MeshBasicMaterial, TorusGeometry } from 'three';
import { showMsg } from '../../../core/hud';
import { isNear } from '../../../core/near';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import type { Point } from '../../../core/world_record';
import { sparkBurst } from '../../../drawing/sparks';
import { inTenths, type StatusLine } from './status_line';

/** A way through rings against the clock: flown in the sky, swum under the sea. */
export interface Course {
  rings: readonly Point[];
  color: string;
  /** Seconds: below the first two there are more medals, after the last the run is over. */
  fast: number;
  good: number;
  limit: number;
  says: { start: string; status: string; won: string };
  report(run: { time: number; n: number }): void;
}

/** On the way to ring `i`, since the time `t0`. */
export interface Run {
  i: number;
  t0: number;
}

const REACH = 3.6;
/** The middle of the body goes through the ring. */
const BODY = 1.1;
const MEDALS = 12;
const NEXT = '#7CFF9B';
const FIRST = '#FFE14D';

const ringMedals = ({ fast, good }: Course, time: number): number =>
  MEDALS + (time < fast ? 12 : time < good ? 6 : 0);

/** The rings in the scene and the run through them. Only the first ring starts one, and only the next one counts. */
export class RingCourse {
  readonly group = new Group();
  run: Run | null = null;
  private readonly meshes: Mesh[];
  private readonly idle: MeshBasicMaterial;
  private readonly first = glowing(FIRST);
  private readonly next = glowing(NEXT);
  private readonly passed = glowing(NEXT, true);

  constructor(
    private readonly course: Course,
    private readonly status: StatusLine,
  ) {
    const { rings, color } = course;
    this.idle = new MeshBasicMaterial({ color, transparent: true, opacity: 0.55 });
    const torus = new TorusGeometry(3.4, 0.28, 10, 40);
    this.meshes = rings.map(({ x, y, z }, i) => {
      const ring = new Mesh(torus, this.idle);
      const { x: toX, y: toY, z: toZ } = rings[(i + 1) % rings.length]!;
      ring.position.set(x, y, z);
      ring.lookAt(toX, toY, toZ);
      return ring;
    });
    this.group.add(...this.meshes);
  }

  tick(time: number): void {
    const ring = this.course.rings[this.run?.i ?? 0]!;
    if (isNear({ ...ring, y: ring.y - BODY }, REACH)) this.pass(ring, time);
    if (this.run) this.count(this.run, time - this.run.t0);
    this.light(time);
  }

  private pass(ring: Point, time: number): void {
    const { rings, says } = this.course;
    sparkBurst(ring, NEXT);
    const passed = (this.run?.i ?? 0) + 1;
    // Each ring sounds a little higher than the last.
    sfx('jump', 0.9, 1 + passed / rings.length);
    if (!this.run) {
      this.run = { i: 1, t0: time };
      showMsg(says.start, 4);
    } else if (passed < rings.length) this.run.i = passed;
    else this.win(time - this.run.t0);
  }

  private win(time: number): void {
    this.end();
    showMsg(`${this.course.says.won} ${inTenths(time)} с! 🎉`, 4);
    this.course.report({ time: Number(time.toFixed(1)), n: ringMedals(this.course, time) });
    sparkBurst({ ...P.pos, y: P.pos.y + 1.5 }, NEXT);
  }

  private count({ i }: Run, time: number): void {
    const { limit, says, rings } = this.course;
    if (time > limit) {
      this.end();
      showMsg('Время вышло — залети в жёлтое кольцо и попробуй ещё раз.', 3);
    } else this.status.show(`${says.status}: ${i}/${rings.length} · ${inTenths(time)} с`, rings[i]!);
  }

  private end(): void {
    this.run = null;
    this.status.hide();
  }

  /** What is behind the hero stays green; the next ring beats. */
  private light(time: number): void {
    const next = this.run?.i ?? 0;
    for (const [i, mesh] of this.meshes.entries()) {
      mesh.material = i > next ? this.idle : i < next ? this.passed : this.run ? this.next : this.first;
      mesh.scale.setScalar(i === next ? 1 + 0.06 * Math.sin(5 * time) : 1);
    }
  }
}

/** The ring to go to is seen through any mist. */
const glowing = (color: string, fog = false) =>
  new MeshBasicMaterial({ color, fog, transparent: true, opacity: 0.85 });

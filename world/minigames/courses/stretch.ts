import { Group } from 'three';
import type { Point } from '../../core/world_record';
import { addCourseRope, setCourseBlock } from './course';
import type { BoxSpec } from './moving_boxes';
import { makeRope, ROPE } from './ropes';

/** One of the four ways along the ground. */
export type Direction = readonly [dx: number, dz: number];

/** Along the course, up, and to the side. */
export type Local = readonly [along: number, up: number, side: number];

/** The way from one pad to the next, in coordinates of its own that begin at the middle of the first pad. */
export class Stretch {
  constructor(
    private readonly start: Point,
    private readonly direction: Direction,
    /** Pace of what moves. */
    readonly speed: number,
    /** The kind of its plain blocks. */
    readonly stone: string,
    readonly random: () => number,
  ) {}

  at([along, up, side]: Local): Point {
    const [x, y, z] = this.turn([along, up, side]);
    return { x: this.start.x + x, y: this.start.y + y, z: this.start.z + z };
  }

  private turn([along, up, side]: Local): [x: number, y: number, z: number] {
    const [dx, dz] = this.direction;
    return [dx * along - dz * side, up, dz * along + dx * side];
  }

  block(kind: string, along: number, up = 0, side = 0): void {
    const { x, y, z } = this.at([along, up, side]);
    setCourseBlock(x, y, z, kind);
  }

  /** Blocks in a row across. */
  rung(kind: string, along: number, up: number): void {
    for (let side = -1; side <= 1; side++) this.block(kind, along, up, side);
  }

  /** What a platform needs to be added: its size is given along, across and in height. */
  platform(
    middle: Local,
    [along, across, height]: readonly [number, number, number],
    mat: string,
    move: (clock: number) => Local,
  ): BoxSpec {
    const [w, d] = this.direction[0] === 0 ? [across, along] : [along, across];
    return { ...this.at(middle), w, h: height, d, mat, f: clock => this.turn(move(clock)) };
  }

  rope(from: Local, to: Local, color = ROPE, radius = 0.05): void {
    addCourseRope(this.at(from), this.at(to), color, radius);
  }

  handrails(): void {
    for (const side of [-0.75, 0.75]) this.rope([1.4, 1.3, side], [10.6, 1.3, side]);
  }

  /** Ropes a platform hangs on, at these places to its sides. */
  hangers(sides: readonly number[], middle: number, length: number, radius: number): Group {
    const group = new Group();
    for (const side of sides) {
      const [x, , z] = this.turn([0, 0, side]);
      const end = (y: number) => ({ x, y, z });
      group.add(makeRope(end(middle - length / 2), end(middle + length / 2), ROPE, radius));
    }
    return group;
  }
}

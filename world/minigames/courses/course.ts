import type { Object3D } from 'three';
import { blockKey, generatedBlocks, setBlock, solid } from '../../core/blocks';
import { scene } from '../../core/graphics';
import { P } from '../../core/player';
import type { Point } from '../../core/world_record';
import { removeLabelled } from '../../drawing/labels';
import { removeDynBoxes } from './moving_boxes';
import { makeRope } from './ropes';
import { forgetVanished } from './vanishing';

/** The obstacle course that stands now, and how far the child has come on it. */
export const COURSE = {
  /** Keys of the blocks it is built of. */
  cells: new Set<string>(),
  /** Ropes, labels and flags. */
  deco: [] as Object3D[],
  /** The middle block of each landing pad. Pads are the checkpoints. */
  pads: [] as Point[],
  /** The pad the child has reached. */
  cp: 0,
  /** Names the course, so that the same one isn't built twice. */
  sig: '',
  /** The place of the last pad among the pads. */
  finish: null as number | null,
  /** The ends of the zip line at the finish. */
  zipFrom: null as Point | null,
  zipTo: null as Point | null,
};

export function setCourseBlock(x: number, y: number, z: number, kind: string): void {
  setBlock(x, y, z, kind);
  COURSE.cells.add(blockKey(x, y, z));
}

/** Gives the zone its own blocks back. */
export function clearCourse(): void {
  for (const key of COURSE.cells) {
    const kind = generatedBlocks.get(key);
    if (kind) solid.set(key, kind);
    else solid.delete(key);
  }
  COURSE.cells.clear();
  COURSE.deco.forEach(removeLabelled);
  COURSE.deco = [];
  removeDynBoxes();
  forgetVanished();
  COURSE.pads = [];
  COURSE.finish = null;
}

export function addCoursePad(middle: Point, kind: string, half = 1): void {
  for (let x = -half; x <= half; x++)
    for (let z = -half; z <= half; z++) setCourseBlock(middle.x + x, middle.y, middle.z + z, kind);
  COURSE.pads.push({ ...middle });
}

export function addCourseDeco(object: Object3D): void {
  scene.add(object);
  COURSE.deco.push(object);
}

export function addCourseRope(...rope: Parameters<typeof makeRope>): void {
  addCourseDeco(makeRope(...rope));
}

/** The pad the hero stands on, or -1. */
export function padIndexAt(): number {
  if (!P.onGround) return -1;
  return COURSE.pads.findLastIndex((pad, i) => {
    const reach = i === COURSE.finish ? 2.6 : 1.6;
    return (
      Math.abs(P.pos.x - pad.x) < reach &&
      Math.abs(P.pos.z - pad.z) < reach &&
      Math.abs(P.pos.y - pad.y - 0.5) < 0.35
    );
  });
}

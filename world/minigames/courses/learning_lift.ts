import { smoothstep } from 'three/src/math/MathUtils.js';
import { P } from '../../core/player';
import { addDynBox, type BoxSpec, boxes, type DynBox } from './moving_boxes';

/** How high it carries. */
const WAY = 4;
/** Seconds it waits at the top. */
const WAIT = 4;

/** A platform that rises only for a child who has solved a task. */
interface LiftSpec extends BoxSpec {
  learn: true;
  st: 'down' | 'up' | 'back';
  /** Its share of the way up, before smoothing. */
  k: number;
  /** Seconds left at the top. */
  hold: number;
}

export type LearningLift = LiftSpec & DynBox;

export function addLearningLift(spec: Omit<BoxSpec, 'f'>): void {
  const lift: LearningLift = addDynBox<LiftSpec>({
    ...spec,
    learn: true,
    st: 'down',
    k: 0,
    hold: 0,
    f: (_, dt) => [0, rise(lift, dt), 0],
  });
}

function rise(lift: LearningLift, dt: number): number {
  if (lift.st === 'up') {
    if (lift.k < 1) lift.k = Math.min(1, lift.k + 0.5 * dt);
    else lift.hold -= dt;
    if (lift.hold <= 0) lift.st = 'back';
  } else if (lift.st === 'back') {
    lift.k = Math.max(0, lift.k - 0.4 * dt);
    if (lift.k === 0) lift.st = 'down';
  }
  return smoothstep(lift.k, 0, 1) * WAY;
}

export function startLift(lift: LearningLift): void {
  lift.st = 'up';
  lift.hold = WAIT;
}

const isLift = (box: DynBox): box is LearningLift => 'learn' in box;

/** The lift the hero stands on, while it waits below. */
export function waitingLift(): LearningLift | undefined {
  return boxes.filter(isLift).find(lift => lift === P.onDyn && lift.st === 'down');
}

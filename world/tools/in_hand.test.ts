// @vitest-environment happy-dom
import { BoxGeometry, Mesh, type Object3D, Vector3 } from 'three';
import { beforeAll, expect, test, vi } from 'vitest';
import { HERO_IDS } from '../../common/heroes';
import rig from '../../data/rig.json';
import { animateCharacter } from '../characters/animator';
import { disposeHero } from '../characters/avatar';
import type { Avatar } from '../characters/avatar_parts';
import { buildHero } from '../characters/hero_model';
import { setRigData } from '../characters/rig';
import { chooseGraphicsLevel } from '../core/graphics';
import { SWING_TIME, type ToolHolder } from './gear';
import { showTool } from './in_hand';
import { TOOL_IDS } from './tool_table';

// Felling and shooting aside, only the tool poses count here, so sparks do nothing.
vi.mock('../drawing/sparks', () => ({ sparkBurst: () => {} }));

beforeAll(() => {
  setRigData(rig);
  const pen = new Proxy({}, { get: () => () => ({ addColorStop: () => undefined }), set: () => true });
  HTMLCanvasElement.prototype.getContext = (() => pen) as never;
});

/** Enough ways to look from to find the outline of a head. */
const WAYS = Array.from({ length: 150 }, (_, i) => {
  // Heights go down evenly from 149/150 to -149/150, while each step turns by 2.4 radians, close
  // to the golden angle, so the ways cover the whole ball without bunching.
  const y = 1 - (2 * i + 1) / 150;
  const wide = Math.sqrt(1 - y * y);
  return new Vector3(Math.sin(2.4 * i) * wide, y, Math.cos(2.4 * i) * wide);
});

/** All corners of a model as it stands now. */
function corners(model: Object3D): Vector3[] {
  const found: Vector3[] = [];
  // Parents are brought up to date as well as children, so the corners are true world places even
  // for a model deep in a hero.
  model.updateWorldMatrix(true, true);
  model.traverse(node => {
    if (!(node instanceof Mesh)) return;
    const places = node.geometry.getAttribute('position');
    for (let i = 0; i < places.count; i++)
      found.push(new Vector3().fromBufferAttribute(places, i).applyMatrix4(node.matrixWorld));
  });
  return found;
}

/**
 * Gives the corner itself, not a copy, and the first one on a tie. `body` must not be empty.
 */
function farthest(body: readonly Vector3[], way: Vector3): Vector3 {
  let best = body[0]!;
  let most = Number.NEGATIVE_INFINITY;
  for (const place of body) {
    const far = place.dot(way);
    if (far > most) [best, most] = [place, far];
  }
  return best;
}

/** Metres between two bodies without hollows; 0 when they touch. */
function gap(one: readonly Vector3[], other: readonly Vector3[]): number {
  // `way` is a point of the difference of the two bodies. The loop pulls it towards zero, and its
  // length is never less than the true distance.
  const way = one[0]!.clone().sub(other[0]!);
  const step = new Vector3();
  let sure = 0;
  for (let i = 0; i < 200; i++) {
    const length = way.length();
    if (length < 1e-4) return 0;
    // `step` first serves as the direction, and is overwritten only once `farthest` has answered.
    // It then holds the point of the difference that lies farthest back along `way`.
    step.copy(farthest(one, step.copy(way).negate())).sub(farthest(other, way));
    // No point of the difference is nearer to zero than this projection, so `sure` is a lower
    // bound. For bodies that overlap it stays at 0.
    sure = Math.max(sure, way.dot(step) / length);
    // The two bounds are within 5 mm. This also ends the loop before `step` can become zero and be
    // divided by below.
    if (length - sure < 0.005) break;
    step.sub(way);
    // Goes to the point nearest zero on the line to the new corner; the limits 0 and 1 keep it
    // inside the difference.
    way.addScaledVector(step, Math.min(1, Math.max(0, -way.dot(step) / step.lengthSq())));
  }
  return sure;
}

/**
 * A cube from 1.48 to 2.14 metres high, which stays in place whatever the motion.
 */
const BLOCKY_HEAD = corners(new Mesh(new BoxGeometry(0.66, 0.66, 0.66).translate(0, 1.81, 0)));

/** The head with its hair and hat, wherever the hero moves it. */
function headOf({ parts }: Avatar): () => Vector3[] {
  const head = parts.bones?.Head ?? (parts.rubi ? parts.head : null);
  if (!head) return () => BLOCKY_HEAD;
  const all = corners(head);
  const intoHead = head.matrixWorld.clone().invert();
  // Keeps at most 150 corners, in the head's own space. The set is needed because one corner can
  // be farthest in several ways, and `applyMatrix4` changes it in place: a second turn would
  // misplace it.
  const outline = [...new Set(WAYS.map(way => farthest(all, way)))].map(at => at.applyMatrix4(intoHead));
  return () => outline.map(at => at.clone().applyMatrix4(head.matrixWorld));
}

/**
 * Four corners for each of six faces. `gap` needs bodies without hollows, so a tool is measured
 * box by box.
 */
const CORNERS_OF_A_BOX = 24;
const MOTIONS = {
  idle: [false, false],
  run: [true, false],
  sprint: [true, false],
  jump: [false, true],
} as const;
const MOMENTS = 14;

const newHolder = (): ToolHolder => ({ toolMesh: null, toolFor: null, toolT: null });

/** The least distance between head and tool while a hero moves, with the tool at rest or swinging. */
function closest(
  avatar: Avatar,
  head: () => Vector3[],
  tool: string,
  motion: keyof typeof MOTIONS,
  swings: boolean,
): number {
  const [moving, air] = MOTIONS[motion];
  const holder = newHolder();
  let least = Number.POSITIVE_INFINITY;
  avatar.sprint = motion === 'sprint';
  // The eight frames before 0 let the pose settle and are not measured.
  for (let i = -8; i < MOMENTS; i++) {
    // With 14 moments the swing left runs from 0.3 down to about 0.02 seconds.
    const swing = swings ? SWING_TIME * (1 - Math.max(0, i) / MOMENTS) : 0;
    animateCharacter(avatar, moving, air, 0.45 * i, 0.05);
    showTool(avatar, holder, tool, swing);
    // Bones follow the arm in the next frame.
    if (avatar.parts.mixer) animateCharacter(avatar, moving, air, 0.45 * i, 0);
    if (i < 0) continue;
    avatar.g.updateMatrixWorld(true);
    const places = corners(holder.toolMesh!);
    const shape = head();
    for (let k = 0; k < places.length; k += CORNERS_OF_A_BOX)
      least = Math.min(least, gap(places.slice(k, k + CORNERS_OF_A_BOX), shape));
  }
  // Each call has a holder of its own, so the tool must leave the arm here; no later holder would
  // know of it.
  showTool(avatar, holder, null);
  return least;
}

/**
 * The better axes have the same handle and head shape as `axe1`, with only a small band added.
 */
const MODELS = ['axe1', ...TOOL_IDS.filter(id => id !== 'hand' && id !== 'axe')];

test.each(HERO_IDS.flatMap(hero => (['2', '0'] as const).map(level => [hero, level] as const)))(
  'no tool touches the head of %s at graphics level %s',
  (hero, level) => {
    chooseGraphicsLevel(level);
    const avatar = buildHero(hero);
    const head = headOf(avatar);
    // Collects the names of all poses that come within a centimetre, so one failure lists them
    // together.
    const touching = MODELS.flatMap(tool =>
      (Object.keys(MOTIONS) as (keyof typeof MOTIONS)[]).flatMap(motion =>
        [false, true]
          .filter(swings => closest(avatar, head, tool, motion, swings) < 0.01)
          .map(swings => `${tool} ${motion}${swings ? ' swinging' : ''}`),
      ),
    );
    expect(touching).toEqual([]);
    disposeHero(avatar);
  },
);

test('whoever rides puts the tool away', () => {
  const avatar = buildHero('soccer');
  const holder = newHolder();
  showTool(avatar, holder, 'axe1');
  expect(holder.toolMesh?.parent).toBeTruthy();
  // With `anim` set, `showTool` asks for no model; that differs from the held `axe1`, so the mesh
  // is taken off.
  avatar.anim = 'sit';
  showTool(avatar, holder, 'axe1');
  expect(holder.toolMesh).toBeNull();
});

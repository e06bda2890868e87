import { clamp } from '../common/numbers';
import { parseBlockKey, solid } from '../world/core/blocks';
import type { MovingBox } from '../world/core/collisions';
import { keyState, stickVec } from '../world/core/controls';
import { P } from '../world/core/player';
import { type Point, W } from '../world/core/world_record';
import { COURSE } from '../world/minigames/courses/course';
import { boxes } from '../world/minigames/courses/moving_boxes';

const WALK = 4.8;
/** So much higher a jump reaches. */
const JUMP_HEIGHT = 1.3;
/** It dares a jump that needs no more than this share of what one carries. */
const DARES = 0.8;
/** Gaps that need no jump. */
const STRIDE = 0.3;

/** Lava burns, and leaves lead astray. */
const SHUNNED = new Set(['lava', 'leaf']);

type Spot = Pick<Point, 'x' | 'z'>;
type Area = Pick<MovingBox, 'x0' | 'x1' | 'z0' | 'z1'>;

/** Something to stand on: a block or a platform. */
interface Foothold extends Area {
  /** Its top. */
  y1: number;
  kind?: string;
}

/**
 * A child who walks courses in tests, by stick and Space alone. It never runs, looks no further than the next
 * foothold, and waits for platforms to come near.
 */
export class Walker {
  #aim: Foothold | undefined;

  /** Sets stick and Space for the next frame, to get on towards a pad from the one before it. */
  steer(pad: number, dt: number): void {
    const isThrown = P.vel.y > W.jump;
    if (P.onGround || isThrown || !this.#aim) this.#aim = nextFoothold(pad);
    const aim = this.#aim;
    keyState['Space'] = false;
    if (!P.onGround) return walkTo(aim ? middle(aim) : P.pos, dt);

    const under = footholds().filter(({ y1, ...area }) => Math.abs(y1 - P.pos.y) < 0.05 && gap(area) < 0.3);
    if (!aim) return walkTo(under[0] ? middle(under[0]) : P.pos, dt);
    const here = under.sort((a, b) => gap(a, aim) - gap(b, aim))[0];
    if (!here) return walkTo(P.pos, dt);
    if (!dares(aim)) return walkTo(within(here, middle(aim)), dt);
    const isStep = Math.abs(aim.y1 - P.pos.y) < 0.01 && gap(here, aim) < STRIDE;
    keyState['Space'] = !isStep && aim.kind !== 'net';
    walkTo(middle(aim), dt);
  }
}

/** The first one further on that is not too high. */
function nextFoothold(pad: number): Foothold | undefined {
  const from = COURSE.pads[pad - 1];
  const to = COURSE.pads[pad];
  if (!from || !to) throw new Error(`No way leads to pad ${pad}`);
  const [dx, dz] = [Math.sign(to.x - from.x), Math.sign(to.z - from.z)];
  const ahead = ({ x, z }: Spot) => (x - P.pos.x) * dx + (z - P.pos.z) * dz;
  const aside = ({ x, z }: Spot) => Math.abs((x - from.x) * dz + (z - from.z) * dx);
  const highest = P.pos.y + Math.max(JUMP_HEIGHT, P.vel.y ** 2 / (2 * W.grav) - 0.1);
  return footholds()
    .filter(
      ({ y1, kind }) => kind === 'net' || (!SHUNNED.has(kind ?? '') && y1 < highest && y1 > P.pos.y - 3),
    )
    .filter(foothold => ahead(middle(foothold)) > 0.45 && ahead(middle(foothold)) < ahead(to) + 0.5)
    .filter(foothold => aside(middle(foothold)) < 2.5)
    .sort((a, b) => ahead(middle(a)) - ahead(middle(b)) || gap(a) - gap(b))[0];
}

function dares(aim: Foothold): boolean {
  const speed = Math.sqrt(Math.max(0, W.jump ** 2 - 2 * W.grav * (aim.y1 - P.pos.y)));
  return gap(aim) < WALK * ((W.jump + speed) / W.grav) * DARES;
}

function walkTo({ x, z }: Spot, dt: number): void {
  stickVec.x = clamp((x - P.pos.x) / (WALK * dt), -1, 1);
  stickVec.y = clamp((z - P.pos.z) / (WALK * dt), -1, 1);
}

/** All there is to stand on, with room for a body above. */
function footholds(): Foothold[] {
  const blocks: Foothold[] = [];
  for (const key of COURSE.cells) {
    const [x, y, z] = parseBlockKey(key);
    const kind = solid.kindAt(x, y, z);
    if (!kind || solid.hasAt(x, y + 1, z) || solid.hasAt(x, y + 2, z)) continue;
    blocks.push({ x0: x - 0.5, x1: x + 0.5, z0: z - 0.5, z1: z + 0.5, y1: y + 0.5, kind });
  }
  return [...blocks, ...boxes];
}

const middle = ({ x0, x1, z0, z1 }: Area): Spot => ({ x: (x0 + x1) / 2, z: (z0 + z1) / 2 });

/** The spot of an area that is nearest to another one, not quite at its edge. */
const within = ({ x0, x1, z0, z1 }: Area, { x, z }: Spot): Spot => ({
  x: clamp(x, x0 + 0.1, x1 - 0.1),
  z: clamp(z, z0 + 0.1, z1 - 0.1),
});

const heroArea = (): Area => ({ x0: P.pos.x, x1: P.pos.x, z0: P.pos.z, z1: P.pos.z });

/** How far apart two areas are. */
function gap(a: Area, b: Area = heroArea()): number {
  return Math.hypot(Math.max(0, a.x0 - b.x1, b.x0 - a.x1), Math.max(0, a.z0 - b.z1, b.z0 - a.z1));
}

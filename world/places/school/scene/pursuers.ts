import { Group } from 'three';
import { animateCharacter } from '../../../characters/animator';
import { disposeHero } from '../../../characters/avatar';
import type { Avatar } from '../../../characters/avatar_parts';
import { buildHero } from '../../../characters/hero_model';
import { wearAsOneSkin } from '../../../characters/one_skin';
import { scene } from '../../../core/graphics';
import { turnTowards } from '../../../core/heading';
import { P } from '../../../core/player';
import { sfx } from '../../../core/sfx';
import { removeLabelled } from '../../../drawing/labels';
import { game } from '../game';
import { schoolFloorOf } from '../layout';
import { SCC } from '../levels';
import type { Walker } from '../state';
import { SightCone } from './sight_cone';
import { Sign } from './sign';

type Shown = Walker['st'] | 'stun';

/** How somebody who chases the children is shown. */
interface Kind {
  hero: string;
  glasses?: string;
  size: number;
  name: string;
  nameColor: string;
  nameHeight: number;
  nameWidth: number;
  /** What it thinks, over its head. */
  thoughts: Partial<Record<Shown, readonly [text: string, color: string]>>;
  coneColor: string;
  cos: number;
  range: number;
}

const DIRECTOR: Kind = {
  hero: 'director',
  glasses: 'round',
  size: 1.12,
  coneColor: '#FFE14D',
  cos: SCC.COS,
  range: SCC.SIGHT,
  name: 'Директор Грознович',
  nameColor: '#FFB4B4',
  nameHeight: 2.45,
  nameWidth: 4.8,
  thoughts: {
    alert: ['❓ Что за шум?', '#FFD24D'],
    chase: ['❗ СТОЙ!', '#FF5A5A'],
    search: ['🔎 Ищет…', '#FFB347'],
    stun: ['💫 Оглушён!', '#FFFFFF'],
  },
};

const GUARD: Kind = {
  hero: 'police',
  size: 1.08,
  coneColor: '#7FD0FF',
  cos: SCC.GCOS,
  range: SCC.GSIGHT,
  name: 'Охранник Петрович',
  nameColor: '#9CC8FF',
  nameHeight: 2.4,
  nameWidth: 4.8,
  thoughts: {
    chase: ['📻 Вызываю директора!', '#FF9A9A'],
    stun: ['💫 Оглушён!', '#FFFFFF'],
    search: ['🔎 Ищет…', '#FFB347'],
  },
};

const CONE_COLORS: Partial<Record<Shown, string>> = {
  chase: '#FF4A4A',
  alert: '#FFA53D',
  search: '#FFA53D',
  stun: '#9CA3AF',
};

const FLOOR_TOP = 0.5;
/** Their labels cover those of the school. */
const ON_TOP = 12;
const THOUGHT_OVER_NAME = 0.62;
/** Farther than this it has been moved, and does not glide. */
const LEAP = 20;
/** Metres between two steps, and how far away they are heard. */
const STRIDE = 1.1;
const EARSHOT = 16;

/** The director or a guard, with the cone of sight and the thoughts. */
class Pursuer {
  readonly #h: Avatar;
  readonly #cone = new SightCone();
  readonly #signs = new Group();
  readonly #thought: Sign;
  /** Grows with the steps, in metres. */
  #way = 0;

  constructor(readonly kind: Kind) {
    const { hero, glasses, size, name, nameColor, nameHeight, nameWidth } = kind;
    this.#h = buildHero(hero, glasses ? { glasses } : null);
    wearAsOneSkin(this.#h);
    this.#h.g.scale.multiplyScalar(size);
    new Sign(this.#signs, { x: 0, y: nameHeight, z: 0 }, nameWidth, ON_TOP).show(name, nameColor);
    this.#thought = new Sign(this.#signs, { x: 0, y: nameHeight + THOUGHT_OVER_NAME, z: 0 }, 5.6, ON_TOP);
    scene.add(this.#h.g, this.#signs);
  }

  show(walker: Walker, isThere: boolean, dt: number): void {
    const { g } = this.#h;
    g.visible = isThere;
    this.#signs.visible = isThere;
    this.#cone.mesh.visible = isThere;
    if (!isThere) return;
    this.#follow(walker, dt);
    animateCharacter(this.#h, walker.moving, false, this.#way * 2.2, dt);
    const shown: Shown = walker.stun > 0 ? 'stun' : walker.st;
    const thought = this.kind.thoughts[shown];
    if (thought) this.#thought.show(...thought);
    this.#thought.visible = thought !== undefined;
    const { coneColor, cos, range } = this.kind;
    const { x, z } = g.position;
    this.#cone.update({ x, z, yaw: g.rotation.y }, Math.acos(cos), range, CONE_COLORS[shown] ?? coneColor);
  }

  #follow({ x, z, yaw, moving }: Walker, dt: number): void {
    const { position, rotation } = this.#h.g;
    const dx = x - position.x;
    const dz = z - position.z;
    const share = Math.abs(dx) > LEAP || Math.abs(dz) > LEAP ? 1 : Math.min(1, dt * 12);
    position.set(position.x + dx * share, FLOOR_TOP, position.z + dz * share);
    rotation.y = turnTowards(rotation.y, yaw, dt * 9);
    this.#signs.position.copy(position);
    if (!moving || share === 1) return;
    const before = Math.floor(this.#way / STRIDE);
    this.#way += Math.hypot(dx, dz) * share;
    if (Math.floor(this.#way / STRIDE) > before) this.#soundStep();
  }

  /** Whoever listens hears him come. */
  #soundStep(): void {
    const { x, z } = this.#h.g.position;
    const nearness = 1 - Math.hypot(P.pos.x - x, P.pos.z - z) / EARSHOT;
    if (nearness > 0) sfx('step', 2.5 * nearness, 0.7);
  }

  remove(): void {
    disposeHero(this.#h);
    removeLabelled(this.#signs);
    this.#cone.remove();
  }
}

let director: Pursuer | null = null;
const guards: Pursuer[] = [];

export function tickPursuers(dt: number): void {
  const { state } = game;
  const isOut = state.phase !== 'lobby';
  director ??= new Pursuer(DIRECTOR);
  director.show(state.dir, isOut && isOnMyFloor(state.dir), dt);

  for (const guard of guards.splice(state.guards.length)) guard.remove();
  // A hero takes longer than a frame has: never two in one.
  if (guards.length < state.guards.length) guards.push(new Pursuer(GUARD));
  guards.forEach((guard, i) => {
    const walker = state.guards[i];
    if (walker) guard.show(walker, isOut && Math.abs(walker.z - P.pos.z) < 70, dt);
  });
}

const isOnMyFloor = ({ z }: Walker) => schoolFloorOf(z) === schoolFloorOf(P.pos.z);

import type { Group, Mesh, Object3D, PointLight, Vector3 } from 'three';
import type { Avatar } from '../characters/avatar_parts';
import { ME } from '../core/me';
import { TOOL_IDS, TOOLS, type ToolId } from './tool_table';
import type { Tree } from './trees';

/** The tool model that an avatar holds. */
export interface ToolHolder {
  toolMesh: Object3D | null;
  toolFor: Avatar | null;
  toolT: string | null;
}

export type ShotKind = 'acorn' | 'drop' | 'pellet';

interface Shot {
  k: ShotKind;
  m: Mesh;
  /** Metres a second. */
  v: Vector3;
  /** Seconds left. */
  life: number;
  /** It can hit beasts. */
  hit: boolean;
}

interface FallingTree {
  /** Its blocks, in a group that turns about the foot of the trunk. */
  g: Group;
  blocks: Mesh;
  /** Seconds since the fall began. */
  t: number;
  axis: Vector3;
  tree: Tree;
  /** The child felled it. */
  mine: boolean;
  /** It falls this way over the ground. */
  fx: number;
  fz: number;
  landed: boolean;
}

interface Gear extends ToolHolder {
  /** Tools are used in this zone. */
  on: boolean;
  /** The tool in the hand. */
  cur: ToolId;
  /** Those that the child has, as the bar shows them. */
  list: ToolId[];
  /** Charges left; a tool without an entry is full. */
  ammo: Partial<Record<ToolId, number>>;
  /** Seconds until a tool can be used again. */
  cd: number;
  /** Seconds left of the arm's swing. */
  swing: number;
  shots: Shot[];
  /** Chops so far, by the key of a tree's lowest trunk cell: they count for whichever tool comes next. */
  hits: Map<string, number>;
  fallen: FallingTree[];
  /** Felled trees, with the seconds until they stand again. */
  regrow: (Pick<Tree, 'cells' | 'x' | 'z' | 'base'> & { t: number })[];
  /** The torch's, once the child has one. */
  light: PointLight | null;
}

/** The tools of this visit. Whoever leaves finds them filled again, and every tree whole. */
export const GEAR: Gear = {
  on: false,
  cur: 'axe',
  list: ['hand', 'axe'],
  ammo: {},
  cd: 0,
  swing: 0,
  shots: [],
  hits: new Map(),
  fallen: [],
  regrow: [],
  light: null,
  toolMesh: null,
  toolFor: null,
  toolT: null,
};

export const SWING_TIME = 0.3;

function axeLevel(): 1 | 2 | 3 {
  if (ME.gear.includes('axe3')) return 3;
  return ME.gear.includes('axe2') ? 2 : 1;
}

/** What the hand holds, as others see it: axes are told apart. */
export function toolModelId(): string {
  return GEAR.cur === 'axe' ? `axe${axeLevel()}` : GEAR.cur;
}

export function ownedTools(): ToolId[] {
  return TOOL_IDS.filter(id => id === 'hand' || id === 'axe' || ME.gear.includes(id));
}

export function toolAmmo(tool: ToolId): number {
  return GEAR.ammo[tool] ?? TOOLS[tool].ammo ?? 0;
}

export function chopsNeeded(tool: ToolId): number {
  if (tool === 'hand') return 8;
  return tool === 'machete' ? 1 : ([4, 2, 1] as const)[axeLevel() - 1]!;
}

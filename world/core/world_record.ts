import type { Mesh, MeshBasicMaterial, PlaneGeometry } from 'three';
import type { Village } from '../../common/plot';
import type { ZoneId } from '../../common/zones';

export interface Point {
  x: number;
  y: number;
  z: number;
}

export interface Portal {
  zone: ZoneId;
  /** The middle of the opening. */
  pos: Point;
  /** Height of the sign above it. */
  ly: number;
  /** The shimmering glass, once the scene is dressed. */
  mesh?: Mesh<PlaneGeometry, MeshBasicMaterial>;
}

/** Small scenery that is not made of blocks. */
export type Decoration = Point &
  (
    | { t: 'flower'; c: string }
    | { t: 'snowman' }
    | { t: 'sign'; text: string }
    | { t: 'planet'; r: number; c: string }
    | { t: 'ring' }
  );

/** A team's rectangle on the island, the height to stand at, and where its pets stand. */
export interface Base {
  i: number;
  x0: number;
  x1: number;
  z0: number;
  z1: number;
  y: number;
  spots: Point[];
  color: string;
}

/** Holds a find for the day. Its id is saved, so it never changes. */
export interface Container extends Point {
  id: string;
  k: 'cup' | 'chest' | 'safe' | 'gold';
}

/** A hidden place, found by coming within `r`. Its id is saved, so it never changes. */
export interface SecretPlace extends Point {
  id: string;
  n: string;
  ic: string;
  r: number;
}

export interface MeadowAnimal {
  id: number;
  k: 'cow' | 'sheep';
  x: number;
  z: number;
  /** Where it is walking to. */
  tx: number;
  tz: number;
  cool: number;
}

export type Light = [x: number, y: number, z: number, color: string, intensity: number, range: number];

/** What a zone is like. The zone's generator fills it once, before there is a scene. */
export interface WorldRecord {
  sky: string;
  fog: [near: number, far: number];
  grav: number;
  jump: number;
  /** Where there is no water: whoever sinks below this has fallen off. */
  killY: number;
  water: number;
  waterColor: string;
  hasWater: boolean;
  spawn: Point;
  /** A crystal's saved id holds its place in this list. */
  crystalSpots: Point[];
  chest: Point | null;
  portals: Portal[];
  owl: Point | null;
  bases: Base[];
  petPath: Point[];
  decor: Decoration[];
  snow: boolean;
  stars: boolean;

  // What only some zones have.
  /** One colour from the horizon up, without a sun. */
  plainSky?: true;
  /** The double jump doesn't work here. */
  singleJump?: true;
  /** Take-off speed on trampolines, where they throw higher than elsewhere. */
  bounce?: number;
  shop?: Point;
  village?: Village;
  /** [x, z, y] of each apple tree's lowest trunk block and each bush's berries. */
  apples?: [x: number, z: number, y: number][];
  bushes?: [x: number, z: number, y: number][];
  /** Mushrooms to pick. */
  mush?: [x: number, z: number][];
  containers?: Container[];
  /** Where the heroes of the campfire cook. */
  kitchen?: Point;
  secrets?: SecretPlace[];
  lights?: Light[];
  animalsIsl?: MeadowAnimal[];
  /** The machines of the training hall; `i` is the skill. */
  gymSt?: { x: number; z: number; i: number }[];
  meadowIsl?: [x: number, z: number, radius: number];
}

export const W: WorldRecord = {
  sky: '#9ED8FF',
  fog: [40, 95],
  grav: 22,
  jump: 8.2,
  killY: 0.6,
  water: 1,
  waterColor: '#3BA4E8',
  hasWater: true,
  spawn: { x: 0, y: 0, z: 0 },
  crystalSpots: [],
  chest: null,
  portals: [],
  owl: null,
  bases: [],
  petPath: [],
  decor: [],
  snow: false,
  stars: false,
};

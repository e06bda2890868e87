import type { AnimationAction, AnimationMixer, Group, Object3D, Vector3 } from 'three';
import type { AccessoryHat } from '../../common/goods/headwear';
import type { Look } from '../../common/look';
import type { BoneName, Bones, Side } from './bones';
import type { Drape } from './wear/drape';
import type { DressCut } from './wear/dress_shapes';

/** Called every frame with the hero's own clock and the frame time, both in seconds. */
type FrameEffect = (time: number, dt: number) => void;

/** Builds a head style (hair, hat, beard) on a node whose origin is the centre of the head. */
export type HeadStyle = (node: Object3D, color: string) => void;

/** A Look with every default filled in; its colours are known to be "#RRGGBB". */
export type FullLook = Look &
  Required<
    Pick<
      Look,
      'skin' | 'eyes' | 'hair' | 'hairC' | 'top' | 'topC' | 'bottom' | 'bottomC' | 'shoes' | 'slim' | 'hatC'
    >
  >;

/** The accessories that will take the place of something that the look has there. */
export interface Replaced {
  hat?: AccessoryHat;
  back?: boolean;
  shoes?: boolean;
}

/**
 * What the clothes are cut from. The hero stands at the origin in the T-pose, facing +z, y up, its left (`_l`) at +x.
 * Make each piece in `group` from the bone positions, then `attach` it to the bone that shall carry it.
 */
export interface Fitting {
  group: Group;
  look: FullLook;
  replaced: Replaced;
  /** Width of the trunk and of the limbs: below 1 for a slim hero. */
  body: number;
  limb: number;
  /** Centre of the torso, which the decorations of a top are placed by. */
  torso: Vector3;
  /** Half the width, height and depth of the torso. */
  girth: Vector3;
  bones: Bones;
  /** Moves the skirt, if one is worn. */
  drape?: Drape;
  /** A fresh copy of the bone's position. */
  at(bone: BoneName): Vector3;
  /** Hands a piece over to a bone; it stays where it is and follows the bone from now on. */
  attach<T extends Object3D>(bone: BoneName, piece: T): T;
  /** Where animated clothes put their per-frame work. */
  effects: FrameEffect[];
}

/** How a top is cut. The body takes its colours from the sleeves; the rest is sewn on. */
export interface TopStyle {
  sleeve: 'none' | 'short' | 'long';
  /** Shape of a dress top's skirt. A dress or a leotard is worn without a bottom. */
  dress?: DressCut;
  leotard?: true;
  spacesuit?: true;
  torso?: readonly ((fit: Fitting) => void)[];
  arms?: readonly ((fit: Fitting, side: Side) => void)[];
}

export interface BottomStyle {
  length: 'none' | 'short' | 'full';
  skirt?: true;
  tight?: true;
  legs?: (fit: Fitting, side: Side) => void;
}

/** Worn things that the animator moves. Outfit pieces enter themselves here. */
export interface GearParts {
  /** The legs that shoes go on. */
  legL?: Object3D;
  legR?: Object3D;
  gem?: Object3D;
  flame?: Object3D[];
  /** The hero sheds golden sparks. */
  stars?: true;
  cape?: Object3D;
  bootFl?: Object3D[];
  hover?: Object3D;
  aura?: Object3D;
  jet?: Object3D[];
  galaxy?: Object3D;
  wheels?: Object3D[];
  aurora?: Object3D;
  'wing-1'?: Object3D;
  wing1?: Object3D;
  wingsKind?: string;
  sparkWings?: string[];
}

/** A hero with bones: what the avatar builder makes. */
export interface SkinnedParts extends GearParts {
  mixer: AnimationMixer;
  /** Clip name to action. */
  acts: Map<string, AnimationAction>;
  bones: Bones;
  /** Centre of the head, unscaled; headwear hangs here. */
  head: Object3D;
  /** The clip that plays, none before the first. */
  cur: string | null;
  rig: Group;
  fx: FrameEffect[];
  /** Clock of the effects in seconds. */
  t: number;
  /** The world's anchors: the arm swing request, tools in the hand. */
  armR?: Object3D;
  hand?: Object3D;
  /** How far the right arm has gone from the clip's pose to that which holds a tool: 0 to 1. */
  hold?: number;
  /** Seconds of dancing left, in the fitting room. */
  danceT?: number;
  rubi?: undefined;
}

/** The princess: groups that are turned by hand, no bones and no clips. */
export interface RubiParts {
  rubi: true;
  root: Object3D;
  body: Object3D;
  head: Object3D;
  armL: Object3D;
  armR: Object3D;
  legL: Object3D;
  legR: Object3D;
  tail: Object3D;
  /** The twin tails; each keeps its rest turn in `userData.z0`. */
  tails: Object3D[];
  hand: Object3D;
  scale: number;
  mixer?: undefined;
  bones?: undefined;
}

/** The hero of the lowest graphics level: boxes that swing. */
export interface BlockyParts extends GearParts {
  armL: Object3D;
  armR: Object3D;
  legL: Object3D;
  legR: Object3D;
  mixer?: undefined;
  bones?: undefined;
  rubi?: undefined;
}

/** A scene object stands for its own position. */
export type ReachTarget = Object3D | Vector3;

/** A built character: `g` is placed in the scene, `parts` is what moves it. */
export interface Avatar<Parts = SkinnedParts | RubiParts | BlockyParts> {
  g: Group;
  parts: Parts;
  /** Set by the game from frame to frame: a clip that overrides the automatic one, ... */
  anim?: string | null;
  sprint?: boolean;
  /** ... what the hands hold on to, and whether the jetpack thrusts. */
  reach?: readonly ReachTarget[] | { l?: ReachTarget; r?: ReachTarget } | null;
  jetOn?: boolean;
}

import { Matrix4, Object3D, Vector3 } from 'three';
import { lookUnderOutfit } from '../../common/goods/headwear';
import type { Look, Outfit } from '../../common/look';
import { GFX } from '../core/graphics';
import { markFigure } from '../drawing/figures';
import { buildAvatar } from './avatar';
import type { Avatar, SkinnedParts } from './avatar_parts';
import { buildBlockHero } from './blocky_hero';
import type { BoneName, Side } from './bones';
import { HEADWEAR_SCALE } from './head';
import { heroLook } from './hero_looks';
import { BLOCK_HERO_SKINS } from './hero_skins';
import { kidUpdate } from './motion';
import { addOutlineShells } from './outline_shells';
import { fuseGear } from './wear/gear_fusing';
import { attachOutfit, replacedBy } from './wear/outfit';
import { makeRubi } from './wear/rubi';

const HERO_SCALE = 1.3;
/** With long ears, and to the elbows. */
const HEIGHT = 2.9;
const REACH = 0.5;
/** Accessories are modelled to the measures of the blocky hero; so much of that is the body with bones. */
const BODY_SHARE = 0.52;
const BLOCKY_BODY_CENTRE = 1.08;
/** Shoes are shrunk less: they go over those of the look. */
const SHOE_SHARE = 0.83;
/** Two blocky shoes are wider than the gap between the feet. */
const SHOE_WIDTH = 0.74;
/** The middle of a shoe on the blocky leg, and how far it lies below the ankle of the body with bones. */
const BLOCKY_SHOE = { y: -0.66, z: 0.06 };
const ANKLE_TO_SHOE = 0.02;
/** Whoever rides a hoverboard stands on top of it. */
const DECK_HEIGHT = 0.1;
const TOOL_SCALE = 0.68;
/** Tools are held this far below the blocky shoulder, and lie so far beyond the wrist. */
const BLOCKY_GRIP = 0.62;
const PALM = 0.07;

/** The lowest graphics level has heroes of boxes instead. */
const useSkinnedHero = () => GFX > 0;

/** The colours of hero and skin with the child's own choices over them. */
function lookOf(hero: string, outfit: Outfit, skin: string | null | undefined): Look {
  const colors = BLOCK_HERO_SKINS.get(skin ?? '');
  return {
    ...heroLook(hero),
    ...(colors && { topC: colors.body, bottomC: colors.legs }),
    ...(colors?.skin && { skin: colors.skin }),
    ...outfit.look,
  };
}

/** An empty node at a place of the still unscaled hero that follows a bone from now on. */
function addAnchor({ g, parts }: Avatar<SkinnedParts>, bone: BoneName, frame: Matrix4): Object3D {
  const anchor = new Object3D();
  frame.decompose(anchor.position, anchor.quaternion, anchor.scale);
  g.add(anchor);
  parts.bones[bone].attach(anchor);
  return anchor;
}

const placed = ({ x, y, z }: Vector3, scale: number) =>
  new Matrix4().makeScale(scale, scale, scale).setPosition(x, y, z);

/** Lies in the right palm as a tool in the hand of the blocky hero does, its y axis up the forearm. */
function handFrame(wrist: Vector3, elbow: Vector3): Matrix4 {
  const up = elbow.clone().sub(wrist).normalize();
  const front = new Vector3(0, 0, 1).addScaledVector(up, -up.z).normalize();
  const side = up.clone().cross(front);
  const at = wrist.clone().addScaledVector(up, BLOCKY_GRIP * TOOL_SCALE - PALM);
  return new Matrix4()
    .makeBasis(side, up, front)
    .scale(new Vector3(TOOL_SCALE, TOOL_SCALE, TOOL_SCALE))
    .setPosition(at);
}

function dress(avatar: Avatar<SkinnedParts>, outfit: Outfit, hair?: string): void {
  const { g, parts } = avatar;
  g.updateMatrixWorld(true);
  const at = (bone: BoneName) => new Vector3().setFromMatrixPosition(parts.bones[bone].matrixWorld);

  const centre = (at('pelvis').y + at('neck_01').y) / 2 + 0.02;
  const ground = new Vector3(0, centre - BLOCKY_BODY_CENTRE * BODY_SHARE, 0);
  const torso = addAnchor(avatar, 'spine_02', placed(ground, BODY_SHARE));
  const leg = (side: Side) => {
    const ankle = at(`foot_${side}`);
    const hip = ankle.clone().lerp(at(`ball_${side}`), 0.5);
    hip.y = ankle.y - ANKLE_TO_SHOE - BLOCKY_SHOE.y * SHOE_SHARE;
    hip.z -= BLOCKY_SHOE.z * SHOE_SHARE;
    const anchor = addAnchor(avatar, `foot_${side}`, placed(hip, SHOE_SHARE));
    anchor.scale.x = SHOE_WIDTH;
    return anchor;
  };
  parts.legL = leg('l');
  parts.legR = leg('r');
  parts.armR = new Object3D();
  parts.hand = addAnchor(avatar, 'hand_r', handFrame(at('hand_r'), at('lowerarm_r')));
  const headwear = new Object3D();
  headwear.scale.setScalar(HEADWEAR_SCALE);
  parts.head.add(headwear);

  attachOutfit(torso, headwear, parts, outfit, hair);
  if (parts.hover) {
    g.attach(parts.hover);
    parts.hover.position.set(0, 0.03, 0);
    parts.hover.scale.setScalar(1);
    parts.rig.position.y += DECK_HEIGHT;
  }
  if (parts.aura) g.attach(parts.aura);
  addOutlineShells(g);
  for (const frame of [torso, headwear, parts.legL, parts.legR, parts.hover])
    if (frame) fuseGear(frame, parts);
}

/**
 * Builds any hero of the world: the child's own, other players, the people of the games. Unknown heroes are bunnies,
 * unknown skins none. Each call makes a new model; free it with `disposeHero`.
 */
export function buildHero(hero: string, outfit?: Outfit | null, skin?: string | null): Avatar {
  const avatar = makeHero(hero, outfit, skin);
  const { scale } = avatar.g;
  markFigure(avatar.g, HEIGHT / scale.y, REACH / scale.y);
  return avatar;
}

function makeHero(hero: string, outfit?: Outfit | null, skin?: string | null): Avatar {
  if (hero === 'rubi') return makeRubi(GFX);
  if (!useSkinnedHero()) return buildBlockHero(hero, outfit ?? {}, skin);
  const worn = outfit ?? {};
  const look = lookUnderOutfit(lookOf(hero, worn, skin), worn);
  const avatar = buildAvatar(look, replacedBy(worn));
  dress(avatar, worn, look.hair);
  avatar.g.scale.setScalar(HERO_SCALE);
  kidUpdate(avatar.parts, 0.4);
  return avatar;
}

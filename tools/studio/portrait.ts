import { DirectionalLight, Vector3 } from 'three';
import type { HeroId } from '../../common/heroes';
import type { Look } from '../../common/look';
import { addOutlines } from '../../preview/outlines';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import type { Avatar, RubiParts, SkinnedParts } from '../../world/characters/avatar_parts';
import { heroLook } from '../../world/characters/hero_looks';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { reachArm } from '../../world/characters/reach';
import { makeRubi } from '../../world/characters/wear/rubi';
import { look, opening, photograph, stage } from './paper';

export interface Pose {
  clip: string;
  /** Moment of the clip, 0 to 1. */
  moment: number;
  /** The hero's turn to the right of the picture. */
  turn: number;
  /** A clip whose face suits the picture better. */
  mood?: string;
  handsOnHips?: true;
}

/** What each hero is caught at in the full picture. */
const POSES: Record<HeroId, Pose> = {
  bunny: { clip: 'interact', moment: 0.5, turn: 0.15, mood: 'dance' },
  gym: { clip: 'dance', moment: 0.69, turn: 0.2 },
  rubi: { clip: '', moment: 0, turn: 0.3 },
  cosmo: { clip: 'jump', moment: 0.2, turn: 0.3, mood: 'dance' },
  soccer: { clip: 'run', moment: 0.42, turn: 0.75 },
  fire: { clip: 'idle', moment: 0.2, turn: 0.3, handsOnHips: true },
  police: { clip: 'interact', moment: 0.5, turn: 0.2 },
};
const AT_EASE: Pose = { clip: 'idle', moment: 0.2, turn: 0.32 };

/** Middle and half height of the picture. A portrait's circle holds the whole head, with ears, bun or helmet. */
const FRAMES = {
  portrait: {
    default: [1.46, 0.54],
    bunny: [1.81, 0.85],
    gym: [1.56, 0.61],
    rubi: [1.04, 0.71],
    fire: [1.5, 0.61],
  },
  full: { default: [0.97, 1.07], fire: [1.02, 1.12], bunny: [1.26, 1.36], rubi: [0.86, 0.96] },
} as const;

/** Clears the shadow that the light from above leaves on chin and cheeks. */
export const fill = new DirectionalLight('#FFF0E4', 0.3);
fill.position.set(-0.6, 0.6, 5);

function putHandsOnHips({ g, parts }: Avatar<SkinnedParts>): void {
  g.updateMatrixWorld(true);
  const { x, y, z } = new Vector3().setFromMatrixPosition(parts.bones.pelvis.matrixWorld);
  for (const [side, s] of [
    ['l', 1],
    ['r', -1],
  ] as const) {
    reachArm(parts, side, new Vector3(x + 0.22 * s, y + 0.1, z + 0.08));
  }
}

export const posed = (hero: string, pose: Pose) => posedIn(heroLook(hero), pose);

/** A child in these clothes, who stands at ease without a pose. */
export function posedIn(
  appearance: Look,
  { clip, moment, mood, handsOnHips }: Pose = AT_EASE,
): Avatar<SkinnedParts> {
  const avatar = buildAvatar(appearance);
  const { parts } = avatar;
  addOutlines(avatar.g);
  playClip(parts, clip, 0);
  const action = parts.acts.get(clip)!;
  action.time = moment * action.getClip().duration;
  parts.cur = mood ?? clip;
  kidUpdate(parts, 0);
  if (handsOnHips) putHandsOnHips(avatar);
  return avatar;
}

function curtsy(): Avatar<RubiParts> {
  const rubi = makeRubi(2);
  rubi.parts.armL.rotation.set(-2.3, 0, 0.75);
  rubi.parts.head.rotation.z = -0.08;
  return rubi;
}

/** A hero's face, or all of the hero in a pose of its own. */
export function portrait(hero: HeroId, full: boolean, side: number): string {
  const pose = full ? POSES[hero] : AT_EASE;
  const avatar = hero === 'rubi' ? (full ? curtsy() : makeRubi(2)) : posed(hero, pose);
  avatar.g.rotation.y = pose.turn;
  stage.scene.add(avatar.g);
  stage.scene.add(fill);

  const frames: Record<string, readonly [number, number]> = FRAMES[full ? 'full' : 'portrait'];
  const [middle, half] = frames[hero] ?? frames['default']!;
  const distance = 7;
  look(new Vector3(0, middle + 0.25, distance), new Vector3(0, middle, 0), opening(half, distance));
  const photo = photograph(side);
  fill.removeFromParent();
  disposeHero(avatar);
  return photo;
}

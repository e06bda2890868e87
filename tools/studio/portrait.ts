import { DirectionalLight, Vector3 } from 'three';
import type { HeroId } from '../../common/heroes';
import { addOutlines } from '../../preview/outlines';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import type { Avatar, SkinnedParts } from '../../world/characters/avatar_parts';
import { heroLook } from '../../world/characters/hero_looks';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { makeRubi } from '../../world/characters/wear/rubi';
import { look, stage } from './paper';

export interface Pose {
  clip: string;
  /** Moment of the clip, 0 to 1. */
  moment: number;
  /** The hero's turn to the right of the picture. */
  turn: number;
}

/** What each hero is caught at in the full picture. */
const POSES: Record<HeroId, Pose> = {
  bunny: { clip: 'interact', moment: 0.62, turn: 0.15 },
  gym: { clip: 'dance', moment: 0.7, turn: 0.2 },
  rubi: { clip: '', moment: 0, turn: 0.35 },
  cosmo: { clip: 'jump', moment: 0.2, turn: 0.3 },
  soccer: { clip: 'run', moment: 0.42, turn: 0.75 },
  fire: { clip: 'idle', moment: 0.2, turn: 0.3 },
  police: { clip: 'interact', moment: 0.62, turn: 0.2 },
};
const AT_EASE: Pose = { clip: 'idle', moment: 0.2, turn: 0.32 };

/** Middle and half height of the picture; heroes with high hats and long ears need more room. */
const FRAMES = {
  portrait: { default: [1.46, 0.58], bunny: [1.62, 0.74], fire: [1.5, 0.64], rubi: [1.15, 0.58] },
  full: { default: [0.97, 1.07], fire: [1.02, 1.12], bunny: [1.26, 1.36], rubi: [0.86, 0.96] },
} as const;

/** Clears the shadow that the light from above leaves on chin and cheeks. */
export const fill = new DirectionalLight('#FFF0E4', 0.42);
fill.position.set(-0.6, 0.6, 5);

export function posed(hero: string, { clip, moment }: Pose): Avatar<SkinnedParts> {
  const avatar = buildAvatar(heroLook(hero));
  addOutlines(avatar.g);
  playClip(avatar.parts, clip, 0);
  const action = avatar.parts.acts.get(clip)!;
  action.time = moment * action.getClip().duration;
  kidUpdate(avatar.parts, 0);
  return avatar;
}

/** Stands a hero before the camera, on nothing and before nothing. */
export function portrait(hero: HeroId, full: boolean, side: number): string {
  const pose = full ? POSES[hero] : AT_EASE;
  const avatar = hero === 'rubi' ? makeRubi(2) : posed(hero, pose);
  avatar.g.rotation.y = pose.turn;
  stage.scene.add(avatar.g);
  stage.podium.visible = false;
  stage.scene.add(fill);

  const frames: Record<string, readonly [number, number]> = FRAMES[full ? 'full' : 'portrait'];
  const [middle, half] = frames[hero] ?? frames['default']!;
  const distance = 7;
  stage.renderer.setSize(side, side);
  stage.camera.aspect = 1;
  look(
    new Vector3(0, middle + 0.25, distance),
    new Vector3(0, middle, 0),
    (Math.atan(half / distance) * 360) / Math.PI,
  );
  stage.renderer.render(stage.scene, stage.camera);
  const photo = stage.renderer.domElement.toDataURL('image/png');
  stage.podium.visible = true;
  fill.removeFromParent();
  disposeHero(avatar);
  return photo;
}

/*
 * Photographs one sitter, a hero or a pet, from a fixed slant. The sitter is built and turned, the
 * stage's lights and camera are set for it, and it is cleared away once the picture is taken.
 * Heroes also get a lifted face and, if asked, a raised arm.
 */
import { DirectionalLight, type Object3D, Vector3 } from 'three';
import { disposeHero } from '../../world/characters/avatar';
import type { Avatar } from '../../world/characters/avatar_parts';
import { PET_MODELS, type PetId } from '../../world/characters/creatures/looks';
import { aimBone, turnBone } from '../../world/characters/motion';
import { makeRubi } from '../../world/characters/wear/rubi';
import { FIGURE_MIDDLE, FIGURE_REACH, SLANT } from '../games/projection';
import type { Figure, Sitter } from '../games/scene';
import { look, opening, photograph, stage } from './paper';
import { standing } from './pet';
import { fill, posed } from './portrait';

const FAR = 60;
const SIDE = 420;
/** Radians by which heroes lift their faces to the child who looks down on them. */
const LOOK_UP = 0.24;

function place(figure: Figure): Avatar {
  const avatar = figure.hero === 'rubi' ? makeRubi(2) : posed(figure.hero, figure);
  avatar.g.rotation.y = figure.turn;
  stage.scene.add(avatar.g);
  avatar.g.updateMatrixWorld(true);
  if (avatar.parts.rubi) avatar.parts.head.rotation.x = -LOOK_UP;
  else if (avatar.parts.bones) {
    const ahead = new Vector3(Math.sin(figure.turn), 0, Math.cos(figure.turn));
    // The direction ahead has length 1, so a rise of tan(0.24), about 0.245, tilts it by exactly
    // 0.24 radians.
    aimBone(avatar.parts.bones.Head, ahead, ahead.clone().setY(Math.tan(LOOK_UP)));
  }
  if (figure.points && avatar.parts.bones) {
    // Level and square to the direction ahead: at turn 0 the hero faces +z and this is +x.
    const aside = new Vector3(Math.cos(figure.turn), 0, -Math.sin(figure.turn));
    turnBone(avatar.parts.bones.upperarm_r, aside, -1.45);
  }
  return avatar;
}

async function placeAnimal(pet: PetId, turn: number): Promise<Object3D> {
  const animal = await standing(PET_MODELS[pet]);
  animal.rotation.y = turn;
  stage.scene.add(animal);
  return animal;
}

/** A hero or a creature at the slant of the drawn blocks, lit from the upper left as they are. */
export async function figure(sitter: Sitter): Promise<string> {
  const animal = 'pet' in sitter ? await placeAnimal(sitter.pet, sitter.turn) : null;
  const avatar = 'pet' in sitter ? null : place(sitter);
  stage.scene.add(fill);
  // The fill light is shared with the portraits and keeps its own place.
  for (const light of stage.scene.children)
    if (light instanceof DirectionalLight && light !== fill) light.position.set(-2.5, 5, 4);
  // The camera stands 60 away, so the far plane must lie beyond that or the sitter would be cut
  // off.
  stage.camera.far = FAR * 2;
  const middle = new Vector3(0, FIGURE_MIDDLE, 0);
  // Sine and cosine give a direction of length 1, so the distance is exactly the FAR from which
  // the opening is reckoned.
  const from = new Vector3(0, Math.sin(SLANT), Math.cos(SLANT)).multiplyScalar(FAR).add(middle);
  look(from, middle, opening(FIGURE_REACH, FAR));
  const photo = photograph(SIDE);
  animal?.removeFromParent();
  if (avatar) disposeHero(avatar);
  return photo;
}

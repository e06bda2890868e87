/*
 * Draws a sheet that shows how creature models look and move. Each glTF text is parsed, scaled and
 * repainted, then posed by its mixer and photographed cell by cell. Scene, camera and podium
 * belong to one shared stage, so the pose and the view must be set before each shot, and a
 * creature must leave the scene before the next one enters.
 */
import { AnimationMixer, Box3, Group, Mesh, type MeshStandardMaterial, type Object3D, Vector3 } from 'three';
import { type GLTF, GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { animateCharacter } from '../../world/characters/animator';
import { disposeHero } from '../../world/characters/avatar';
import { buildHero } from '../../world/characters/hero_model';
import { ownToonMaterial } from '../../world/characters/toon';
import { chooseGraphicsLevel, createScene } from '../../world/core/graphics';
import { lightAsInTheWorld, look, opening, sheet, stage } from './paper';

export interface CreatureToShow {
  name: string;
  /** The glTF document. */
  text: string;
  height: number;
}

const CELL = 340;
const CLIPS = ['walk', 'run', 'attack', 'hit', 'wave'] as const;
/** Half from the front, from its left, from behind. */
const SIDES_SEEN = [0.6, Math.PI / 2, Math.PI + 0.5];
/** As small as creatures are across the island. */
const TINY = 40;
const FAR = 12;

/** The model on the ground at its height, painted as the world paints it, and how far it reaches from its middle. */
function dressed({ scene }: GLTF, height: number): { model: Group; reach: number } {
  scene.updateMatrixWorld(true);
  const box = new Box3().setFromObject(scene, true);
  const middle = box.getCenter(new Vector3());
  // Puts the middle over the origin and the lowest point on the ground, in the model's own units.
  // The scale goes on the outer group, so it shrinks this shift along with the model.
  scene.position.set(-middle.x, -box.min.y, -middle.z);
  scene.traverse(node => {
    if (!(node instanceof Mesh)) return;
    const { color, map, vertexColors } = node.material as MeshStandardMaterial;
    node.material = ownToonMaterial({ color, map, vertexColors });
    node.castShadow = true;
    node.frustumCulled = false;
  });
  const model = new Group();
  model.add(scene);
  const size = box.getSize(new Vector3());
  model.scale.setScalar(height / size.y);
  // A model 2 high, 1 wide and 3 deep, shown at height 1, is scaled by 0.5 and reaches 0.5 *
  // max(1.44, 0.58, 1.74) = 0.87. The factors are above one half to leave a margin.
  return { model, reach: (height / size.y) * Math.max(size.y * 0.72, size.x * 0.58, size.z * 0.58) };
}

function lookFrom(turn: number, height: number, reach: number): void {
  const from = new Vector3(Math.sin(turn), 0.22, Math.cos(turn)).multiplyScalar(FAR);
  const middle = new Vector3(0, height / 2, 0);
  look(from.add(middle), middle, opening(reach, FAR));
}

/** Creatures from three sides beside a hero, at 40 pixels, and in the middle of each movement. */
export async function creatureSheet(creatures: CreatureToShow[]): Promise<string> {
  chooseGraphicsLevel('2');
  createScene();
  lightAsInTheWorld();
  stage.podium.scale.set(3, 1, 3);
  // A creature takes two rows: three sides, the hero and the tiny view above, the five clips
  // below.
  const paper = sheet(CLIPS.length, creatures.length * 2, CELL);
  for (const [i, { name, text, height }] of creatures.entries()) {
    const gltf = await new GLTFLoader().parseAsync(text, '');
    const { model, reach } = dressed(gltf, height);
    stage.scene.add(model);
    const mixer = new AnimationMixer(gltf.scene);
    const show = (clip: string, share: number) => {
      // Without this the clip shown before would blend into the new one.
      mixer.stopAllAction();
      // Every model must bring an idle clip and all those in CLIPS, by exactly these names.
      const found = gltf.animations.find(animation => animation.name === clip)!;
      mixer.clipAction(found).play();
      mixer.setTime(found.duration * share);
    };
    show('idle', 0);
    SIDES_SEEN.forEach((turn, column) => {
      lookFrom(turn, height, reach);
      paper.take(column, i * 2, column ? '' : name);
    });
    withHero(model, reach, () => paper.take(3, i * 2));
    // Widens the view until the height covers 40 of the 340 pixels: a creature 1 high gets a reach
    // of 4.25, so 8.5 units fill the cell.
    lookFrom(0.6, height, (height / 2) * (CELL / TINY));
    paper.take(4, i * 2, `${TINY} px`);
    CLIPS.forEach((clip, column) => {
      show(clip, 0.5);
      lookFrom(0.6, height, reach * 1.1);
      paper.take(column, i * 2 + 1, clip);
    });
    model.removeFromParent();
  }
  return paper.picture();
}

function withHero(model: Object3D, reach: number, take: () => void): void {
  const hero = buildHero('soccer', {});
  animateCharacter(hero, false, false, 0, 0.05);
  hero.g.position.x = -0.75;
  // Steps aside for the hero and is put back below, since the shots that follow expect the model
  // at the origin, unturned.
  model.position.x = 0.75;
  model.rotation.y = 0.5;
  stage.scene.add(hero.g);
  lookFrom(0, 2.3, Math.max(1.7, reach * 1.1));
  take();
  disposeHero(hero);
  model.position.x = 0;
  model.rotation.y = 0;
}

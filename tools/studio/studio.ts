import { Vector3 } from 'three';
import type { Look, Outfit } from '../../common/look';
import rig from '../../data/rig.json';
import { addOutlines } from '../../preview/outlines';
import { animateCharacter } from '../../world/characters/animator';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import type { Avatar } from '../../world/characters/avatar_parts';
import { heroLook } from '../../world/characters/hero_looks';
import { buildHero } from '../../world/characters/hero_model';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { setRigData } from '../../world/characters/rig';
import { chooseGraphicsLevel, createScene } from '../../world/core/graphics';
import { showTool } from '../../world/tools/in_hand';
import { creatureSheet } from './creatures';
import { figure } from './figure';
import { furniturePicture, furnitureSheet } from './furniture';
import { garmentPicture } from './garment';
import { lightAsInTheWorld, look, lookAtHero, sheet, stage, type View } from './paper';
import { petPicture } from './pet';
import { portrait } from './portrait';
import { stillLife } from './still_life';

const FRAMES = 8;
const CELL = 220;
const COLUMNS = 8;

setRigData(rig);

/** Eight moments of a clip, from the front and from the hero's left. */
function clipSheet(clip: string, hero: string): string {
  const avatar = buildAvatar(heroLook(hero));
  addOutlines(avatar.g);
  stage.scene.add(avatar.g);
  const paper = sheet(FRAMES / 2, 4, 2 * CELL);
  const { parts } = avatar;
  playClip(parts, clip, 0);
  const action = parts.acts.get(clip)!;
  for (let k = 0; k < FRAMES; k++) {
    action.time = ((k + 0.1) / FRAMES) * action.getClip().duration;
    kidUpdate(parts, 0);
    const [column, row] = [k % (FRAMES / 2), k < FRAMES / 2 ? 0 : 2];
    look(new Vector3(0, 1.1, 6), new Vector3(0, 0.95, 0), 20);
    paper.take(column, row, `${clip} ${k + 1}`);
    look(new Vector3(6, 1.1, 0), new Vector3(0, 0.95, 0), 20);
    paper.take(column, row + 1);
  }
  disposeHero(avatar);
  return paper.picture();
}

/** Heroes side by side, each with its name, from the front and from behind with a note on how it was drawn. */
function sheetOf<Wear>(
  heroes: readonly (readonly [title: string, wear: Wear])[],
  build: (wear: Wear) => Avatar,
  view: View,
  { size = 1, note = (): string => '' } = {},
): string {
  const paper = sheet(COLUMNS, Math.ceil(heroes.length / COLUMNS) * 2, CELL);
  heroes.forEach(([title, wear], i) => {
    const avatar = build(wear);
    stage.scene.add(avatar.g);
    const [column, row] = [i % COLUMNS, Math.floor(i / COLUMNS) * 2];
    lookAtHero(view, false, size);
    paper.take(column, row, title);
    lookAtHero(view, true, size);
    paper.take(column, row + 1, note());
    disposeHero(avatar);
  });
  return paper.picture();
}

/** Looks as the fitting room shows them. */
function lookSheet(looks: [title: string, look: Look][], view: View): string {
  const build = (look: Look) => {
    const avatar = buildAvatar(look);
    addOutlines(avatar.g);
    kidUpdate(avatar.parts, 0.4);
    return avatar;
  };
  return sheetOf(looks, build, view);
}

export interface WorldHero {
  hero?: string;
  outfit?: Outfit;
  skin?: string;
}

/** Heroes as the world shows them at a graphics level, with the draw calls of each. */
function heroSheet(heroes: [title: string, hero: WorldHero][], view: View, level: 0 | 2): string {
  chooseGraphicsLevel(String(level));
  createScene();
  lightAsInTheWorld();
  const build = ({ hero = 'soccer', outfit, skin }: WorldHero) => {
    const avatar = buildHero(hero, outfit, skin);
    animateCharacter(avatar, false, false, 0, 0.05);
    return avatar;
  };
  return sheetOf(heroes, build, view, { size: 1.3, note: () => String(stage.renderer.info.render.calls) });
}

/** Each clip at a moment that shows most of it. */
const MOMENTS = {
  idle: 0.2,
  run: 0.4,
  sprint: 0.9,
  jump: 0.3,
  sit: 0.5,
  drive: 0.5,
  dance: 0.06,
  interact: 0.4,
} as const;
/** From the front, from the hero's left and from behind. */
const SIDES_SEEN = [0.3, Math.PI / 2, Math.PI + 0.3];
const FAR = 7.8;

/** Dressed heroes of the world in the middle of every movement, from three sides. */
function moveSheet(heroes: [title: string, hero: WorldHero][]): string {
  chooseGraphicsLevel('2');
  createScene();
  lightAsInTheWorld();
  const clips = Object.entries(MOMENTS);
  const paper = sheet(clips.length, heroes.length * SIDES_SEEN.length, CELL);
  heroes.forEach(([title, { hero = 'soccer', outfit, skin }], i) => {
    const avatar = buildHero(hero, outfit, skin);
    stage.scene.add(avatar.g);
    clips.forEach(([clip, moment], column) => {
      avatar.anim = clip;
      animateCharacter(avatar, false, clip === 'jump', 0, 1);
      if (avatar.parts.mixer) {
        const action = avatar.parts.acts.get(clip)!;
        action.time = moment * action.getClip().duration;
        // What flickers on a skirt goes by how the cloth was drawn last.
        stage.renderer.render(stage.scene, stage.camera);
        kidUpdate(avatar.parts, 0);
      }
      SIDES_SEEN.forEach((turn, k) => {
        look(new Vector3(Math.sin(turn) * FAR, 1.7, Math.cos(turn) * FAR), new Vector3(0, 1.15, 0), 22);
        paper.take(column, i * SIDES_SEEN.length + k, k ? '' : `${title} ${clip}`);
      });
    });
    disposeHero(avatar);
  });
  return paper.picture();
}

const MOTIONS = {
  idle: [false, false],
  run: [true, false],
  sprint: [true, false],
  jump: [false, true],
} as const;
const STEPS = 4;
/** A step of a hero without clips. */
const STEP_SECONDS = 0.15;

/** Tools in the hand of a hero who stands, runs and jumps, from three sides. `swing`: seconds left. */
function toolSheet(hero: string, tools: string[], level: 0 | 2, swing: number): string {
  chooseGraphicsLevel(String(level));
  createScene();
  lightAsInTheWorld();
  const motions = Object.entries(MOTIONS);
  const paper = sheet(motions.length * STEPS, tools.length * SIDES_SEEN.length, CELL);
  tools.forEach((tool, row) => {
    const avatar = buildHero(hero);
    const { parts } = avatar;
    stage.scene.add(avatar.g);
    const holder = { toolMesh: null, toolFor: null, toolT: null };
    motions.forEach(([name, [moving, air]], i) => {
      avatar.sprint = name === 'sprint';
      const dt = parts.mixer ? parts.acts.get(name)!.getClip().duration / STEPS : STEP_SECONDS;
      // The first steps pass unseen: one motion fades into the next.
      for (let step = -10; step < STEPS; step++) {
        const phase = (step * Math.PI) / 2;
        animateCharacter(avatar, moving, air, phase, dt);
        showTool(avatar, holder, tool, (swing * Math.max(0, step)) / STEPS);
        if (parts.mixer) animateCharacter(avatar, moving, air, phase, 0);
        if (step < 0) continue;
        SIDES_SEEN.forEach((turn, k) => {
          look(new Vector3(-Math.sin(turn) * FAR, 1.7, Math.cos(turn) * FAR), new Vector3(0, 1.15, 0), 22);
          paper.take(i * STEPS + step, row * SIDES_SEEN.length + k, k ? '' : `${tool} ${name}`);
        });
      }
    });
    disposeHero(avatar);
  });
  return paper.picture();
}

const studio = {
  toolSheet,
  creatureSheet,
  furniturePicture,
  furnitureSheet,
  heroSheet,
  moveSheet,
  petPicture,
  stillLife,
  garmentPicture,
  clipSheet,
  lookSheet,
  portrait,
  figure,
};
declare global {
  interface Window {
    studio?: typeof studio;
  }
}
window.studio = studio;

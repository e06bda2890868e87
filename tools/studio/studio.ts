import { Vector3 } from 'three';
import type { Look, Outfit } from '../../common/look';
import rig from '../../data/rig.json';
import { addOutlines } from '../../preview/outlines';
import { animateCharacter } from '../../world/characters/animator';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import { heroLook } from '../../world/characters/hero_looks';
import { buildHero } from '../../world/characters/hero_model';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { setRigData } from '../../world/characters/rig';
import { chooseGraphicsLevel, createScene } from '../../world/core/graphics';
import { figure } from './figure';
import { lightAsInTheWorld, look, lookAtHero, sheet, stage, type View } from './paper';
import { portrait } from './portrait';
import { stillLife } from './still_life';

const FRAMES = 8;
const CELL = 220;

setRigData(rig);
/** Eight moments of a clip, from the front and from the hero's left. */
function clipSheet(clip: string, hero: string, own: Look = {}): string {
  const avatar = buildAvatar({ ...heroLook(hero), ...own });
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

/** Many looks side by side, each with its name. */
function lookSheet(looks: [title: string, look: Look][], columns: number, view: View): string {
  const paper = sheet(columns, Math.ceil(looks.length / columns) * 2, CELL);
  looks.forEach(([title, own], i) => {
    const avatar = buildAvatar(own);
    addOutlines(avatar.g);
    stage.scene.add(avatar.g);
    kidUpdate(avatar.parts, 0.4);
    const row = Math.floor(i / columns) * 2;
    lookAtHero(view, false);
    paper.take(i % columns, row, title);
    lookAtHero(view, true);
    paper.take(i % columns, row + 1);
    disposeHero(avatar);
  });
  return paper.picture();
}

interface WorldHero {
  title: string;
  hero?: string;
  outfit?: Outfit;
  skin?: string;
}

/** Heroes as the world shows them at a graphics level. */
function heroSheet(heroes: WorldHero[], columns: number, view: View, level: 0 | 1 | 2): string {
  chooseGraphicsLevel(String(level));
  createScene();
  lightAsInTheWorld();
  const paper = sheet(columns, Math.ceil(heroes.length / columns) * 2, CELL);
  heroes.forEach(({ title, hero = 'soccer', outfit, skin }, i) => {
    const avatar = buildHero(hero, outfit, skin);
    stage.scene.add(avatar.g);
    animateCharacter(avatar, false, false, 0, 0.05);
    const row = Math.floor(i / columns) * 2;
    lookAtHero(view, false, 1.3);
    paper.take(i % columns, row, title);
    lookAtHero(view, true, 1.3);
    paper.take(i % columns, row + 1, String(stage.renderer.info.render.calls));
    disposeHero(avatar);
  });
  return paper.picture();
}

const studio = { heroSheet, stillLife, clipSheet, lookSheet, portrait, figure, heroLook };
declare global {
  interface Window {
    studio?: typeof studio;
  }
}
window.studio = studio;

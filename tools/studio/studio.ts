import { Vector3 } from 'three';
import type { Look } from '../../common/look';
import rig from '../../data/rig.json';
import { addOutlines } from '../../preview/outlines';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import { heroLook } from '../../world/characters/hero_looks';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { setRigData } from '../../world/characters/rig';
import { look, lookAtHero, sheet, stage, type View } from './paper';
import { portrait } from './portrait';

const FRAMES = 8;
const CELL = 220;

setRigData(rig);
/** Eight moments of a clip, from the front and from the hero's left. */
function clipSheet(clip: string, hero: string, own: Look = {}): string {
  const avatar = buildAvatar({ ...heroLook(hero), ...own });
  addOutlines(avatar.g);
  stage.scene.add(avatar.g);
  const paper = sheet(FRAMES, 2, CELL);
  const { parts } = avatar;
  playClip(parts, clip, 0);
  const action = parts.acts.get(clip)!;
  for (let k = 0; k < FRAMES; k++) {
    action.time = ((k + 0.1) / FRAMES) * action.getClip().duration;
    kidUpdate(parts, 0);
    look(new Vector3(0, 1.1, 6), new Vector3(0, 0.95, 0), 24);
    paper.take(k, 0, k === 0 ? clip : '');
    look(new Vector3(6, 1.1, 0), new Vector3(0, 0.95, 0), 24);
    paper.take(k, 1);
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

const studio = { clipSheet, lookSheet, portrait, heroLook };
declare global {
  interface Window {
    studio?: typeof studio;
  }
}
window.studio = studio;

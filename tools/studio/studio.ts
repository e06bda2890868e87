import { Vector3 } from 'three';
import type { Look } from '../../common/look';
import rig from '../../data/rig.json';
import { addOutlines } from '../../preview/outlines';
import { buildStage } from '../../preview/stage';
import { buildAvatar, disposeHero } from '../../world/characters/avatar';
import { heroLook } from '../../world/characters/hero_looks';
import { kidUpdate, playClip } from '../../world/characters/motion';
import { setRigData } from '../../world/characters/rig';

const FRAMES = 8;
const CELL = 220;

setRigData(rig);
const stage = buildStage();
stage.renderer.setPixelRatio(1);

function sheet(columns: number, rows: number, cell: number) {
  const canvas = document.createElement('canvas');
  canvas.width = columns * cell;
  canvas.height = rows * cell;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = '#E9EEF6';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.fillStyle = '#26324A';
  pen.font = '16px sans-serif';
  stage.renderer.setSize(cell, cell);
  stage.camera.aspect = 1;
  return {
    /** Draws the scene into the next place of a row. */
    take(column: number, row: number, title = '') {
      stage.renderer.render(stage.scene, stage.camera);
      pen.drawImage(stage.renderer.domElement, column * cell, row * cell);
      pen.fillText(title, column * cell + 6, row * cell + 18);
    },
    picture: () => canvas.toDataURL('image/png'),
  };
}

function look(from: Vector3, at: Vector3, fov: number): void {
  stage.camera.fov = fov;
  stage.camera.position.copy(from);
  stage.camera.lookAt(at);
  stage.camera.updateProjectionMatrix();
}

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
function lookSheet(looks: [title: string, look: Look][], columns: number, close: boolean): string {
  const paper = sheet(columns, Math.ceil(looks.length / columns) * 2, CELL);
  looks.forEach(([title, own], i) => {
    const avatar = buildAvatar(own);
    addOutlines(avatar.g);
    stage.scene.add(avatar.g);
    kidUpdate(avatar.parts, 0.4);
    const at = close ? new Vector3(0, 1.5, 0) : new Vector3(0, 0.95, 0);
    const row = Math.floor(i / columns) * 2;
    look(new Vector3(1.8, at.y + 0.4, 5.4), at, close ? 14 : 22);
    paper.take(i % columns, row, title);
    look(new Vector3(-2.4, at.y + 0.4, -5.2), at, close ? 14 : 22);
    paper.take(i % columns, row + 1);
    disposeHero(avatar);
  });
  return paper.picture();
}

const studio = { clipSheet, lookSheet, heroLook };
declare global {
  interface Window {
    studio?: typeof studio;
  }
}
window.studio = studio;

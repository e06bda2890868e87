/*
 * Builds the owl out of boxes, sets it where W.owl says and lets it talk. Without W.owl nothing is
 * built and the other functions do nothing. tickOwl turns it to the hero each frame and has it
 * speak at the first meeting, while owlTarget offers the same speech whenever the hero is near.
 */
import { Group } from 'three';
import { attachPetModel } from '../../characters/creatures/attach';
import { scene } from '../../core/graphics';
import { showMsg } from '../../core/hud';
import { isNear } from '../../core/near';
import { postToParent } from '../../core/parent';
import { paused } from '../../core/pause';
import { P } from '../../core/player';
import type { Target } from '../../core/target';
import { W } from '../../core/world_record';
import { bothSides, boxesMesh, unlitBoxes } from '../../drawing/box_model';
import { makeMaterial } from '../../drawing/materials';

const owl = new Group();
let owlGreeted = false;

export function makeOwl(): void {
  if (!W.owl) return;
  const feathers = boxesMesh(makeMaterial('#8B6A4E'), [
    { size: [0.9, 1, 0.8], at: [0, 0.5, 0] },
    { size: [1, 0.8, 0.9], at: [0, 1.35, 0] },
    ...bothSides({ size: [0.2, 0.3, 0.2], at: [0.35, 1.85, 0] }),
  ]);
  // The pupils reach to 0.52 in front and the whites to 0.485, so the dark boxes are not swallowed
  // by the light ones.
  const eyes = unlitBoxes([
    ...bothSides({ size: [0.3, 0.3, 0.05], at: [0.22, 1.4, 0.46], color: '#FFF3C4' }),
    ...bothSides({ size: [0.12, 0.12, 0.06], at: [0.22, 1.4, 0.49], color: '#26324A' }),
  ]);
  owl.add(feathers, eyes);
  owl.position.copy(W.owl);
  scene.add(owl);
  attachPetModel(owl, { m: 'F_Pigeon', h: 1.5, tint: '#B98A5E' }, 'owl');
}

/** The owl looks at the hero, and speaks first when they meet. */
export function tickOwl(): void {
  if (!W.owl) return;
  // Angle 0 looks along +z, the side the eyes are on, hence x before z.
  owl.rotation.y = Math.atan2(P.pos.x - W.owl.x, P.pos.z - W.owl.z);
  if (owlGreeted || paused || !isNear(W.owl, 3)) return;
  // Set only when it really speaks, so a hero who comes during a pause is greeted after it, if
  // still near.
  owlGreeted = true;
  owlSpeaks();
}

export function owlTarget(): Target | null {
  if (!W.owl || !isNear(W.owl, 2.5)) return null;
  return { kind: 'owl', text: '[E] Поговорить с совой', act: owlSpeaks };
}

function owlSpeaks(): void {
  showMsg(
    'Сова Ума: «Угу! Лови чудиков на дорожке — решай задания. Чудики на базе приносят медали, а кристаллы и сундуки — ещё больше!»',
    7,
  );
  postToParent({
    t: 'speak',
    text: 'Угу! Лови чудиков на дорожке, решай задания. Чудики на базе приносят медали!',
  });
}
